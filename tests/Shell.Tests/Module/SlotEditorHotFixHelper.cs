using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

public static class SlotEditorHotFixHelper
{
    public static int GetSubjectId() => 111001;
    public static void ApplyMachineConfig(string newConfig) => new Node($"Tuned {newConfig}", Launch.Stage.Root);
}
