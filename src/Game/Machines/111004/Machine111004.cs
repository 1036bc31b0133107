using Parlune.Engine;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>What all steps of the machine share: its symbols, its states by their own types, its content by short names.</summary>
static class Machine111004
{
    public const int MaskSymbol = 1000;
    public const int TallWild = 1101;
    public const int Rows = 3;
    public const int Columns = 5;
    public const float MusicFadeTime = 1;
    const string Prefix = "Slot_111004_";
    const int DialogShade = 180;

    public static LinkGameState111004 Link(this MachineState state) => (LinkGameState111004)state.LinkGame;

    public static SpecialGameState111004 Wilds(this MachineState state) => (SpecialGameState111004)state.SpecialGame;

    public static StepSpinState111004 Steps(this MachineState state) => (StepSpinState111004)state.StepSpin;

    public static float Seconds(this MachineState state, string name) => state.machineConfig.Get<float>(name);

    public static void PlaySound(string name) => AudioUtil.Instance.PlayAudioFx(Prefix + name);

    public static void FadeOutMusic(float time = MusicFadeTime) => AudioUtil.Instance.FadeOutMusic(time, -1);

    public static void ShowWidgets(bool show) => EventBus.Dispatch(new EventToggleWidget(show));

    public static Node Load(this ISlotLogicContext context, string name, Node parent)
    {
        var node = context.ResourceProvider.GetSlotPrefab(Prefix + name)
            ?? throw new InvalidDataException($"Machine {context.SubjectId} has no '{name}'.");
        node.SetParent(parent, keepWorld: false);
        return node;
    }

    public static T? OpenDialog<T>(string address) where T : SlotDialog
    {
        var dialog = SlotDialogUtil.Instance.ShowDialog<T>(address);
        if (dialog != null)
            SlotDialogUtil.Instance.SetGrayMaskState(true, DialogShade);
        return dialog;
    }

    public static void ChangeToNormalSceneBackground(this ISlotLogicContext context) => ChangeBackground(context, "Background2");

    public static void ChangeToFreeSceneBackground(this ISlotLogicContext context) => ChangeBackground(context, "Background1");

    /// <summary>Shows the grid on which the waiting choice or the respins were won.</summary>
    public static void RestoreTriggerGrid(this ISlotLogicContext context)
    {
        if (context.MachineState.StepSpin.stepSpinInfo?.triggerSymbolPanels is [var trigger, ..])
            context.ActivePanelView.UpdateSymbolSequence(trigger.Panel);
    }

    /// <summary>Lets the pyramids on the resting reels shimmer.</summary>
    public static void LoopScatters(this PanelView panel)
    {
        foreach (var cell in panel.ReelViews.SelectMany(reel => reel.SymbolContainerViews))
        {
            if (cell.symbolView?.SymbolId == SymbolId.SYMBOL_ID_SCATTER)
                cell.PlayAnimation("Loop", visibleOutside: false);
        }
    }

    static void ChangeBackground(ISlotLogicContext context, string name)
    {
        context.RemoveView(context.BackgroundView);
        context.AddView(new SceneBackgroundView(context.Load(name, context.GetTransform())));
    }
}
