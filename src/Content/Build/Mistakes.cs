using System.Diagnostics;
using System.Reflection;

namespace Parlune.Content.Build;

/// <summary>A mistake in the content, told to whoever wrote it.</summary>
/// <param name="place">The file with the mistake, when it is not the code that was running.</param>
public sealed class ContentException(string message, string? place = null) : Exception(message)
{
    public string? Place => place;

    /// <summary>Reads a file, and names it in whatever goes wrong with it.</summary>
    public static T Naming<T>(string file, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception exception) when (exception is not ContentException)
        {
            throw new ContentException(exception.Message, file);
        }
    }
}

/// <summary>Tells what has stopped the build, as compilers do it: a line for each cause, with its place. Quiet builds show such lines, too.</summary>
static class Mistakes
{
    // Their code only does what a template or a sound asks it for.
    static readonly string[] tools = ["Kit", "Machines", "Activities", "Audio", Path.Combine("Audio", "Effects")];

    public static IEnumerable<string> Lines(Exception exception) =>
        Causes(exception).Select(cause => $"{PlaceOf(cause)} : error : {cause.Message.ReplaceLineEndings(" ")}").Distinct();

    static IEnumerable<Exception> Causes(Exception exception) => exception switch
    {
        AggregateException several => several.InnerExceptions.SelectMany(Causes),
        TypeInitializationException or TargetInvocationException => Causes(exception.InnerException!),
        _ => [exception],
    };

    static string PlaceOf(Exception cause) =>
        (cause as ContentException)?.Place ??
        new StackTrace(cause, fNeedFileInfo: true).GetFrames()
            .Where(frame => frame.GetFileName() != null)
            .Select(frame => (File: Path.GetRelativePath(Sources.Folder, frame.GetFileName()!), Line: frame.GetFileLineNumber()))
            .Where(place => !IsBuilder(place.File))
            .OrderBy(place => tools.Contains(Path.GetDirectoryName(place.File)))
            .Select(place => $"{Path.Combine(Sources.Folder, place.File)}({place.Line})")
            .FirstOrDefault("Content");

    /// <summary>Or code of another project.</summary>
    static bool IsBuilder(string file) => file == "Program.cs" || Path.GetDirectoryName(file) == "Build" || file.StartsWith("..", StringComparison.Ordinal);
}
