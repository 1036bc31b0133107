/*
 * Gathers the symbol and free spin numbers and the typed shortcuts through which the machine's
 * steps reach their states and views. The shortcuts are plain casts and lookups without checks, so
 * they work only after SlotContextInitializer112005 has registered the matching objects. The
 * remaining helpers change the running win together with its label, and write text to labels by
 * path.
 */
using System.Globalization;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>What the machine's steps look up and do again and again.</summary>
static class Machine112005
{
    /// <summary>
    /// The order of the numbers matters: PanelState112005 treats Lion to Zebra as a range and turns
    /// its upper end into rhinos. At collect level 1, symbols from 1005 - 1 = 1004 up become 1001,
    /// while level -1 changes none.
    /// </summary>
    public const int GoldRhino = 1000, Rhino = 1001, Lion = 1002, Zebra = 1005, Drum = 1012;

    /// <summary>The types of free spins: won on the wheel, on a card of the album, and with a full page.</summary>
    public const int WheelSpins = 1, BonusSpins = 2, SuperSpins = 3;
    public const int GrayMask = 180;

    const float WinCountTime = .5f;

    public static FreeSpinState112005 Free(this MachineState state) => (FreeSpinState112005)state.FreeSpin;

    public static ScatterGameState112005 Wheel(this MachineState state) => (ScatterGameState112005)state.ScatterGame;

    public static SpecialGameState112005 Special(this MachineState state) => (SpecialGameState112005)state.SpecialGame;

    public static BonusGameState112005 Wilds(this MachineState state) => (BonusGameState112005)state.BonusGame;

    /// <summary>
    /// The machine registers a single panel, with index 0, so the first entry is the one with the
    /// album and wheel data.
    /// </summary>
    public static PanelState112005 Panel(this MachineState state) => (PanelState112005)state.Panels[0];

    public static bool HasWheelGame(this MachineState state) => ((StepSpinState112005)state.StepSpin).HasWheelGame();

    public static PanelView112005 Reels(this ISlotLogicContext context) => (PanelView112005)context.PanelViews[0];

    public static JackpotView112005 Jackpots(this ISlotLogicContext context) => (JackpotView112005)context.JackpotViews[0];

    /// <summary>
    /// The exclamation mark only quiets the compiler; the title view must have been added by
    /// InitializePanelView before this is used.
    /// </summary>
    public static FreeTitleView12005 Title(this ISlotLogicContext context) => context.GetView<FreeTitleView12005>()!;

    public static SelectUIView112005 Overlay(this ISlotLogicContext context) => context.GetView<SelectUIView112005>()!;

    /// <summary>
    /// Reads the controller from the reels, so it is available only once SetSlotCollectController
    /// has run.
    /// </summary>
    public static SlotCollectController Album(this ISlotLogicContext context) =>
        (SlotCollectController)context.Reels().slotCollectController!;

    /// <summary>Adds to the running win and counts the label up, briefly and without a sound.</summary>
    public static void CountWin(this ISlotLogicContext context, long winChips)
    {
        var win = context.MachineState.WinChips;
        // The sum is updated before it is read, so the label counts to the new total: with 300 won
        // so far, adding 200 counts to 500.
        win.AddCurrentWinChips(winChips);
        context.SpinUiView.UpdateWinLabelChipsWithAnimation(win.CurrentWinChips, WinCountTime, winOutAni: false, null, null);
    }

    public static void ResetWin(this ISlotLogicContext context)
    {
        // State and label are reset together; otherwise the next CountWin would count from a label
        // that disagrees with the sum.
        context.MachineState.WinChips.ForceUpdateStateToReset();
        context.SpinUiView.UpdateWinLabelChips(0);
    }

    public static void Write(this Node node, string path, string text) => node.Need<Label>(path).Text = text;

    /// <summary>
    /// The invariant culture keeps the device's language from changing how the number is written.
    /// </summary>
    public static void Write(this Node node, string path, long number) => node.Write(path, number.ToString(CultureInfo.InvariantCulture));
}
