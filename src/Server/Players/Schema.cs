using Microsoft.Data.Sqlite;

namespace Parlune.Server.Players;

/// <summary>The database's tables. Its version is the number of steps it has been through.</summary>
static class Schema
{
    // Only ever append: players' files have already run the steps that stand here.
    static readonly string[] steps =
    [
        // The first files were made without a version and already have these tables.
        """
        CREATE TABLE IF NOT EXISTS player (
            id INTEGER PRIMARY KEY, account BLOB NOT NULL UNIQUE,
            created INTEGER NOT NULL, last_login INTEGER NOT NULL, last_logout INTEGER NOT NULL,
            chips INTEGER NOT NULL CHECK (chips >= 0), level INTEGER NOT NULL, experience INTEGER NOT NULL,
            vip_level INTEGER NOT NULL, vip_points INTEGER NOT NULL, spins INTEGER NOT NULL,
            policy INTEGER NOT NULL, guide TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS machine (
            player INTEGER NOT NULL, subject INTEGER NOT NULL, state TEXT NOT NULL,
            PRIMARY KEY (player, subject)) WITHOUT ROWID;
        """,
        // Machines and features keep versioned states in one table.
        """
        CREATE TABLE state (player INTEGER NOT NULL, name TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (player, name)) WITHOUT ROWID;
        CREATE TABLE counter (name TEXT PRIMARY KEY, value INTEGER NOT NULL) WITHOUT ROWID;
        INSERT INTO state SELECT player, 'machine ' || subject, '{"Version":0,"State":' || state || '}' FROM machine;
        INSERT INTO state SELECT id, 'guide', json_object('Version', 0, 'State', json_object('Steps', guide)) FROM player;
        DROP TABLE machine;
        ALTER TABLE player DROP COLUMN guide;
        ALTER TABLE player ADD COLUMN email TEXT NOT NULL DEFAULT '';
        """,
        // A second account that leads to a player.
        """
        CREATE TABLE social_account (
            account BLOB PRIMARY KEY, player INTEGER NOT NULL UNIQUE, id TEXT NOT NULL, name TEXT NOT NULL) WITHOUT ROWID;
        """,
    ];

    /// <summary>Runs the steps that the file lacks, all of them or none.</summary>
    public static void Upgrade(SqliteConnection database)
    {
        using var transaction = database.BeginTransaction();
        using var command = database.CreateCommand();
        command.CommandText = "PRAGMA user_version";
        int version = Convert.ToInt32(command.ExecuteScalar());
        if (version > steps.Length)
            throw new IOException($"The data in {database.DataSource} was saved by a newer version of the game.");
        command.CommandText = $"{string.Concat(steps[version..])} PRAGMA user_version = {steps.Length};";
        command.ExecuteNonQuery();
        transaction.Commit();
    }
}
