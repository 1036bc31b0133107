using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

public class EnterRoomLogicHandler112004(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    const int HouseGame = 1;

    protected override void OnHandleLogic(Action callback)
    {
        // Without its count and its houses there is no game to go on with.
        if (MachineState.StepSpin.stepSpinInfo?.typeId == HouseGame
            && MachineState.Bonus() is { linkBonusInfo: not null, currentLockHouseInfo: not null })
        {
            ResumeIn(ProcessType.TYPE_BONUS_GAME);
            return;
        }
        MachineState.Bonus().currentLockHouseInfo = null;
        context.Wolf().TitleLangAnimPlay();
        callback();
    }
}

public class SubRoundStartLogicHandler112004(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    protected override void UpdateBackgroundMusicVolume()
    {
        bool houseGame = MachineState.Bonus().IsRunning;
        if (!houseGame)
            FadeInMusic();
        PlayMusic(houseGame ? MusicType.Free : MusicType.Normal);
    }
}

/// <summary>Holds the reels back until the wolf has come to rest for a house game, and while he warns of a special spin.</summary>
public class SpinningLogicHandler112004(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    protected override bool ForgetsWin => !MachineState.Bonus().IsRunning;

    /// <summary>The spins of a house game can be stopped early from the start, in auto spin too.</summary>
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        base.HandleLogic(processType, continuation);
        if (MachineState.Bonus().IsRunning)
            context.SpinUiView.ShowStopButton(true);
    }

    protected override void OnSpinResultReceived()
    {
        if (MachineState.Bonus().linkBonusInfo?.IsStartStatus() == true)
            StopForHouseGame();
        else if (MachineState.HasWarning())
            StopAfterWarning();
        else
            base.OnSpinResultReceived();
    }

    /// <summary>A warning goes on until the scatters are celebrated.</summary>
    void StopForHouseGame()
    {
        var wolf = context.Wolf();
        void Release()
        {
            wolf.Lurk();
            base.OnSpinResultReceived();
        }
        MachineState.Jackpot.LockJackpot(true);
        if (MachineState.HasWarning())
            wolf.StartAlarm();
        wolf.TitleLangLoopStart(false, () =>
        {
            wolf.isBonus = true;
            if (MachineState.HasWarning())
                wolf.Howl(Release);
            else
                Release();
        });
    }

    void StopAfterWarning()
    {
        var wolf = context.Wolf();
        wolf.StartAlarm();
        wolf.TitleLangLoopStart(false, () => wolf.Howl(() =>
        {
            base.OnSpinResultReceived();
            wolf.EndAlarm();
            wolf.TitleLangLoopStart(true);
        }));
    }
}

/// <summary>Celebrates without the usual pause, and not at all while a brick house is about to pay coins.</summary>
public class ShowWinEffectLogicHandler112004(ISlotLogicContext context) : ShowWinEffectLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (MachineState.Bonus().changeHousesInfos?.Exists(house => house is { type: > ChangeHouses112004.Brick, winChips: not 0 }) == true)
            continuation(null);
        else
            ShowWinEffect(GetWinInfo(), () => continuation(null), isAfterNeedQuiet: false);
    }
}

/// <summary>The bonus step plays the respins.</summary>
public class LinkGameLogicHandler112004(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    public override bool HasLogicToHandle(ProcessType processType) => false;
}

/// <summary>The round goes on while respins are left. The states hear nothing of a sub-round's end.</summary>
public class SubRoundEndLogicHandler112004(ISlotLogicContext context) : SubRoundEndLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) => continuation(null);

    public override bool CheckCondition(ProcessType processType) => MachineState.Bonus().LeftCount == 0;
}

public class SceneBackgroundView112004(Node node) : SceneBackgroundView(node)
{
    public void UpBgView(bool normal) => ShowLook(normal ? "Return" : "Slot_112004_BackgroundFree");
}

/// <summary>The plates of the jackpots that the houses have hidden stay lit until the house game is over.</summary>
public class JackpotView112004(Node node) : JackpotView(node)
{
    /// <summary>By level.</summary>
    public static readonly string[] Names = ["mini", "minor", "major", "grand"];

    public void ShowWon(int level) => AnimationUtil.PlayAnimation(transform.Need(Names[level]), "Win");

    public void ClearWon()
    {
        foreach (string name in Names)
            AnimationUtil.PlayAnimation(transform.Need(name), "Normal");
    }
}
