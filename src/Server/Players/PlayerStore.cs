using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Parlune.Server.Players;

/// <summary>
/// Players and their saved states, in one SQLite file. A change is stored whole or not at all, and is on the disk when
/// its task ends. Changes that arrive during a write share the next transaction, so many players share one disk flush.
/// </summary>
public sealed class PlayerStore : IDisposable
{
    const string columns = "created, last_login, last_logout, chips, level, experience, vip_level, vip_points, spins, policy, email";
    const string values = "?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11, ?12";

    readonly SqliteConnection database;
    readonly Statement begin, commit, rollback, find, insert, update, updateLogout;
    readonly Statement findState, saveState, findCounter, addToCounter, findSocial, addSocial, freeSocial;

    // Lock order: file before queue.
    readonly Lock file = new();
    readonly Lock queue = new();
    List<Change> waiting = [];
    List<Change> written = [];
    bool writing;

    public PlayerStore(string folder, bool flush = true)
    {
        database = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = Path.Combine(folder, "players.db"), Pooling = false, DefaultTimeout = 2,
        }.ConnectionString);
        try
        {
            Directory.CreateDirectory(folder);
            database.Open();
            // A read-only file opens all the same, and fails later in ways that look like a faulty disk.
            if (raw.sqlite3_db_readonly(database.Handle, "main") == 1)
                throw new SqliteException("read-only", raw.SQLITE_READONLY);
            Prepare(flush);
            begin = new Statement(database, "BEGIN IMMEDIATE");
            commit = new Statement(database, "COMMIT");
            rollback = new Statement(database, "ROLLBACK");
            find = new Statement(database, $"""
                SELECT id, {columns} FROM player WHERE id = coalesce(
                    (SELECT player FROM social_account WHERE account = ?1), (SELECT id FROM player WHERE account = ?1))
                """);
            insert = new Statement(database, $"INSERT INTO player (account, {columns}) VALUES (?1, {values}) RETURNING id");
            update = new Statement(database, $"UPDATE player SET ({columns}) = ({values}) WHERE id = ?1");
            updateLogout = new Statement(database, "UPDATE player SET last_logout = ?2 WHERE id = ?1");
            findState = new Statement(database, "SELECT json FROM state WHERE player = ?1 AND name = ?2");
            saveState = new Statement(database, "INSERT INTO state VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET json = excluded.json");
            findCounter = new Statement(database, "SELECT value FROM counter WHERE name = ?1");
            addToCounter = new Statement(database, "INSERT INTO counter VALUES (?1, ?2) ON CONFLICT DO UPDATE SET value = value + ?2");
            findSocial = new Statement(database, "SELECT id, name FROM social_account WHERE player = ?1");
            addSocial = new Statement(database, "INSERT INTO social_account VALUES (?1, ?2, ?3, ?4) ON CONFLICT DO NOTHING");
            // Who declined the terms of a new player has left him behind without a spin.
            freeSocial = new Statement(database, """
                DELETE FROM social_account WHERE account = ?1
                    AND player = (SELECT id FROM player WHERE account = ?1 AND policy = 0 AND spins = 0)
                """);
        }
        catch (Exception error)
        {
            database.Dispose();
            string? cause = error is UnauthorizedAccessException ? StorageFault.ReadOnly(folder) : StorageFault.Describe(error, folder);
            if (cause is null)
                throw;
            throw new IOException(cause, error);
        }
    }

    void Prepare(bool flush)
    {
        using var command = database.CreateCommand();
        // Exclusive, because two servers on one file would spend the same chips. Checked before anything is written, so
        // that a damaged file stays as it is and can be repaired.
        command.CommandText = "PRAGMA locking_mode = EXCLUSIVE";
        command.ExecuteNonQuery();
        command.CommandText = "PRAGMA quick_check(1)";
        if (command.ExecuteScalar() is string finding and not "ok")
            throw new SqliteException(finding, raw.SQLITE_CORRUPT);
        // One page holds all the states that a spin changes, and the cache those of a few thousand players.
        command.CommandText = $"""
            PRAGMA page_size = 4096; PRAGMA cache_size = -32000;
            PRAGMA synchronous = {(flush ? "FULL" : "OFF")}; PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 4000;
            """;
        command.ExecuteNonQuery();
        Schema.Upgrade(database);
    }

    /// <summary>Stores a player together with his changed states, and adds one to each of the named counters.</summary>
    public Task SaveAsync(Player player, List<(string Name, string Text)>? states = null, List<string>? counters = null) =>
        WriteAsync(() => Write(player, states, counters));

    /// <summary>Stores when a player left, and nothing else of him: what he did last may have failed to be stored.</summary>
    public Task SaveLogoutAsync(long player, long time) => WriteAsync(() =>
    {
        updateLogout.Set(1, player);
        updateLogout.Set(2, time);
        updateLogout.Run();
    });

    Task WriteAsync(Action write)
    {
        var change = new Change(write);
        lock (queue)
        {
            waiting.Add(change);
            if (writing)
                return change.Task;
            writing = true;
        }
        WriteBatch();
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

    /// <summary>The player of an account. For an unknown account the new player is stored and given an id.</summary>
    public Player FindOrAdd(byte[] account, Player newPlayer)
    {
        lock (file)
        {
            if (Find(account) is { } known)
                return known;
            insert.Set(1, account);
            Fill(insert, newPlayer);
            return newPlayer with { Id = insert.First(row => row.Long(0)) };
        }
    }

    public SocialAccount? FindSocialAccount(long player)
    {
        lock (file)
        {
            findSocial.Set(1, player);
            return findSocial.First(row => new SocialAccount(row.Text(0), row.Text(1)));
        }
    }

    /// <summary>
    /// Lets a social account lead to a player. False when it leads to another one who has come to play, or he has one already.
    /// </summary>
    public bool TryConnect(byte[] account, long player, SocialAccount social)
    {
        lock (file)
        {
            freeSocial.Set(1, account);
            if (Find(account) is { } owner && owner.Id != player && freeSocial.Run() == 0)
                return false;
            addSocial.Set(1, account);
            addSocial.Set(2, player);
            addSocial.Set(3, social.Id);
            addSocial.Set(4, social.Name);
            return addSocial.Run() == 1;
        }
    }

    public string? FindState(long player, string name)
    {
        lock (file)
        {
            WriteWaiting();
            findState.Set(1, player);
            findState.Set(2, name);
            return findState.First(row => row.Text(0));
        }
    }

    /// <summary>A number that belongs to no single player; 0 until something is added.</summary>
    public long FindCounter(string name)
    {
        lock (file)
        {
            WriteWaiting();
            findCounter.Set(1, name);
            return findCounter.First(row => row.Long(0));
        }
    }

    public void AddToCounter(string name, long amount)
    {
        lock (file)
        {
            addToCounter.Set(1, name);
            addToCounter.Set(2, amount);
            addToCounter.Run();
        }
    }

    /// <summary>
    /// Writes the queue on the calling thread. Changes that arrive meanwhile are left to the thread pool, so that the
    /// caller's own answer isn't delayed by them.
    /// </summary>
    void WriteBatch()
    {
        lock (file)
            WriteWaiting();
        lock (queue)
        {
            writing = waiting.Count > 0;
            if (!writing)
                return;
        }
        ThreadPool.UnsafeQueueUserWorkItem(store => store.WriteBatch(), this, preferLocal: false);
    }

    void WriteWaiting()
    {
        lock (queue)
            (waiting, written) = (written, waiting);
        if (written.Count > 0 && !TryWrite(written) && written.Count > 1)
            // Retry one by one, so that only the faulty change fails.
            written.ForEach(change => TryWrite([change]));
        written.Clear();
    }

    bool TryWrite(List<Change> changes)
    {
        try
        {
            begin.Run();
            foreach (var change in changes)
                change.Write();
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

    void Write(Player player, List<(string Name, string Text)>? states, List<string>? counters)
    {
        update.Set(1, player.Id);
        Fill(update, player);
        if (update.Run() != 1)
            throw new InvalidOperationException($"player {player.Id} is not stored");
        foreach (var (name, text) in states ?? [])
        {
            saveState.Set(1, player.Id);
            saveState.Set(2, name);
            saveState.Set(3, text);
            saveState.Run();
        }
        counters?.ForEach(name => AddToCounter(name, 1));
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
        statement.Set(12, player.Email);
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
        Email = row.Text(11),
    };

    public void Dispose()
    {
        lock (file)
        {
            WriteWaiting();
            // The file stays locked until the last statement is gone.
            Statement[] statements =
            [
                begin, commit, rollback, find, insert, update, updateLogout,
                findState, saveState, findCounter, addToCounter, findSocial, addSocial, freeSocial,
            ];
            foreach (var statement in statements)
                statement.Dispose();
            database.Dispose();
        }
    }

    sealed class Change(Action write) : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)
    {
        public Action Write => write;
    }
}
