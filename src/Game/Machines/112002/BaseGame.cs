using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Pearldeep.Machine112002;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>Sends a player who comes back during respins straight into them.</summary>
public class EnterRoomLogicHandler112002(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        // Only now is the bet known by which the pearls show their values.
        foreach (var panel in context.PanelViews)
            panel.UpdateSymbolSequence(null);
        if (!MachineState.LinkGame.HasLinkGame)
        {
            callback();
            return;
        }
        context.Lagoon().UpdateSceneBackground(MachineState.FreeSpin.isFreeSpin);
        ResumeIn(ProcessType.TYPE_LINK_GAME);
    }
}

/// <summary>The music of the respins plays on from one to the next.</summary>
public class SubRoundStartLogicHandler112002(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    protected override void UpdateBackgroundMusicVolume()
    {
        if (!MachineState.LinkGame.IsLinkNotEnd)
            base.UpdateBackgroundMusicVolume();
    }
}

public class ReelAnimationLogicHandler112002(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        if (panelView.panelId == LinkPanel)
            ((LinkGameLogicHandler112002)context.GetLogicHandler(LogicHandlerType.TYPE_LINK_GAME)!).OnReelStop(reelView.ReelIndex);
        continuation();
    }

    /// <summary>The frame's template has its own drawing order.</summary>
    protected override void SortDrum(Node drum) { }
}

public class PanelView112002(Node node, bool hasLinkLayer) : PanelView(node, hasLinkLayer)
{
    public override void StopDrumAnimation()
    {
        base.StopDrumAnimation();
        StopSound("LinkBonusdrummode");
    }
}

/// <summary>The four jackpots over the reels.</summary>
public class TitleJackpotView112002(Node node) : JackpotPlatesView(node, Jackpots)
{
    public void PlayJackpotWin(int jackpotLevel) => AnimationUtil.PlayAnimation(transform, $"{Jackpots[jackpotLevel]}Win");

    public void PlayNormalAnim() => AnimationUtil.PlayAnimation(transform, "Normal");

    protected override void ShowLock(int level, bool locked)
    {
        base.ShowLock(level, locked);
        string name = Jackpots[level];
        transform.Need($"SheenLight/{name}SheenLight").Active = !locked;
        // Its sparks start each time it is shown.
        transform.Need($"UnlockEffect/{name}/Slot_112002_TitleUnlockParticle_{name}").Active = !locked;
        if (!locked)
            PlaySound("Jackpotappear");
    }
}
