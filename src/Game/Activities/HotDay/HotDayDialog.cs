/*
 * Shows the feature's entries as a column of tabs with one page open at a time. UpdateContent
 * takes the list, builds the tabs and opens the first; taps and arrows go through SelectTab, which
 * opens the page, reports an unread entry and scrolls the column. The feature's events come back
 * as a full rebuild or as a redraw of dots, progress and bonus. Place i in entries belongs to
 * place i in tabObjList, so both must keep the same order and length.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Hot Day: a column of tabs, the selected one's page, and the bonus for reading them all.</summary>
[Popup(DialogId.HotDay, "HotDayDialog", "HotDayDialogV")]
public sealed class HotDayDialog(string address) : BaseDialog(address)
{
    const string Column = "UI/TabObj/Scroll View";
    const float TabHeight = 110;
    const float ColumnMargin = 8;
    const float ScrollTime = .2f;
    const float FillTime = .3f;

    readonly List<Node> tabObjList = [];
    List<HotDayEntryVO> entries = [];
    ScrollView scrollRect = null!;
    Node selectedObj = null!;
    Button rewardBtn = null!;
    HotDayItemBase? currentItem;
    int selectedIndex = -1;
    /// <summary>
    /// Keeps further taps from sending a second claim while one is unanswered.
    /// </summary>
    bool isCollecting;

    static FeatureHotDay HotDay => Client.HotDay;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        EnableUpdate(1);
        scrollRect = Get<ScrollView>(Column);
        selectedObj = Get($"{Column}/SelectObj");
        BindClick("UI/CloseBtn", OnCloseClicked);
        BindClick("UI/ArrowUpBtn", OnTabUp);
        BindClick("UI/ArrowDownBtn", OnTabDown);
        CloseTipElsewhere(BindClick("UI/InfoBtn", OnClickInfo), "UI/InfoTipObj");
        rewardBtn = BindClick("UI/RewardIcon/RewardIcon", OnClickCollect);
        CloseTipElsewhere(rewardBtn, "UI/RewardTipObj");
        if (!Utils.isSmallScreen || Client.ViewCtrl.IsPortrait)
            return;
        Get("UI").ShrinkOnSmallScreen();
        Get("UI/TabObj/BlackTop").Active = Get("UI/TabObj/BlackBottom").Active = true;
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventHotDayRefresh>(_ => RefreshHotDay());
        SubscribeEvent<EventHotDayEntryStatusRefresh>(_ => OnPageRead());
        UpdateContent();
    }

    /// <summary>The gift's animator is reset when the dialog is shown.</summary>
    public override void Show()
    {
        base.Show();
        UpdateBottom();
    }

    public override void Update() => Get<Label>("UI/TimeObj/Time_Txt").Text = Utils.SecToTime(HotDay.GetLeftTime());

    void RefreshHotDay()
    {
        Clear();
        UpdateContent();
    }

    void Clear()
    {
        // The mark is a child of the selected tab and would be destroyed with it, so it is moved
        // out first.
        selectedObj.SetParent(scrollRect.Node, keepWorld: false);
        selectedObj.Active = false;
        tabObjList.ForEach(tab => tab.Destroy());
        tabObjList.Clear();
    }

    void UpdateContent()
    {
        // TabList builds a new list at each call. This one is kept so that the places of the tabs
        // hold until the next refresh.
        entries = HotDay.TabList;
        foreach (var entry in entries)
            AddTab(entry);
        // Five tabs need 5 * 110 + 2 * 8 = 566.
        scrollRect.Content!.Layout!.Height = entries.Count * TabHeight + 2 * ColumnMargin;
        scrollRect.Offset = Vector2.Zero;
        if (entries.Count > 0)
            OnTabClick(0);
        UpdateBottom();
    }

    void AddTab(HotDayEntryVO entry)
    {
        int index = tabObjList.Count;
        var tab = Get("UI/TabObj/TabTemplate").Copy(scrollRect.Content);
        tab.Active = true;
        // Places the tab's centre below the top margin: -63 for the first tab, -173 for the
        // second.
        tab.Layout!.Anchored = new Vector2(0, -ColumnMargin - TabHeight * (index + .5f));
        tab.Need<Label>("TabTxt").Text = entry.title;
        tab.Need($"Icons/{entry.entryType}").Active = true;
        // The handler captures this call's own index, which stays right because tabs are only
        // added at the end or cleared together.
        tab.Need<Button>("TabBg").Clicked = () => SelectTab(index);
        tabObjList.Add(tab);
    }

    void OnTabUp() => SelectTab(Math.Max(0, selectedIndex - 1));

    void OnTabDown() => SelectTab(Math.Min(entries.Count - 1, selectedIndex + 1));

    void SelectTab(int index)
    {
        OnTabClick(index);
        ScrollTo(index);
        SoundManager.PlaySlotClickSound();
    }

    /// <summary>
    /// The index is a place in entries and must be valid; UpdateContent therefore skips the call
    /// for an empty list.
    /// </summary>
    void OnTabClick(int index)
    {
        selectedIndex = index;
        var (entry, tab) = (entries[index], tabObjList[index]);
        selectedObj.SetParent(tab, keepWorld: false);
        selectedObj.Index = tab.Need("TabTxt").Index + 1;
        selectedObj.Active = true;
        selectedObj.Need<Label>("Select_Txt").Text = entry.title;
        // Sends the entry's own index, not the tab's place. The dot stays until the answer arrives
        // and OnPageRead redraws it.
        if (entry.IsUnread)
            HotDay.EntryReady(entry.index);

        currentItem?.Destroy();
        // Create may give null for an entry; the container then stays without a page, and the tab
        // is still selected.
        currentItem = HotDayItemBase.Create(entry, Get("UI/PageContainer"), Get("UI/PageContainer/Content"));
        if (currentItem != null)
            AddChildView(currentItem);
        Get("UI/ArrowUpBtn").Active = index > 0;
        Get("UI/ArrowDownBtn").Active = index < entries.Count - 1;
    }

    /// <summary>Brings a tab that reaches out of the column wholly into it.</summary>
    void ScrollTo(int index)
    {
        var tab = tabObjList[index].getScreenRect();
        // Scrolling to this offset leaves the 8 of margin above the tab. For a tab at the bottom
        // edge, its height and both margins are added and the column's height is taken off: place
        // 5 in a column of 500 gives 550 + 126 - 500 = 176, with the margin below it.
        float offset = index * TabHeight;
        if (tab.IntersectsWith(Get($"{Column}/BottomRect").getScreenRect()))
            offset += TabHeight + 2 * ColumnMargin - scrollRect.Node.Layout!.Height;
        else if (!tab.IntersectsWith(Get($"{Column}/TopRect").getScreenRect()))
            return;
        var content = scrollRect.Content!;
        scrollRect.StopMovement();
        // A scroll still running from an earlier tap would pull the content towards its old goal.
        Launch.Stage.Tweens.Stop(content);
        content.TweenY(content.Position.Y + offset - scrollRect.Offset.Y, ScrollTime);
    }

    void OnPageRead()
    {
        // The event follows the storing of the entry's new state, so the dots and the count are
        // already right here.
        UpdateBottom();
        if (HotDay.GetHotDayStatus() == FeatureBillboardStatusType.FINISH)
            SoundManager.Instance?.PlaySfx("HotDay_Ready");
    }

    void UpdateBottom()
    {
        ShowPagesRead();
        ShowBonus();
        Update();
    }

    void ShowPagesRead()
    {
        foreach (var (entry, tab) in entries.Zip(tabObjList))
            tab.Need("DianDian").Active = entry.IsUnread;
        int read = entries.Count(entry => !entry.IsUnread);
        Get<Label>("UI/Progress/Text").Text = $"{read} / {entries.Count} pages read";
        var bar = Get<Picture>("UI/Progress/ProgressBar");
        Launch.Stage.Tweens.Stop(bar);
        // Two of five pages fill .4 of the bar. The lower bound of 1 prevents a division by zero
        // when there are no entries, and as a float it keeps the fraction.
        bar.TweenFill(read / Math.Max(1f, entries.Count), FillTime);
    }

    void ShowBonus()
    {
        var status = HotDay.GetHotDayStatus();
        bool claimed = status == FeatureBillboardStatusType.CLAIMED;
        Get<Label>("UI/ChipTxt").Text = HotDay.bonusChips.GetCommaFormat();
        // Amount and countdown take turns: the amount shows until the bonus is claimed, then the
        // time left in the period.
        Get("UI/ChipTxt").Active = !claimed;
        Get("UI/TimeObj").Active = claimed;
        Get<Animator>("UI/RewardIcon").Play(claimed ? "Claimed" : status == FeatureBillboardStatusType.FINISH ? "Idle" : "Normal");
    }

    void CloseTipElsewhere(Button button, string tipPath)
    {
        var tip = Get(tipPath);
        button.OnDeselected(() => tip.Active = false);
    }

    void ToggleTip(string path) => Get(path).Active = !Get(path).Active;

    void OnClickInfo()
    {
        ToggleTip("UI/InfoTipObj");
        SoundManager.PlaySlotClickSound();
    }

    void OnClickCollect()
    {
        var status = HotDay.GetHotDayStatus();
        // Unread pages bring up the tip, a finished set sends the claim, and in other states the
        // tap only clicks.
        if (status == FeatureBillboardStatusType.ACTIVE)
        {
            ToggleTip("UI/RewardTipObj");
        }
        else if (status == FeatureBillboardStatusType.FINISH && !isCollecting)
        {
            isCollecting = true;
            HotDay.ClaimReward(OnCollected, () => isCollecting = false);
        }
        SoundManager.PlaySlotClickSound();
    }

    void OnCollected(long chips)
    {
        isCollecting = false;
        // Announced before the check below, since the player has the chips even if he closed the
        // dialog while the claim was under way.
        EventBus.Dispatch(new EventBalanceUpdate(chips, "HotDay", hasAnimation: true, mute: true));
        if (isDestroyed)
            return;
        Get<Animator>("UI/RewardIcon").Play("Claimed");
        SoundManager.Instance?.PlaySfx("HotDay_Gift");
        FlyUtils.Fly(rewardBtn.Node, () =>
        {
            // The flight outlasts the check above, so the dialog may have gone in the meantime.
            if (!isDestroyed)
                UpdateBottom();
        });
    }
}
