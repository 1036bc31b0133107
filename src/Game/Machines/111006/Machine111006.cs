using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>
/// What the machine's steps look up again and again. Cells are numbered reel by reel, each from the bottom up; the small wheel
/// over a cell is the panel with the next higher number.
/// </summary>
static class Machine111006
{
    public const int Ruby = 1000, LinkRuby = 1013, EmptyFace = 2000;
    public const int Rows = 4, Cells = 20;
    public const int CycleSpins = 10;
    const int AllReels = 255;

    public static int CellIndex(int col, int row) => col * Rows + row;

    /// <summary>Reel by reel from the left, each from the top down: the order in which cells take their turns.</summary>
    public static int TurnOf(int index) => CellIndex(index / Rows, Rows - 1 - index % Rows);

    public static LinkGameState111006 Link(this MachineState state) => (LinkGameState111006)state.LinkGame;

    public static LockFrameState111006 LockFrames(this MachineState state) => state.Get<LockFrameState111006>()!;

    public static PanelState111006 MainPanel(this MachineState state) => (PanelState111006)state.Panels[0];

    public static PanelView111006 Wheel(this ISlotLogicContext context, int index) => (PanelView111006)context.PanelViews[index + 1];

    public static IEnumerable<PanelView111006> Wheels(this ISlotLogicContext context) => context.PanelViews.Skip(1).Cast<PanelView111006>();

    public static void HideWheels(this ISlotLogicContext context)
    {
        foreach (var wheel in context.Wheels())
            wheel.SetActive(false);
    }

    public static SpecialGameLogicHandler111006 Frames(this ISlotLogicContext context) =>
        (SpecialGameLogicHandler111006)context.GetLogicHandler(LogicHandlerType.TYPE_SPECIAL_GAME)!;

    public static ReelAnimationLogicHandler111006 ReelEffects(this ISlotLogicContext context) =>
        (ReelAnimationLogicHandler111006)context.GetLogicHandler(LogicHandlerType.TYPE_REEL_ANIMATION)!;

    public static BroodView111006 Brood(this ISlotLogicContext context) => context.GetView<BroodView111006>()!;

    public static void ShowSpinCount(this ISlotLogicContext context) => context.GetView<SpinCountView111006>()!
        .UpdateSpinCount(context.MachineState.LockFrames().GetTotalBetLockedData()?.spinCount ?? 0, CycleSpins);

    public static void ShowSuperBonusCount(this ISlotLogicContext context) =>
        context.GetView<SuperBonusCountView111006>()!.UpdateSuperBonusCount(context.MachineState.MainPanel().FreeSpinCount);

    /// <summary>Whether a symbol rolls by on a wheel from the answer on that starts a link game.</summary>
    public static void LetRoll(this PanelView wheel, int symbolId, bool rolls) =>
        wheel.PanelState.GetSymbolConfigSet().GetSymbol(symbolId)!.LinkMask = rolls ? AllReels : 0;

    public static Sequence NewSequence(this ISlotLogicContext context) => Launch.Stage.Tweens.Sequence(context.GetTransform());
}
