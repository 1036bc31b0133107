/*
 * Handles the reels of the base game and the battle: which of them get a drum, what they show at
 * first, and what plays as each one stops. On a stop, ReelAnimationLogicHandler111002 lets the
 * flow continue, then announces a coming battle and makes challengers call for the cavalier. It
 * collects the stopped symbols in PanelState111002.cacheSymbolIds, which counts on reel 0 stopping
 * first and the last reel ending the calls.
 */
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

public class PanelState111002(MachineState state, int panelIndex) : PanelState(state, panelIndex)
{
    public const int LastReel = 4;

    /// <summary>The symbols of the reels that have stopped so far in this spin.</summary>
    public readonly List<int> cacheSymbolIds = [];

    /// <summary>
    /// Waiting challengers give a drum to any reel on their right, the last one included. The usual
    /// drum rules never apply to the last reel.
    /// </summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        IsHaveVSSymbolButNoM1(reelIndex) || (reelIndex != LastReel && base.CheckHasDrum(drumGroup, group, drumPanel, reelIndex));

    /// <summary>Challengers to the left of this reel are still waiting for the cavalier.</summary>
    public bool IsHaveVSSymbolButNoM1(int reelIndex)
    {
        // The reel itself is left out. With a challenger on reel 1 and no cavalier, reels 2 to 4
        // qualify; if the cavalier is on reel 2, only reel 2 does. Reel 0 has nothing to its left
        // and never qualifies.
        var shown = panel.Take(reelIndex).SelectMany(reel => reel).ToList();
        return !shown.Contains(Cavalier) && shown.Exists(IsChallenger);
    }

    /// <summary>The result holds an enemy of the battle.</summary>
    public bool IsHaveVsSymbol() => panel.Exists(reel => reel.Exists(IsEnemy));
}

public class SymbolSequenceProviderBase111002(int subjectId, PanelState panelState, ISlotResourceProvider resourceProvider)
    : SymbolSequenceProvider(subjectId, panelState, resourceProvider)
{
    const int CellsPerReel = 4;

    /// <summary>What the reels show at first. It has no challengers, who would promise a duel.</summary>
    public List<List<int>> GetValidSequence() =>
    [
        .. Enumerable.Range(0, PanelState111002.LastReel + 1)
            .Select(reel => Enumerable.Range(0, CellsPerReel).Select(_ => GetNextValidRandomSymbolConfig(reel).SymbolId).ToList()),
    ];

    public static bool JudgeCustomSymbolValid(int symbolId) => !IsChallenger(symbolId);

    /// <summary>
    /// Starts at a random symbol and goes once round the set until one fits: from 5 in a set of 8
    /// it tries 5, 6, 7, 0 and so on to 4. First throws if none fits, so each reel needs at least
    /// one valid symbol that is no challenger.
    /// </summary>
    SymbolConfig GetNextValidRandomSymbolConfig(int reelIndex)
    {
        int count = symbolConfigSet.GetSymbolCount();
        return Enumerable.Range(Launch.Stage.Random.Next(count), count)
            .Select(index => symbolConfigSet.GetSymbolByIndex(index % count))
            .First(config => CheckSymbolValid(config.BaseMask, reelIndex, AnyHeight, config) && JudgeCustomSymbolValid(config.SymbolId));
    }
}

public class ReelAnimationLogicHandler111002(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        continuation();
        // The wheel of a duel stops through here too.
        if (panelView.PanelState is not PanelState111002 state)
            return;
        if (MachineState.FreeSpin is { NextIsFreeSpin: true, IsTriggered: false })
            AnnounceClash(panelView, state, reelView.ReelIndex);
        HandlerVSSymbol(panelView, state, reelView.ReelIndex);
    }

    void AnnounceClash(PanelView panelView, PanelState111002 state, int reel)
    {
        // The whole result is searched for an enemy, not just the reels that have stopped, so the
        // frame can change before the enemy is in sight.
        if (state.panel[reel].Contains(Cavalier) && state.IsHaveVsSymbol())
        {
            context.ShowFrame(ClashFrame);
            panelView.Transform.Find("wheelEffect")?.Show("WheelEffect");
            PlaySound("Attack");
        }
        foreach (var cell in MachineState.Battle().cavalierPositions)
        {
            if (cell.col == reel)
                panelView.GetSymbolContainerView(reel, cell.row).PlayAnimation("Appear", visibleOutside: true);
        }
    }

    /// <summary>Challengers call for the cavalier as long as he may still come.</summary>
    void HandlerVSSymbol(PanelView panelView, PanelState111002 state, int reel)
    {
        // Comes before the check for an early stop, so that challengers called up earlier fall
        // quiet in either case.
        if (reel == PanelState111002.LastReel)
        {
            for (int col = 0; col <= reel; col++)
                PlayChallengers(panelView, col, calling: false);
            return;
        }
        // Also done when the stop is early, or the symbols of the last spin would count in this
        // one.
        if (reel == 0)
            state.cacheSymbolIds.Clear();
        if (EarlyStopTriggered)
            return;
        // The reel's own symbols go in first, so a cavalier on it already silences its
        // challengers. If he lands on reel 1, challengers on reels 1 to 3 stay quiet, while those
        // on reel 0 call until the last reel stops.
        state.cacheSymbolIds.AddRange(state.panel[reel]);
        PlayChallengers(panelView, reel, calling: !state.cacheSymbolIds.Contains(Cavalier));
    }

    static void PlayChallengers(PanelView panelView, int reel, bool calling)
    {
        for (int row = 0; row < panelView.ReelViews[reel].RowCount; row++)
        {
            if (IsChallenger(panelView.PanelState.At(reel, row)))
                panelView.GetSymbolContainerView(reel, row).PlayAnimation(calling ? "Appear" : "Normal", visibleOutside: calling);
        }
    }
}
