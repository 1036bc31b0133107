using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The scene of a machine. It updates the machine every frame, and pauses it while something covers it.</summary>
public class SlotSceneView(string address) : SceneView(address)
{
    SlotContext? context;

    public override bool IsCanvasView() => false;

    public SlotContext? GetSlotContext() => context;

    /// <summary>Builds the machine. Without it the player goes back to the lobby.</summary>
    public bool InitSlotContext(int subjectId, ISlotServiceProvider serviceProvider, ISlotResourceProvider resourceProvider)
    {
        IsPortraitView = MachineConfig.IsPortraitSubject(subjectId);
        InitCanvases();
        try
        {
            var type = SlotMachines.FindInitializer(subjectId)
                ?? throw new InvalidOperationException($"There is no machine {subjectId} in this module.");
            var initializer = (SlotContextInitializer)Activator.CreateInstance(type, subjectId)!;
            // Stored before it is initialized, so that a half-built machine is destroyed with this view.
            context = new SlotContext(transform);
            context.InitializeContext(initializer, serviceProvider, resourceProvider);
        }
        catch (Exception exception)
        {
            GameDebugLog.LogError($"Machine {subjectId} can't be built: {exception}");
            resourceProvider.ReleaseResources();
            SubscribeEvent<EventSwitchSceneEnd>(_ => EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOBBY)));
            return false;
        }
        context.OnMusicEnabled(Client.Player.musicEnabled);
        EnableUpdate();
        EventBus.Dispatch(new EventEnterSlotScene(context));
        Client.Storage.SetItem("SubjectId", subjectId);
        Log.LogStateEvent("EnterSlot", stepId: StepId.ID_ENTER_SLOT);
        SubscribeEvent<EventShowGameInfo>(_ => context.ShowGameInfo());
        SubscribeEvent<EventMusicEnabled>(change => context.OnMusicEnabled(change.enabled));
        SubscribeEvent<EventFirstDialogShow>(_ => context.PauseMachine());
        return true;
    }

    void InitCanvases()
    {
        var resolution = ViewController.deviceReferenceResolution;
        if (Client.ViewCtrl.IsPortrait)
            resolution = new Vector2(resolution.Y, resolution.X);
        var ui = Get<Canvas>("UICanvas");
        ui.Layer = Layers.UI;
        ui.Resolution = resolution;
        var dialogs = Get<Canvas>("DialogCanvas");
        dialogs.Layer = Layers.Dialog;
        dialogs.Order = -1;
        dialogs.Resolution = resolution;
    }

    public override void Update()
    {
        if (context is not { InternalPaused: false })
            return;
        // Also by what was there before the machine. One that is being left ends no round: nobody would see what that brings.
        if (Client.ViewCtrl.IsSceneCovered || SceneDirector.IsLeaving(SceneType.TYPE_SLOT))
        {
            context.PauseMachine();
            return;
        }
        if (context.ContextPaused)
            context.UnPauseMachine();
        context.Update();
    }

    public override void OnDestroy()
    {
        context?.OnDestroy();
        base.OnDestroy();
    }
}
