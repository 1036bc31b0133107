/*
 * Steps a coroutine through the stages that the spin's result calls for, then passes control on
 * with continuation(null). Stages picks them from State and yields the waits, while StartProcess
 * pulls these one by one. ShowExplore and ShowWilds act on bubbles and wilds that outlast the
 * coroutine, so OnSpinBegin must open the next spin: it shows the hidden bubbles again, sinks
 * them, closes the wilds and releases the jackpot lock.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>What the bubbles do when the reels have stopped: they win jackpots, burst, and turn cells wild, in this order.</summary>
public partial class SpecialGameLogicHandler112007(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const float JackpotCountTime = 1;
    /// <summary>
    /// Counted from the start of the burst, the small bubbles land after 1.2 + .35 = 1.55 seconds,
    /// before the burst one returns to "Normal" at 2.
    /// </summary>
    const float FlyOutDelay = 1.2f, FlyOutTime = .35f, BurstTime = 2;
    const float WildsTime = 1.5f;
    const float PauseBeforePick = .5f;

    static readonly string[] jackpotAniName = ["Mini", "Minor", "Major", "Grand"];

    /// <summary>Where a burst sends its small bubbles, from the lower left cell of the one that bursts.</summary>
    static readonly (int Col, int Row)[] oneExporeArr = [(-1, 1), (-1, 0), (-1, -1), (0, 1), (0, -1), (1, 1), (1, 0), (1, -1), (0, 0)];
    /// <summary>
    /// A big bubble covers two by two cells. It sends eight bubbles to the cells along its sides,
    /// leaving out the corners, and four to its own cells.
    /// </summary>
    static readonly (int Col, int Row)[] twoExporeArr =
        [(-1, 1), (-1, 0), (0, -1), (1, -1), (2, 0), (2, 1), (0, 2), (1, 2), (0, 0), (0, 1), (1, 0), (1, 1)];

    readonly List<SymbolView> burstSakurasLists = [];
    bool jackpotEnd;
    /// <summary>
    /// Set while this class holds the jackpot lock, which lasts beyond the jackpot stage until the
    /// next spin begins.
    /// </summary>
    bool needUnlockJackpot;

    SpecialGameState112007 State => MachineState.Bubbles();
    Node WheelEffect => context.PanelViews[0].Transform.Need("Slot_112007_WheelEffetcs");

    public void OnSpinBegin()
    {
        ProcessPaoPaoMove();
        ClearWheelEffect();
        if (needUnlockJackpot)
            MachineState.Jackpot.LockJackpot(false);
        needUnlockJackpot = false;
    }

    public void ClearWheelEffect()
    {
        WheelEffect.Active = false;
        context.GetView<JackpotView112007>()!.ClearEffect();
    }

    /// <summary>
    /// True whenever the spin has bubbles, even if none does anything; Stages then yields nothing
    /// and the game goes on at once.
    /// </summary>
    public override bool HasLogicToHandle(ProcessType processType) => MachineState.BonusGame.HasBonusGame() || State.HasSpecialGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) =>
        context.StartCoroutine(StartProcess(continuation));

    /// <summary>No stage begins while the machine is paused.</summary>
    IEnumerator<Wait> StartProcess(Action<IProcessArgs?> continuation)
    {
        using var stages = Stages().GetEnumerator();
        while (true)
        {
            // Checked before MoveNext because that call runs the code of the next stage.
            while (context.ContextPaused)
                yield return Wait.Frame;
            if (!stages.MoveNext())
                break;
            yield return stages.Current;
        }
        continuation(null);
    }

    IEnumerable<Wait> Stages()
    {
        if (State.HasJackPortReward())
        {
            ShowJackPort();
            while (!jackpotEnd)
                yield return Wait.Frame;
        }
        if (State.HasExplore())
        {
            ShowExplore();
            yield return Wait.Seconds(MachineState.Seconds("exploreWaitTime"));
        }
        if (State.HasWilds())
        {
            ShowWilds();
            yield return Wait.Seconds(WildsTime);
        }
        // The other stages bring their own waits, so only a pick that follows none of them needs
        // this pause.
        bool doNothing = !State.HasJackPortReward() && !State.HasExplore() && !State.HasWilds();
        if (doNothing && MachineState.BonusGame.HasBonusGame())
            yield return Wait.Seconds(PauseBeforePick);
    }

    void ShowJackPort()
    {
        // jackpotEnd must be reset before the dialog opens, or the value left by an earlier win
        // would end the wait in Stages at once.
        MachineState.Jackpot.LockJackpot(true);
        (needUnlockJackpot, jackpotEnd) = (true, false);
        var won = State.GetJackpots();
        context.GetView<JackpotView112007>()!.PlayJackPotAni(won, jackpotAniName);
        FadeOutMusic();
        SlotDialogUtil.Instance.ShowDialog<WinJackpotDialog112007>(WinJackpotDialog112007.Address)!.InitializeWith(won, total =>
        {
            FadeInMusic();
            jackpotEnd = true;
            CollectPrize(total, JackpotCountTime);
        });
    }

    void ShowExplore()
    {
        // FindAll makes a list of its own, so the delayed calls keep their bubbles even when State
        // gets new lists.
        var bursting = State.advanceBubbleInfos.FindAll(item => item.bursted);
        foreach (var item in bursting)
        {
            PlayAnimationByPos("Explode", item.col, item.row);
            context.DelayCall(BurstTime, () => PlayAnimationByPos("Normal", item.col, item.row));
        }
        context.DelayCall(FlyOutDelay, () => bursting.ForEach(Explore));
        PlaySound("sakura_explode");
        WheelEffect.Active = true;
    }

    void PlayAnimationByPos(string state, int col, int row)
    {
        foreach (var bubble in currentSakuras.Where(bubble => bubble.Col == col && bubble.Row == row))
            bubble.Play(state);
    }

    /// <summary>Small bubbles fly from one that has burst to the cells around it.</summary>
    void Explore(PaoPaoItem burst)
    {
        // With an exploreWaitTime below 1.2 seconds the wilds may already be open, and bubbles
        // sent out now could miss the RemoveBurstSakura that ShowWilds has scheduled.
        if (openWilds.Count > 0)
            return;
        foreach (var offset in burst.IsBig ? twoExporeArr : oneExporeArr)
        {
            // The target may lie outside the reels: a small bubble at (0, 0) also sends one to
            // (-1, -1), which SetSortOrder counts as column 6, row 7.
            var (col, row) = (burst.col + offset.Col, burst.row + offset.Row);
            var view = context.TakeBubble();
            view.Transform.Position = GetCellPos(burst.col, burst.row);
            SetSortOrder(view, col, row);
            view.Transform.TweenPosition(GetCellPos(col, row), FlyOutTime);
            view.PlayAnimation("SmallFly", visibleOutside: true);
            burstSakurasLists.Add(view);
        }
    }

    void RemoveBurstSakura()
    {
        foreach (var view in burstSakurasLists)
            view.GiveBack();
        burstSakurasLists.Clear();
    }
}
