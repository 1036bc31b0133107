using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>Which spin of the cycle this is.</summary>
public class SpinCountView111006(Node node) : SlotView(node)
{
    readonly Label? txtSpinCount = node.Find<Label>("TxtSpinCount");
    readonly Label? txtSpinTotalCount = node.Find<Label>("TxtSpinTotalCount");

    public void UpdateSpinCount(int spinCount, int totalSpinCount)
    {
        txtSpinCount?.Text = spinCount.ToString(CultureInfo.InvariantCulture);
        txtSpinTotalCount?.Text = totalSpinCount.ToString(CultureInfo.InvariantCulture);
        AnimationUtil.PlayAnimation(transform, spinCount == totalSpinCount ? "Last" : "Count");
    }
}

/// <summary>An egg for each time that free spins were won; the tenth makes them super.</summary>
public class SuperBonusCountView111006 : SlotView
{
    const int ItemCount = 10;

    readonly Node[] items;

    public SuperBonusCountView111006(Node node) : base(node)
    {
        items = [.. Enumerable.Range(0, ItemCount).Select(i => node.Need($"Item{i}/Slot_111006_Super_Bonus_Counter_Item"))];
        UpdateSuperBonusCount(0);
    }

    public Vector3 PlaceOf(int index) => items[Math.Min(index, ItemCount - 1)].WorldPosition;

    public void UpdateSuperBonusCount(int count)
    {
        foreach (var (i, item) in items.Index())
            item.Active = i < count;
    }
}

/// <summary>The respins that are left.</summary>
public class LinkCountView111006 : SlotView
{
    readonly Label? txtReSpinCount;
    readonly List<Particles> resetParticles;

    public LinkCountView111006(Node node) : base(node)
    {
        txtReSpinCount = node.Find<Label>("Respin_Counter_bg/SpinRemaining_number");
        resetParticles = node.Find("Slot_111006_RespinTitleParticle/Node")?.GetAllBelow<Particles>(hidden: true) ?? [];
        resetParticles.ForEach(particles => particles.Node.Active = false);
    }

    public void UpdateReSpinCount(int linkCount, bool isAnim)
    {
        txtReSpinCount?.Text = linkCount.ToString(CultureInfo.InvariantCulture);
        if (!isAnim)
            return;
        AnimationUtil.PlayAnimation(transform, "Reset");
        foreach (var particles in resetParticles)
        {
            particles.Node.Active = true;
            particles.Restart();
        }
    }
}

/// <summary>Sparks over the spin panel's win while link rubies are collected.</summary>
public class SpinUIWinView111006(Node node) : SlotView(node);

/// <summary>The phoenix and its hatchlings beside the reels.</summary>
public class BroodView111006(Node node) : SlotView(node)
{
    public void Cheer() => AnimationUtil.PlayAnimation(transform, "Cheer");

    /// <summary>The perch is empty while the phoenix flies over the reels.</summary>
    public void LeavePerch() => AnimationUtil.PlayAnimation(transform, "Away");
}
