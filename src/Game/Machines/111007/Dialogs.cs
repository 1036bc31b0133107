/*
 * Dialogs that show the machine's wins and pass the player's click on. Those built on
 * ClosingDialog111007 hand their callback to Await when they are initialized, and the click
 * answers it after closing. The free spin dialogs redirect their base class's click in the same
 * way. FreeRetriggerDialog111007 handles no click; its opener closes it.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.ElevenChimes;

public class FreeSpinBeginDialog111007(Node node) : FreeSpinBeginDialog(node)
{
    public override void OnStartClicked() => AnswerAfterClosing();
}

public class FreeSpinEndDialog1110007(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing();
}

public class FreeRetriggerDialog111007(Node node) : SlotDialog(node)
{
    public void InitializeWith(int freeCount) => Transform.Need<Label>("UI/FreeGameNumberTxt").Write($"{freeCount}");
}

/// <summary>A dialog that answers once its closing state has played.</summary>
public abstract class ClosingDialog111007(Node node, string buttonPath, string closeState = "End") : OneButtonDialog(node, buttonPath)
{
    protected const float CountTime = 1;

    public void InitializeWith(Action callBack) => Await(callBack);

    protected override void OnClicked() => AnswerAfterClosing(state: closeState);
}

/// <summary>
/// The closing state is called Close here, so the default End has to be replaced.
/// </summary>
public class FreeBetterNextTimeDialog111007(Node node) : ClosingDialog111007(node, "UI/OkBtn", "Close");

public class LinkGameBeginDialog111007(Node node) : ClosingDialog111007(node, "UI/Next_bk/StartBtn");

/// <summary>What the pick game has won; a jackpot has a line of its own.</summary>
public class LinkGameSettleDialog111007(Node node) : ClosingDialog111007(node, "UI/Next_bk/CollectBtn")
{
    /// <summary>The board has gone by then.</summary>
    const float SumsDelay = .5f;

    public void InitializeWith(long win, long jackpot, Action callBack)
    {
        // The callback is handed over at once, while the sums follow half a second later. That
        // delay ends with the node, so nothing is written to a dialog that has gone.
        Await(callBack);
        Transform.After(SumsDelay, () =>
        {
            CountUp(Transform.Need<Label>("UI/WinNumTxt"), win, CountTime);
            // The jackpot label is optional: where it is missing, the assignment is skipped. The
            // celebration still counts both sums together.
            Transform.Find<Label>("UI/WinNumTxt2")?.Text = jackpot.GetCommaFormat();
            Celebration.Play(Transform, win + jackpot, SlotDialogUtil.Instance.TotalBet);
        });
    }
}

public class WheelEndDialog111007(Node node) : ClosingDialog111007(node, "UI/CollectBtn")
{
    public void InitializeWith(long win, Action callBack)
    {
        CountUp(Transform.Need<Label>("UI/WinNum_Txt"), win, CountTime);
        Await(callBack);
    }
}
