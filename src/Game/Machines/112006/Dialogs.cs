/*
 * Small dialogs around the respins and free spins, each opened and then given its content and
 * callback through one call. Await takes the callback, and a press plays "Disappear" before it is
 * answered.
 */
using Parlune.Engine;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>A dialog that answers its first press once it has disappeared.</summary>
public abstract class DisappearingDialog(Node node, string buttonPath) : OneButtonDialog(node, buttonPath)
{
    protected const float CountTime = 1;

    protected override void OnClicked() => AnswerAfterClosing(state: "Disappear");
}

public class LinkBeginDialog112006(Node node) : DisappearingDialog(node, "UI/BtnStart")
{
    public void InitialWith(int count, Action callback)
    {
        Transform.Need<Label>("UI/TxtNum").Text = Number(count);
        Await(callback);
    }
}

public class JackPotWinDialog112006(Node node) : DisappearingDialog(node, "UI/BtnCollect")
{
    public void InitialWith(long money, Action callback)
    {
        // CountUp isn't given the callback, so the flow goes on with the press and not with the
        // end of the count.
        CountUp(Transform.Find<Label>("UI/TxtWinNum"), money, CountTime);
        Await(callback);
    }
}

public class LinkEndDialog112006(Node node) : DisappearingDialog(node, "UI/BtnCollect")
{
    public void InitialWith(long showMoney, Action callback)
    {
        CountUp(Transform.Find<Label>("UI/Txt_WinNum"), showMoney, CountTime);
        Await(callback);
    }
}

public class FreeSpinBetterNextTimeDialog112006(Node node) : DisappearingDialog(node, "UI/BtnOK")
{
    public void InitializeWith(Action callback) => Await(callback);
}

/// <summary>
/// Its base class is the general free spin end dialog, not DisappearingDialog, so it has to ask for
/// the same closing animation itself.
/// </summary>
public class FreeSpinEndDialog112006(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing(state: "Disappear");
}
