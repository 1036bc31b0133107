using Parlune.Engine;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>The five jackpots: between the logo and the dragons, or over the upper panel in respins.</summary>
public class Slot112001JackpotView(Node node) : JackpotView(node)
{
    public override void InitializeView()
    {
        for (int level = 1; transform.Find<Label>($"UI/jackpotLevel{level}") is { } label; level++)
            jackpotLevelTextDict[level] = label;
    }
}

/// <summary>The sign that tells whether the bet is high enough for respins on both panels.</summary>
public class Slot112001DoublePowerRespinView : SlotView
{
    const string ANI_NAME_OPEN = "Open", ANI_NAME_CLOSE = "Lock";

    readonly MachineState machineState;
    readonly Animator animator;
    bool isDoublePowerActiveInView;

    public Slot112001DoublePowerRespinView(Node node, MachineState machineState) : base(node)
    {
        this.machineState = machineState;
        animator = node.Get<Animator>()!;
        animator.KeepsState = true;
    }

    /// <param name="withForce">Plays the sign's animation even if the bet has not crossed the limit.</param>
    public void EnterBetLevel(bool withForce)
    {
        bool active = machineState.HasDoublePower();
        if (withForce || active != isDoublePowerActiveInView)
            animator.Play(active ? ANI_NAME_OPEN : ANI_NAME_CLOSE);
        isDoublePowerActiveInView = active;
    }
}

/// <summary>Counts the respins: "2 of 5".</summary>
public class Slot112001LinkUIView(Node node) : SlotView(node)
{
    readonly Label leftCountText = node.Need<Label>("UI/LeftCountText");
    readonly Label totalCountText = node.Need<Label>("UI/TotalCountText");

    public void UpdateReSpinCount(int leftCount, int totalCount)
    {
        leftCountText.Write($"{totalCount - leftCount}");
        totalCountText.Write($"{totalCount}");
        AnimationUtil.PlayAnimation(transform, "Count");
    }
}

/// <summary>A coin that is held in respins. It covers its cell, which spins on behind it.</summary>
public class Slot112001LinkSymbolView(Node node, LinkSymbolConfig coin) : SlotView(node)
{
    public LinkSymbolConfig linkSymbolConfig => coin;

    public void Play(string state) => AnimationUtil.PlayAnimation(transform, state);
}
