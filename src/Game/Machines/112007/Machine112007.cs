using System.Globalization;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>What the machine's steps look up and do again and again.</summary>
static class Machine112007
{
    public const int Columns = 5, Rows = 6;
    public const int BubbleSymbol = 3;
    public const float TransitionTime = 4;

    /// <summary>In place of a total bet: the bubbles of the free spins.</summary>
    public const string FreeSpinSet = "";

    public static SpecialGameState112007 Bubbles(this MachineState state) => (SpecialGameState112007)state.SpecialGame;

    public static BonusGameState112007 Pick(this MachineState state) => (BonusGameState112007)state.BonusGame;

    public static bool HasPickGame(this MachineState state) => ((StepSpinState112007)state.StepSpin).HasPickGame();

    public static SpecialGameLogicHandler112007 Field(this ISlotLogicContext context) =>
        (SpecialGameLogicHandler112007)context.GetLogicHandler(LogicHandlerType.TYPE_SPECIAL_GAME)!;

    public static string Digits(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Puts a bubble from the symbol pool on the machine's stage.</summary>
    public static SymbolView TakeBubble(this ISlotLogicContext context)
    {
        var view = context.ResourceProvider.GetSlotSymbol(context.MachineState.Panels[0].GetSymbolConfigSet().GetSymbol(BubbleSymbol)!)!;
        view.UpdateParent(context.GetTransform());
        view.transformDirty = true;
        return view;
    }

    public static void DrawAt(this SymbolView bubble, int layer, int order) => bubble.Transform.SortAt(layer, order);

    public static void GiveBack(this SymbolView bubble)
    {
        Launch.Stage.Tweens.Stop(bubble.Transform);
        bubble.Recycle();
    }

    /// <summary>Curtains of blossoms close and part again.</summary>
    public static void PlayTransition(this ISlotLogicContext context, Action? ended = null)
    {
        var view = context.AnimationViews[0];
        view.SetActive(true);
        PlaySound("panel_switch");
        context.DelayCall(TransitionTime, () =>
        {
            view.SetActive(false);
            ended?.Invoke();
        });
    }
}
