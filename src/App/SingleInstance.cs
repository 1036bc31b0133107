using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Parlune.Engine;

namespace Parlune.App;

/// <summary>
/// One game runs for each data folder: the one that holds the folder's lock file. A later start hands its link to that
/// game through a pipe that only the same user can open.
/// </summary>
public sealed class SingleInstance : IDisposable
{
    const PipeOptions Private = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;
    const int LongestLink = 4096;

    // The running game may be starting or ending just now.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);
    static readonly TimeSpan attempt = TimeSpan.FromMilliseconds(250);

    readonly string folder;
    readonly CancellationTokenSource life = new();
    FileStream? held;

    public SingleInstance(string dataFolder) => folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(dataFolder));

    /// <summary>False where the folder can't be written to, or belongs to a game that doesn't answer.</summary>
    public bool OwnsFolder => held != null;

    string LockFile => Path.Combine(folder, "game.lock");
    string PipeName => $"parlune-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16]}";

    /// <summary>True when a running game has taken over. Otherwise this one is to run, and has claimed the folder if it could.</summary>
    public bool HandOver(string? link)
    {
        for (var waited = TimeSpan.Zero; waited < patience && IsTakenByAnother(); waited += attempt)
        {
            if (TrySend(link))
                return true;
        }
        return false;
    }

    /// <summary>Reports every later start, with its link if it has one, on another thread.</summary>
    public void Listen(Action<string?> started, Log log) => ListenAsync(started, log, life.Token).ContinueWith(
        failed => log.Warning($"Links can't reach this game: {failed.Exception!.GetBaseException().Message}"),
        TaskContinuationOptions.OnlyOnFaulted);

    async Task ListenAsync(Action<string?> started, Log log, CancellationToken ended)
    {
        while (true)
        {
            // One that has failed may never connect again, so the next one is new.
            await using var pipe = new NamedPipeServerStream(PipeName, PipeDirection.In, 1, PipeTransmissionMode.Byte, Private);
            try
            {
                await ReceiveAsync(pipe, started, ended);
            }
            catch (Exception exception) when (exception is not OperationCanceledException)
            {
                log.Warning($"A later start couldn't be heard: {exception.Message}");
            }
        }
    }

    static async Task ReceiveAsync(NamedPipeServerStream pipe, Action<string?> started, CancellationToken ended)
    {
        var link = new byte[LongestLink];
        while (true)
        {
            await pipe.WaitForConnectionAsync(ended);
            int length = await pipe.ReadAtLeastAsync(link, link.Length, throwOnEndOfStream: false, ended);
            pipe.Disconnect();
            started(length > 0 ? Encoding.UTF8.GetString(link, 0, length) : null);
        }
    }

    bool IsTakenByAnother()
    {
        try
        {
            Directory.CreateDirectory(folder);
            held = new FileStream(LockFile, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // What else is wrong with the folder is told in the window.
            return exception is IOException && File.Exists(LockFile);
        }
    }

    bool TrySend(string? link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeName, PipeDirection.Out, Private);
            pipe.Connect(attempt);
            pipe.Write(Encoding.UTF8.GetBytes(link ?? ""));
            return true;
        }
        catch (Exception exception) when (exception is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        life.Cancel();
        held?.Dispose();
    }
}
