/*
 * Shows the player's progress to the next VIP level and a table that VipTable builds.
 * BindingViewVariable has to run first, since OnViewReady fills and scrolls the nodes it finds.
 * Indicator presses and sideways drags both end in PageTo, which glides the scroll position to a
 * page. Each scroll change then moves the headings and the highlight, which lie outside the
 * scrolled content. The help tip has its own small cycle of growing, resting and shrinking.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The player's VIP status above a table of all levels, which turns sideways in three pages.</summary>
[Popup(DialogId.VIP_DETAIL_INFO, "Vip_Detail", "Vip_DetailV")]
public sealed class VipDetailDialog(string address) : BaseDialog(address)
{
    const int PageCount = 3;
    const int LevelsOnPage = 3;
    const float TurnTime = .3f;
    const float TipTime = .5f;

    readonly Node[] pageStatus = new Node[PageCount];
    ScrollView vipScrollRect = null!;
    Node headBar = null!, leftHead = null!, highLight = null!;
    Node? tip;
    Vector2 beginDragPosition;
    bool doPageTurning;
    int pageIndex;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        vipScrollRect = Get<ScrollView>("VipTable/VipBenefitsObj/InfoScrollView");
        headBar = Get("VipTable/VipBenefitsObj/HeadMask/VipHeadBar");
        leftHead = Get("VipTable/VipBenefitsObj/LeftHeadMask/LeftHead");
        highLight = Get("VipTable/VipBenefitsObj/HighLightMask/HighLight");
        for (int i = 0; i < PageCount; i++)
            BindIndicator(i);

        // Fingers move the rows; the columns only turn with the pages.
        vipScrollRect.Horizontal = false;
        vipScrollRect.Vertical = true;
        vipScrollRect.Changed = OnScrollRectValueChanged;
        var drags = vipScrollRect.Node.GetOrAdd<DragDropEventCustomHandler>();
        drags.BindingBeginDragAction(OnBeginDrag);
        drags.BindingEndDragAction(OnEndDrag);
    }

    public override void OnViewReady()
    {
        // The table comes before any scrolling, because Build sets the content size on which the
        // scroll position depends.
        var table = new VipTable(vipScrollRect.Content!, leftHead, Client.Vip);
        table.Build();
        table.Mark(headBar, highLight);
        InitializeUserVipStatus();
        // Level 5 gives (5 - 1) / 3 = 1, the middle page. The clamp keeps levels past 9 on the
        // last page.
        pageIndex = Math.Clamp((Client.Vip.vipLevel - 1) / LevelsOnPage, 0, PageCount - 1);
        UpdatePageIndicator();
        // A Y of 1 is the top of the table, where the row headings have no offset.
        vipScrollRect.Normalized = new Vector2(PositionOf(pageIndex), 1);
        OnScrollRectValueChanged();
    }

    void InitializeUserVipStatus()
    {
        var vip = Client.Vip;
        var help = transform.Find<Button>("HelpBtn");
        Get("VipStatus").Active = !vip.IsMaxVipLevel();
        Get("VipMaxStatus").Active = vip.IsMaxVipLevel();
        // At the highest level there is no next logo to show and no goal to measure against.
        if (!vip.IsMaxVipLevel())
            ShowProgress(vip);
        if (help == null)
            return;
        help.Clicked = OnHelpClicked;
        tip = help.Node.Find("QiPaoLoImg");
        tip?.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(HideTipView);
    }

    void ShowProgress(FeatureVip vip)
    {
        // These calls only switch nodes on, so the logos and names of other levels must be off in
        // the layout.
        SetActive($"VipStatus/VipIconLeft/Logo{vip.vipLevel}", true);
        SetActive($"VipStatus/VipIconRight/Logo{vip.vipLevel + 1}", true);
        SetActive($"VipStatus/VipName/Name{vip.vipLevel}", true);
        Get<Label>("VipStatus/Progress/ProgressText").Text =
            $"{vip.vipPoints.GetCommaFormat()} / {vip.levelVipPoints.GetCommaFormat()}";
        var bar = Get<Picture>("VipStatus/Progress/ProgressBar");
        bar.Fill = FeatureVip.GetProgress(vip.vipPoints, vip.levelVipPoints);
        if (transform.Find("VipStatus/Progress/ProgressFx/Image/Fx") is not { } end)
            return;
        end.Active = bar.Fill > 0;
        // Measured from the bar's middle: with a width of 400 and a fill of .75 the glow sits at
        // 100, the end of the filled part.
        end.Position = new Vector3(bar.Node.AddLayout().Width * (bar.Fill - .5f), 0, 0);
    }

    /// <summary>
    /// Gives 0, .5 and 1 for the three pages; the float divisor avoids integer division.
    /// </summary>
    static float PositionOf(int page) => page / (PageCount - 1f);

    Vector2 PlaceOf(PointerNotice notice) => transform.ToLocal(Launch.Stage.Screen.ToWorld(notice.Position));

    void BindIndicator(int page)
    {
        pageStatus[page] = Get($"VipTable/BottomBar/Indicator{page + 1}/Status");
        // The handler captures this call's own page. Written inside the loop, the handlers would
        // share its variable and see 3 after it.
        pageStatus[page].Parent!.GetOrAdd<Button>().Clicked = () =>
        {
            if (!doPageTurning)
                PageTo(page);
            SoundManager.PlaySlotClickSound();
        };
    }

    void OnBeginDrag(PointerNotice notice) => beginDragPosition = PlaceOf(notice);

    void OnEndDrag(PointerNotice notice)
    {
        var way = PlaceOf(notice) - beginDragPosition;
        // A drag turns the page only if it goes more than twice as far sideways as up or down:
        // (30, 10) does, (20, 10) does not.
        if (Math.Abs(way.X) <= 2 * Math.Abs(way.Y))
            return;
        // Dragging left has a negative X and leads to the next page. Past either end nothing
        // happens.
        int page = pageIndex - Math.Sign(way.X);
        if (page is >= 0 and < PageCount)
            PageTo(page);
    }

    void PageTo(int page)
    {
        Log.LogUiClickEvent("VipDetailTurnPage", new() { ["PageIndex"] = page });
        // Set at once and not at the end of the turn, so a drag during the turn counts from the
        // page aimed at.
        pageIndex = page;
        UpdatePageIndicator();
        doPageTurning = true;
        // A drag can start a turn while another runs; the old one must stop, or both would write
        // X.
        Launch.Stage.Tweens.Stop(vipScrollRect);
        Launch.Stage.Tweens.Play(vipScrollRect, vipScrollRect.Node, TurnTime, () =>
        {
            float from = vipScrollRect.Normalized.X;
            // Only X is replaced, so the rows can still be scrolled up and down during the turn.
            return part => vipScrollRect.Normalized = vipScrollRect.Normalized with { X = float.Lerp(from, PositionOf(page), part) };
        }).OnEnd(() => doPageTurning = false);
    }

    void UpdatePageIndicator()
    {
        for (int i = 0; i < PageCount; i++)
            pageStatus[i].Active = i == pageIndex;
    }

    /// <summary>The headings above and beside the table go with it.</summary>
    void OnScrollRectValueChanged()
    {
        var place = vipScrollRect.Normalized;
        var rows = leftHead.AddLayout();
        var levels = headBar.AddLayout();
        var marks = highLight.AddLayout();
        rows.Anchored = rows.Anchored with { Y = Beyond(leftHead).Y * (1 - place.Y) };
        // With a bar 600 wider than its mask, the middle page (.5) shifts it by -300. The
        // highlight takes the same X to stay on its column.
        levels.Anchored = levels.Anchored with { X = -Beyond(headBar).X * place.X };
        marks.Anchored = marks.Anchored with { X = levels.Anchored.X };
    }

    /// <summary>By how much a bar is larger than the mask around it.</summary>
    static Vector2 Beyond(Node bar) => bar.AddLayout().Size - bar.Parent!.AddLayout().Size;

    void OnHelpClicked()
    {
        SoundManager.PlaySlotClickSound();
        if (tip == null)
            return;
        if (tip.Active)
        {
            // Full size means the tip is at rest. While it is still growing or shrinking, a press
            // is ignored.
            if (tip.Scale == Vector3.One)
                HideTipView();
            return;
        }
        Log.LogUiClickEvent("VipDetailTip");
        tip.Active = true;
        tip.Scale = Vector3.Zero;
        tip.TweenScale(1, TipTime).Along(Curves.OutBack);
        // Selected so that losing the selection calls HideTipView.
        Launch.Stage.Pointer.Select(tip);
    }

    void HideTipView()
    {
        if (tip is not { Active: true })
            return;
        // Ends a growth still under way, then shrinks from full size; the node is switched off
        // only when that is done.
        Launch.Stage.Tweens.Stop(tip);
        tip.Scale = Vector3.One;
        tip.TweenScale(0, TipTime).Along(Curves.InBack).OnEnd(() => tip.Active = false);
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Log.LogUiClickEvent("VipDetailClose");
    }
}
