/*
 * Runs the game from its arguments to an exit code: 0 after a normal end, a handover or a call for
 * help, 2 for arguments that can't be understood, 1 for a failure. A start first offers its link
 * to a game that holds the same data folder; otherwise it makes the log, the session and the
 * window and stays in the host's loop. The using declarations are undone in reverse, so the
 * folder's lock goes last.
 */
using System.Runtime.InteropServices;
using Parlune.App;
using Parlune.Engine;
using Parlune.Shell;

const string Title = "Zorvala Casino";

bool help = args.Any(argument => argument is "--help" or "-h");
if (help || PlayOptions.Parse(args) is not { } options)
{
    (help ? Console.Out : Console.Error).WriteLine(PlayOptions.Usage);
    TellPlayer(PlayOptions.Usage);
    return help ? 0 : 2;
}
using var instance = new SingleInstance(options.DataFolder);
if (instance.HandOver(options.Link))
    return 0;
// Without the lock another game may be writing this file, and creating it would empty it.
using var log = new LogFile(instance.OwnsFolder ? Path.Combine(options.DataFolder, "log.txt") : null);
try
{
    using var session = new GameSession(options, log.Log);
    using var host = new WindowHost(session.StageOptions, new WindowOptions
    {
        Title = Title, Icon = ReadIcon(), Software = options.Software,
    });
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    session.Begin(host.Stage);
    if (instance.OwnsFolder)
        instance.Listen(link => OnStartedAgain(host.Stage, link), log.Log);
    if (options.Dev)
        session.ReadDevCommands();
    host.Run();
    return 0;
}
catch (Exception exception)
{
    // The session and the host are already disposed here; the log is still open because it is
    // declared outside the try.
    log.Log.Error(exception);
    TellPlayer($"The game can't go on: {exception.GetBaseException().Message}");
    return 1;
}

// A window program on Windows has no terminal, and drops what is written there.
static void TellPlayer(string text)
{
    if (Console.OpenStandardError() == Stream.Null)
        WindowHost.ShowMessage(Title, text);
}

static void OnStartedAgain(Stage stage, string? link)
{
    stage.Log.Info($"The game was started again, {(link == null ? "without" : "with")} a link.");
    WindowHost.BringToFront();
    // This runs on the listener's thread, so the link is posted to the stage.
    if (link != null)
        stage.Post(() => Launch.OnDeepLinkActivated(link));
}

static void Close(PosixSignalContext signal)
{
    // Keeps the signal from ending the process at once, which would skip the disposals.
    signal.Cancel = true;
    WindowHost.Close();
}

static byte[] ReadIcon()
{
    using var file = typeof(PlayOptions).Assembly.GetManifestResourceStream("icon.ico")!;
    var bytes = new byte[file.Length];
    file.ReadExactly(bytes);
    return bytes;
}
