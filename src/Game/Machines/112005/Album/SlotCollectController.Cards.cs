using System.Globalization;
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.CollectPageGiftType;
using static Hotfix.Slot.CollectPageStatusType;

namespace Hotfix.Slot.Machines.Hornwind;

// Buying a card. The album can be closed at any moment, so each answer is settled exactly once: at the end of its
// presentation, when the album closes, or at once if it is closed already.
public partial class SlotCollectController
{
    const float GiftSoundDelay = .66f;
    const float ClaimDelay = 2;

    /// <summary>From a card's request until it is settled and the free spins it has earned begin.</summary>
    bool isClickItemIng;

    /// <summary>The answer that is being presented, and what is left to credit of its coins.</summary>
    RedeemResultInfo? unsettled;
    long uncredited;

    /// <summary>Asks for the free spins of a page that was filled in an earlier visit; false if there is none.</summary>
    public bool CheckIsIntoFreeSpin()
    {
        int page = State.collectPageInfos?.FindIndex(page => page.status == TYPE_BASE_FINISH) ?? -1;
        if (page >= 0)
            ClaimPage(page, SlotCollectDialog.CardCount - 1);
        return page >= 0;
    }

    void ClickShopItem(int page, int card)
    {
        isClickItemIng = true;
        Send(page, card, OnCardAnswer);
    }

    void Send(int page, int card, Action answered) =>
        context.GetSpinFromServer(answered, new JsonObject { ["pageIndex"] = page, ["giftIndex"] = card });

    void OnCardAnswer()
    {
        var result = unsettled = State.collectRedeemResultInfo!;
        uncredited = result.giftType == TYPE_COIN ? result.redeemedChips : 0;
        PlayParamSound("collectCardClick");
        context.ResetWin();
        context.DelayCall(GiftSoundDelay, () => PlayParamSound(result.giftType == TYPE_COIN ? "collectCardPickCoin" : "collectCardPick2X"));
        ShowItemCount();

        var (page, card) = (Pages[State.collectPageIndex], State.collectGiftIndex);
        bool wasFree = page.nextGiftIsFree;
        (page.status, page.nextGiftIsFree) = (State.collectCurrentPageStatus, result.nextGiftIsFree);
        page.baseGiftInfos ??= [];
        page.baseGiftInfos[card.ToString(CultureInfo.InvariantCulture)] = new(card, result.giftType, -1, result.redeemedChips);
        if (collectDialog == null)
        {
            Settle();
            return;
        }
        collectDialog.ClickShopItem(State.collectTotalItemCount, new(card, result, wasFree, Settle, Credit, FlyDouble));
        if (State.collectCurrentRound > 0 && result.giftType == TYPE_PICK_2X)
            collectDialog.SetPageStateAndData(State.collectPageIndex);
    }

    /// <summary>The doubling flies from the 2X card to the free one. It is part of the dialog, and stops with it.</summary>
    void FlyDouble(Node doubler, Node receiver)
    {
        var dialog = collectDialog!;
        var flying = context.AddToMachine(Param("collectItemFlyPrefab"), dialog.Transform);
        dialog.lockPageIndex = SlotCollectDialog.Unlocked;
        flying.WorldPosition = doubler.WorldPosition;
        AnimationUtil.Play(doubler, "2Xloop");
        PlayParamSound("collectCardPick2XParticle");
        flying.TweenWorldPosition(receiver.WorldPosition, context.MachineState.Seconds("collectItemFlyTime")).OnEnd(() =>
        {
            context.AddToMachine(Param("collectItemActPrefab"), receiver);
            dialog.UpdateSymbolCoins();
            flying.Destroy();
        });
    }

    void Credit(long chips)
    {
        chips = Math.Min(chips, uncredited);
        uncredited -= chips;
        if (chips > 0)
            addChipsCallBack(chips);
    }

    void OnClosedByPlayer()
    {
        CheckAndCloseRewardBoard();
        PlayMusic(MusicType.Normal);
        Settle();
    }

    void Settle()
    {
        if (unsettled is not { } result)
            return;
        unsettled = null;
        Credit(uncredited);
        HandlerFreeCallBack(result);
    }

    void HandlerFreeCallBack(RedeemResultInfo result)
    {
        if (result.giftType == TYPE_BONUS_FREE && context.MachineState.FreeSpin.IsTriggered)
        {
            StartFreeSpins();
        }
        else if (State.collectCurrentPageStatus == TYPE_BASE_FINISH)
        {
            collectDialog?.SetPageStateAndData(State.collectPageIndex);
            context.DelayCall(ClaimDelay, () => ClaimPage(State.collectPageIndex, State.collectGiftIndex));
        }
        else
        {
            isClickItemIng = false;
        }
    }

    /// <summary>Asking for a card of a full page asks for its super free spins.</summary>
    void ClaimPage(int page, int card) => Send(page, card, StartFreeSpins);

    void StartFreeSpins()
    {
        isClickItemIng = false;
        CheckAndCloseRewardBoard();
        freeCallBack();
    }
}
