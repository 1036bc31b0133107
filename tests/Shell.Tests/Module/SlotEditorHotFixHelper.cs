/*
 * Stands in the test module for a machine's side of tuning: each config applied becomes a child
 * named by its text, behind the first child, which names the id.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

public static class SlotEditorHotFixHelper
{
    public static Node? GetRunningMachine() => Launch.Stage.Find("Machine");

    public static int GetSubjectId() => int.Parse(GetRunningMachine()!.Children[0].Name);

    public static void ApplyMachineConfig(string newConfig) => _ = new Node(newConfig, GetRunningMachine());
}
