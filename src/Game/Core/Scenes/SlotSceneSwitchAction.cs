/*
 * Runs the switch into a slot machine. The scene before it is left a frame late; then
 * DoEnterSceneAction creates a resource provider and starts its loading, and readiness reported to
 * OnSceneSwitchMask is recorded here and passed on to the base class. The provider belongs to this
 * object until the new view takes it over or an abort releases it.
 */
using Hotfix.Slot;

namespace Hotfix;

/// <summary>The machine that the player has chosen. It waits for its content and for the server's answer.</summary>
sealed class SlotSceneSwitchAction(SceneDirector director) : SceneSwitchAction(director, SceneType.TYPE_SLOT)
{
    // Owned by the slot scene once that is ready.
    SlotResourceProvider? resourceProvider;

    /// <summary>
    /// Read afresh at each use, so the cover's address, the loaded content and the downloaded mark
    /// agree only while Client.Slot stays the same during a switch.
    /// </summary>
    static int SubjectId => Client.Slot.subjectId;

    protected override SwitchMask InitializeLeaveMask() => SwitchMask.MASK_RESOURCE_READY;
    protected override SwitchMask InitializeEnterMask() => SwitchMask.MASK_SERVER_READY | SwitchMask.MASK_RESOURCE_READY;

    public override bool IsPortraitScene() => MachineConfig.IsPortraitSubject(SubjectId);
    /// <summary>
    /// Without a provider this is 0, which SceneSwitchView answers with its slow creep.
    /// </summary>
    public override float GetSwitchProgress() => resourceProvider?.GetCompleteProgress() ?? 0;
    public override string GetTargetSceneSwitchViewAddress(SceneType fromSceneType) => $"MachineLoadingView_{SubjectId}";

    /// <summary>The machine goes a frame later, when the cover has been drawn.</summary>
    protected override void DoLeaveSceneAction() => MiscUtil.DelayFrameCall(() =>
    {
        base.DoLeaveSceneAction();
        // Calls the base version because the leave mask equals MASK_RESOURCE_READY: the override
        // below would log a finished load and mark the machine as downloaded before its loading
        // has begun.
        base.OnSceneSwitchMask(InitializeLeaveMask());
    }, 1);

    protected override void DoEnterSceneAction()
    {
        resourceProvider = new SlotResourceProvider(SubjectId, SwitchActionId);
        Log.LogStateEvent("LoadingSlotAssets", stepId: StepId.ID_LOADING_SLOT);
        resourceProvider.LoadingResource();
    }

    public override void OnSceneSwitchMask(SwitchMask mask)
    {
        if (mask == SwitchMask.MASK_RESOURCE_READY)
        {
            Log.LogStateEvent("LoadSlotAssetsSuccess", stepId: StepId.ID_LOADING_SLOT_ASSETS_SUCCESS);
            FeatureSlot.SetDownloaded($"{SubjectId}");
        }
        base.OnSceneSwitchMask(mask);
    }

    protected override void CreateAndRunTargetScene(Action complete) =>
        Client.ViewCtrl.ShowSceneView<SlotSceneView>("SlotSceneView", callback: view =>
        {
            view.InitSlotContext(SubjectId, Client.Slot, resourceProvider!);
            // Given up once the view has it, so that a later abort can't release what the scene is
            // using.
            resourceProvider = null;
            complete();
        });

    public override void OnAbortSwitchScene()
    {
        resourceProvider?.ReleaseResources();
        resourceProvider = null;
        base.OnAbortSwitchScene();
    }
}
