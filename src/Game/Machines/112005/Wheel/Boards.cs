using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>A board on the overlay before the wheel's first roll. It is no dialog, so nothing is dimmed or blocked for it.</summary>
public abstract class WheelBoardView(Node node, ISlotLogicContext context) : SlotView(node)
{
    Action? callBackHandler;

    public void SetOverCallBack(Action callback) => callBackHandler = callback;

    public override void DestroyView() => transform.FadeAway();

    protected void CloseDialog()
    {
        var callback = callBackHandler;
        callBackHandler = null;
        callback?.Invoke();
        context.RemoveView(this);
    }
}

/// <summary>Tells the free spins at stake, and closes when its clip ends.</summary>
public class BonusBeginUIView112005 : WheelBoardView
{
    public BonusBeginUIView112005(Node node, ISlotLogicContext context) : base(node, context) =>
        node.Get<Animator>()!.ClipEnded = _ => CloseDialog();

    public void InitView(int freeCount) => transform.Write("UI/part1/freetimes_Num", freeCount);
}

/// <summary>Explains the wheel, and closes at a tap.</summary>
public class BonusPressUIView112005 : WheelBoardView
{
    public BonusPressUIView112005(Node node, ISlotLogicContext context) : base(node, context) =>
        node.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => CloseDialog());
}

/// <summary>A board of the wheel game on the dialog stack. It closes when its clip ends.</summary>
public class ScatterGameDialog112005(Node node) : SlotDialog(node)
{
    public void SetOverCallBack(Action? callBack) => Transform.GetOrAdd<Animator>().ClipEnded = _ =>
    {
        callBack?.Invoke();
        Close();
    };
}
