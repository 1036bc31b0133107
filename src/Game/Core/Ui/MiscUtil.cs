using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Messages, overlays and delays that every part of the game uses.</summary>
public static class MiscUtil
{
    public static void ShowLoadingView(bool haveCircle = true)
    {
        var view = Client.ViewCtrl.ShowSpecialView<ScreenLoadingView>("ScreenLoadingView");
        view.ToggleVisible(true);
        view.ToggleCircleVisible(haveCircle);
    }

    public static void HideLoadingView() => Client.ViewCtrl.GetSpecialView<ScreenLoadingView>()?.ToggleVisible(false);

    /// <summary>Shows one of the built-in texts; nothing for an unknown key.</summary>
    public static void ShowCommonDialog(Action? confirmAction, string contentKey)
    {
        if (DialogContentConfig.GetDialogContent(contentKey) is not { } content)
            return;
        content.BindAction(confirmAction);
        ShowCommonDialog(content);
    }

    public static void ShowCommonDialog(Action? yesAction, Action? noAction, string contentKey)
    {
        if (DialogContentConfig.GetDialogContent(contentKey) is not { } content)
            return;
        content.BindAction(yesAction, noAction);
        ShowCommonDialog(content);
    }

    public static void ShowCommonDialog(string content, Action? confirmAction, string title, string confirmText) =>
        ShowCommonDialog(new DialogContent(title, content, confirmText) { confirmAction = confirmAction });

    public static void ShowCommonDialog(
        string content, Action? yesAction, Action? noAction, string title, string yesText, string noText) =>
        ShowCommonDialog(new DialogContent(title, content, yesText, noText) { yesAction = yesAction, noAction = noAction });

    public static void ShowCommonDialog(string content) => ShowCommonDialog(new DialogContent("Notice", content, "Okay"));

    static void ShowCommonDialog(DialogContent content) => DialogManager.ShowDialog<CommonDialog>("CommonDialog", content);

    /// <summary>Shows a built-in text above everything, for what can't wait.</summary>
    public static void ShowHighPriorityDialog(Action? confirmAction, string contentKey)
    {
        if (DialogContentConfig.GetDialogContent(contentKey) is not { } content)
            return;
        content.BindAction(confirmAction);
        if (SplashStands)
            ShowBuildInDialog(content);
        else
            Client.ViewCtrl.ShowSpecialView<HighPriorityDialog>("HighPriorityDialog", data: content);
    }

    /// <summary>Where the game can't go on, the player may start it anew; he comes back without being asked who he is.</summary>
    public static void OfferRestart() => ShowHighPriorityDialog(
        static () => EventBus.Dispatch(new EventRequestGameRestart(true)), "UI_CONNECTION_LOST");

    /// <summary>Shows a message on the shell's own dialog, for when no template can be had.</summary>
    public static void ShowBuildInDialog(DialogContent content)
    {
        if (BuildInSystemDialog.instance is not { } dialog || Launch.Stage.Find("PackageBuildInCanvas") is not { } canvas)
            return;
        bool keepsSplash = SplashStands;
        canvas.Need("Splash").Active = keepsSplash;
        canvas.Active = true;
        dialog.ShowDialog(
            content.content ?? "", content.confirmText ?? "", Closing(content.confirmAction), content.title ?? "",
            content.yesText ?? "", Closing(content.yesAction), content.noText ?? "", Closing(content.noAction));

        Action Closing(Action? action) => () =>
        {
            if (!keepsSplash)
                ViewController.HideBuildInCanvas();
            action?.Invoke();
        };
    }

    /// <summary>Until the first view is there, the shell's splash picture covers everything but the shell's own dialog.</summary>
    static bool SplashStands => Launch.Stage.Find("PackageBuildInCanvas/Splash") is { ActiveInTree: true };

    /// <summary>Shows a line of text for so many seconds; dropped while another one is there.</summary>
    public static void ShowSystemTextTips(string tipToShow, float showDuration)
    {
        if (Client.ViewCtrl.GetSpecialView<SystemTextTipView>() != null)
            return;
        Client.ViewCtrl.ShowSpecialView<SystemTextTipView>("SystemTextTips", data: tipToShow,
            callback: view => view.DelayCall(showDuration, () => view.Hide()));
    }

    /// <summary>Runs an action on the next frame, or at the end of the frame so many frames from now.</summary>
    public static void DelayFrameCall(Action action, int frameCount) =>
        WaitTool.instance!.StartRoutine(Frames(action, frameCount));

    static IEnumerator<Wait> Frames(Action action, int frameCount)
    {
        yield return Wait.Frame;
        for (int i = 0; i < frameCount; i++)
            yield return Wait.EndOfFrame;
        action();
    }

    public static void OpenUrl(string url)
    {
        Launch.Stage.Screen.Window?.OpenAddress(url);
        PTS.Adjust?.TrackOpenUrl(url);
    }

    public static bool SupportAstcTexture() => DeviceMiscSupport.Graphics?.ReadsAstc ?? false;

    public static void SettleFeatureItems(List<FeatureItemSettlement>? settlements)
    {
        foreach (var settlement in settlements ?? [])
            settlement.SettleItem();
    }

    /// <summary>The first item of exactly this type.</summary>
    public static T? GetFeatureItem<T, TBase>(List<TBase>? items) where T : class, TBase where TBase : class =>
        items?.Find(item => item.GetType() == typeof(T)) as T;
}
