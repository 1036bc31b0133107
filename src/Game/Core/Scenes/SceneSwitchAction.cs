namespace Hotfix;

/// <summary>
/// How one scene is entered and left. Either takes place when the things it waits for have been reported with the
/// number of the running switch.
/// </summary>
public abstract class SceneSwitchAction(SceneDirector director, SceneType sceneType)
{
    SwitchMask readyLeaveMask;
    SwitchMask readyEnterMask;
    Action? onReadyLeaveScene;
    bool isBeforeEnter;

    public SceneType SceneType { get; } = sceneType;

    /// <summary>The switch in which the scene took part last.</summary>
    public int SwitchActionId { get; set; }

    public virtual bool IsPortraitScene() => false;

    /// <summary>How far the scene's own loading is, 0 to 1.</summary>
    public virtual float GetSwitchProgress() => 0;

    /// <summary>Covers the way here with the overlay, where there is no view for it.</summary>
    public virtual bool ShowLoadingScreenView() => true;

    /// <summary>The view that covers the way from another scene to this one; null for the plain overlay.</summary>
    public virtual string? GetTargetSceneSwitchViewAddress(SceneType fromSceneType) => null;

    /// <summary>What leaving the scene waits for.</summary>
    protected virtual SwitchMask InitializeLeaveMask() => 0;

    /// <summary>What entering the scene waits for.</summary>
    protected virtual SwitchMask InitializeEnterMask() => 0;

    /// <summary>Takes the scene away, and its dialogs with it.</summary>
    protected virtual void DoLeaveSceneAction()
    {
        Client.ViewCtrl.RemoveSceneView();
        DialogManager.CloseSceneDialogs();
    }

    protected virtual void DoEnterSceneAction() { }

    protected virtual void CleanUpAfterLeaveScene() { }

    /// <summary>Shows the scene and reports when it is ready.</summary>
    protected abstract void CreateAndRunTargetScene(Action complete);

    /// <summary>The player cancels before the scene is ready.</summary>
    public virtual void OnAbortSwitchScene()
    {
        isBeforeEnter = false;
        director.OnSwitchSceneEnd(isAbort: true);
    }

    public void LeaveScene(Action onReady)
    {
        onReadyLeaveScene = onReady;
        readyLeaveMask = InitializeLeaveMask();
        DoLeaveSceneAction();
        CheckReadyLeaveMask();
    }

    public void EnterScene()
    {
        readyEnterMask = InitializeEnterMask();
        isBeforeEnter = true;
        EventBus.Dispatch(new EventBeforeEnterScene(SceneType));
        DoEnterSceneAction();
        CheckReadyEnterMask();
    }

    /// <summary>Something is ready. Outside of the two phases nobody waits for it.</summary>
    public virtual void OnSceneSwitchMask(SwitchMask mask)
    {
        if (onReadyLeaveScene != null)
        {
            readyLeaveMask &= ~mask;
            CheckReadyLeaveMask();
        }
        else if (isBeforeEnter)
        {
            readyEnterMask &= ~mask;
            CheckReadyEnterMask();
        }
    }

    void CheckReadyLeaveMask()
    {
        if (readyLeaveMask != 0 || onReadyLeaveScene is not { } ready)
            return;
        onReadyLeaveScene = null;
        ready();
        CleanUpAfterLeaveScene();
    }

    void CheckReadyEnterMask()
    {
        if (readyEnterMask != 0 || !isBeforeEnter)
            return;
        isBeforeEnter = false;
        if (Client.ViewCtrl.GetSpecialView<SceneSwitchView>() is { } view && view.SwitchActionId == SwitchActionId)
        {
            view.DoCompleteAction(() =>
            {
                view.HideBackButton();
                DoFinalSwitchAction();
            });
        }
        else
            DoFinalSwitchAction();
    }

    void DoFinalSwitchAction() => CreateAndRunTargetScene(() => director.OnSwitchSceneEnd(isAbort: false));
}
