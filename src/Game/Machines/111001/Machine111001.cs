using Parlune.Engine;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine111001
{
    public static Slot111001BonusGameState Bonus(this MachineState state) => (Slot111001BonusGameState)state.BonusGame;

    /// <summary>The marks that rounds of free spins have lit.</summary>
    public static int LitMarks(this MachineState state) => ((Slot111001ScatterGameState)state.ScatterGame).freeSpinCount;

    public static Slot111001StarJackpotView Stars(this ISlotLogicContext context) => context.GetView<Slot111001StarJackpotView>()!;

    public static Slot111001RapidHitJackpotView RapidHits(this ISlotLogicContext context) =>
        context.GetView<Slot111001RapidHitJackpotView>()!;

    /// <summary>The lamps round the reels: "Normal" or "Win".</summary>
    public static void PlayWheelEffects(this PanelView panel, string stateName) =>
        panel.Transform.Find<Animator>("WheelEffects")?.Play(stateName);

    /// <summary>What lets cells of the big reels shine.</summary>
    public static Slot111001PanelAnimationPlayController BigReels(this ISlotLogicContext context) =>
        (Slot111001PanelAnimationPlayController)context.PanelViews[0].AnimationPlayController;

    /// <summary>Sky and reels as the running free spins have them.</summary>
    public static void ShowFreeSpinLook(this ISlotLogicContext context)
    {
        string look = context.MachineState.FreeSpin.IsSuper ? "SuperFree" : "Free";
        context.BackgroundView?.ShowLook(look);
        context.PanelViews[0].PlayPanelBackgroundAnimation(look);
    }

    /// <summary>The way into free spins and out of them, in their colour.</summary>
    public static void PlayFreeSpinCutScene(this ISlotLogicContext context, Action callback) =>
        CutScene.Play(context, "Slot_111001_Transitions2", callback, context.MachineState.FreeSpin.IsSuper ? "SuperFree" : "Default");

    public static Sprite? SymbolSprite(this ISlotLogicContext context, int symbolId) =>
        context.ResourceProvider.GetSpriteFromAtlas("SlotSymbolAtlas_111001", $"S{symbolId}");
}
