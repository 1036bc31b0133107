using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

public static class SlotEditorHotFixHelper
{
    public static int GetSubjectId() => 111001;

    public static bool ApplyMachineConfig(string newConfig)
    {
        if (Launch.Stage.Find("Machine") == null)
            return false;
        _ = new Node($"Tuned {newConfig}", Launch.Stage.Root);
        return true;
    }
}
