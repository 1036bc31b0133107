/*
 * Tests how machine files are parsed, checked, looked up and updated. Sound is a minimal valid
 * file, and most tests change a fragment of its text and see what MachineConfigCheck or the parsed
 * config makes of it. The files shipped with the game are found on disk and read as well.
 */
using System.Text.Json.Nodes;
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

public class MachineConfigTests
{
    /// <summary>
    /// The tests below replace exact fragments of this text. If spacing or order changes here, a
    /// replacement may no longer match and its case would test the unbroken file.
    /// </summary>
    const string Sound = """
        {"customProperty":{"winLineBlinkDuration":2,"scatterBlinkDuration":2,"bonusBlinkDuration":2,
          "panelFreeChangeInDelay":0,"freeSpinBeginDelay":1,"panelFreeChangeOutDelay":0},
        "panels":[{"ColNum":2,"RowNum":[3],"WinLineIndex":0,"SimulateReelIndex":0}],
        "symbols":[[{"SymbolId":1,"PrefabName":"A"},{"SymbolId":2,"PrefabName":"B","BaseMask":1}]],
        "winLines":[[{"rows":[1,1]}]],
        "drumConfig":[{"drumGroupConfig":[{"symbolIds":[2],"showDrumAnimation":true,"validColumnMaskDict":{"2":3}}]}],
        "reelSymbolSeq":[[[[1,-2],[2]]]]}
        """;

    /// <summary>
    /// Only parses, without running MachineConfigCheck, so a test can hold a broken or partial
    /// config.
    /// </summary>
    static MachineConfig Read(string json)
    {
        var config = new MachineConfig();
        config.Parse(JsonNode.Parse(json));
        return config;
    }

    [Fact]
    public void The_files_of_all_machines_can_be_played()
    {
        string folder = AppContext.BaseDirectory;
        // Climbs from the output folder to the first parent that contains the machines. Above the
        // root GetDirectoryName gives null and Path.Combine throws, so a missing folder ends the
        // test instead of looping.
        while (!Directory.Exists(Path.Combine(folder, "src", "Content", "Machines")))
            folder = Path.GetDirectoryName(folder)!;
        string[] files = Directory.GetFiles(Path.Combine(folder, "src", "Content", "Machines"), "SlotConfig_*.json", SearchOption.AllDirectories);

        // Assert.All passes on an empty list, so an empty folder has to be caught here.
        Assert.NotEmpty(files);
        Assert.All(files, file => MachineConfig.Read(File.ReadAllText(file)));
    }

    [Theory]
    [InlineData("\"freeSpinBeginDelay\":1", "\"other\":1", "freeSpinBeginDelay")]
    [InlineData("\"RowNum\":[3]", "\"RowNum\":[3,3,3]", "RowNum")]
    [InlineData("\"BaseMask\":1}", "\"BaseMask\":1},{\"SymbolId\":1,\"PrefabName\":\"A\",\"BaseMask\":0}", "reel 1")]
    [InlineData("\"rows\":[1,1]", "\"rows\":[1,3]", "payline 0")]
    [InlineData("{\"2\":3}", "{}", "symbol 2")]
    [InlineData("\"symbolIds\":[2]", "\"symbolIds\":[7]", "symbol 7")]
    [InlineData("\"panels\":[", "\"panels\":[{\"ColNum\":2,\"RowNum\":[3]},", "PanelId must be 1")]
    [InlineData("[2]]]]", "[-2]]]]", "strip")]
    public void A_broken_file_says_what_is_wrong(string sound, string broken, string complaint)
    {
        // Shows first that the unbroken text has no problems, so the complaint must come from the
        // replacement. In the payline case, for example, three rows are numbered 0 to 2 and row 3
        // is out of range.
        Assert.Empty(MachineConfigCheck.FindProblems(Read(Sound)));

        var error = Assert.Throws<InvalidOperationException>(() => MachineConfigCheck.Validate(Read(Sound.Replace(sound, broken))));

        Assert.Contains(complaint, error.Message);
    }

    [Fact]
    public void A_second_panel_may_have_symbols_of_its_own()
    {
        // The added panel takes its symbols from list 1, which the second replacement appends, and
        // has one row count for each of its two columns.
        string file = Sound
            .Replace("\"SimulateReelIndex\":0}", """ "SimulateReelIndex":0},{"PanelId":1,"ColNum":2,"RowNum":[3,4],"SymbolIndex":1}""")
            .Replace("\"BaseMask\":1}]", """ "BaseMask":1}],[{"SymbolId":1000,"PrefabName":"Coin"}]""");

        Assert.Equal(2, MachineConfig.Read(file).GetPanelCount());
    }

    [Fact]
    public void Only_known_timing_curves_count_and_sounds_for_free_spins_need_their_own_end()
    {
        var config = Read("""
            {"easingConfig":[{"easingType":"Cubic","easingStep":8},{"easingType":"Linear"},{"easingType":"Cubic","easingStep":9}],
            "audioConfig":{"winAudioConfig":[{"audioName":"a","freeAudioName":"f"},{"audioName":"b","freeAudioName":"g","freeStopAudioName":"s"}]}}
            """);

        // The Linear entry is left out of the count, so index 1 is the third entry, with step 9,
        // and index 2 has nothing.
        Assert.Equal(9, ((CubicBezierSpinningEasingConfig)config.GetSpinningEasingConfig(1)!).easingStep);
        Assert.Null(config.GetSpinningEasingConfig(2));
        // Win levels count from 1. The first entry has a free sound but no freeStopAudioName, so
        // even a free spin gets the ordinary "a"; the second has both and gives "g". Levels 0 and
        // 3 lie outside the list and give null.
        Assert.Equal("a", config.GetWinAudioConfig(1, isFree: true, isStop: false));
        Assert.Equal("g", config.GetWinAudioConfig(2, isFree: true, isStop: false));
        Assert.Null(config.GetWinAudioConfig(0, isFree: false, isStop: false));
        Assert.Null(config.GetWinAudioConfig(3, isFree: false, isStop: false));
    }

    [Fact]
    public void A_changed_file_keeps_what_it_does_not_name()
    {
        var config = Read(Sound);

        config.UpdateConfig("""{"customProperty":{"freeSpinBeginDelay":3},"panels":[{"FreeEasingIndex":2,"ColNum":9}]}""");

        Assert.Equal(3d, config.Get<double>("freeSpinBeginDelay"));
        Assert.Equal(2, config.Get<int>("winLineBlinkDuration"));
        // An update merges into the existing panel: FreeEasingIndex is taken over, but ColNum
        // stays 2 although the update names 9.
        Assert.Equal((2, 2), (config.panels[0].FreeEasingIndex, config.panels[0].ColNum));
        Assert.Throws<InvalidOperationException>(() => config.Get<double>("unknown"));
    }
}
