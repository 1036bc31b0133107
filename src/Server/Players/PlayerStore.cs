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
    const string values = "?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11, ?12";
    const int busy = 5;

    readonly SqliteConnection database;
    readonly Statement begin, commit, rollback, find, insert, update, findMachine, saveMachine;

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
            begin = new Statement(database, "BEGIN IMMEDIATE");
            commit = new Statement(database, "COMMIT");
            rollback = new Statement(database, "ROLLBACK");
            find = new Statement(database, $"SELECT id, {columns} FROM player WHERE account = ?1");
            insert = new Statement(database, $"INSERT INTO player (account, {columns}) VALUES (?1, {values}) RETURNING id");
            update = new Statement(database, $"UPDATE player SET ({columns}) = ({values}) WHERE id = ?1");
            findMachine = new Statement(database, "SELECT state FROM machine WHERE player = ?1 AND subject = ?2");
            saveMachine = new Statement(database, "INSERT INTO machine VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET state = excluded.state");
        }
        catch (SqliteException locked) when (locked.SqliteErrorCode == busy)
        {
            database.Dispose();
            throw new IOException($"The game is running already: another one uses the data in {folder}.", locked);
        }
    }

    void Prepare()
    {
        using var command = database.CreateCommand();
        // Two servers on one file would each play with the same chips. Small pages, because a spin changes two short rows.
        command.CommandText = """
            PRAGMA page_size = 1024; PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = FULL;
            PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 4000;
            CREATE TABLE IF NOT EXISTS player (
                id INTEGER PRIMARY KEY, account BLOB NOT NULL UNIQUE,
                created INTEGER NOT NULL, last_login INTEGER NOT NULL, last_logout INTEGER NOT NULL,
                chips INTEGER NOT NULL CHECK (chips >= 0), level INTEGER NOT NULL, experience INTEGER NOT NULL,
                vip_level INTEGER NOT NULL, vip_points INTEGER NOT NULL, spins INTEGER NOT NULL,
                policy INTEGER NOT NULL, guide TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS machine (
                player INTEGER NOT NULL, subject INTEGER NOT NULL, state TEXT NOT NULL,
                PRIMARY KEY (player, subject)) WITHOUT ROWID;
            """;
        command.ExecuteNonQuery();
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
            find.Set(1, account);
            return find.First(Read);
        }
    }

    /// <summary>Stores a new player and returns it with its id.</summary>
    public Player Add(byte[] account, Player player)
    {
        lock (file)
        {
            insert.Set(1, account);
            Fill(insert, player);
            return player with { Id = insert.First(row => row.Long(0)) };
        }
    }

    public string? FindMachine(long player, int subject)
    {
        lock (file)
        {
            WriteWaiting();
            findMachine.Set(1, player);
            findMachine.Set(2, subject);
            return findMachine.First(row => row.Text(0));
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
            begin.Run();
            foreach (var change in changes)
                Write(change);
            commit.Run();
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
            rollback.Run();
        }
        catch (SqliteException)
        {
            // After some errors SQLite has undone everything by itself.
        }
    }

    void Write(Change change)
    {
        update.Set(1, change.Player.Id);
        Fill(update, change.Player);
        if (update.Run() != 1)
            throw new InvalidOperationException($"player {change.Player.Id} is not stored");
        if (change.State is null)
            return;
        saveMachine.Set(1, change.Player.Id);
        saveMachine.Set(2, change.Subject);
        saveMachine.Set(3, change.State);
        saveMachine.Run();
    }

    static void Fill(Statement statement, Player player)
    {
        statement.Set(2, player.Created);
        statement.Set(3, player.LastLogin);
        statement.Set(4, player.LastLogout);
        statement.Set(5, player.Chips);
        statement.Set(6, player.Level);
        statement.Set(7, player.Experience);
        statement.Set(8, player.VipLevel);
        statement.Set(9, player.VipPoints);
        statement.Set(10, player.Spins);
        statement.Set(11, player.Policy);
        statement.Set(12, player.Guide);
    }

    static Player Read(Statement row) => new()
    {
        Id = row.Long(0),
        Created = row.Long(1),
        LastLogin = row.Long(2),
        LastLogout = row.Long(3),
        Chips = row.Long(4),
        Level = row.Long(5),
        Experience = row.Long(6),
        VipLevel = (int)row.Long(7),
        VipPoints = row.Long(8),
        Spins = row.Long(9),
        Policy = (int)row.Long(10),
        Guide = row.Text(11),
    };

    public void Dispose()
    {
        lock (file)
        {
            WriteWaiting();
            // The file stays locked until the last statement is gone.
            foreach (var statement in (Statement[])[begin, commit, rollback, find, insert, update, findMachine, saveMachine])
                statement.Dispose();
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
