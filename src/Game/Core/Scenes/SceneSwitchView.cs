using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Covers the way to another scene with a bar, and offers the way back while the target isn't there.</summary>
public class SceneSwitchView(string address) : UIView(address)
{
    const float NarrowestWidth = 1280;
    const float FullSpeedProgress = .8f;
    const double CreepTime = 2;
    const float CreepPerFrame = .0014f;
    const float MostWithoutTarget = .98f;
    const float FollowTime = .5f;

    SceneSwitchAction? fromSwitchAction;
    SceneSwitchAction? toSwitchAction;
    Button? backButton;
    Picture? progressBar;
    bool abortSwitch;
    bool waitCompleteAction;
    float lastAmount;
    double startTime = double.PositiveInfinity;

    /// <summary>The switch that it covers.</summary>
    public int SwitchActionId { get; private set; }

    public override void BindingViewVariable()
    {
        progressBar = transform.Find<Picture>("UI/LoadingBar/ProgressBar");
        if (progressBar != null)
            progressBar.Fill = 0;
        backButton = transform.Find<Button>("UI/Back/Button");
        if (backButton != null)
        {
            backButton.Clicked = OnBackClicked;
            backButton.Node.Active = false;
        }
        if (transform.Find("body") is { } body)
            body.Scale *= ViewController.GetViewAdaptScale(NarrowestWidth);
        // These belong to the loading scene, which shares a template with the way out of a machine.
        SetActive("ContactUsBtn", false);
        SetActive("UI/LoadingBar/TipText", false);
    }

    /// <summary>Starts the switch behind the view.</summary>
    public void BindingSwitchAction(SceneSwitchAction from, SceneSwitchAction to)
    {
        fromSwitchAction = from;
        toSwitchAction = to;
        SwitchActionId = SceneDirector.SwitchActionId;
        if (to.IsPortraitScene())
        {
            var (width, height) = (ViewController.deviceReferenceResolution.X, ViewController.deviceReferenceResolution.Y);
            Place("UI/Back", new Vector2(height / 2 - 100, width * .42f));
            Place("UI/tips", new Vector2(-height / 2 + 100, width * .42f));
        }
        StartSwitchScene();
    }

    void StartSwitchScene()
    {
        EnableUpdate();
        fromSwitchAction!.LeaveScene(OnReadyLeaveLastScene);
    }

    void Place(string path, Vector2 anchored)
    {
        if (transform.Find(path)?.Layout is not { } layout)
            return;
        layout.AnchorMin = layout.AnchorMax = new Vector2(.5f);
        layout.Anchored = anchored;
    }

    void OnReadyLeaveLastScene()
    {
        toSwitchAction!.EnterScene();
        startTime = Launch.Stage.Clock.Time;
        // A new player who is being led into his first machine can't turn back.
        if (backButton != null)
            backButton.Node.Active = Client.Get<FeatureGuide>()?.NeedShowEnterRoomGuide() != true;
    }

    public override void Update()
    {
        if (progressBar == null || waitCompleteAction)
            return;
        float progress = toSwitchAction!.GetSwitchProgress();
        if (progress >= 1)
            return;
        if (progress is > 0 and <= FullSpeedProgress && Launch.Stage.Clock.Time - startTime >= CreepTime)
            lastAmount = Math.Max(lastAmount, progress);
        else
            lastAmount = Math.Min(lastAmount + (1 - lastAmount) * CreepPerFrame, MostWithoutTarget);
        progressBar.Fill += (lastAmount - progressBar.Fill) * Curves.Default(Launch.Stage.Clock.Delta / FollowTime);
    }

    /// <summary>Fills the bar and then goes on, unless the player turns back before that.</summary>
    public void DoCompleteAction(Action action)
    {
        waitCompleteAction = true;
        if (abortSwitch)
            return;
        if (progressBar == null)
        {
            action();
            return;
        }
        progressBar.TweenFill(1, 1 - progressBar.Fill).OnEnd(() =>
        {
            if (!abortSwitch)
                action();
        });
    }

    /// <summary>Back to the lobby. The view stays until the lobby's own cover takes its place.</summary>
    public void OnBackClicked()
    {
        if (abortSwitch)
            return;
        abortSwitch = true;
        if (backButton != null)
            backButton.Interactable = false;
        Log.LogUiClickEvent("LoadingBack");
        toSwitchAction!.OnAbortSwitchScene();
        EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOBBY));
        SoundManager.PlaySlotClickSound();
    }

    public void HideBackButton()
    {
        if (backButton != null)
            backButton.Node.Active = false;
    }
}
