using System.Globalization;
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.CollectPageGiftType;
using static Hotfix.Slot.CollectPageStatusType;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>A card that has been bought, and whom to tell as it is presented.</summary>
/// <param name="Double">Lets the doubling fly from the 2X card to this one, and then calls <c>UpdateSymbolCoins</c>.</param>
public sealed record CardAnswer(
    int Slot, RedeemResultInfo Result, bool WasFree, Action Done, Action<long> Credit, Action<Node, Node> Double);

// The nine cards of the page.
public partial class SlotCollectDialog
{
    public const int CardCount = 9;

    /// <summary>A start far beyond the end of a clip, so that its last pose shows at once.</summary>
    const float EndPose = 60;

    /// <summary>For each slot a <see cref="CollectPageGiftType"/>: how it can be bought, or what it has given.</summary>
    readonly int[] symbolState = new int[CardCount];
    readonly Node?[] cards = new Node?[CardCount];

    Node collectItemPrefab = null!;
    Action<int, int> clickCallback = null!;
    CardAnswer answer = null!;

    /// <summary>A card waits for its answer or is being presented.</summary>
    bool onClicked;

    bool CanBuy => Page.nextGiftIsFree || collectTotalItemCount >= Page.redeemItemCount;

    /// <summary>Presents a card's answer; the page has recorded it already.</summary>
    public void ClickShopItem(long itemCount, CardAnswer inAnswer)
    {
        answer = inAnswer;
        var (card, result) = (cards[answer.Slot]!, answer.Result);
        long coins = answer.WasFree ? result.redeemedChips / 2 : result.redeemedChips;
        ShowItemCount(itemCount);
        symbolState[answer.Slot] = result.giftType;
        switch (result.giftType)
        {
            case TYPE_PICK_2X:
                AnimationUtil.PlayAnimation(card, "2XClick", () => PlayOtherSymbolAnimation("Unlock_Close", Finish));
                break;
            case TYPE_COIN:
                ShowCoins(card, coins);
                AnimationUtil.PlayAnimation(card, answer.WasFree ? "Click_Num1" : "Click_Num", () => OnCoinsShown(card, coins));
                break;
            default:
                AnimationUtil.PlayAnimation(card, "Click_Bonus", Finish);
                break;
        }
    }

    /// <summary>The doubling has arrived on the free card.</summary>
    public void UpdateSymbolCoins()
    {
        long coins = answer.Result.redeemedChips;
        ShowCoins(cards[answer.Slot]!, coins);
        answer.Credit(coins - coins / 2);
        PlayOtherSymbolAnimation("Unlock_Open", FinishCoins);
    }

    void OnCoinsShown(Node card, long coins)
    {
        answer.Credit(coins);
        if (!answer.WasFree)
        {
            FinishCoins();
            return;
        }
        GreyUnaffordableCards();
        answer.Double(cards[Array.IndexOf(symbolState, TYPE_PICK_2X)]!, card);
    }

    void FinishCoins()
    {
        if (Page.status == TYPE_BASE_FINISH)
            PlayAnimalUnlockAnimation(Finish);
        else
            Finish();
    }

    void Finish()
    {
        onClicked = false;
        GreyUnaffordableCards();
        AutoUpdatePageBtnState();
        answer.Done();
    }

    /// <summary>Plays a state on all cards that can be bought, and goes on when it has ended, or at once if there is none.</summary>
    void PlayOtherSymbolAnimation(string state, Action continuation)
    {
        int[] slots = OnSale();
        foreach (int slot in slots)
            AnimationUtil.PlayAnimation(cards[slot]!, state, slot == slots[0] ? continuation : null);
        if (slots.Length == 0)
            continuation();
    }

    void GreyUnaffordableCards()
    {
        foreach (int slot in CanBuy ? [] : OnSale())
        {
            symbolState[slot] = TYPE_GRAY;
            AnimationUtil.Play(cards[slot]!, "Gray");
        }
    }

    int[] OnSale() => [.. Enumerable.Range(0, CardCount).Where(slot => symbolState[slot] == TYPE_CAN_CLICK)];

    /// <summary>The cards of the page before shrink away and take no clicks; this page's grow in their places.</summary>
    void UpdateAllItemsContent()
    {
        Array.Fill(symbolState, TYPE_LOCK);
        foreach (var (slot, old) in cards.Index())
        {
            if (old == null)
            {
                AddSingleItem(slot);
                continue;
            }
            Launch.Stage.Tweens.Stop(old);
            old.TweenScale(0, itemChangeTime).OnEnd(() =>
            {
                old.Destroy();
                AddSingleItem(slot);
            });
        }
    }

    void AddSingleItem(int slot)
    {
        var card = cards[slot] = collectItemPrefab.Copy(Transform.Need($"UI/itemsNode/item{slot}"));
        (card.Name, card.Scale, card.Active) = ("SlotCard", Vector3.Zero, true);
        card.Need($"Back/{Animal}").Active = true;
        card.Write("collect/collect_Num", Page.redeemItemCount);
        card.Get<Button>()!.Clicked = () => OnCardClicked(slot);
        HandlerSingleItemLogic(slot, card);
        card.TweenScale(1, itemChangeTime).After(itemChangeTime / CardCount * slot);
    }

    void HandlerSingleItemLogic(int slot, Node card)
    {
        if (Page.baseGiftInfos?.GetValueOrDefault(slot.ToString(CultureInfo.InvariantCulture)) is { } gift)
        {
            symbolState[slot] = gift.giftType;
            ShowCoins(card, gift.redeemedChips);
            string turned = gift.giftType switch { TYPE_PICK_2X => "2Xloop", TYPE_BONUS_FREE => "Click_Bonus", _ => "Click_Num" };
            AnimationUtil.Play(card, turned, startFrame: EndPose);
            return;
        }
        if (Page.status > TYPE_REDEEM)
            GameDebugLog.LogError("页面状态异常");
        (symbolState[slot], string state) = Page.status != TYPE_REDEEM ? (TYPE_LOCK, "Lock")
            : !CanBuy ? (TYPE_GRAY, "Gray")
            : (TYPE_CAN_CLICK, Page.nextGiftIsFree ? "Unlock_Close" : "Unlock");
        AnimationUtil.Play(card, state, startFrame: EndPose);
    }

    void OnCardClicked(int slot)
    {
        if (onClicked)
            return;
        if (symbolState[slot] == TYPE_GRAY)
            ShowTip(needChipsTipsNode, cards[slot]!);
        if (symbolState[slot] != TYPE_CAN_CLICK)
            return;
        onClicked = true;
        SetPageState(false);
        clickCallback(pageIndex, slot);
    }

    static void ShowCoins(Node card, long coins) => card.Write("UI_jiangli/win_Num", coins.GetAbbreviationFormat(2));
}
