/*
 * Shows the picked money, the jackpot money and a count-up to their sum, then waits for the
 * button.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>What the pots and the jackpot have paid.</summary>
public class Slot111003BonusEndDialog(Node node) : OneButtonDialog(node, "UI/CollectBtn")
{
    const float CountTime = 1.5f;

    float delayTime;

    public void InitializeWith(long pickedMoney, long jackPotMoney, Sprite? sprite, float inDelayTime, Action callBack)
    {
        FadeOutMusic();
        Transform.Need<Label>("UI/PickTxt").Text = pickedMoney.GetCommaFormat();
        Transform.Need<Label>("UI/JackpotTxt").Text = jackPotMoney.GetCommaFormat();
        Transform.Need<Picture>("UI/ChiliNumImg").Sprite = sprite;
        CountUp(Transform.Need<Label>("UI/WinNumTxt"), pickedMoney + jackPotMoney, CountTime);
        delayTime = inDelayTime;
        Await(callBack);
    }

    /// <summary>
    /// Closes through the Finish state with the delay that InitializeWith stored, so InitializeWith
    /// has to run before a click; it also hands the callback to Await.
    /// </summary>
    protected override void OnClicked() => AnswerAfterClosing(state: "Finish", delay: delayTime);
}
