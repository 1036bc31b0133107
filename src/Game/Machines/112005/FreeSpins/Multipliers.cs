/*
 * Shows the multipliers of wilds in two stages that share the state's wildPositions. The handler
 * walks the list, lifting each wild and giving it the sprite of its multiplier, and ends its
 * process after the last one. The animation controller then looks up the same positions to keep
 * those wilds looping while wins blink.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>Reveals the multipliers of the wilds, one after the other.</summary>
public class BonusGameLogicHandler112005 : BonusGameLogicHandler
{
    const int Lift = 200;
    const float RevealTime = 2;

    Action<IProcessArgs?> HandleEndCallback = null!;

    public BonusGameLogicHandler112005(ISlotLogicContext context) : base(context) => blockers = [ProcessBlockType.TYPE_SPECIAL_GAME];

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        HandleEndCallback = continuation;
        HandlerWinAnimationRecursion(0);
    }

    /// <summary>
    /// Calls itself with the next index after each reveal. Two wilds start at 0 and 2 seconds, and
    /// the process ends at 4; a missing or empty list ends it at once.
    /// </summary>
    void HandlerWinAnimationRecursion(int index)
    {
        if (MachineState.Wilds().wildPositions?.ElementAtOrDefault(index) is not { } wild)
        {
            HandleEndCallback(null);
            return;
        }
        var cell = context.ActivePanelView.GetSymbolContainerView(wild.col, wild.row);
        cell.UpdateSortingOrder(cell.sortingGroup.Order + Lift);
        cell.PlayAnimation("Win_X2", visibleOutside: true);
        PlaySound("WildMmultiply");
        // The symbol's picture is swapped by name, so a multi of 3 needs a sprite that ends in
        // "_X3" in the atlas.
        cell.symbolView!.Transform.Need<Picture>("BeiShu/X2").Sprite =
            context.ResourceProvider.GetSpriteFromAtlas("SlotSymbolAtlas_112005", $"Slot_112005_WDwaller_X{wild.multi}");
        context.DelayCall(RevealTime, () => HandlerWinAnimationRecursion(index + 1));
    }
}

/// <summary>Wilds keep their multipliers in sight for as long as the wins are shown.</summary>
public class PanelAnimationPlayController112005(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        base.PlayBlinkSymbolAnimation(col, row);
        var cell = panelView.GetSymbolContainerView(col, row);
        if (PlaysOn(cell))
            cell.PlayAnimation("Win_Loop", visibleOutside: true);
    }

    /// <summary>
    /// Matches by cell, not by symbol, so a wild that isn't in the list doesn't loop. Outside free
    /// spins, or without a list, the answer is false.
    /// </summary>
    protected override bool PlaysOn(SymbolContainerView winner) => context.MachineState.FreeSpin.isFreeSpin
        && context.MachineState.Wilds().wildPositions?.Exists(wild => panelView.GetSymbolContainerView(wild.col, wild.row) == winner) == true;
}
