namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>What all steps of the machine share: its symbols, its states by their own types, its content by short names.</summary>
static class Machine111004
{
    public const int MaskSymbol = 1000;
    public const int TallWild = 1101;
    public const int Rows = 3;
    public const int Columns = 5;
    const int DialogShade = 180;

    public static LinkGameState111004 Link(this MachineState state) => (LinkGameState111004)state.LinkGame;

    public static SpecialGameState111004 Wilds(this MachineState state) => (SpecialGameState111004)state.SpecialGame;

    public static StepSpinState111004 Steps(this MachineState state) => (StepSpinState111004)state.StepSpin;

    public static T? OpenDialog<T>(string address) where T : SlotDialog
    {
        // Before the dialog, or the mask would be there at once and not fade in.
        SlotDialogUtil.Instance.SetGrayMaskState(false, DialogShade);
        return SlotDialogUtil.Instance.ShowDialog<T>(address);
    }

    public static void ChangeToNormalSceneBackground(this ISlotLogicContext context) =>
        ChangeBackground(context, "Slot_111004_Background2");

    public static void ChangeToFreeSceneBackground(this ISlotLogicContext context) =>
        ChangeBackground(context, "Slot_111004_Background1");

    /// <summary>Lets the pyramids on the resting reels shimmer.</summary>
    public static void LoopScatters(this PanelView panel)
    {
        foreach (var cell in panel.AllCells)
        {
            if (cell.symbolView?.SymbolId == SymbolId.SYMBOL_ID_SCATTER)
                cell.PlayAnimation("Loop", visibleOutside: false);
        }
    }

    static void ChangeBackground(ISlotLogicContext context, string address)
    {
        context.RemoveView(context.BackgroundView);
        context.AddView(new SceneBackgroundView(context.AddToMachine(address)));
    }
}
