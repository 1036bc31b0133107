/*
 * Runs respins in which robots lock, and then one spin of a small machine for each robot.
 * LinkGameState111008 keeps the latest answer, while the handler's LockedSymbols record which
 * robots are already on the board. Start and further respins end in NextRespin; the award goes
 * through ShowGrand, PlayMiniSlots, ShowEndDialog and BackToReels. Waiting is done by delayed
 * calls and one tween sequence, and every phase finally reaches OnLinkHandleEnd, which hands
 * control on.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Boltbelly;

public class LinkGameState111008(MachineState state) : RespinState(state)
{
    const int FirstRobot = 1008, Kinds = 3;

    /// <summary>
    /// Replaced by each answer, and null if its extra info has another type. The award reads it
    /// without a check, so it needs an answer that carries this type.
    /// </summary>
    public ExtraInfo111008? Answer { get; private set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        Answer = roomEnterInfo.GetExtraInfo() as ExtraInfo111008;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        Answer = spinResult.GetExtraInfo() as ExtraInfo111008;
    }

    /// <summary>
    /// Next(3) gives 0 to 2, so the ids are 1008 to 1010. The invalid id says that no robot is due.
    /// </summary>
    public override int RandomNextSymbolId() =>
        NeedGenerateNextLinkSymbol() ? FirstRobot + Launch.Stage.Random.Next(Kinds) : SymbolId.SYMBOL_ID_INVALID;
}

public class EnterRoomLogicHandler111008(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        // The jump replaces the callback, so the usual entry steps are left out.
        if (MachineState.LinkGame.HasLinkGame)
            context.EnterProcess(ProcessType.TYPE_LINK_GAME, new ProcessArgs(isEnterRoomJump: true));
        else
            base.OnHandleLogic(callback);
    }
}

/// <summary>Robots lock through the respins. Then each opens as a small machine and spins once.</summary>
public class LinkGameLogicHandler111008(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    /// <summary>
    /// CollectTime must stay above CountTime, or a prize would still be counting when the next one
    /// starts.
    /// </summary>
    const float LockTime = 3, GrandPause = 1.5f, CountTime = .8f, CollectTime = 1.3f;
    /// <summary>
    /// One small machine takes 2 + 3 × 0.2 = 2.6. Four robots need 10.4 for the spins and 4 × 1.3 =
    /// 5.2 for collecting, 15.6 in all.
    /// </summary>
    const float MiniSpinTime = 2, MiniReelGap = .2f;
    const int Rows = 3, MiniReels = 3;

    /// <summary>
    /// Tied to the first panel when the handler is constructed, so that panel must exist by then.
    /// </summary>
    readonly LockedSymbols robots = new(context.PanelViews[0], context.ResourceProvider);

    LinkGameState111008 Link => (LinkGameState111008)MachineState.LinkGame;
    PanelView Panel => context.PanelViews[0];
    Node Minis => Panel.Transform.Need("PanelReelContainer/MiniSlots");

    protected override void PrepareLinkGame() => ShowBoard(true);

    protected override void ProcessLinkGameStart()
    {
        ShowBoard(true);
        LockNewRobots();
        PlaySound("Link_Start");
        context.DelayCall(LockTime, () =>
            SlotDialogUtil.Instance.ShowDialog<FeatureNoticeDialog>("Slot_111008_LinkBeginDialog")!.InitializeWith(NextRespin));
    }

    /// <summary>
    /// LockNewRobots runs at once, while the argument is worked out. Its result decides whether
    /// there is an animation to wait for.
    /// </summary>
    protected override void ProcessLinkGame() => context.DelayCall(LockNewRobots() ? LockTime : 0, NextRespin);

    protected override void ProcessLinkGameReward() => context.DelayCall(LockNewRobots() ? LockTime : 0, ShowGrand);

    static void PlaySound(string name) => AudioUtil.Instance.PlayAudioFx($"Slot_111008_{name}");

    /// <summary>
    /// One switch for both directions. Whatever is turned on here for the respins has to be undone
    /// by the call with false in BackToReels.
    /// </summary>
    void ShowBoard(bool shown)
    {
        EventBus.Dispatch(new EventToggleWidget(!shown));
        MachineState.Jackpot.LockJackpot(shown);
        Panel.AnimationPlayController.StopAllBlinkAnimation();
        Panel.SetEnableLinkLayer(shown);
        Panel.Transform.Need("PanelReelContainer/blackLayer").Active = shown;
        Panel.Transform.Need("Slot_111008_RespinCount").Active = shown;
        AudioUtil.Instance.PlayMusic(shown ? MusicType.Link : MusicType.Normal, loop: true);
    }

    bool LockNewRobots()
    {
        // Held robots that have no view yet are the new ones; on coming back to the room that is
        // all of them. ToList fixes the list before Lock changes what Has answers, or the count
        // below would find none.
        var landed = Link.Held.Where(robot => !robots.Has(robot.Col, robot.Row)).ToList();
        foreach (var robot in landed)
        {
            var config = Panel.PanelState.GetSymbolConfigSet().GetSymbol(robot.SymbolId)!;
            robots.Lock(robot.Col, robot.Row, config, null).PlayAnimation("Win", visibleOutside: true);
        }
        ShowCount(Link.LeftCount);
        if (landed.Count > 0)
            PlaySound("Robot_Lock");
        return landed.Count > 0;
    }

    /// <summary>
    /// NextRespin passes one less than is left, so 0 left would show -1 without the limit.
    /// </summary>
    void ShowCount(int left) => Panel.Transform.Need<Label>("Slot_111008_RespinCount/Text").Write($"{Math.Max(left, 0)}");

    void CalmRobots()
    {
        foreach (var robot in robots.All)
            robot.View.PlayAnimation("Normal", visibleOutside: true);
    }

    void NextRespin()
    {
        CalmRobots();
        ShowCount(Link.LeftCount - 1);
        OnLinkHandleEnd();
    }

    void ShowGrand()
    {
        long grand = Link.Answer!.GrandChips;
        if (grand == 0)
        {
            PlayMiniSlots();
            return;
        }
        PlaySound("Grand");
        SlotDialogUtil.Instance.ShowDialog<LinkEndDialog>("Slot_111008_FreeSpinGrandDialog")!.InitializeWith(grand, 0, () =>
        {
            CollectPrize(grand, CountTime);
            // The pause of 1.5 outlasts the count of 0.8, so the grand is counted up before the
            // small machines open.
            context.DelayCall(GrandPause, PlayMiniSlots);
        });
    }

    void PlayMiniSlots()
    {
        AudioUtil.Instance.PlayMusic(MusicType.Bonus, loop: true);
        CalmRobots();
        var sequence = Launch.Stage.Tweens.Sequence(context.GetTransform());
        foreach (var spin in Link.Answer!.MiniSpins)
        {
            sequence.Do(() => Open(spin)).Wait(MiniSpinTime);
            // A foreach gives each lambda its own reel. The variable of a for loop would be
            // shared, and all three would run later with the value 3.
            foreach (int reel in Enumerable.Range(0, MiniReels))
                sequence.Do(() => StopReel(spin, reel)).Wait(MiniReelGap);
            sequence.Do(() => ShowWin(spin));
        }
        // A second pass, so that collecting starts after the last small machine has stopped. It
        // keeps the order of the spins.
        foreach (var spin in Link.Answer.MiniSpins)
            sequence.Do(() => Collect(spin)).Wait(CollectTime);
        sequence.Do(ShowEndDialog);
    }

    /// <summary>
    /// Cells are numbered down each column: column 2, row 1 is Mini7.
    /// </summary>
    Node MiniOf(MiniSpin spin) => Minis.Need($"Mini{spin.Col * Rows + spin.Row}");

    void Open(MiniSpin spin)
    {
        var mini = MiniOf(spin);
        mini.Active = true;
        ShowOnly(mini.Need("Cabinets"), $"Kind{spin.Kind}");
        for (int reel = 0; reel < MiniReels; reel++)
            ShowOnly(mini.Need($"Reel{reel}"), "Rolling");
        mini.Need<Label>("Win").Text = "";
        PlaySound("Mini_Open");
        PlaySound("Mini_Spin");
    }

    void StopReel(MiniSpin spin, int reel)
    {
        // The child's name must match the symbol id, or ShowOnly leaves the reel empty.
        ShowOnly(MiniOf(spin).Need($"Reel{reel}"), $"S{spin.Symbols[reel]}");
        PlaySound("Mini_ReelStop");
    }

    void ShowWin(MiniSpin spin)
    {
        MiniOf(spin).Need<Label>("Win").Write($"{spin.WinChips:N0}");
        PlaySound(spin.IsJackpot ? "Mini_Jackpot" : "Mini_Win");
    }

    void Collect(MiniSpin spin)
    {
        MiniOf(spin).Replay("Collect");
        PlaySound("Collect");
        CollectPrize(spin.WinChips, CountTime);
    }

    /// <summary>
    /// A null name matches no named child and so hides them all, which is how BackToReels closes
    /// the small machines.
    /// </summary>
    static void ShowOnly(Node parent, string? name)
    {
        foreach (var child in parent.Children)
            child.Active = child.Name == name;
    }

    void ShowEndDialog()
    {
        PlaySound("Link_End");
        // The reels return only after the server has answered, because BackToReels reads the step
        // spin state.
        SlotDialogUtil.Instance.ShowDialog<LinkEndDialog>("Slot_111008_LinkEndDialog")!
            .InitializeWith(MachineState.WinChips.CurrentWinChips, 0, () => context.GetSpinFromServer(BackToReels));
    }

    void BackToReels()
    {
        ShowOnly(Minis, null);
        robots.Clear();
        ShowBoard(false);
        // Matches only a list with at least one panel; otherwise the reels keep the symbols they
        // show.
        if (MachineState.StepSpin.stepSpinInfo?.triggerSymbolPanels is [var trigger, ..])
            Panel.UpdateSymbolSequence(trigger.Panel);
        ShowWinEffect(MachineState.StepSpin.winInfo, OnLinkHandleEnd, isAfterNeedQuiet: true);
    }
}
