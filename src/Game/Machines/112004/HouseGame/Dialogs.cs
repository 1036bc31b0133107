/*
 * Two dialogs with one button frame the house game, one naming the spins before it and one the
 * winnings after it; each fills its label, hands the caller's callback to Await and answers in
 * OnClicked.
 */
using Parlune.Engine;

namespace Hotfix.Slot.Machines.ThreeRoofs;

public class FreeGameBeginDialog112004(Node node) : OneButtonDialog(node, "Node/UI/StartBtn")
{
    public const string Address = "Slot_112004_FreespinBegin";

    public void FreeGameInitializeWith(int freeSpinCount, Action callback)
    {
        Transform.Need<Label>("Node/UI/FreeNumTxt").Text = Number(freeSpinCount);
        Await(callback);
    }

    protected override void OnClicked() => AnswerAfterClosing("Slot_112004_Audio_free_housewind", state: "Finish");
}

public class FreeSpinEndDialog112004(Node node) : OneButtonDialog(node, "Node/UI/StartBtn")
{
    public const string Address = "Slot_112004_FreespinEnd";

    const float CountTime = 1;

    public void FreeSpinEndInitializeWith(long winChips, Action callback)
    {
        CountUp(Transform.Need<Label>("Node/UI/FreeNumTxt"), winChips, CountTime);
        Await(callback);
    }

    protected override void OnClicked()
    {
        // A click that Answer turns down plays nothing and leaves the dialog as it is.
        if (Answer())
            AnimationUtil.PlayAnimation(Transform, "Finish", Close);
    }
}
