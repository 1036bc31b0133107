/*
 * Runs every scenario file as a test case of its own, and checks that the scripts together force
 * the machines' outcomes. The cases share one lazy table of running tasks, keyed by the path
 * relative to the scenario folder, which is also the name the theory passes in.
 */
using Parlune.Server.Slots;
using Xunit;

namespace Parlune.Scenarios;

public class ScenarioTests
{
    static readonly string folder = Path.GetFullPath(Game.Metadata("Scenarios"));
    static readonly string[] files = [.. Runner.FilesIn(folder).Select(file => Path.GetRelativePath(folder, file))];

    // The cases of a theory run one after another: the first starts all scenarios, and each waits for its own.
    static readonly Lazy<Dictionary<string, Task<Verdict>>> runs = new(() =>
    {
        var runner = new Runner(Environment.ProcessorCount);
        // Pictures keep the scenario's subfolder: those of "a/b.txt" go to "pictures/a".
        return files.ToDictionary(file => file, file =>
            runner.RunAsync(Path.Combine(folder, file), Path.Combine(AppContext.BaseDirectory, "pictures", Path.GetDirectoryName(file)!)));
    });

    public static TheoryData<string> Files => [.. files];

    [Theory, MemberData(nameof(Files))]
    public async Task Plays_to_its_end(string file)
    {
        var verdict = await runs.Value[file];
        Assert.True(verdict.Passed, verdict.Text);
    }

    [Fact]
    public void Every_outcome_of_every_machine_is_forced_by_one_of_its_scripts()
    {
        using var game = new Game(seed: 1);
        string[] missing =
        [
            .. from machine in game.Dev.Machines
               from outcome in machine.Outcomes.Keys.Except(Force.Wins.Keys).Except(ForcedIn($"{machine.SubjectId}"))
               select $"{machine.SubjectId} {outcome}",
        ];
        Assert.Empty(missing);
    }

    /// <summary>
    /// The second word of each "force" step. Scenario.Read puts included steps in place, so a force
    /// in a "parts" file counts where it is included. A machine without a folder makes this throw.
    /// </summary>
    static IEnumerable<string> ForcedIn(string subfolder) => Runner.FilesIn(Path.Combine(folder, subfolder))
        .SelectMany(file => Scenario.Read(file).Steps).Where(step => step.Words is ["force", _, ..]).Select(step => step.Words[1]);
}
