using Parlune.Engine;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>Reports the pot under the pointer as soon as the button goes down, where a pot's own tap waits for its release.</summary>
public class Slot111003RayCaster : Component, IUpdate
{
    ISlotLogicContext? context;
    Func<int, int, bool>? callBack;

    public void Initialize(ISlotLogicContext inContext) => context = inContext;

    /// <summary>The callback gets column and row, and is dropped when it answers true.</summary>
    public void SetCallBack(Func<int, int, bool>? cb) => callBack = cb;

    public void Update()
    {
        var pointer = Stage.Pointer;
        if (callBack == null || context?.MachineState.LinkGame.IsLinkPick != true || !pointer.JustPressed)
            return;

        if (pointer.BoxAt(pointer.World)?.Node.Parent?.Name.Split('_') is [_, var colText, var rowText, ..]
            && int.TryParse(colText, out int col) && int.TryParse(rowText, out int row) && callBack(col, row))
        {
            callBack = null;
        }
    }
}
