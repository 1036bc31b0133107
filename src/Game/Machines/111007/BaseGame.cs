using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>Puts the coach on the map, and sends a player who has left during a feature straight back into it.</summary>
public class EnterRoomLogicHandler111007(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        var extra = MachineState.Extra();
        context.Map().InitPos(Math.Max(0, extra.MapInfo.position - (extra.IsWaitAnime ? 1 : 0)));
        context.Meter().UpdateInitShow(GetSlipperZoomSize(), GetSliperFlySpeed());

        if (extra.HasLinkGame)
        {
            GoldClocks.RestoreSymbols(context);
            ResumeIn(ProcessType.TYPE_LINK_GAME);
        }
        else if (MachineState.FreeSpin is { NextIsFreeSpin: true, IsAwardRound: false })
            ResumeIn(ProcessType.TYPE_FREE_SPIN_BEGIN);
        else
            callback();
    }

    float GetSlipperZoomSize() => MachineState.machineConfig.Get<float>("slipperZoomSize");

    float GetSliperFlySpeed() => MachineState.machineConfig.Get<float>("sliperFlySpeed");
}

/// <summary>The map can be looked at only between paid spins.</summary>
public class WaitForSpinLogicHandler111007(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    protected override void WaitForPlayer()
    {
        base.WaitForPlayer();
        context.Meter().ClickEnable(true);
    }

    protected override void UpdateSpinUiStateAndWinNumAnimation()
    {
        context.Map().ForceHidePanel();
        base.UpdateSpinUiStateAndWinNumAnimation();
        if (!MachineState.FreeSpin.NextIsFreeSpin && MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowAutoStopButton(true);
        context.Meter().ClickEnable(false);
    }
}

/// <summary>Slippers fly into the meter. The round waits for them only when they fill it.</summary>
public class BonusGameLogicHandler111007 : BonusGameLogicHandler
{
    public BonusGameLogicHandler111007(ISlotLogicContext context) : base(context) => blockers = [];

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        var slippers = MachineState.BonusGame.bonusLines!;
        if (slippers.Count > 0)
            PlaySlipperAnime(slippers);
        if (slippers.Count == 0 || !MachineState.Extra().IsWaitAnime)
        {
            continuation(null);
            return;
        }
        context.SpinUiView.ShowSpinButton(false);
        context.Meter().callBack = () => continuation(null);
    }

    void PlaySlipperAnime(List<Coordinate> slippers)
    {
        PlaySound("BonusAppear");
        // One slipper raises the bar for all: the lowest and rightmost, which starts nearest to the meter.
        var raisesBar = Enumerable.Reverse(slippers).MinBy(cell => cell.row - cell.col);
        foreach (var cell in slippers)
            context.Meter().PlayFlyAnime(context.CellAt(cell).Transform.WorldPosition, showUp: ReferenceEquals(cell, raisesBar));
    }
}

/// <summary>A feature that begins or ends with this spin waits until its win is counted.</summary>
public class PanelWinLogicHandler111007(ISlotLogicContext context) : PanelWinLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        base.HandleLogic(processType, continuation);
        var free = MachineState.FreeSpin;
        bool featureFollows = free.IsAwardRound || !free.isFreeSpin && (free.IsTriggered || MachineState.Extra().HasLinkGame);
        if (featureFollows && context.SpinUiView.GetNumAnimationEndTime() > 0)
            context.AddBlocker(ProcessBlockType.TYPE_WIN_NUM_ANIMATION);
    }
}

public class JackpotView111007(Node node) : JackpotView(node)
{
    public override void InitializeView()
    {
        foreach (var (level, name) in LevelNames.Index())
            jackpotLevelTextDict[level + 1] = transform.Need<Label>($"Num_{name}");
    }
}
