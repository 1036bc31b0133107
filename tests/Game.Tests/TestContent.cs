using System.IO.Compression;
using System.Security.Cryptography;
using Hotfix;
using Parlune.Engine;

namespace Parlune.Game.Tests;

/// <summary>Small trees of nodes, written as the content build would do it.</summary>
static class TestContent
{
    public static void Write(string folder, string label, IEnumerable<Node> templates)
    {
        Directory.CreateDirectory(folder);
        var assets = new List<AssetEntry>();
        string file = Path.Combine(folder, "new.zip");
        using (var zip = ZipFile.Open(file, ZipArchiveMode.Create))
        {
            foreach (var template in templates)
                Add(template.Name, AssetKind.Template, TemplateFile.Write(template));
            Add(AtlasName.MainUIAtlas, AssetKind.Atlas, AtlasFile.Write([], []));

            void Add(string address, AssetKind kind, byte[] bytes)
            {
                using var stream = zip.CreateEntry(address).Open();
                stream.Write(bytes);
                assets.Add(new AssetEntry { Address = address, Kind = kind, Size = bytes.Length });
            }
        }
        var bundle = new BundleEntry
        {
            Label = label,
            Hash = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file))),
            Size = new FileInfo(file).Length,
            Assets = assets,
        };
        File.Move(file, Path.Combine(folder, bundle.File));
        var catalog = new Catalog { Format = TemplateFile.Format, Created = 1, Bundles = [bundle] };
        File.WriteAllBytes(Path.Combine(folder, Catalog.FileName), catalog.Write());
    }

    // ---- nodes ----

    /// <summary>A rectangle that fills its parent.</summary>
    public static Node Panel(string name, params Node[] children)
    {
        var node = new Node(name);
        node.AddLayout().Stretch();
        foreach (var child in children)
            child.SetParent(node, keepWorld: false);
        return node;
    }

    public static Node Image(string name, params Node[] children) => With<Picture>(Panel(name, children));

    public static Node Text(string name) => With<Label>(Panel(name));

    public static Node Key(string name, params Node[] children) => With<Button>(Image(name, children));

    static Node With<T>(Node node) where T : Component, new()
    {
        node.Add<T>();
        return node;
    }
}
