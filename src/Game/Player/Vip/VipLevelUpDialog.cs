/*
 * Plays the level-up sequence for the VipUpdateData in its dialog argument. OnViewReady sets the
 * starting state from the old points, and Show starts a chain of delays: fill the old bar, switch
 * the signs, then fill the new bar. The last step reads Client.Vip instead of the argument, so it
 * shows the points as they are by then. It can close or hand over to the VIP table.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>Celebrates a new VIP level: the old bar fills, the new sign takes the old one's place, the new bar begins.</summary>
[Popup(DialogId.VIP_LEVEL_UP, "VipLevelUp", "VipLevelUpV")]
public sealed class VipLevelUpDialog(string address) : BaseDialog(address)
{
    const float OpenTime = 1;
    const float FillTime = 1;
    const float SwitchTime = 2.3f;
    /// <summary>
    /// Like SwitchTime, counted from the start of the switch: with a bar, the new fill starts about
    /// 4.3 after Show and this sound plays about 8 after it.
    /// </summary>
    const float SecondSoundAfter = 6;

    Picture? progressBar;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("VipLevelUpNotice/Content/SpinBtnObj/SpinBtn", OnCloseButtonClicked);
        BindClick("VipLevelUpNotice/Content/CheckButton", OnCheckButtonClicked);
        progressBar = transform.Find<Picture>("Progress/ProgressBar");
    }

    public override void OnViewReady()
    {
        SoundManager.Instance?.PlaySfx("VipLevelUp01");
        if (GetArgument<VipUpdateData>() is not { } update)
            return;
        // The old level is taken to be one below the new one.
        ShowLevel("Current", update.vipLevel - 1);
        ShowLevel("Next", update.vipLevel);
        SetProgress(FeatureVip.GetProgress(update.oldVipPoints, update.oldLevelVipPoints));
        // Lets VipTitleView redraw its level, which FeatureVip has already updated.
        EventBus.Dispatch(new EventOnVipLevelUp());
    }

    public override void Show()
    {
        base.Show();
        transform.Get<Animator>()?.Play("Open");
        DelayCall(OpenTime, ShowFillAnimation);
    }

    void ShowFillAnimation() => FillTo(1, ShowLevelSwitchAnimation);

    void ShowLevelSwitchAnimation()
    {
        transform.Get<Animator>()?.Play("Huan");
        DelayCall(SecondSoundAfter, () => SoundManager.Instance?.PlaySfx("VipLevelUp02"));
        DelayCall(SwitchTime, () =>
        {
            // The highest level has no next goal, so the bar goes away instead of starting again.
            if (Client.Vip.IsMaxVipLevel())
            {
                SetActive("Progress", false);
                return;
            }
            SetProgress(0);
            FillTo(FeatureVip.GetProgress(Client.Vip.vipPoints, Client.Vip.levelVipPoints));
        });
    }

    void ShowLevel(string which, int level)
    {
        SetActive($"{which}Level/Logo{level}", true);
        SetActive($"{which}LevelName/Name{level}", true);
    }

    void FillTo(float part, Action? filled = null)
    {
        // The bar is optional; without it the next step still has to run, or the signs would not
        // switch.
        if (progressBar == null)
        {
            filled?.Invoke();
            return;
        }
        progressBar.TweenFill(part, FillTime).OnStep(_ => SetProgress(progressBar.Fill)).OnEnd(() => filled?.Invoke());
    }

    void SetProgress(float part)
    {
        if (progressBar == null)
            return;
        progressBar.Fill = part;
        Get<Label>("Progress/ProgressTxt").Text = $"{MathF.Round(part * 100)}%";
    }

    void OnCloseButtonClicked()
    {
        Log.LogUiClickEvent("VipLevelUpSpinButton");
        OnCloseClicked();
    }

    /// <summary>Whoever waits for this dialog now waits for the other one.</summary>
    void OnCheckButtonClicked()
    {
        Log.LogUiClickEvent("VipLevelUpCheckDetail");
        if (data is not DialogArgs arguments)
            return;
        var waiting = arguments.dialogCloseAction;
        // Removed before closing, or closing this dialog would run it while the table is still
        // open.
        arguments.dialogCloseAction = null;
        EventBus.Dispatch(new EventShowDialog(new DialogArgs(DialogId.VIP_DETAIL_INFO, null, waiting)));
        OnCloseClicked();
    }
}
