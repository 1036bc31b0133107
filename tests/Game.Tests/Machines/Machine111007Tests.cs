/*
 * Tests machine 111007: its extra state, the gold clocks that lock reels, the slipper meter and
 * the return to the link game. Spins and enters feed the state JSON answers. Meter builds the node
 * tree for a SlipperCollectView, and Land starts its collect animation with a callback that counts
 * in handOvers, which shows when the round may go on.
 */
using Hotfix.Slot;
using Hotfix.Slot.Machines.ElevenChimes;
using Parlune.Engine;
using Parlune.Game.Tests.Slot;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public sealed class Machine111007Tests : IDisposable
{
    const string Config = """
        {"basicProperty":{"SubjectId":111007},
        "panels":[{"ColNum":6,"RowNum":[4],"WinLineIndex":0}],
        "symbols":[[{"SymbolId":2,"PrefabName":"S"},{"SymbolId":9,"PrefabName":"S"},{"SymbolId":1000,"PrefabName":"S"}]]}
        """;

    const string FullMeter = "{'extraInfo':{'linkInfo':{'status':2,'triggerBonusCount':12,'currentBonusCount':12}}}";

    readonly TestMachine machine = new(Config, initializer: new SlotContextInitializer111007(111007));
    int handOvers;

    public Machine111007Tests() => AudioUtil.Initialization(machine);

    ExtraInfoState111007 Extra => machine.MachineState.Get<ExtraInfoState111007>()!;

    public void Dispose() => machine.Dispose();

    /// <summary>
    /// A triggerBonusCount of zero must give an empty bar rather than a division of 3 by zero.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("{'linkInfo':{'triggerBonusCount':0,'currentBonusCount':3}}")]
    public void Without_a_map_or_a_meter_the_coach_is_at_the_start_and_the_bar_is_empty(string extra)
    {
        machine.Enter($"{{'enterExtra':{extra}}}");

        Assert.Equal((0, 0f), (Extra.MapInfo.position, Extra.LinkInfo.FillLevel));
    }

    /// <summary>
    /// Four gold rows lock the reel and status 3 sets the pick phase. An empty extraInfo keeps
    /// both, while a list of only three rows releases the reel.
    /// </summary>
    [Fact]
    public void Phase_and_gold_clocks_outlast_an_answer_that_says_nothing_of_them()
    {
        machine.Spin($"{{'extraInfo':{{'linkInfo':{{'status':3}},'fixedSymbols':{{'goldScatterSymbols':{Reel(0, 1, 2, 3)}}}}}}}");
        machine.Spin("{'extraInfo':{}}");
        Assert.True(Extra.IsLinkPick && Extra.GetIsLockReel(1));

        machine.Spin($"{{'extraInfo':{{'fixedSymbols':{{'goldScatterSymbols':{Reel(0, 1, 2)}}}}}}}");
        Assert.False(Extra.GetIsLockReel(1));
    }

    [Fact]
    public void A_clock_that_fills_a_reel_locks_it_also_when_lines_have_won()
    {
        ((ISlotLogicContext)machine).ActivePanelView =
            machine.BuildPanel<ReelView>(new SymbolSequenceProvider111007(111007, machine.Panel, machine));
        // All four rows are gold and row 3 is the one just added, so this very answer completes
        // the reel.
        machine.Spin($$$$"""
            {'freeSpinInfo':{'status':2,'isFreeSpin':true,'leftCount':3,'totalCount':8,'totalBet':100},
            'extraInfo':{'fixedSymbols':{'goldScatterSymbols':{{{{Reel(0, 1, 2, 3)}}}},'addGoldScatterSymbols':{{{{Reel(3)}}}} }}}
            """);

        // Locking must happen in the step that blinks winning lines, since a round with wins
        // passes through it.
        new WinLineBlinkLogicHandler111007(machine).HandleLogic(ProcessType.TYPE_WIN_LINK_BLINK, _ => { });

        Assert.Equal([9, 9, 9], TestMachine.Shown(machine.PanelViews[0].ReelViews[1])[..3]);
        Assert.True(Extra.GetIsLockReel(1));
    }

    [Fact]
    public void A_slipper_that_fills_the_meter_holds_the_round_for_five_seconds()
    {
        var meter = Meter();
        machine.Spin(FullMeter);

        Land(meter);

        // 4.9 and .2 seconds put the two checks on either side of the five-second hold.
        machine.Run(4.9);
        Assert.Equal(0, handOvers);
        machine.Run(.2);
        Assert.Equal(1, handOvers);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_slipper_that_lands_in_a_full_or_emptying_meter_holds_nothing_up(bool emptying)
    {
        var meter = Meter();
        machine.Spin(FullMeter);
        // This first run has no callback from the test. Six seconds outlast the hold, so Land
        // meets a meter that is already full.
        meter.ShowCollectAnime();
        machine.Run(6);
        if (emptying)
            meter.ShowCollectEmptyAnime();

        Land(meter);

        // No time runs after Land, so the callback must have come within the call itself.
        Assert.Equal(1, handOvers);
    }

    [Fact]
    public void Coming_back_after_a_heart_has_paid_ends_the_feature()
    {
        // Status 7 on entering stands for a heart already paid; the handler must hand over at once
        // instead of playing the feature again.
        machine.Enter("{'enterExtra':{'linkInfo':{'status':7}}}");

        new LinkGameLogicHandler111007(machine).HandleLogic(ProcessType.TYPE_LINK_GAME, _ => handOvers++);

        Assert.Equal(1, handOvers);
    }

    /// <summary>These rows of the second reel.</summary>
    static string Reel(params int[] rows) => $"[{string.Join(',', rows.Select(row => $"{{'col':1,'row':{row}}}"))}]";

    void Land(SlipperCollectView meter)
    {
        // Set before the animation starts, because the view may call it immediately.
        meter.callBack = () => handOvers++;
        meter.ShowCollectAnime();
    }

    SlipperCollectView Meter()
    {
        var button = Panel("MapBtn");
        button.Add<HitBox>();
        // The node names are the paths by which the view finds its parts, so they must match
        // exactly, the space in "JinDuTiao Mask" included.
        var node = Panel("Meter", Panel("CollectslipperLayer"), button, Image("MapBtnClicked"),
            Panel("CollectShoe_All", Panel("Shoe_All", Panel("CollectShoe")), Panel("JinDuTiao", Image("JinDuTiao Mask"))));
        node.SetParent(machine.Stage.Root, keepWorld: false);
        return new SlipperCollectView(node, machine, () => { });
    }
}
