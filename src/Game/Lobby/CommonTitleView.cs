using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The title bar of lobby and machines. Its balance follows what the player is shown: it starts with his chips and then
/// moves only when a view announces coins. Templates have what they need of it.
/// </summary>
public class CommonTitleView : UIView
{
    const float CountTime = 2;
    const float PortraitWidth = 1220;
    const int HeadSize = 128;

    Canvas? coinCanvas;
    Canvas? piggyCanvas;
    Button? fbButton;
    NextLevelInfoView? nextLevelInfoView;
    LevelUpTipView? levelUpTipView;
    UnlockMachineNoticeView? unlockMachineNoticeView;
    Label balanceTxt = null!;
    Tween? counting;
    long balanceNum;

    public CommonTitleView(Node node) : base(node) { }

    public CommonTitleView(string address) : base(address) { }

    /// <summary>Where flying coins go.</summary>
    public Picture? coinImg { get; private set; }

    /// <summary>The notice of a new machine lies over the upper right corner of the screen.</summary>
    public bool AnnouncesMachine => unlockMachineNoticeView is { IsAnnouncing: true };

    /// <summary>The banner of a new level lies under the title bar.</summary>
    public bool AnnouncesLevel => levelUpTipView is { IsShown: true };

    protected Button? backBtn { get; private set; }

    protected SettingTitleView? settingTitleView { get; private set; }

    /// <summary>The layer of what is lifted while it is not.</summary>
    protected virtual int RestingLayer => Layers.UI;

    public override void BindingViewVariable()
    {
        coinImg = Get<Picture>("CoinObj/Coins");
        balanceTxt = Get<Label>("CoinObj/CoinTxt");
        coinCanvas = transform.Find<Canvas>("CoinObj");
        piggyCanvas = transform.Find<Canvas>("PiggyTitleView") ?? transform.Find<Canvas>("Menu/PiggyTitleView");
        fbButton = transform.Find<Button>("FbBtn");
        backBtn = transform.Find<Button>("BackBtn");
        if (backBtn != null)
        {
            backBtn.Clicked = OnBackClick;
            backBtn.Node.Active = !Client.ViewCtrl.InLobbyView();
        }
        if (transform.Find("SettingTitleView") is { } settings)
            settingTitleView = AddChildView(new SettingTitleView(settings));
        if (transform.Find("LevelObj") is { } level)
            AddChildView(new LevelTitleView(level));
        if (transform.Find("VipObj") is { } vip)
            AddChildView(new VipTitleView(vip));
        foreach (var entrance in Entrances.Bind(transform))
            AddChildView(entrance);
        BindLevelNotices();
        SetCoinCanvas(0);
        SetPiggyCanvas(0);
        UpdateContent();
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventBalanceUpdate>(OnBalanceUpdate);
        SubscribeEvent<EventSetCoinCanvas>(e => SetCoinCanvas(e.popup));
        SubscribeEvent<EventSetPiggyCanvas>(e => SetPiggyCanvas(e.popup));
        SubscribeEvent<EventLevelUpTipsChecking>(OnLevelUpTipsCheck);
        SubscribeEvent<EventLevelUpUnlockNewMachine>(OnCheckUnlockNewMachine);
        SubscribeEvent<EventBindStatusChanged>(_ => OnBindStatusChanged());
        SubscribeEvent<EventToggleWidget>(OnHandlerToggleWidget);
        if (fbButton != null && PTS.FaceBook?.IsLoginIn() != true)
            BindClick("FbBtn", "TitleFaceBook", OnFbButtonClicked);
        OnBindStatusChanged();
        AdaptView();
    }

    static void OnFbButtonClicked() => EventBus.Dispatch(new EventBindingFaceBook());

    /// <summary>A layout that is wider than the screen gets smaller.</summary>
    void AdaptView()
    {
        bool portrait = Client.ViewCtrl.IsPortrait;
        if (portrait && ViewController.ScreenWidth >= ViewController.designResolution.X)
            return;
        float scale = ViewController.GetViewAdaptScale(portrait ? PortraitWidth : -1);
        transform.Scale = new Vector3(scale, scale, 1);
    }

