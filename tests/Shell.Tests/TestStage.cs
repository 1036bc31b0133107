/*
 * Runs the whole shell without a window for a test. The constructor writes a content folder with
 * one module, starts a headless host on it and hands the stage to Launch; time then passes only
 * through Run, Until and Click. All log lines are kept, so that a test can count errors and a
 * failed wait can show what happened. Launch is static, so a test disposes its stage before
 * another one starts.
 */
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
        // The content has to be there before the launch looks for its catalog.
        WriteContent(ContentFolder, module ?? Module, created: 1);
        var log = new Log();
        log.Written += (level, text) => Lines.Add($"{level}: {text}");
        host = new HeadlessHost(new StageOptions
        {
            DataFolder = Path.Combine(folder, "data"), ContentFolders = [ContentFolder], Log = log, Seed = 1,
        });
        Launch.Begin(host.Stage, Task.FromResult(settings ?? new Settings()), link);
    }

    public static byte[] Module => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "HotFix.dll"));

    public List<string> Lines { get; } = [];
    /// <summary>
    /// Filtered anew from Lines at each use, so a test can wait for the count to rise.
    /// </summary>
    public IEnumerable<string> Errors => Lines.Where(line => line.StartsWith("Error"));
    public string ContentFolder => Path.Combine(folder, "content");
    public Stage Stage => host.Stage;

    public void Run(double seconds) => host.Run(seconds);

    public void Until(Func<bool> condition) =>
        Assert.True(host.RunUntil(condition), $"It didn't come so far. The log says:\n{string.Join('\n', Lines)}");

    /// <summary>
    /// It isn't enough that the node exists: it and its parents must be active.
    /// </summary>
    public void Until(string node) => Until(() => Stage.Find(node) is { ActiveInTree: true });

    /// <summary>A player clicks only what he has seen for a moment.</summary>
    public void Click(Node node)
    {
        Run(.5);
        Stage.Pointer.Move(Stage.Screen.ToScreen(node.ToWorld(default)));
        // No time passes between press and release, so this is never a long press.
        Stage.Pointer.Press();
        Stage.Pointer.Release();
        Run(.1);
    }

    /// <summary>Writes content that has only this module, and hands out its catalog.</summary>
    public static byte[] WriteContent(string folder, byte[] module, long created)
    {
        Directory.CreateDirectory(folder);
        // Written before the catalog, which has to list the bundle that comes back.
        var bundle = BundleFile.Write(folder, "HotFix", new NewAsset("HotFix", AssetKind.Data, module, []));
        var catalog = new Catalog { Format = TemplateFile.Format, Created = created, Bundles = [bundle] }.Write();
        File.WriteAllBytes(Path.Combine(folder, Catalog.FileName), catalog);
        return catalog;
    }

    public void Dispose()
    {
        // The host goes first, as it works in the folder that is deleted next.
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
