/*
 * Wraps a headless stage that has opened a content folder, and moves its time on only when a test
 * asks through Finish or Run.
 */
using Parlune.Engine;
using SkiaSharp;
using Xunit;

namespace Parlune.Content.Tests;

/// <summary>A stage with the content of a folder, opened.</summary>
sealed class TestPlayer : IDisposable
{
    readonly HeadlessHost host;

    public TestPlayer(string content, string data, string key = "")
    {
        host = new HeadlessHost(new StageOptions { DataFolder = data, ContentFolders = [content], Seed = 1 });
        // Must be set before Open, so that the content is opened with this key.
        Assets.Key = key;
        Finish(Assets.Open());
    }

    public Stage Stage => host.Stage;
    public Assets Assets => Stage.Assets;

    public IReadOnlyList<string> Complaints => host.Complaints;

    public AssetLoad Finish(AssetLoad load)
    {
        // A failed load ends the wait as well, so callers check Failed or Error themselves. A
        // released load may never be done, hence the second condition.
        Assert.True(host.RunUntil(() => load.Done || load.Released, 60));
        return load;
    }

    public void Run(double seconds) => host.Run(seconds);

    public SKImage Picture() => host.Picture(.25f);

    public void Draw() => Picture().Dispose();

    public void Dispose() => host.Dispose();
}