    public void UpdateContent()
    {
        counting?.Stop();
        balanceNum = Client.Player.chips;
        ShowBalance(balanceNum);
    }

    void OnBalanceUpdate(EventBalanceUpdate e)
    {
        counting?.Stop();
        long from = balanceNum;
        balanceNum += e.delta;
        if (e.hasAnimation)
            counting = Launch.Stage.Tweens.Chips(transform, from, balanceNum, CountTime, ShowBalance);
        else
            ShowBalance(balanceNum);
    }

    void ShowBalance(long chips) => balanceTxt.Text = chips.GetCommaFormat();

    /// <summary>Lifts the coins above the dialogs while others fly to them.</summary>
    protected virtual void SetCoinCanvas(int popup) => Lift(coinCanvas, popup != 0);

    protected virtual void SetPiggyCanvas(int popup) => Lift(piggyCanvas, popup != 0);

    void Lift(Canvas? canvas, bool up)
    {
        if (canvas == null)
            return;
        up &= (Client.ViewCtrl.CoveringTitleView ?? this) == this;
        canvas.SortsItself = up;
        canvas.Layer = up ? Layers.SystemDialog : RestingLayer;
        canvas.Order = 1;
    }

    /// <summary>A portrait machine needs the corners of the piggy bank and Hot Day for its features.</summary>
    void OnHandlerToggleWidget(EventToggleWidget e)
    {
        if (!Client.ViewCtrl.IsPortrait)
            return;
        if (piggyCanvas?.Node.Parent is { } place)
            place.Active = e.showWidget;
        if (transform.Find("HotDayEntranceView") is { } hotDay)
            hotDay.Active = e.showWidget;
    }

    protected virtual void OnBackClick()
    {
        EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOBBY));
        SoundManager.PlaySlotClickSound();
    }

    /// <summary>Shows the player's picture, or the way to connect his social account.</summary>
    protected virtual void OnBindStatusChanged()
    {
        if (fbButton == null || PTS.FaceBook is not { } social)
            return;
        fbButton.Node.Active = !social.IsLoginIn();
        if (transform.Find("FBHeadFrame") is not { } frame)
            return;
        frame.Active = social.IsLoginIn();
        SetActive("FBHead", frame.Active);
        if (social.IsLoginIn() && transform.Find<Picture>("FBHead") is { } head)
            social.GetUserPicture(picture => head.Sprite = picture, HeadSize, HeadSize, "me");
    }

    void BindLevelNotices()
    {
        if (transform.Find("LevelUpTips") is { } tips)
            levelUpTipView = AddChildView(new LevelUpTipView(tips));
        if (transform.Find("LevelUpNewMachine") is { } newMachine)
            unlockMachineNoticeView = AddChildView(new UnlockMachineNoticeView(newMachine));
        if (transform.Find("NextLevel") is { } next && transform.Find("LevelObj/ExpInfoButton") != null)
        {
            nextLevelInfoView = AddChildView(new NextLevelInfoView(next));
            BindClick("LevelObj/ExpInfoButton", "TitleLevelInfo", OnExpInfoButtonClicked);
        }
    }

    void OnLevelUpTipsCheck(EventLevelUpTipsChecking e) => levelUpTipView?.ShowLevelTipView(e.levelUpData);

    void OnCheckUnlockNewMachine(EventLevelUpUnlockNewMachine e) => StartRoutine(AnnounceMachine(e.levelUpData.unlockSubjectId));

    /// <summary>
    /// The round's other dialogs would hide the notice, and it would hide the guide and an earlier notice. It waits for them all.
    /// </summary>
    IEnumerator<Wait> AnnounceMachine(int subjectId)
    {
        yield return Wait.Frame;
        yield return Wait.Until(() => !DialogManager.IsBusy && !AnnouncesMachine && Client.Get<FeatureGuide>()?.IsActing != true);
        unlockMachineNoticeView?.ShowUnlockMachineTip(subjectId);
    }

    void OnExpInfoButtonClicked()
    {
        if (nextLevelInfoView?.IsViewVisible() == false)
            nextLevelInfoView.ShowNextLevelView();
    }
}
