/*
 * Plays the payout of the link game as a timed chain that ends in a request to the server.
 * ProcessLinkAward shows the unopened pots, SettlePots pays the opened ones in turn, SettleJackpot
 * adds the jackpot, and ShowEndDialog sends the request once the player collects. The answer comes
 * back through OnEvent, which runs the finish. Time alone keeps the steps in order.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

// The other pots show what they held; then the open ones and the jackpot go to the win label.
public partial class Slot111003LinkGameLogicHandler
{
    const float GatherTime = 1.1f;
    const float JackpotFlightTime = .8f;

    // Seconds after the ladder's focus has ended.
    const float JackpotFliesAt = 1;
    /// <summary>
    /// Has to exceed JackpotFliesAt + JackpotFlightTime, 1.8 seconds, so that the money counts
    /// after the star has landed.
    /// </summary>
    const float JackpotCountsAt = 2;

    void ProcessLinkAward()
    {
        var unpicked = extraInfoState.BonusLines.FindAll(cell => !extraInfoState.PickedSlots.ContainsKey(cell));
        if (unpicked.Count != extraInfoState.UnpickedList.Count)
            GameDebugLog.LogError("UnPick格子与数据对不上");
        // Results are matched to cells by position, so both lists need the same order. If their
        // lengths differ, Zip drops the surplus and the show goes on.
        foreach (var (cell, result) in unpicked.Zip(extraInfoState.UnpickedList))
            ItemAt(cell).ShowStatic(result, Coins(result.coinMulti));
        After("unPickShowDurning", SettlePots);
    }

    void SettlePots()
    {
        float interval = MachineState.Seconds("awardPickedPerShow");
        var picked = extraInfoState.PickedSlots.Keys.OrderBy(cell => cell.Col).ThenByDescending(cell => cell.Row).ToList();
        foreach (var (turn, cell) in picked.Index())
            context.DelayCall(turn * interval, () => SettlePot(cell, interval));
        // At .5 seconds a pot, three pots start at 0, .5 and 1, and this follows at 1.5.
        context.DelayCall(picked.Count * interval, () =>
        {
            After("jackPotSettleDelay", SettleJackpot);
            // Both waits start at the same moment, so this one has to cover the first wait and the
            // whole jackpot show.
            After("jackPotSettleDurning", ShowEndDialog);
        });
    }

    void SettlePot((int Col, int Row) cell, float time)
    {
        var item = ItemAt(cell);
        item.PlayReward();
        // A pot without a matching entry still plays its effects but adds no money.
        if (extraInfoState.HasPickSymbolInfo.Find(pot => (pot.col, pot.row) == cell) is { } pot)
            CollectPrize(Coins(pot.coinMulti), MachineState.Seconds("awardPickedPerMoneyShow"));
        effects.ShowEffect("Slot_111003_PickItemSettle", item.Transform, time);
        PlaySound("PrizeAdd");
    }

    void SettleJackpot()
    {
        float focus = MachineState.Seconds("jackPotFocusDurning");
        ladder.ShowFocus(focus);
        panel.Cheer();
        context.DelayCall(focus, () =>
        {
            effects.ShowEffect("Slot_111003_JackPot_ColumnCollectFX", ladder.Selection, GatherTime);
            ladder.Selection.Active = false;
        });
        context.DelayCall(focus + JackpotFliesAt, () =>
            effects.Fly("Slot_111003_EffectStarUI", ladder.Selection, context.SpinUiView.GetWinLabelWorldPosition(), JackpotFlightTime));
        context.DelayCall(focus + JackpotCountsAt, () => CollectPrize(extraInfoState.JackPotWinChips, focus, large: true));
    }

    void ShowEndDialog()
    {
        void Collect() => context.GetSpinFromServer();

        PlaySound("BonusFinish");
        var rung = context.ResourceProvider.GetSpriteFromAtlas("SlotPanelAtlas_111003", $"lajiao_{extraInfoState.JackpotCount}");
        float delay = MachineState.Seconds("panelBonusChangeOutDelay");
        // Without a dialog there is no button to press, so the request goes out at once and the
        // game doesn't stall.
        if (SlotDialogUtil.Instance.ShowDialog<Slot111003BonusEndDialog>("Slot_111003_PanelBonusResult") is { } dialog)
            dialog.InitializeWith(extraInfoState.PickWinChips, extraInfoState.JackPotWinChips, rung, delay, Collect);
        else
            Collect();
    }
}
