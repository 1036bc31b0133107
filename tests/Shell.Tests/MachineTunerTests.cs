using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public class MachineTunerTests
{
    [Fact]
    public void A_machines_file_is_played_when_it_is_saved()
    {
        string folder = Directory.CreateTempSubdirectory("machines-").FullName;
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "111001")).FullName, "SlotConfig_111001.json");
        File.WriteAllText(file, "old");
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
        using var game = new TestStage(settings: new Settings { MachineFolder = folder });
        game.Until("Game 1");
        game.Run(2);
        File.WriteAllText(file, "new");
        game.Run(2);
        Assert.Equal(["Tuned new"], game.Stage.Root.Children.Select(node => node.Name).Where(name => name.StartsWith("Tuned")));
        Directory.Delete(folder, recursive: true);
    }
}
