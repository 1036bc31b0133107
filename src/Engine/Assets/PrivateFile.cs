using System.Security.Cryptography;

namespace Parlune.Engine;

/// <summary>A file that other users of the computer can't read, and that a crash never leaves half written.</summary>
public static class PrivateFile
{
    /// <summary>Writes a second file, which replaces the first once it is on the disk.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string next = path + ".new";
        using (var stream = new FileStream(next, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
    }

    /// <summary>Reads a key for signatures. One that can't be read is never replaced, as it may be in a backup: this throws.</summary>
    /// <param name="loss">Tells whoever removes the file what he loses.</param>
    public static ECDsa ReadKey(string path, string loss)
    {
        string pem = File.ReadAllText(path);
        var key = ECDsa.Create();
        try
        {
            key.ImportFromPem(pem);
            return key;
        }
        catch (Exception exception) when (exception is ArgumentException or CryptographicException)
        {
            key.Dispose();
            throw new IOException($"{path} is damaged. Restore it from a backup, or remove it: {loss}.", exception);
        }
    }
}
