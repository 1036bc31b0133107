using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Parlune.Server.Players;

/// <summary>
/// SQL that is prepared once and run often. An SqliteCommand looks through its parameters anew each time, which costs
/// more than a small change itself.
/// </summary>
sealed class Statement : IDisposable
{
    readonly sqlite3 database;
    readonly sqlite3_stmt prepared;

    public Statement(SqliteConnection connection, string text)
    {
        database = connection.Handle!;
        Check(raw.sqlite3_prepare_v2(database, text, out prepared));
    }

    /// <summary>Binds a parameter; the first one is 1.</summary>
    public void Set(int index, long value) => Check(raw.sqlite3_bind_int64(prepared, index, value));
    public void Set(int index, string value) => Check(raw.sqlite3_bind_text(prepared, index, value));
    public void Set(int index, byte[] value) => Check(raw.sqlite3_bind_blob(prepared, index, value));

    /// <summary>A column of the current row; the first one is 0.</summary>
    public long Long(int column) => raw.sqlite3_column_int64(prepared, column);
    public string Text(int column) => raw.sqlite3_column_text(prepared, column).utf8_to_string();

    /// <summary>Runs to the end, and says how many rows were changed.</summary>
    public int Run()
    {
        First(_ => 0);
        return raw.sqlite3_changes(database);
    }

    /// <summary>Runs to the end and reads the first row, where there is one.</summary>
    public T? First<T>(Func<Statement, T> read)
    {
        try
        {
            if (!Step())
                return default;
            var first = read(this);
            while (Step());
            return first;
        }
        finally
        {
            raw.sqlite3_reset(prepared);
        }
    }

    bool Step()
    {
        int result = raw.sqlite3_step(prepared);
        Check(result);
        return result == raw.SQLITE_ROW;
    }

    void Check(int result) => SqliteException.ThrowExceptionForRC(result, database);

    public void Dispose() => prepared.Dispose();
}
