/*
 * Shows the album and lets the player turn its pages and open its tips. The controller calls
 * SetData, SetPrefab and InitializeWith in this order, and the last one draws the first page and
 * wires the buttons. From then on pageIndex decides everything that is shown, and TurnTo changes
 * it and redraws beads, notices and cards. The page buttons are open only while no page is locked,
 * no card is pending and no turn is playing. When a card fills its page, PlayAnimalUnlockAnimation
 * lights up the animal before the card is finished.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.CollectPageStatusType;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The open album: one animal's page at a time, with its title, the buttons that turn it, and two tips.</summary>
public partial class SlotCollectDialog(Node node) : SlotDialog(node)
{
    /// <summary>
    /// Page indexes start at 0, so -1 can't be mistaken for a page.
    /// </summary>
    public const int Unlocked = -1;

    /// <summary>The pages in their order.</summary>
    public static readonly string[] Animals = ["Zebra", "Leopard", "Elephant", "Lion", "Rhino"];

    readonly Button pagedownBtn = node.Need<Button>("UI/pagedown_Btn");
    readonly Button pageupBtn = node.Need<Button>("UI/pageup_Btn");
    readonly Button infoBtn = node.Need<Button>("UI/collectnum_bg/info_Btn");
    readonly Button allScreenButton = node.Need<Button>("UI/allScreenButton");
    readonly Node title = node.Need("UI/Slot_112005_Collect_title");

    List<PageInfo> pageInfos = [];
    int pageIndex;
    /// <summary>
    /// The page the album opened on. It stays put while pageIndex follows the player, and so tells
    /// which pages lie ahead.
    /// </summary>
    int onGoingPageIndex;
    int collectCurrentRound;
    long collectTotalItemCount;
    float itemChangeTime;
    float clickUnlockIntervalTime;
    Node tipsNode = null!;
    Node needChipsTipsNode = null!;
    /// <summary>
    /// True while a tip opens or closes, so that clicks in between are ignored.
    /// </summary>
    bool isTipsUsing;

    /// <summary>The page that can't be left, or <see cref="Unlocked"/>.</summary>
    public int lockPageIndex { get; set; } = Unlocked;

    /// <summary>
    /// Looked up on each use, so it belongs to the new page as soon as pageIndex changes.
    /// </summary>
    PageInfo Page => pageInfos[pageIndex];
    string Animal => Animals[pageIndex];

    public void SetData(int startPage, long itemCount, List<PageInfo> pages, int round, float changeTime, float unlockInterval)
    {
        // The list is kept and not copied, so what the controller records in it shows up here.
        pageIndex = onGoingPageIndex = startPage;
        (pageInfos, collectCurrentRound) = (pages, round);
        (itemChangeTime, clickUnlockIntervalTime) = (changeTime, unlockInterval);
        ShowItemCount(itemCount);
    }

    public void SetPrefab(Node tip, Node needChipsTip)
    {
        (tipsNode, needChipsTipsNode) = (tip, needChipsTip);
        tip.Active = needChipsTip.Active = false;
    }

    /// <param name="close">Closes the dialog.</param>
    /// <param name="click">Buys a card, by its page and its place.</param>
    public void InitializeWith(Node cardTemplate, Action close, Action<int, int> click)
    {
        (collectItemPrefab, clickCallback) = (cardTemplate, click);
        cardTemplate.Active = false;
        Transform.Need<Button>("UI/close_Btn").Clicked = close;
        pagedownBtn.Clicked = () => TurnTo(pageIndex + 1);
        pageupBtn.Clicked = () => TurnTo(pageIndex - 1);
        infoBtn.Clicked = () => ShowTip(tipsNode, infoBtn.Node);
        allScreenButton.Clicked = ClickAllScreenCallBack;
        // These steps read the pages and the card template, so both have to be set by now.
        UpdateCollectViewState();
        UpdateAllItemsContent();
        AutoUpdatePageBtnState();
        InitSwitchViewStateByPageState();
    }

    /// <summary>
    /// Setting lockPageIndex by itself leaves the buttons as they are; this refreshes them too.
    /// </summary>
    public void SetPageStateAndData(int lockPage)
    {
        lockPageIndex = lockPage;
        AutoUpdatePageBtnState();
    }

    void SetPageState(bool interactable) => pagedownBtn.Interactable = pageupBtn.Interactable = interactable;

    void AutoUpdatePageBtnState()
    {
        // Of five pages, page 0 can only turn down and page 4 only up. A locked page or a pending
        // card closes both ways.
        bool free = lockPageIndex == Unlocked && !onClicked;
        pageupBtn.Interactable = free && pageIndex > 0;
        pagedownBtn.Interactable = free && pageIndex < pageInfos.Count - 1;
    }

    /// <summary>
    /// Keeps the count as well as writing it, since CanBuy compares it with the price of a card.
    /// </summary>
    void ShowItemCount(long itemCount) => Transform.Write("UI/collectnum_bg/collect_Num", collectTotalItemCount = itemCount);

    /// <summary>The bead of the page, and the notice of one that has not opened yet.</summary>
    void UpdateCollectViewState()
    {
        foreach (var (index, animal) in Animals.Index())
        {
            // The beads are numbered from 1, the pages from 0.
            Transform.Need($"UI/pagepoint/pagepoint{index + 1}").Active = index == pageIndex;
            // The first page has no notice. In round 0, with the album opened on page 1, turning
            // to page 3 shows that page's notice, as 1 < 3, while turning back to page 0 shows
            // none.
            if (index > 0)
                Transform.Need($"UI/Notice_{animal}").Active = index == pageIndex && collectCurrentRound == 0 && onGoingPageIndex < index;
        }
    }

    /// <summary>An animal stays dark until its page has been filled once.</summary>
    void InitSwitchViewStateByPageState()
    {
        foreach (var (index, animal) in Animals.Index())
        {
            // After the first round every animal counts as reached, whatever the status of its
            // page.
            bool reached = pageInfos[index].status > TYPE_REDEEM || collectCurrentRound > 0;
            title.Need($"{animal}/logo").Active = reached;
            title.Need($"{animal}/logo_lock").Active = !reached;
        }
        AnimationUtil.Play(title, $"{Animal}Loop");
    }

    void TurnTo(int page)
    {
        // Has to be read before pageIndex changes, as the clip is named after both animals: from
        // page 0 to 1 it is ZebraTOLeopard.
        string from = Animal;
        pageIndex = page;
        // Both buttons stay shut until the clip ends. A second click before then could otherwise
        // push pageIndex past the first or last page.
        SetPageState(false);
        PlaySound("PageTurn");
        AnimationUtil.PlayAnimation(title, $"{from}TO{Animal}", () =>
        {
            AutoUpdatePageBtnState();
            AnimationUtil.Play(title, $"{Animal}Loop");
        });
        UpdateCollectViewState();
        UpdateAllItemsContent();
    }

    void PlayAnimalUnlockAnimation(Action continuation)
    {
        // The bright logo has to be visible for the clip; the dark one is dealt with when the clip
        // has ended.
        title.Need($"{Animal}/logo").Active = true;
        AudioUtil.Instance.PlayAudioFx("Collect_Audio_Unlock");
        AnimationUtil.PlayAnimation(title, $"{Animal}Unlock", () =>
        {
            InitSwitchViewStateByPageState();
            // The tween's end is used as a pause: the continuation, which settles the card, runs
            // only after clickUnlockIntervalTime.
            title.TweenScale(1, clickUnlockIntervalTime).OnEnd(continuation);
        });
    }

    void ShowTip(Node tip, Node place)
    {
        if (isTipsUsing)
            return;
        // The full-screen button comes on with the tip, so that a click anywhere closes it, once
        // the opening clip has cleared the flag.
        isTipsUsing = tip.Active = allScreenButton.Node.Active = true;
        tip.WorldPosition = place.WorldPosition;
        AnimationUtil.PlayAnimation(tip, "Tips_Open", () => isTipsUsing = false);
    }

    void ClickAllScreenCallBack()
    {
        if (isTipsUsing)
            return;
        isTipsUsing = true;
        // The button serves both tips, so the one that is showing has to be found first.
        var tip = tipsNode.Active ? tipsNode : needChipsTipsNode;
        // One assignment clears the flag and hides both the tip and the button, which would
        // otherwise go on catching the clicks meant for the cards.
        AnimationUtil.PlayAnimation(tip, "Tips_Close", () => isTipsUsing = tip.Active = allScreenButton.Node.Active = false);
    }
}
