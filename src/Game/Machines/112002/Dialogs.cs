using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Pearldeep.Machine112002;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>Opens free spins and respins.</summary>
public class FreeSpinBeginDialog112002(Node node) : FreeSpinBeginDialog(node)
{
    public override void OnStartClicked() => AnswerAfterClosing(Sound("Click"));
}

/// <summary>Ends free spins and respins.</summary>
public class FreeSpinEndDialog112002(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing(Sound("Click"));
}

/// <summary>Answers at the press, so that the next jackpot's dialog opens while this one closes.</summary>
public class BonusJackpotDialog112002(Node node) : FreeSpinEndDialog(node)
{
    public void Initialize(int jackpotLevel, long winNum, Action collectCallback)
    {
        foreach (var (level, name) in Jackpots.Index())
        {
            var jackpot = Transform.Need($"UI/Slot_112002_BonusJackpot_{name}");
            jackpot.Active = level == jackpotLevel;
            if (jackpot.Active)
                CountUp(jackpot.Find<Label>("NumText"), winNum, delayTime: 0);
        }
        Await(collectCallback);
    }

    public override void OnClose()
    {
        PlaySound("Click");
        AnimationUtil.PlayAnimation(Transform, "Close", Close);
    }
}
