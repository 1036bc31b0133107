using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Parlune.Server.Players;

/// <summary>Puts a fault of the disk or the database file into words that a player can act on.</summary>
static class StorageFault
{
    /// <summary>Null for an error that has another cause.</summary>
    public static string? Describe(Exception error, string folder) => (error as SqliteException)?.SqliteErrorCode switch
    {
        SQLITE_BUSY => $"The game is running already: another one uses the data in {folder}.",
        SQLITE_FULL => $"The disk is full, so the game can't save in {folder}. Make some room and start it again.",
        SQLITE_READONLY or SQLITE_CANTOPEN or SQLITE_PERM => ReadOnly(folder),
        SQLITE_CORRUPT or SQLITE_NOTADB =>
            $"The saved game in {folder} is damaged and was left as it is. Restore the folder from a backup, or move it away to start anew.",
        SQLITE_IOERR => $"The disk has failed to read or write in {folder}. It may be full or faulty.",
        _ => null,
    };

    public static string ReadOnly(string folder) => $"The game can't save in {folder}: the folder or a file in it is read-only.";
}
