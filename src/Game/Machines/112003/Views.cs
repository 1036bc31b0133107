using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>What stands over the reels: the pot between the children, or in free spins the pavilion with their win.</summary>
public class TitleView112003(Node panel, MachineState state) : SlotView(panel)
{
    readonly Node[] children = [panel.Need("UI/Slot_112003_Boy_Title"), panel.Need("UI/Slot_112003_Girl_Title")];
    readonly Node openEffects = panel.Need("Slot_112003_Title1OpenEffects");
    readonly Node jackpots = panel.Need("JackpotObject/Slot_112003_Jackpot");
    readonly Node freeTitle = panel.Need("FreeTitle");
    readonly Node freeBoard = panel.Need("FreeTitle/Slot_112003_title3");
    readonly Node largePot = panel.Need("Slot_112003_Title1");
    readonly Node smallPot = panel.Need("FreeTitle/Slot_112003_title3/SmallPot/Pot");

    public Node Pot => freeTitle.Active ? smallPot : largePot;
    public Node FreeSpinWin => freeBoard.Need("CCNode/Title");
    public bool IsPotRising => Pot.Get<Animator>()!.State.StartsWith("Status", StringComparison.Ordinal);

    /// <summary>The pot's states count its levels from 1.</summary>
    int Shown => state.Special().restoreCollectLevel + 1;

    public void PlayPot(string animation) => AnimationUtil.PlayAnimation(Pot, animation);

    public void RestPot() => PlayPot($"Normal{Shown}");

    public void WobblePot() => PlayPot($"NormalWin{Shown}");

    public void OpenPot()
    {
        PlayPot($"Open{Shown}");
        openEffects.Show("Win", () => openEffects.SetShown(false));
        foreach (var child in children)
            AnimationUtil.PlayAnimation(child, "TitleOpen");
    }

    public void ShowBaseGame()
    {
        freeTitle.Active = false;
        ShowPot(true);
        RestPot();
    }

    /// <summary>Makes room for a feature's board. Of the jackpots only the grand stays.</summary>
    public void HideBaseGame() => ShowPot(false);

    public void ShowFreeSpins()
    {
        if (!freeTitle.Active)
            HideBaseGame();
        freeTitle.Active = true;
        RestPot();
        freeBoard.Need<Label>("CCNode/_lbGoldWin").Text = Abbreviated(state.Choice().baseLinkWinChips);
        UpdateFortuneBonusWin(0, playAnimation: false);
    }

    public void UpdateFortuneBonusWin(long deltaChips, bool playAnimation)
    {
        long win = state.Free().fortuneBonusWin += deltaChips;
        freeBoard.Need<Label>("CCNode/_lbWinChips").Text = win == 0 ? "" : win.GetCommaFormat();
        if (playAnimation)
            AnimationUtil.PlayAnimation(freeBoard, "Collect");
    }

    void ShowPot(bool shown)
    {
        largePot.Active = shown;
        foreach (var child in children)
            child.Active = shown;
        AnimationUtil.PlayAnimation(jackpots, shown ? "Normal" : "Grand");
    }
}

public class JackpotView112003(Node node) : JackpotView(node)
{
    /// <summary>Lifts the plates over the dark of the pick game, with sparks on the one that was won.</summary>
    public void ShowWin(int level)
    {
        transform.GetOrAdd<SortingGroup>().Layer = Layers.LocalFx;
        Effects.Need(Jackpots[level]).Active = true;
    }

    public void HideWin()
    {
        transform.GetOrAdd<SortingGroup>().Layer = Layers.Default;
        foreach (var effect in Effects.Children)
            effect.Active = false;
    }

    Node Effects => transform.Need("BgJackpot/JackpotEffetcs");
}

/// <summary>The gate that shuts while the machine changes into free spins or respins, and back.</summary>
public class CutSceneAnimationView112003(Node node, ISlotLogicContext context) : AnimationView(node)
{
    const float Length = 4.33f;

    public void Play(Action callback)
    {
        SetActive(true);
        FadeOutMusic();
        PlaySound("fuwa");
        AnimationUtil.PlayAnimation(transform, "Win");
        context.DelayCall(Length, () =>
        {
            SetActive(false);
            callback();
        });
    }
}
