namespace Hotfix.Slot;

/// <summary>For the tool that tunes a machine while it runs; it finds these by name.</summary>
public static class SlotEditorHotFixHelper
{
    /// <summary>-1 before the slot feature is there.</summary>
    public static int GetSubjectId() => Client.Slot?.subjectId ?? -1;

    /// <summary>Takes a changed file into the running machine; false when none runs. A file that can't be played throws.</summary>
    public static bool ApplyMachineConfig(string newConfig)
    {
        if (Client.ViewCtrl.GetSceneView<SlotSceneView>()?.GetSlotContext() is not { } context)
            return false;
        MachineConfig.Read(newConfig);
        context.MachineState.machineConfig.UpdateConfig(newConfig);
        return true;
    }
}
