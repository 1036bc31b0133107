/*
 * Wraps a headless host so that engine tests can build nodes and step time by hand. Each instance
 * has a temporary data folder, which it owns and deletes when disposed.
 */
namespace Parlune.Engine.Tests;

/// <summary>A stage without a window in a folder of its own.</summary>
public sealed class TestStage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("parlune-").FullName;

    /// <summary>
    /// The fixed seed and a clock that starts at the Unix epoch make runs repeatable.
    /// </summary>
    public TestStage(ISpeaker? speaker = null) =>
        Host = new HeadlessHost(new StageOptions { DataFolder = folder, Seed = 1, Clock = new Clock(DateTimeOffset.UnixEpoch), Speaker = speaker });

    public HeadlessHost Host { get; }
    public Stage Stage => Host.Stage;
    public IReadOnlyList<string> Complaints => Host.Complaints;

    public Node Add(string name, Node? parent = null) => new(name, parent ?? Stage.Root);

    public void Run(double seconds) => Host.Run(seconds);

    public void Frames(int count = 1)
    {
        for (int i = 0; i < count; i++)
            Host.Step();
    }

    public void Dispose()
    {
        // The host goes first, as it was given the folder for its data and could still be using
        // it.
        Host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
