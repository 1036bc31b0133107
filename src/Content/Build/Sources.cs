using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Parlune.Content.Build;

/// <summary>Where the content is written: this project's own folder, with its drawings, lists and sound recipes.</summary>
static class Sources
{
    public static string Folder { get; } = Named("Sources");
    public static string Fonts { get; } = Named("Fonts");

    /// <summary>Every file, build output left out, in a fixed order.</summary>
    public static IReadOnlyList<string> All { get; } =
    [
        .. Directory.EnumerateDirectories(Folder)
            .Where(folder => Path.GetFileName(folder) is not ("bin" or "obj"))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .Order(StringComparer.Ordinal),
    ];

    static readonly ILookup<string, string> files = All.ToLookup(file => Path.GetFileName(file));

    /// <summary>The one file with this name, wherever it lies.</summary>
    public static string Find(string name) => files[name].ToArray() switch
    {
        [var file] => file,
        [] => throw new ContentException($"There is no file '{name}' in {Folder}."),
        var several => throw new ContentException($"'{name}' exists more than once: {string.Join(", ", several)}."),
    };

    public static string Hash(params IEnumerable<string> texts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string text in texts)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(text));
            hash.AppendData([0]);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    static string Named(string key) => typeof(Sources).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(item => item.Key == key).Value!;
}
