using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Boltbelly;

public class JackpotView111008(Node node) : JackpotView(node)
{
    /// <summary>One jackpot as text, for the pay board of the mini slots. Levels count from 0.</summary>
    public string GetJacpotValue(int jackpotLevel) => ShareOf(provider.GetJackpotValue(jackpotId), jackpotLevel).GetCommaFormat();
}

/// <summary>The tin robot beside the reels, who follows the game.</summary>
public class ForemanView(Node node) : SlotView(node)
{
    readonly Animator animator = node.Get<Animator>()!;

    /// <summary>A reel may still complete a feature.</summary>
    public void Hope() => Play("Hope");

    public void Nod() => Play("Nod");

    public void Cheer() => Play("Cheer");

    public void Sulk() => Play("Sulk");

    public bool IsHoping => animator.State == "Hope";

    /// <summary>A move that is under way goes on: starting it again would make him jerk.</summary>
    void Play(string state)
    {
        if (animator.State != state)
            animator.Play(state);
    }
}
