using Parlune.Engine;
using Xunit;

// A process holds one running game.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Parlune.Shell.Tests;

/// <summary>A stage in a folder of its own, with content that has only the game module.</summary>
sealed class TestStage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("shell-").FullName;
    readonly HeadlessHost host;

    public TestStage(byte[]? module = null, Settings? settings = null, string? link = null)
    {
        WriteContent(module ?? File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "HotFix.dll")));
        var log = new Log();
        log.Written += (level, text) => Lines.Add($"{level}: {text}");
        host = new HeadlessHost(new StageOptions
        {
            DataFolder = Path.Combine(folder, "data"), ContentFolders = [ContentFolder], Log = log, Seed = 1,
        });
        Launch.Begin(host.Stage, Task.FromResult(settings ?? new Settings()), link);
    }

    public List<string> Lines { get; } = [];
    public string ContentFolder => Path.Combine(folder, "content");
    public Stage Stage => host.Stage;

    public void Run(double seconds) => host.Run(seconds);

    public void Until(Func<bool> condition) =>
        Assert.True(host.RunUntil(condition), $"It didn't come so far. The log says:\n{string.Join('\n', Lines)}");

    public void Until(string node) => Until(() => Stage.Find(node) is { ActiveInTree: true });

    public void Click(Node node)
    {
        Stage.Pointer.Move(Stage.Screen.ToScreen(node.ToWorld(default)));
        Stage.Pointer.Press();
        Stage.Pointer.Release();
        Run(.1);
    }

    public void WriteContent(byte[] module)
    {
        Directory.CreateDirectory(ContentFolder);
        var bundle = BundleFile.Write(ContentFolder, "HotFix", new NewAsset("HotFix", AssetKind.Data, module, []));
        var catalog = new Catalog { Format = TemplateFile.Format, Created = 1, Bundles = [bundle] };
        File.WriteAllBytes(Path.Combine(ContentFolder, Catalog.FileName), catalog.Write());
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
