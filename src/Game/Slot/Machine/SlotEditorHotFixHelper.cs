namespace Hotfix.Slot;

/// <summary>For the tool that tunes a machine while it runs; it finds these by name.</summary>
public static class SlotEditorHotFixHelper
{
    /// <summary>-1 before the slot feature is there.</summary>
    public static int GetSubjectId() => Client.Slot?.subjectId ?? -1;

    /// <summary>Another object each time a machine is entered; null while none runs.</summary>
    public static SlotContext? GetRunningMachine() => Client.ViewCtrl?.GetSceneView<SlotSceneView>()?.GetSlotContext();

    /// <summary>Takes a changed file into the running machine, if there is one. A file that can't be played throws.</summary>
    public static void ApplyMachineConfig(string newConfig)
    {
        MachineConfig.Read(newConfig);
        GetRunningMachine()?.MachineState.machineConfig.UpdateConfig(newConfig);
    }
}
