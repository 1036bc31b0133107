using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>A dialog that answers its first press once it has disappeared.</summary>
public abstract class DisappearingDialog(Node node, string buttonPath) : OneButtonDialog(node, buttonPath)
{
    protected const float CountTime = 1;
    const float DisappearTime = .5f;

    public static void Disappear(SlotDialog dialog, Action? callback)
    {
        AnimationUtil.PlayAnimation(dialog.Transform, "Disappear");
        Launch.Stage.Tweens.Call(dialog.Transform, DisappearTime, () =>
        {
            dialog.Close();
            callback?.Invoke();
        });
    }

    protected void AwaitPress(Action callback) => Await(() => Disappear(this, callback));

    protected override void OnClicked() => Answer();
}

public class LinkBeginDialog112006(Node node) : DisappearingDialog(node, "UI/BtnStart")
{
    public void InitialWith(int count, Action callback)
    {
        Transform.Need<Label>("UI/TxtNum").Text = Number(count);
        AwaitPress(callback);
    }
}

public class JackPotWinDialog112006(Node node) : DisappearingDialog(node, "UI/BtnCollect")
{
    public void InitialWith(long money, Action callback)
    {
        CountUp(Transform.Find<Label>("UI/TxtWinNum"), money, CountTime);
        AwaitPress(callback);
    }
}

public class LinkEndDialog112006(Node node) : DisappearingDialog(node, "UI/BtnCollect")
{
    public void InitialWith(long showMoney, Action callback)
    {
        CountUp(Transform.Find<Label>("UI/Txt_WinNum"), showMoney, CountTime);
        AwaitPress(callback);
    }
}

public class FreeSpinBetterNextTimeDialog112006(Node node) : DisappearingDialog(node, "UI/BtnOK")
{
    public void InitializeWith(Action callback) => AwaitPress(callback);
}

public class FreeSpinEndDialog112006(Node node) : FreeSpinEndDialog(node)
{
    public override void InitializeWith(long winNum, int freeCount, float delayTime, Action? collectCallback) =>
        base.InitializeWith(winNum, freeCount, delayTime, () => DisappearingDialog.Disappear(this, collectCallback));

    public override void OnCollectClicked() => Answer();
}
