using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The lobby: one list from left to right, first the banners, then a line, then the machines two by two. The title bar,
/// the bottom bar and the carousel stand around it.
/// </summary>
public class LobbyView(string address) : SceneView(address)
{
    const string BannerItem = "LobbyAdsScrollItem";
    const string TilesItem = "FlagStoneDoubleItem";
    const string LineItem = "Line";
    const float ItemGap = 15;

    const float ListHeight = 530;
    const float ListFromCarousel = 145;
    const float LongScreenShift = 60;

    // The player has left before he had seen what a login brings, so it comes at his next entry.
    static bool owesLoginEntry;

    readonly Dictionary<Node, UIView> itemViews = [];
    IEventHandlerScheduler? entry;
    ScrollList lobbyScrollView = null!;
    ScrollView scrollRect = null!;
    LobbyFixedAdsView fixedAdsView = null!;
    int bannerCount;
    int totalItemCount;

    public override void BindingViewVariable()
    {
        bannerCount = Client.Get<LobbyBoardLogic>()!.floatedBoardList.Count;
        totalItemCount = bannerCount + 1 + (Client.Slot.GetLobbySubjectCount() + 1) / 2;
        Client.ViewCtrl.RegisterCommonTitleView(AddChildView(new CommonTitleView(Get("MainMenuTop"))));
        AddChildView(new LobbyBottomView(Get("MainMenuBottom")));
        fixedAdsView = AddChildView(new LobbyFixedAdsView(Get("LobbyFixedAdsView")));
        var list = Get("LobbyScrollView");
        scrollRect = list.GetOrAdd<ScrollView>();
        lobbyScrollView = list.GetOrAdd<ScrollList>();
        foreach (string template in (string[])[BannerItem, TilesItem, LineItem])
            lobbyScrollView.AddTemplate(template, ItemGap);
        lobbyScrollView.KeptRows = totalItemCount;
        lobbyScrollView.Open(totalItemCount, TemplateOf, OnGetItemByIndex);
    }

    public override void OnViewReady()
    {
        SoundManager.Instance?.PlayBgMusic("Lobby_Bgm");
        SubscribeEvent<EventMusicEnabled>(OnMusicEnabled);
        SubscribeEvent<EventMoveToSubjectId>(OnMoveToItemIndex);
        // At once: a moment later the player may be on his way into a machine.
        SubscribeEvent<EventSwitchSceneEnd>(_ => BeginEntry());
        SubscribeEvent<EventSwitchScene>(_ => entry?.StopSchedule());
        Log.LogStateEvent("EnterLobbyView", null, StepId.ID_ENTER_LOBBY);
    }

    void BeginEntry()
    {
        var from = SceneDirector.LastSceneType;
        owesLoginEntry |= from == SceneType.TYPE_LOGIN;
        entry = EventBus.Dispatch(new EventEnterLobbyScene(owesLoginEntry ? SceneType.TYPE_LOGIN : from), OnEntryEnd);
        EventBus.Dispatch(new EventEnterLobbyScene(from));
        EnableUpdate();
    }

    void OnEntryEnd()
    {
        if (entry?.IsStopped == true)
            return;
        owesLoginEntry = false;
        GameDebugLog.Log("EnterLobbyReady");
    }

    /// <summary>The list takes what the carousel leaves of the screen's width.</summary>
    public override void Show()
    {
        base.Show();
        var carousel = fixedAdsView.transform;
        if (Utils.isLongScreen)
            carousel.Position += new Vector3(LongScreenShift, 0, 0);
        lobbyScrollView.Node.Position = carousel.Position + new Vector3(ListFromCarousel, 0, 0);
        float left = Math.Abs(carousel.Layout!.Anchored.X) + ListFromCarousel;
        lobbyScrollView.Node.Layout!.Size = new Vector2(ViewController.ScreenWidth - left, ListHeight);
    }

    public override void Update()
    {
        base.Update();
        if (Launch.Stage.Keys.Pressed("Escape") && !DialogManager.HasDialog(typeof(CommonDialog)))
            MiscUtil.ShowCommonDialog(Launch.Stage.Quit, null, "UI_QUIT_GAME");
    }

    /// <summary>For a sound of the template's own.</summary>
    void OnMusicEnabled(EventMusicEnabled e)
    {
        if (transform.Get<SoundSource>() is { } source)
            source.Volume = e.enabled ? 1 : 0;
    }

    string? TemplateOf(int index) => index < bannerCount ? BannerItem : index == bannerCount ? LineItem : TilesItem;

    void OnGetItemByIndex(int index, Node item)
    {
        if (index < bannerCount)
            ViewOf(item, static node => new LobbyFloatedAdsItem(node)).LoadView(index);
        else if (index > bannerCount)
            ViewOf(item, static node => new FlagStoneDoubleItemView(node)).OnUpdateItem(index - bannerCount - 1);
    }

    /// <summary>An item keeps its view when the list uses it again.</summary>
    T ViewOf<T>(Node item, Func<Node, T> make) where T : UIView
    {
        if (!itemViews.TryGetValue(item, out var view))
            itemViews[item] = view = make(item);
        return (T)view;
    }

    /// <summary>Brings a machine into view, second from the left, and holds the list there for the guide.</summary>
    void OnMoveToItemIndex(EventMoveToSubjectId e)
    {
        int place = 0;
        for (int i = 0; i < Client.Slot.GetLobbySubjectCount(); i++)
        {
            if (Client.Slot.GetLobbySubjectInfoByOrderIndex(i)?.subjectId == e.subjectId)
                place = i;
        }
        lobbyScrollView.MoveTo(bannerCount + place / 2);
        EventBus.Dispatch(new EventHighLightSlot(e.subjectId));
        scrollRect.Enabled = EnterSlotGuideDialog.handPosition == null;
    }

    public override void Destroy()
    {
        foreach (var view in itemViews.Values)
            view.Destroy();
        itemViews.Clear();
        base.Destroy();
        SoundManager.Instance?.StopBgMusic();
    }
}
