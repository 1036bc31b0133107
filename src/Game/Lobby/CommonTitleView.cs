using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The title bar of lobby and machines. Its balance follows what the player is shown: it starts with his chips and then
/// moves only when a view announces coins.
/// </summary>
public class CommonTitleView(Node node) : UIView(node)
{
    const float CountTime = 2;

    Canvas? coinCanvas;
    Label? balanceTxt;
    Tween? counting;
    long balanceNum;

    /// <summary>Where flying coins go.</summary>
    public Picture? coinImg { get; protected set; }

    public override void BindingViewVariable()
    {
        coinImg = Get<Picture>("CoinObj/Coins");
        coinCanvas = transform.Find<Canvas>("CoinObj");
        balanceTxt = transform.Find<Label>("CoinObj/CoinTxt");
        SetCoinCanvas(0);
        if (transform.Find("LevelObj") is { } level)
            AddChildView(new LevelTitleView(level));
        if (transform.Find("VipObj") is { } vip)
            AddChildView(new VipTitleView(vip));
        BindLevelNotices();
        balanceNum = Client.Player.chips;
        ShowBalance(balanceNum);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventBalanceUpdate>(OnBalanceUpdate);
        SubscribeEvent<EventSetCoinCanvas>(e => SetCoinCanvas(e.popup));
    }

    // ---- balance ----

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

    void ShowBalance(long chips)
    {
        if (balanceTxt != null)
            balanceTxt.Text = chips.GetCommaFormat();
    }

    /// <summary>Lifts the coins above the dialogs while others fly to them.</summary>
    protected virtual void SetCoinCanvas(int popup)
    {
        if (coinCanvas == null)
            return;
        coinCanvas.SortsItself = popup != 0;
        coinCanvas.Layer = popup != 0 ? Layers.SystemDialog : Layers.UI;
        coinCanvas.Order = 1;
    }

    // ---- notices of a new level ----

    void BindLevelNotices()
    {
        if (transform.Find("LevelUpTips") is { } tips)
        {
            var view = AddChildView(new LevelUpTipView(tips));
            SubscribeEvent<EventLevelUpTipsChecking>(e => view.ShowLevelTipView(e.levelUpData));
        }
        if (transform.Find("LevelUpNewMachine") is { } newMachine)
        {
            var view = AddChildView(new UnlockMachineNoticeView(newMachine));
            SubscribeEvent<EventLevelUpUnlockNewMachine>(e => view.ShowUnlockMachineTip(e.levelUpData.unlockSubjectId));
        }
        if (transform.Find("NextLevel") is { } next && transform.Find<Button>("LevelObj/ExpInfoButton") is { } info)
        {
            var view = AddChildView(new NextLevelInfoView(next));
            info.Clicked = () =>
            {
                Log.LogUiClickEvent("TitleLevelInfo");
                if (!view.IsViewVisible())
                    view.ShowNextLevelView();
                SoundManager.PlaySlotClickSound();
            };
        }
    }
}
