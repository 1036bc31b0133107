using System.Globalization;
using Parlune.Content;
using Parlune.Content.Build;

// Parlune.Content --out FOLDER [--module HotFix.dll] [--only LABEL]
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string? folder = Option("--out");
string? module = Option("--module");
string? only = Option("--only");
if (folder == null)
{
    Console.Error.WriteLine("Parlune.Content --out FOLDER [--module HotFix.dll] [--only LABEL]");
    return 2;
}
try
{
    var stamp = new Stamp(folder, module);
    if (only == null && stamp.IsCurrent)
        return 0;
    using var signer = new Signer(Signer.DefaultFile);
    var cache = new Cache(Cache.DefaultFolder);
    var groups = Groups.All.Where(group => only == null || group.Label == only);
    new Builder(folder, cache, signer, Console.Out).Build(groups, module, onlySome: only != null);
    if (only == null)
        stamp.Write();
    cache.Tidy();
    return 0;
}
catch (ContentException exception)
{
    Console.Error.WriteLine($"Content : error : {exception.Message}");
    return 1;
}

string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;
