using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>What hangs above the wolf, one at a time: the logo, the counter of the spins, or the sum that the houses have paid.</summary>
public class SignsView(Node panel) : SlotView(panel)
{
    const string LabelPath = "CCNode/WinLabel";

    readonly Node logo = panel.Need("Slot_112004_flogo");
    readonly Node counter = panel.Need("Slot_112004_Respin");
    readonly Node collect = panel.Need("Slot_112004_LinkCollect");

    /// <summary>The number on the counter.</summary>
    public int Spins
    {
        get;
        set
        {
            field = value;
            counter.Need<Label>(LabelPath).Write($"{value}");
        }
    }

    public Vector3 SumPlace => collect.Need(LabelPath).WorldPosition;

    public void ShowLogo() => Show(logo);

    public void ShowCounter() => Show(counter);

    public void ShowSum()
    {
        collect.Need<Label>(LabelPath).Text = "0";
        Show(collect);
    }

    /// <summary>Sets the counter, and tells over the reels how many spins were added.</summary>
    public void RaiseSpins(int spins)
    {
        counter.Need<Label>("ExtraSpins/Words/Count").Write($"+{spins - Spins}");
        Spins = spins;
        AnimationUtil.PlayAnimation(counter, "Win");
    }

    public void RestCounter() => AnimationUtil.PlayAnimation(counter, "Normal");

    public void CountSum(long from, long to, float time, Action callback)
    {
        var label = collect.Need<Label>(LabelPath);
        AnimationUtil.PlayAnimation(collect, "Win");
        Launch.Stage.Tweens.Chips(collect, from, to, time, value => label.Write($"{value:N0}")).OnEnd(callback);
    }

    void Show(Node shown)
    {
        foreach (var sign in (Node[])[logo, counter, collect])
            sign.SetShown(sign == shown);
    }
}
