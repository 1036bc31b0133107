/*
 * Tests how edited machine settings reach a running machine and how they get back into their JSON.
 * The first test saves files into a watched folder and reads what arrived from the names of the
 * nodes that SlotEditorHotFixHelper adds below "Machine". The second works on SlotRunTimeTools
 * alone, without a stage.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public class MachineTunerTests
{
    [Fact]
    public void A_saved_file_is_played_once_each_time_its_machine_is_entered()
    {
        string folder = Directory.CreateTempSubdirectory("machines-").FullName;
        Save(111001, "old", DateTime.UnixEpoch);
        using var game = new TestStage(settings: new Settings { MachineFolder = folder });
        game.Until("Game 1");
        // The file dates from long before the game started, so it isn't played.
        Assert.Empty(Enter(111001));

        // Times in the future lie after the start of the game and differ clearly from each other,
        // however coarse the file system's clock is.
        Save(111002, "earlier", DateTime.UtcNow.AddMinutes(1));
        Save(111001, "later", DateTime.UtcNow.AddMinutes(2));
        Assert.Equal(["later"], Play());
        Assert.Equal(["earlier"], Enter(111002));
        // Entering again plays the same file again, though just once within the two seconds of
        // Play.
        Assert.Equal(["later"], Enter(111001));
        Directory.Delete(folder, recursive: true);

        void Save(int id, string text, DateTime time)
        {
            string file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, $"{id}")).FullName, $"SlotConfig_{id}.json");
            File.WriteAllText(file, new JsonObject { ["name"] = text }.ToJsonString());
            // Has to come after the writing, which sets the time itself.
            File.SetLastWriteTimeUtc(file, time);
        }

        string[] Enter(int id)
        {
            game.Stage.Find("Machine")?.Destroy();
            _ = new Node($"{id}", new Node("Machine", game.Stage.Root));
            return Play();
        }

        // The texts that the running machine has taken.
        string[] Play()
        {
            game.Run(2);
            // The first child carries the machine's id; each one after it has a config's JSON as
            // its name.
            return [.. game.Stage.Find("Machine")!.Children.Skip(1).Select(node => (string)JsonNode.Parse(node.Name)!["name"]!)];
        }
    }

    [Fact]
    public void Edited_records_go_back_into_the_file_and_leave_the_rest_alone()
    {
        var tools = new SlotRunTimeTools();
        tools.SetMachineConfig(111001, JsonNode.Parse("""
            {
              "easingConfig": [{ "easingType": "Cubic", "easingDuration": 2, "timeEnterSteady": 0.5 }],
              "panels": [{ "Rows": 3, "FreeEasingIndex": 1 }],
              "customProperty": { "delay": 1, "names": ["a"], "steps": [1, 2.5] }
            }
            """)!.AsObject());
        ((CubicEasingConfig)tools.easingConfig[0]).easingDuration = 4;
        tools.panelEasingIndexList[0].LinkEasingIndex = 2;
        tools.customDoubleProperty["delay"] = 1.5;
        tools.UpdateConfig();

        var file = tools.machineConfig;
        // Doubling the duration from 2 to 4 takes timeEnterSteady along, from .5 to 1.
        Assert.Equal(1, (double)file["easingConfig"]![0]!["timeEnterSteady"]!);
        // Rows, which isn't edited, stays, and indexes that the JSON lacked are written as 0.
        Assert.Equal("""{"Rows":3,"FreeEasingIndex":1,"NormalEasingIndex":0,"LinkEasingIndex":2,"ExtraEasingIndex":0}""", file["panels"]![0]!.ToJsonString());
        Assert.Equal("""{"delay":1.5,"names":["a"],"steps":[1,2.5]}""", file["customProperty"]!.ToJsonString());
    }
}
