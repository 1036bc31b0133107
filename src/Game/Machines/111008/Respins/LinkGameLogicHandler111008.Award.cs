/*
 * Plays the award as a chain of callbacks. The last robots lock, a grand is shown if there is one,
 * and the robots are sorted. CreatePanelView and OnOnePanelSpinningEnd then call each other until
 * every robot has spun, and AddWinChipsToSpinUI collects the wins. One index serves smallWheelArr,
 * linkWheelArray and parseSmallGameJsons, so all three must keep the same order. After the end
 * dialog the board is cleared and the server is asked before control passes on.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Boltbelly;

// The award: the grand for a full board, then each robot's mini slot, then their wins one by one.
public partial class LinkGameLogicHandler111008
{
    const float AfterGrand = 1.5f;
    const float MiniSpinTime = 2;

    // A mini slot that has stopped stays enlarged for so long, while the next one already spins in its cell.
    // Both must be shorter than that spin.
    const float WinShowTime = .9f, JackpotShowTime = 1.8f;
    /// <summary>
    /// CollectInterval is longer than both the count and the flight, so one win has arrived before
    /// the next sets off.
    /// </summary>
    const float CountTime = .8f, CollectInterval = 1.3f, WinFlightTime = .45f;

    readonly Node paytable = context.ActivePanelView.Transform.Need("Slot_111008_Paytable");
    readonly JackpotView111008 jackpots = context.GetView<JackpotView111008>()!;

    /// <summary>The robots in the order of their mini slots, which is that of the server's results.</summary>
    List<NewLinkInfos111008> smallWheelArr = [];

    /// <summary>Drives the mini slot that is spinning.</summary>
    PanelSpinningController? spinningController;

    /// <summary>The place in that order of the mini slot that is played.</summary>
    int curWheelId;

    /// <summary>
    /// Does nothing while no mini slot is spinning.
    /// </summary>
    public override void OnLogicUpdate(ProcessType processType) => spinningController?.OnUpdate();

    protected override void ProcessLinkGameReward()
    {
        UpdateRespinCount(beforeNext: true);
        // AddNewSymbol runs at once, as part of the argument, and the wait applies only if it has
        // locked something.
        context.DelayCall(AddNewSymbol(linkinfo.newLinkInfos) ? LockTime : 0, () => FreeSpinGrandDialogShow(StartMiniSlots));
    }

    void FreeSpinGrandDialogShow(Action callback)
    {
        if (linkinfo.grandJackpotRewardInfos is not { } grand)
        {
            callback();
            return;
        }
        FadeOutMusic();
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinGrandDialog111008>("Slot_111008_FreeSpinGrandDialog")!;
        dialog.InitializeWith(grand.winChips, delayTime: 0, () =>
        {
            CollectPrize(grand.winChips, CountTime, large: true);
            context.Foreman().Cheer();
            // StartMiniSlots waits LockTime after a reconnect. Clearing the flag drops that wait,
            // since the grand's dialog and pause have already taken its place.
            linkinfo.isReConnect = false;
            context.DelayCall(AfterGrand, callback);
        });
    }

    void StartMiniSlots()
    {
        // OrderBy is stable: kinds 3, 1, 2, 1 become 1, 1, 2, 3, and the two of kind 1 keep their
        // order. This must come before UpdateJacpotPaytable, which reads the list and needs at
        // least one robot.
        smallWheelArr = [.. linkinfo.currentLinkInfos!.OrderBy(robot => robot.Kind)];
        PlayMusic(MusicType.Bonus);
        paytable.Active = true;
        UpdateJacpotPaytable();
        jackpots.SetActive(false);
        context.DelayCall(linkinfo.isReConnect ? LockTime : 0, () => CreatePanelView(curWheelId));
    }

    void UpdateJacpotPaytable()
    {
        int shown = smallWheelArr[curWheelId].Kind;
        for (int kind = 1; kind <= NewLinkInfos111008.Kinds; kind++)
            paytable.Need($"paytable_{kind}").Active = kind == shown;
        // Kinds count from 1 and jackpot values from 0, so kind 2 shows paytable_2 with value 1.
        paytable.Need<Label>($"paytable_{shown}/Text").Text = jackpots.GetJacpotValue(shown - 1);
    }

    void CreatePanelView(int wheelId)
    {
        var robot = smallWheelArr[wheelId];
        AnimationUtil.PlayAnimation(IconOf(robot), "Normal");
        var miniSlot = new MiniSlotView(context, robot, IconOf(robot), linkinfo.parseSmallGameJsons![wheelId].Panel);
        linkinfo.linkWheelArray.Add(miniSlot);
        // Only the first enlarges here. Later ones start in their cell and are enlarged by
        // PassSpotlight when the one before has shown its win.
        if (wheelId == 0)
            miniSlot.Enlarge();
        PlaySound("Mini_Open");
        PlaySound("Mini_Spin");

        spinningController = new PanelSpinningController(miniSlot, ReelAnimation);
        spinningController.StartSpinning(_ => OnOnePanelSpinningEnd(miniSlot), 0);
        // The result is already known, so a timer stands for its arrival. The delegate is bound to
        // this controller, even if the field changes later.
        context.DelayCall(MiniSpinTime, spinningController.OnSpinResultReceived);
    }

    void OnOnePanelSpinningEnd(MiniSlotView miniSlot)
    {
        // Cleared before CreatePanelView below sets the next controller; clearing it afterwards
        // would stop that one.
        spinningController = null;
        ShowWin(miniSlot, linkinfo.parseSmallGameJsons![curWheelId].WinChips);
        context.DelayCall(miniSlot.ShowsJackpot ? JackpotShowTime : WinShowTime, () => PassSpotlight(miniSlot));
        // The index moves on here, so the win above is read first, and the delayed call holds the
        // mini slot itself.
        if (++curWheelId < smallWheelArr.Count)
        {
            UpdateJacpotPaytable();
            CreatePanelView(curWheelId);
            return;
        }
        // Back to the first robot, ready for the next award.
        curWheelId = 0;
        AddWinChipsToSpinUI(0);
    }

    void PassSpotlight(MiniSlotView stopped)
    {
        stopped.ReturnToCell();
        // The newest mini slot is the one now spinning. After the last robot it is the stopped one
        // itself, and nothing is left to enlarge.
        var next = linkinfo.linkWheelArray[^1];
        if (next != stopped)
            next.Enlarge();
    }

    void ShowWin(MiniSlotView miniSlot, long chips)
    {
        miniSlot.ShowWin(chips);
        PlaySound(miniSlot.ShowsJackpot ? "Mini_Jackpot" : "Mini_Win");
        // A win equal to the bet only gets a nod: with a bet of 100, 101 is the first to cheer.
        if (chips > MachineState.Bet.TotalBet)
            context.Foreman().Cheer();
        else
            context.Foreman().Nod();
    }

    /// <summary>
    /// Calls itself with the next index after each interval, and opens the end dialog once the
    /// index reaches the number of robots.
    /// </summary>
    void AddWinChipsToSpinUI(int index)
    {
        if (index == smallWheelArr.Count)
        {
            LinkEndDialogShow(MachineState.WinChips.CurrentWinChips);
            return;
        }
        var miniSlot = linkinfo.linkWheelArray[index];
        miniSlot.PlayPanelBackgroundAnimation("Collect");
        PlaySound("Collect");
        var winLabel = context.SpinUiView.GetWinLabelWorldPosition();
        Flight.Play(context, "Slot_111008_WinFly", miniSlot.Transform.WorldPosition, winLabel, WinFlightTime);
        CollectPrize(linkinfo.parseSmallGameJsons![index].WinChips, CountTime, large: true);
        context.DelayCall(CollectInterval, () => AddWinChipsToSpinUI(index + 1));
    }

    void LinkEndDialogShow(long winNums)
    {
        context.Foreman().Cheer();
        var dialog = SlotDialogUtil.Instance.ShowDialog<LinkEndDialog111008>("Slot_111008_LinkEndDialog")!;
        dialog.InitializeWiths(winNums, delayTime: 0, () =>
        {
            ShowClosingButton();
            // The board is cleared before the request, and OnLinkHandleEnd waits for the answer.
            InitWheelIcon();
            context.GetSpinFromServer(OnLinkHandleEnd);
        });
    }

    /// <summary>Takes away all that the game has put on the panel, and shows the grid that started it.</summary>
    void InitWheelIcon()
    {
        blackLayer.Active = respinNode.Active = paytable.Active = false;
        panel.SetEnableLinkLayer(false);
        linkinfo.ClearBoard();
        RestoreTriggerGrid(panel);
        MachineState.Jackpot.LockJackpot(false);
        jackpots.SetActive(true);
        // Respins can be won inside free spins, so the music goes back to whichever mode
        // continues.
        PlayMusic(MachineState.FreeSpin.isFreeSpin ? MusicType.Free : MusicType.Normal);
    }
}
