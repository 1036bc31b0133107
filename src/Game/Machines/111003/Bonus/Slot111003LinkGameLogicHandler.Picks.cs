/*
 * Runs the pick phase, in which opening a pot is a round trip to the server. OnItemPick notes the
 * cell in extraInfoState.LastPick, shuts enableTrigger and sends the request; OnEvent finds the
 * pot again through LastPick, and ShowPick plays what it held. OnPickEnd then lets the next tap in
 * or starts the award. The step's continuation isn't called in this phase, so the step stays open
 * between picks.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.PepperNoon.Slot111003PickLinkInfo;

namespace Hotfix.Slot.Machines.PepperNoon;

// Every chili becomes a pot, and the player opens them one at a time.
public partial class Slot111003LinkGameLogicHandler
{
    const float TapDelay = 1;
    const float UpgradeEffectTime = .5f;
    const float ShootEffectTime = 1;

    /// <summary>A pot with more total bets than this gets a celebration.</summary>
    const double HighPick = 2.5;

    readonly Dictionary<(int Col, int Row), Slot111003PickItemView> pickItemViews = [];

    /// <summary>A tap may open a pot: no request is on its way, and no pot is being shown.</summary>
    bool enableTrigger;

    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (type != SlotEventType.TYPE_SPIN_RESULT_RECEIVED)
            return;

        // Tested first, so that the answer that ends the game isn't taken for a pick, even if
        // LastPick still names a cell.
        if (Link.IsLinkFinish)
            ProcessLinkFinish();
        else if (!extraInfoState.PickEnter && extraInfoState.LastPick is { } cell)
            ShowPick(ItemAt(cell));
    }

    void ProcessLinkPick()
    {
        // With pots already open, ReconnectLinkPick has offered them when the state was restored,
        // and the entry show must not run again.
        if (!extraInfoState.PickEnter)
            return;

        PlaySound("Pick");
        ShowCovers("Boom");
        topBannerView.ShowPickAnime(extraInfoState.LeftPickTimes, MachineState.Seconds("showPickBannerDelay"));
        After("showPickItemDelay", OfferPots);
    }

    /// <summary>Where no pot is open yet, the step's own entry follows and offers them.</summary>
    void ReconnectLinkPick()
    {
        topBannerView.ShowPickUI(Link.LeftCount);
        if (extraInfoState.PickEnter)
            return;

        ShowCovers("Opened");
        // Has to come before the loop: it puts a closed pot on every cell, and ShowPickedValue
        // then removes it where a value is known. The other way round, opened pots would look
        // closed again.
        OfferPots();
        foreach (var cell in extraInfoState.HasPickSymbolInfo)
            ItemAt((cell.col, cell.row)).ShowPickedValue(Coins(cell.coinMulti));
    }

    void ShowCovers(string state)
    {
        foreach (var (col, row) in extraInfoState.BonusLines)
            panel.Reel(col).BlockView(row).Show(state);
    }

    void OfferPots()
    {
        foreach (var cell in extraInfoState.BonusLines)
            ItemAt(cell).PlayPickOneLoop();
        // Also reached when a reconnect lands in the award phase; IsLinkPick is false there, so
        // taps stay shut. The state is read after the delay, not before it.
        context.DelayCall(TapDelay, () => enableTrigger = Link.IsLinkPick);
    }

    Slot111003PickItemView ItemAt((int Col, int Row) cell)
    {
        // Views are made on first use and kept, so that a cell's node is looked up and its click
        // bound once per bonus. LeaveLinkLook empties the dictionary.
        if (pickItemViews.TryGetValue(cell, out var item))
            return item;

        var node = panel.Reel(cell.Col).LinkCell(cell.Row).Need("PickItem");
        return pickItemViews[cell] = new Slot111003PickItemView(node, cell, context, () => OnItemPick(cell));
    }

    void OnItemPick((int Col, int Row) cell)
    {
        if (!enableTrigger)
        {
            Log.LogSlotEvent("111003 EnableTriggerFalse");
            return;
        }

        if (extraInfoState.PickedSlots.ContainsKey(cell))
            return;

        enableTrigger = false;
        // Set before the request, because OnEvent needs it to know which pot the answer belongs
        // to.
        extraInfoState.LastPick = cell;
        context.GetSpinFromServer(extraArgs: new JsonObject { ["pos"] = new JsonObject { ["col"] = cell.Col, ["row"] = cell.Row } });
    }

    void ShowPick(Slot111003PickItemView item)
    {
        int left = extraInfoState.LeftPickTimes;
        // With 5 picks left after a pot that added 2, the counter first shows 3 and goes to 5 when
        // the star is sent. For other kinds nothing is held back.
        int added = extraInfoState.PickType == PickType.AddPicks ? (int)extraInfoState.PickParam : 0;
        item.Open(Coins(extraInfoState.PickCoinMult), isHigh: extraInfoState.PickCoinMult > HighPick);
        // Added picks reach the counter with their star.
        topBannerView.UpdatePickNum(left - added);
        switch (extraInfoState.PickType)
        {
            case PickType.AddPicks:
                PlaySound("PickAdd");
                item.PlayAddPicks(added, () => topBannerView.AddPcikEffect(item.Transform, left), OnPickEnd);
                break;
            case PickType.PrizeBoost:
                PlaySound("Pick");
                item.PlayPrizeBoost(BoostOtherPots, OnPickEnd);
                break;
            case PickType.MoveUp:
                PlaySound("MoveUp");
                item.PlayMoveUp(() => context.LadderHandler().ShowMoveUpAnime(item.Transform, extraInfoState.JackpotCount),
                    MachineState.Seconds("moveUpTimeDurning"), OnPickEnd);
                break;
            case PickType.JackPotMult:
                PlaySound("Pick");
                item.PlayJackPotMult(() => MultiplyJackpots(item.Transform), MachineState.Seconds("jackPotMultTimeDurning"), OnPickEnd);
                break;
            default:
                item.PlayPickMoney(OnPickEnd);
                break;
        }
    }

    void BoostOtherPots()
    {
        // The pot just opened is left out, as it shows its own coins later. Taps are refused until
        // OnPickEnd, so no new pick can change LastPick before this runs.
        foreach (var (cell, result) in extraInfoState.PickedSlots.Where(pot => pot.Key != extraInfoState.LastPick))
        {
            // Raises the stored result itself, so a later boost builds on it: 1.5 plus .5 makes 2
            // total bets, and another .5 makes 2.5.
            result.coinMulti += extraInfoState.PickParam;
            var item = ItemAt(cell);
            effects.ShowEffect("Slot_111003_EffectBonusUpgrade", item.Transform, UpgradeEffectTime);
            item.MoneyUpgrade(Coins(result.coinMulti));
        }
    }

    void MultiplyJackpots(Node pot)
    {
        // Stars and value swap have to start together, since they share no signal and match by
        // their timing alone.
        context.LadderHandler().ShowMultAnime(pot);
        ((Slot111003JackPotState)MachineState.Jackpot).UpdateJackPotValue();
        PlaySound("GoldBonus");
        effects.ShowEffect("Slot_111003_PickItemShootFX", pot, ShootEffectTime);
    }

    void OnPickEnd()
    {
        // After the last pick the award follows directly, and enableTrigger stays false.
        if (Link.IsLinkAward)
            ProcessLinkAward();
        else
            enableTrigger = true;
    }

    /// <summary>
    /// The cast cuts fractions: .25 of a total bet of 50 is 12.5 and gives 12.
    /// </summary>
    long Coins(double totalBets) => (long)(totalBets * MachineState.Bet.TotalBet);
}
