using Microsoft.Data.Sqlite;

namespace Parlune.Server.Players;

/// <summary>
/// Players and what they left in each machine, in one SQLite file. A change is stored whole or not at all, chips
/// together with the feature they were won in, and lies on the disk when its task ends. Changes that come while
/// another is being written go into the next transaction together: a crowd costs hardly more than a single player.
/// </summary>
public sealed class PlayerStore : IDisposable
{
    const string columns = "created, last_login, last_logout, chips, level, experience, vip_level, vip_points, spins, policy, guide";
    const int busy = 5;
    static readonly string[] values = [.. columns.Split(", ").Select(column => "$" + column)];

    readonly SqliteConnection database;
    readonly SqliteCommand begin, commit, rollback, find, insert, update, findMachine, saveMachine;

    // Whoever needs both locks takes the file first.
    readonly Lock file = new();
    readonly Lock queue = new();
    List<Change> waiting = [];
    List<Change> written = [];
    bool writing;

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
        Command("PRAGMA page_size = 1024; PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = FULL; "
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

    /// <summary>Stores a player, and with him the state of the machine he plays.</summary>
    public Task SaveAsync(Player player, int subject = 0, string? state = null)
    {
        var change = new Change(player, subject, state);
        lock (queue)
        {
            waiting.Add(change);
            if (writing)
                return change.Task;
            writing = true;
        }
        WriteOn();
        return change.Task;
    }

    public Player? Find(byte[] account)
    {
        lock (file)
        {
            WriteWaiting();
            find.Parameters[0].Value = account;
            using var row = find.ExecuteReader();
            return row.Read() ? Read(row) : null;
        }
    }

    /// <summary>Stores a new player and returns it with its id.</summary>
    public Player Add(byte[] account, Player player)
    {
        lock (file)
        {
            insert.Parameters[0].Value = account;
            Fill(insert, player);
            return player with { Id = (long)insert.ExecuteScalar()! };
        }
    }

    public string? FindMachine(long player, int subject)
    {
        lock (file)
        {
            WriteWaiting();
            findMachine.Parameters[0].Value = player;
            findMachine.Parameters[1].Value = subject;
            return (string?)findMachine.ExecuteScalar();
        }
    }

    /// <summary>Who finds nobody writing writes for all. What comes meanwhile is another thread's work.</summary>
    void WriteOn()
    {
        lock (file)
            WriteWaiting();
        lock (queue)
        {
            writing = waiting.Count > 0;
            if (!writing)
                return;
        }
        ThreadPool.UnsafeQueueUserWorkItem(store => store.WriteOn(), this, preferLocal: false);
    }

    void WriteWaiting()
    {
        lock (queue)
            (waiting, written) = (written, waiting);
        if (written.Count > 0 && !TryWrite(written) && written.Count > 1)
            // One of them can't be stored; the others must not suffer for it.
            written.ForEach(change => TryWrite([change]));
        written.Clear();
    }

    bool TryWrite(List<Change> changes)
    {
        try
        {
            begin.ExecuteNonQuery();
            foreach (var change in changes)
                Write(change);
            commit.ExecuteNonQuery();
        }
        catch (Exception e)
        {
            Undo();
            if (changes.Count == 1)
                changes[0].SetException(e);
            return false;
        }
        changes.ForEach(change => change.SetResult());
        return true;
    }

    void Undo()
    {
        try
        {
            rollback.ExecuteNonQuery();
        }
        catch (Exception e) when (e is SqliteException or InvalidOperationException)
        {
            // After some errors SQLite has undone everything by itself.
        }
    }

    void Write(Change change)
    {
        update.Parameters[0].Value = change.Player.Id;
        Fill(update, change.Player);
        if (update.ExecuteNonQuery() != 1)
            throw new InvalidOperationException($"player {change.Player.Id} is not stored");
        if (change.State is null)
            return;
        saveMachine.Parameters[0].Value = change.Player.Id;
        saveMachine.Parameters[1].Value = change.Subject;
        saveMachine.Parameters[2].Value = change.State;
        saveMachine.ExecuteNonQuery();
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
        lock (file)
        {
            WriteWaiting();
            database.Dispose();
        }
    }

    sealed class Change(Player player, int subject, string? state) : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)
    {
        public Player Player => player;
        public int Subject => subject;
        public string? State => state;
    }
}
