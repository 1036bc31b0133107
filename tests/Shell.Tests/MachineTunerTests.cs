using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public class MachineTunerTests
{
    [Fact]
    public void A_machines_file_that_is_saved_is_played_once_as_soon_as_the_machine_runs()
    {
        string folder = Directory.CreateTempSubdirectory("machines-").FullName;
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "111001")).FullName, "SlotConfig_111001.json");
        File.WriteAllText(file, "old");
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
        using var game = new TestStage(settings: new Settings { MachineFolder = folder });
        game.Until("Game 1");
        _ = new Node("Machine", game.Stage.Root);
        game.Run(2);
        Assert.Empty(Tuned());

        game.Stage.Find("Machine")!.Destroy();
        File.WriteAllText(file, "new");
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddMinutes(1));
        game.Run(2);
        Assert.Empty(Tuned());

        _ = new Node("Machine", game.Stage.Root);
        game.Run(2);
        Assert.Equal(["Tuned new"], Tuned());
        Directory.Delete(folder, recursive: true);

        IEnumerable<string> Tuned() => game.Stage.Root.Children.Select(node => node.Name).Where(name => name.StartsWith("Tuned"));
    }
}
