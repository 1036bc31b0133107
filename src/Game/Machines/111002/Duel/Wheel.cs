/*
 * Runs the duel's wheel as a panel with one slanting reel. While it turns,
 * SymbolSequenceProvider111002 draws the next value from the ring in BonusGameState111002, and
 * PanelFeatureState111002 then reads that same value to fill the new cell. The draw must therefore
 * come before the cell's data is asked for. When the wheel stops, the cells come from the final
 * column instead. FeatureReelView111002 only places the cells.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>What a cell of the wheel shows: its chips, or its jackpot and whether the bet is too low for it.</summary>
public class SymbolExtraInfo111002(ISlotResourceProvider provider, int symbolValue, long totalBet, long unlockTotalBet)
    : SymbolExtraInfo(provider)
{
    const string Captions = "Slot_111002_feature_panel_jackpot";

    /// <summary>
    /// An unlock bet of 0 leaves the cell open, which is how chips and the mini are passed in.
    /// </summary>
    readonly bool locked = totalBet < unlockTotalBet;
    readonly string chips = ((double)(totalBet * symbolValue)).GetAbbreviationFormat();

    /// <summary>
    /// Looked up on first use and then kept, so cells with chips never search for it. For -310 the
    /// level is 2, and the sprite's name ends in "_major".
    /// </summary>
    Sprite? Level => field ??= Find($"{Captions}_{JackpotNames[WheelValues.JackpotLevel(symbolValue)]}");
    /// <summary>
    /// Values below -10 also bring a fight: -210 with too low a bet gives
    /// "Slot_111002_feature_panel_jackpot_and_fight2".
    /// </summary>
    Sprite? Caption => field ??= Find(Captions + (symbolValue < WheelValues.Fight ? "_and_fight" : "") + (locked ? "2" : ""));

    /// <summary>
    /// Chips and jackpots need data of their own. The plain fight, -10, matches neither branch and
    /// keeps its symbol as it is.
    /// </summary>
    public override void UpdateExtraInfo(SymbolView symbolView)
    {
        var cell = symbolView.Transform;
        if (symbolValue > 0)
        {
            cell.Need<Label>("sprite/chips_label").Text = chips;
        }
        else if (WheelValues.IsJackpot(symbolValue))
        {
            cell.Need<Picture>("jackpot_level").Sprite = Level;
            cell.Need<Picture>("sprite").Sprite = Caption;
            cell.Need("lock").Active = locked;
        }
    }

    Sprite? Find(string name) => resourceProvider.GetSpriteFromAtlas(PanelAtlas, name);
}

/// <summary>The wheel as a panel. Its result comes from <see cref="BonusGameState111002"/>.</summary>
public class PanelFeatureState111002(MachineState state, int panelIndex) : PanelState(state, panelIndex)
{
    const int HighestStartValue = 4;

    /// <summary>Kept, so that the turning wheel allocates nothing.</summary>
    readonly Dictionary<(int Value, long TotalBet), SymbolExtraInfo111002> cells = [];

    /// <summary>
    /// The symbol can't tell the amount, as all chips share symbol 2000, so the value comes from
    /// the provider's last draw.
    /// </summary>
    public override SymbolExtraInfo GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        CreateCustomSymbolExtraInfo(machineState.Duel().extraDataSymbolValue);

    public override SymbolExtraInfo GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        CreateCustomSymbolExtraInfo(machineState.Duel().vsFinalRewardList[row]);

    /// <summary>
    /// Before a result there are no amounts for chips, so they get a random 1 to 4 total bets.
    /// Other symbols lead back to their one value.
    /// </summary>
    public override SymbolExtraInfo GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        CreateCustomSymbolExtraInfo(symbolConfig.SymbolId == WheelValues.ChipsSymbol
            ? 1 + Launch.Stage.Random.Next(HighestStartValue)
            : WheelValues.ValueOf(symbolConfig.SymbolId));

    /// <summary>
    /// The total bet is part of the key because both the chips text and the lock depend on it. For
    /// a jackpot, -210 has level 1 and reads entry 0 of the unlock list; the mini asks for entry -1
    /// and gets 0.
    /// </summary>
    SymbolExtraInfo111002 CreateCustomSymbolExtraInfo(int value)
    {
        var bet = machineState.Bet;
        if (cells.TryGetValue((value, bet.TotalBet), out var cell))
            return cell;
        // The list begins with the minor: the mini is never locked.
        long unlock = WheelValues.IsJackpot(value) ? bet.UnlockTotalBetList.ElementAtOrDefault(WheelValues.JackpotLevel(value) - 1) : 0;
        return cells[(value, bet.TotalBet)] = new(machineState.Context.ResourceProvider, value, bet.TotalBet, unlock);
    }
}

/// <summary>Feeds the wheel with the server's ring, in its order.</summary>
public class SymbolSequenceProvider111002(int subjectId, PanelState panelState, ISlotResourceProvider provider, MachineState machineState)
    : LongSymbolSequenceProvider(subjectId, panelState, provider)
{
    /// <summary>
    /// A draw uses up its place in the ring even when the value is passed over. The loop ends after
    /// one full round, so a ring without a fitting value, or an empty one, yields a chips symbol
    /// instead of turning forever.
    /// </summary>
    protected override SymbolConfig? GenerateNextShowingSymbolConfig(ReelView reelView, int limitHeight)
    {
        var duel = machineState.Duel();
        for (int i = 0; i < duel.vsRewardList.Count; i++)
        {
            int value = duel.GetFightSpinSymbolIdValue();
            // Negative values are two rows tall and can't go where only one row is left.
            if (limitHeight != 1 || value >= 0)
                return symbolConfigSet.GetSymbol(WheelValues.SymbolOf(value));
        }
        return symbolConfigSet.GetSymbol(WheelValues.ChipsSymbol);
    }
}

/// <summary>A reel that runs aslant. It stays where it is and moves each of its cells.</summary>
public class FeatureReelView111002(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    const int CellOrder = 3;
    const float SlantPerRow = .46f;
    const float Drop = .08f;

    public override void BuildSymbolContainerViews()
    {
        base.BuildSymbolContainerViews();
        PlaceCells(0);
    }

    public override void InitializeContainerViewSortingLayerAndOrder(SymbolContainerView cell, int index)
    {
        cell.UpdateSortingLayer("LocalUI");
        UpdateContainerViewSortingOrder(cell, index);
    }

    public override void UpdateContainerViewSortingOrder(SymbolContainerView cell, int index) => cell.UpdateSortingOrder(CellOrder);

    public override void UpdateSymbolDisplacement(float newDisplacement)
    {
        displacement = newDisplacement;
        PlaceCells(newDisplacement);
    }

    public override void AdvanceOneRow(int leftRollingStep)
    {
        // The cells have moved on by one row, so they are placed again without displacement.
        base.AdvanceOneRow(leftRollingStep);
        PlaceCells(0);
    }

    void PlaceCells(float down)
    {
        for (int i = 0; i < reelSymbolCount; i++)
        {
            // Sideways and downward movement are tied together. With seven cells, cell 4 rests at
            // x = .46, is at .23 after half a row and at 0 after a whole one, just where cell 3
            // rests, so advancing a row causes no jump.
            float x = (i - reelSymbolCount / 2 - down / symbolCellHeight) * SlantPerRow;
            symbolContainerViews[i].Transform.Position = new Vector3(x, symbolContainerInitializePosition[i] - down - Drop, 0);
        }
    }
}
