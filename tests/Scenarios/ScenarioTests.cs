using Xunit;

namespace Parlune.Scenarios;

public class ScenarioTests
{
    static readonly string folder = Path.GetFullPath(Game.Metadata("Scenarios"));

    public static TheoryData<string> Files => [.. Directory.GetFiles(folder, "*.txt").Select(file => Path.GetFileName(file)).Order()];

    [Theory, MemberData(nameof(Files))]
    public void Plays_to_its_end(string file)
    {
        string output = Path.Combine(AppContext.BaseDirectory, "pictures");
        Assert.Null(Runner.Run(Scenario.Read(Path.Combine(folder, file)), output, TextWriter.Null));
    }
}
