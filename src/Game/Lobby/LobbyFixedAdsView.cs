/*
 * Shows the fixed boards as a row of pages with a point for each, and a default page that leads to
 * the store when there are none. Fill builds pages and points, Clear takes them away, and Refresh
 * runs both when an event finds another number of boards. Update counts its calls and lets
 * NextPage turn the carousel, which SnapTo does through a routine. pageList, pagePointList and
 * fixedBoardList share one index, so they must be filled and emptied together.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The boards at the lobby's left, as pages that turn by themselves.</summary>
public sealed class LobbyFixedAdsView(Node node) : UIView(node)
{
    const int SecondsPerPage = 4;
    const float PageWidth = 231;
    const float PageHeight = 452;

    // Part of the way that a turning page goes in a second, and the distance at which it is there.
    const float TurnRate = 6;
    const float Arrived = .5f;

    readonly List<AdsBaseView> pageList = [];
    readonly List<Node> pagePointList = [];
    List<FixedBoard> fixedBoardList = [];
    ScrollView scrollRect = null!;
    Button defaultPage = null!;
    Routine? turning;
    int currentPageIndex;
    int time;

    public override void BindingViewVariable()
    {
        scrollRect = Get<ScrollView>("Scroll View");
        // The templates stay hidden; CopyInto switches on each copy made from them.
        Get("PageTemplate").Active = Get("PagePoint").Active = false;
        defaultPage = BindClick("DefaultPage", static () => EventBus.Dispatch(new EventShowDialog(DialogId.IAP_MAIN_STORE)));
        defaultPage.Interactable = Client.Iap?.GetHandler(ShopType.MAIN) != null;
        SubscribeEvent<EventPaymentBeginTransaction>(_ => Refresh());
        SubscribeEvent<EventBuyMenuStatusChanged>(_ => Refresh());
        SubscribeEvent<EventBindStatusChanged>(_ => Refresh());
        Fill();
    }

    public override void OnViewReady() => EnableUpdate(1);

    /// <summary>Another number of boards makes new pages.</summary>
    void Refresh()
    {
        // The list from the last Fill serves as the record of what is shown, so Fill must replace
        // it before it builds pages.
        if (Client.Get<LobbyBoardLogic>()!.GetDisplayFixedBoardList().Count == fixedBoardList.Count)
            return;
        Clear();
        Fill();
    }

    void Fill()
    {
        fixedBoardList = Client.Get<LobbyBoardLogic>()!.GetDisplayFixedBoardList();
        defaultPage.Node.Active = fixedBoardList.Count == 0;
        Get("PagePointContainer").Active = fixedBoardList.Count > 1;
        for (int i = 0; i < fixedBoardList.Count; i++)
        {
            var page = CopyInto("PageTemplate", scrollRect.Content!);
            page.Layout!.Anchored = new Vector2(PageWidth * i, 0);
            var view = AddChildView(AdsBaseView.Create(fixedBoardList[i].jumpType, page));
            view.SetData(fixedBoardList[i]);
            pageList.Add(view);
            // The list holds the inner "Page" node, the mark of the current page. The point itself
            // is its parent, which is why ArrangePoints and Clear go through Parent.
            pagePointList.Add(CopyInto("PagePoint", Get("PagePointContainer")).Need("Page"));
            pagePointList[i].Active = i == 0;
        }
        ArrangePoints();
        scrollRect.Content!.Layout!.Size = new Vector2(PageWidth * fixedBoardList.Count, PageHeight);
        time = currentPageIndex = 0;
    }

    Node CopyInto(string template, Node parent)
    {
        var copy = Get(template).Copy(parent);
        copy.Active = true;
        return copy;
    }

    void ArrangePoints()
    {
        for (int i = 0; i < pagePointList.Count; i++)
        {
            // Centres the row on its container. Three points of width 20 stand at -20, 0 and 20,
            // two at -10 and 10.
            var layout = pagePointList[i].Parent!.Layout!;
            layout.Anchored = new Vector2((i - (pagePointList.Count - 1) / 2f) * layout.Width, 0);
        }
    }

    void Clear()
    {
        // A turn still running would go on moving the offset after it is set back to zero below.
        turning?.Stop();
        foreach (var page in pageList)
            page.Destroy();
        foreach (var point in pagePointList)
            point.Parent!.Destroy();
        pageList.Clear();
        pagePointList.Clear();
        scrollRect.Offset = Vector2.Zero;
    }

    public override void Update()
    {
        base.Update();
        // The count goes up before the test, so the first page stays for four calls before the
        // first turn.
        if (++time % SecondsPerPage == 0)
            NextPage();
    }

    void NextPage()
    {
        if (pageList.Count == 0)
            return;
        pagePointList[currentPageIndex].Active = false;
        // After the last page comes the first: with three pages, 2 goes to 0. A single page stays
        // at 0, and its turn ends at once because the offset is already there.
        currentPageIndex = (currentPageIndex + 1) % pageList.Count;
        pagePointList[currentPageIndex].Active = true;
        SnapTo(currentPageIndex);
    }

    void SnapTo(int page)
    {
        // Only one routine may move the offset, or two would pull it towards different pages.
        turning?.Stop();
        turning = StartRoutine(LerpToChild(PageWidth * page));
    }

    IEnumerator<Wait> LerpToChild(float offset)
    {
        scrollRect.StopMovement();
        // Each frame goes a part of the way that is left, so the turn slows down towards its end.
        // At 60 frames a second the part is a tenth: of 231 it takes 23.1, then 20.8. The limit of
        // 1 keeps a long frame from going past the page. Going back to the first page makes the
        // distance negative, and the same step works.
        for (float left; Math.Abs(left = offset - scrollRect.Offset.X) >= Arrived;)
        {
            scrollRect.Offset += new Vector2(left * Math.Min(Launch.Stage.Clock.Delta * TurnRate, 1), 0);
            yield return Wait.Frame;
        }
        // The steps only come near the target, so the last fraction is set exactly.
        scrollRect.Offset = new Vector2(offset, 0);
    }
}
