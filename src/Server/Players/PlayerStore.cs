using Microsoft.Data.Sqlite;

namespace Parlune.Server.Players;

/// <summary>
/// Players and what they left in each machine, in one SQLite file. Every change is one transaction: chips and the
/// feature they were won in are stored together or not at all.
/// </summary>
public sealed class PlayerStore : IDisposable
{
    const string columns = "created, last_login, last_logout, chips, level, experience, vip_level, vip_points, spins, policy, guide";
    const int busy = 5;
    static readonly string[] values = [.. columns.Split(", ").Select(column => "$" + column)];

    readonly Lock access = new();
    readonly SqliteConnection database;
    readonly SqliteCommand begin, commit, rollback, find, insert, update, findMachine, saveMachine;

    public PlayerStore(string folder)
    {
        Directory.CreateDirectory(folder);
        database = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False;Default Timeout=2");
        database.Open();
        try
        {
            Prepare();
        }
        catch (SqliteException locked) when (locked.SqliteErrorCode == busy)
        {
            database.Dispose();
            throw new IOException($"Another server is playing with the data in {folder}.", locked);
        }

        begin = Command("BEGIN IMMEDIATE");
        commit = Command("COMMIT");
        rollback = Command("ROLLBACK");
        find = Command($"SELECT id, {columns} FROM player WHERE account = $account", "$account");
        string row = string.Join(", ", values);
        insert = Command($"INSERT INTO player (account, {columns}) VALUES ($account, {row}) RETURNING id", ["$account", .. values]);
        update = Command($"UPDATE player SET ({columns}) = ({row}) WHERE id = $id", ["$id", .. values]);
        findMachine = Command("SELECT state FROM machine WHERE player = $player AND subject = $subject", "$player", "$subject");
        saveMachine = Command("INSERT INTO machine VALUES ($player, $subject, $state) "
            + "ON CONFLICT DO UPDATE SET state = excluded.state", "$player", "$subject", "$state");
    }

    void Prepare()
    {
        // Two servers on one file would each play with the same chips. Small pages, because a spin changes two short rows.
        Command("PRAGMA page_size = 1024; PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = NORMAL; "
            + "PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 4000;").ExecuteNonQuery();
        Command("""
            CREATE TABLE IF NOT EXISTS player (
                id INTEGER PRIMARY KEY, account BLOB NOT NULL UNIQUE,
                created INTEGER NOT NULL, last_login INTEGER NOT NULL, last_logout INTEGER NOT NULL,
                chips INTEGER NOT NULL CHECK (chips >= 0), level INTEGER NOT NULL, experience INTEGER NOT NULL,
                vip_level INTEGER NOT NULL, vip_points INTEGER NOT NULL, spins INTEGER NOT NULL,
                policy INTEGER NOT NULL, guide TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS machine (
                player INTEGER NOT NULL, subject INTEGER NOT NULL, state TEXT NOT NULL,
                PRIMARY KEY (player, subject)) WITHOUT ROWID;
            """).ExecuteNonQuery();
    }

    public Player? Find(byte[] account)
    {
        lock (access)
        {
            find.Parameters[0].Value = account;
            using var row = find.ExecuteReader();
            return row.Read() ? Read(row) : null;
        }
    }

    /// <summary>Stores a new player and returns it with its id.</summary>
    public Player Add(byte[] account, Player player)
    {
        lock (access)
        {
            insert.Parameters[0].Value = account;
            Fill(insert, player);
            return player with { Id = (long)insert.ExecuteScalar()! };
        }
    }

    public void Save(Player player)
    {
        lock (access)
            Update(player);
    }

    /// <summary>Stores a player together with the state of the machine he plays.</summary>
    public void Save(Player player, int subject, string state)
    {
        lock (access)
        {
            begin.ExecuteNonQuery();
            try
            {
                Update(player);
                saveMachine.Parameters[0].Value = player.Id;
                saveMachine.Parameters[1].Value = subject;
                saveMachine.Parameters[2].Value = state;
                saveMachine.ExecuteNonQuery();
                commit.ExecuteNonQuery();
            }
            catch
            {
                rollback.ExecuteNonQuery();
                throw;
            }
        }
    }

    public string? FindMachine(long player, int subject)
    {
        lock (access)
        {
            findMachine.Parameters[0].Value = player;
            findMachine.Parameters[1].Value = subject;
            return (string?)findMachine.ExecuteScalar();
        }
    }

    void Update(Player player)
    {
        update.Parameters[0].Value = player.Id;
        Fill(update, player);
        if (update.ExecuteNonQuery() != 1)
            throw new InvalidOperationException($"player {player.Id} is not stored");
    }

    static void Fill(SqliteCommand command, Player player)
    {
        var parameters = command.Parameters;
        int next = 1;
        parameters[next++].Value = player.Created;
        parameters[next++].Value = player.LastLogin;
        parameters[next++].Value = player.LastLogout;
        parameters[next++].Value = player.Chips;
        parameters[next++].Value = player.Level;
        parameters[next++].Value = player.Experience;
        parameters[next++].Value = player.VipLevel;
        parameters[next++].Value = player.VipPoints;
        parameters[next++].Value = player.Spins;
        parameters[next++].Value = player.Policy;
        parameters[next].Value = player.Guide;
    }

    static Player Read(SqliteDataReader row) => new()
    {
        Id = row.GetInt64(0),
        Created = row.GetInt64(1),
        LastLogin = row.GetInt64(2),
        LastLogout = row.GetInt64(3),
        Chips = row.GetInt64(4),
        Level = row.GetInt64(5),
        Experience = row.GetInt64(6),
        VipLevel = row.GetInt32(7),
        VipPoints = row.GetInt64(8),
        Spins = row.GetInt64(9),
        Policy = row.GetInt32(10),
        Guide = row.GetString(11),
    };

    SqliteCommand Command(string text, params string[] parameters)
    {
        var command = database.CreateCommand();
        command.CommandText = text;
        foreach (string name in parameters)
            command.Parameters.Add(new SqliteParameter(name, null));
        return command;
    }

    public void Dispose()
    {
        lock (access)
            database.Dispose();
    }
}
