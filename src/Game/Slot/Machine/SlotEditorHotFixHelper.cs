namespace Hotfix.Slot;

/// <summary>For the tool that tunes a machine while it runs; it finds these by name.</summary>
public static class SlotEditorHotFixHelper
{
    /// <summary>-1 before the slot feature is there.</summary>
    public static int GetSubjectId() => Client.Slot?.subjectId ?? -1;

    public static void ApplyMachineConfig(string newConfig) =>
        Client.ViewCtrl.GetSceneView<SlotSceneView>()?.GetSlotContext()?.MachineState.machineConfig.UpdateConfig(newConfig);
}
