using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public class PanelStateTests
{
    static string Config(string panel = "", string more = "") => $$"""
        {"basicProperty":{"SubjectId":111001,"SpecialPayTables":[{"type":0,"symbols":[[5],[5],[5]]},{"type":1,"symbols":[[5,6]]}]},
        "panels":[{"ColNum":5,"RowNum":[3]{{panel}}}],
        "winLines":[[{"rows":[1,1,1,1,1]},{"rows":[0,1,2,1,0]}]],
        "symbols":[[{"SymbolId":1,"PrefabName":"S"},{"SymbolId":2,"PrefabName":"S"},{"SymbolId":3,"PrefabName":"S"},
        {"SymbolId":4,"PrefabName":"S"},{"SymbolId":5,"PrefabName":"S"},{"SymbolId":20,"PrefabName":"S","Height":2}]]{{more}}}
        """;

    /// <summary>A result of five reels, each "low middle high".</summary>
    static string Result(string reels, string more = "") =>
        $"{{'panelInfos':[{{'panel':[{string.Join(',', reels.Split(' ').Select(reel => $"[{reel}]"))}]{more}}}]}}";

    [Fact]
    public void Wins_on_paylines_give_each_cell_once_and_hide_the_others()
    {
        using var machine = new TestMachine(Config());
        machine.Spin(Result("1,1,1 1,1,1 1,1,1 1,1,1 1,1,1",
            ",'winLines':[{'lineIndex':0,'num':3},{'lineIndex':1,'num':3}],'winLineMap':{'a':[[0]]}"));

        Assert.Equal(2, machine.Panel.GetWinLineCount());
        Assert.Equal("(0,1) (0,0) (1,1) (2,2) (2,1)", string.Join(' ', machine.Panel.GetSymbolCoordinatesInLines(0, allWinLine: true)));
        Assert.Equal("(0,0) (1,1) (2,2)", string.Join(' ', machine.Panel.GetSymbolCoordinatesInLines(1, allWinLine: false)));
    }

    [Fact]
    public void Wins_without_paylines_go_by_their_rows()
    {
        using var machine = new TestMachine(Config());
        machine.Spin(Result("1,1,1 1,1,1 1,1,1 1,1,1 1,1,1", ",'winLines':[],'winLineMap':{'a':[[0],[],[1,2]],'b':[[0]]}"));

        Assert.Equal(2, machine.Panel.GetWinLineCount());
        Assert.Equal("(0,0) (2,2) (2,1)", string.Join(' ', machine.Panel.GetSymbolCoordinatesInLines(0, allWinLine: false)));
    }

    [Fact]
    public void A_classic_panel_pays_by_its_tables_and_wilds_help()
    {
        using var machine = new TestMachine(Config());
        var panel = new ClassicPanelState(machine.MachineState, 0);
        panel.UpdateState(new PanelInfo { panel = [[3, 5, 3], [3, 1, 3], [3, 6, 3], [3, 7, 3], [3, 3, 3]] });

        Assert.Equal("(0,1) (1,1)", string.Join(' ', panel.GetSymbolCoordinatesInLines([new WinLineInfo { num = 0 }])));
        Assert.Equal("(0,1) (2,1)", string.Join(' ', panel.GetSymbolCoordinatesInLines([new WinLineInfo { num = 1 }])));
    }

    const string Group = "'leastCount':3,'showDrumAnimation':true,'showAppearAnimation':true,'validInNormalSpin':true";

    [Theory]
    [InlineData("two scatters", "'symbolIds':[2],'validColumnMaskDict':{'2':31}", "2,1,1 1,2,1 1,1,1 1,1,1 1,1,1", "2 3 4", "1 2 0 0 0")]
    [InlineData("one is not enough", "'symbolIds':[2],'validColumnMaskDict':{'2':31}", "2,1,1 1,1,1 1,1,1 1,1,1 1,1,1", "", "1 0 0 0 0")]
    [InlineData("reels without it don't wait", "'symbolIds':[2],'validColumnMaskDict':{'2':21}", "2,1,1 1,2,1 1,1,1 1,1,1 1,1,1", "2 4", "1 2 0 0 0")]
    [InlineData("a gap ends it", "'symbolIds':[2],'needConsecutive':true,'validColumnMaskDict':{'2':31}", "2,1,1 1,1,1 1,2,1 1,2,1 1,1,1", "", "1 0 0 0 0")]
    [InlineData("too late", "'symbolIds':[2],'validColumnMaskDict':{'2':31}", "1,1,1 1,1,1 1,1,1 1,2,1 1,1,1", "", "0 0 0 0 0")]
    [InlineData("several on a reel", "'symbolIds':[2],'columnAppearOnce':false,'maxScNumsInOneReel':1,'validColumnMaskDict':{'2':31}", "2,2,1 1,1,1 1,1,1 1,1,1 1,1,1", "1 2 3 4", "2 0 0 0 0")]
    [InlineData("tall ones count once", "'symbolIds':[20],'columnAppearOnce':false,'validColumnMaskDict':{'20':31}", "20,20,1 1,1,1 20,20,1 1,1,1 1,1,1", "1 2 3 4", "1 0 2 0 0")]
    public void Anticipation_and_landings_play_while_the_feature_can_be_won(string what, string group, string reels, string waiting, string appearing)
    {
        string drums = $",'drumConfig':[{{'drumGroupConfig':[{{{Group},{group}}}]}}]".Replace('\'', '"');
        using var machine = new TestMachine(Config(more: drums));

        machine.Spin(Result(reels));

        var all = Enumerable.Range(0, 5);
        Assert.Equal((what, waiting), (what, string.Join(' ', all.Where(machine.Panel.HasDrumAnimationInReelIndex))));
        Assert.Equal((what, appearing), (what, string.Join(' ', all.Select(machine.Panel.CheckAppearAnimation))));
    }

    static TestMachine WithStrip(string strip, string panel = "") =>
        new(Config($",\"SimulateReelIndex\":0{panel}", $",\"reelSymbolSeq\":[[[[{strip}],[1],[1],[1],[1]]]]"));

    [Theory]
    [InlineData("1,2,3,4,5", "2,3,4", "4 3 2 1 5 4")]
    [InlineData("1,2,3,4,5", "5,1,9", "2 1 5")]
    [InlineData("1,-2,3,99,5", "1,-2,3", "3 1 5")]
    public void A_spinning_reel_goes_on_along_its_strip(string strip, string window, string next)
    {
        using var machine = WithStrip(strip);
        machine.Spin(Result($"{window} 1,1,1 1,1,1 1,1,1 1,1,1"));

        machine.Panel.CalculateSimulateReelIndex();

        Assert.Equal(next, string.Join(' ', next.Split(' ').Select(_ => machine.Panel.GetSimulateReelSymbolId(0))));
    }

    [Fact]
    public void A_strip_that_has_nothing_to_show_ends_the_search()
    {
        using var machine = WithStrip("-2,99,-2");

        Assert.Equal(-1, machine.Panel.GetSimulateReelSymbolId(0));
        Assert.Empty(machine.Panel.GetStripWindow([-2, -2], 0));
        Assert.Equal([8, 9, 7], machine.Panel.GetStripWindow([7, -2, 8, 9], 1));
    }

    [Fact]
    public void Reels_at_rest_show_their_strips_or_in_a_feature_the_fixed_symbols()
    {
        using var machine = WithStrip("4", ",\"InitDontRandomSymbols\":true");
        machine.Config.reconnectSymbolSequence = [[5, 5, 5]];
        var reel = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine));

        reel.UpdateInitializeSymbolSequence();
        Assert.Equal([4, 4, 4], TestMachine.Shown(reel.ReelViews[0]));
        machine.Spin("{'freeSpinInfo':{'status':2,'isFreeSpin':true}}");
        reel.UpdateInitializeSymbolSequence();
        Assert.Equal([5, 5, 5], TestMachine.Shown(reel.ReelViews[0]));
    }

    [Fact]
    public void A_reel_that_may_show_nothing_keeps_its_symbols()
    {
        using var machine = new TestMachine(Config().Replace("\"PrefabName\"", "\"BaseMask\":0,\"PrefabName\""));
        var panel = machine.BuildPanel<ReelView>(new LongSymbolSequenceProvider(111001, machine.Panel, machine));

        panel.ReelViews[0].AdvanceOneRow(-1);

        Assert.Equal([-1, -1, -1], TestMachine.Shown(panel.ReelViews[0]));
    }
}
