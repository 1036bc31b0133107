/*
 * Runs one of three jobs chosen by the first argument: a contact sheet, sound measurements or a
 * content build. Build consults the stamp, then hands the chosen groups to a Builder that shares
 * the cache. An exception becomes lines on the error stream and exit code 1; arguments that fit no
 * job give the usage and 2.
 */
using System.Globalization;
using Parlune.Content.Audio.Listening;
using Parlune.Content.Build;

const string Usage = """
    Parlune.Content --out FOLDER [--module HotFix.dll] [--only LABEL]   builds the content
    Parlune.Content --sheet FILE.png DRAWING...                         draws "ui/btn.svg+c:green" and others side by side
    Parlune.Content --listen NAME FOLDER                                measures all sounds with this in their name, and draws them
    """;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var cache = new Cache(Cache.DefaultFolder);
try
{
    switch (args)
    {
        case ["--sheet", var file, .. var drawings] when drawings.Length > 0:
            ContactSheet.Draw(file, drawings);
            return 0;
        case ["--listen", var name, var pictures]:
            var sounds = Groups.All.SelectMany(group => group.Sounds).Where(sound => sound.Name.Contains(name));
            return Listener.Listen(sounds, sound => Part.Sound(sound, cache).Make()[sizeof(float)..], pictures, Console.Out) == 0 ? 0 : 1;
        case ["--out", var folder, ..]:
            Build(folder, Option("--module"), Option("--only"));
            return 0;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}
catch (Exception exception)
{
    foreach (string line in Mistakes.Lines(exception))
        Console.Error.WriteLine(line);
    return 1;
}

void Build(string folder, string? module, string? only)
{
    var stamp = new Stamp(folder, module);
    // The stamp stands for the whole content, so a build of one label neither asks nor writes it.
    // It is written only after Builder returns, so a build that threw is not taken for current.
    if (only == null && stamp.IsCurrent)
        return;
    using var signer = new Signer(Signer.DefaultFile);
    var groups = Groups.All.Where(group => only == null || group.Label == only);
    new Builder(folder, cache, signer, Terminal.Open()).Build(groups, module, onlySome: only != null);
    if (only == null)
        stamp.Write();
    cache.Tidy();
}

// Null when the name is absent (IndexOf gives -1) or stands last with no value after it.
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;
