/*
 * Shows the wilds that stay through free spins by swapping two pictures of the same cell: the
 * reel's own symbol and an icon on the panel's special layer. FreeSpinState111008 takes the cells
 * from each answer and switches both pictures. The begin handler lays the icons after the opening,
 * or swaps them in again before a later spin. While the reels roll, the sequence provider hides
 * result wilds that arrive under an icon. The end handler destroys the icons before the base award
 * runs.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>Free spins with wilds that stay. An icon covers each of their cells while the reels spin.</summary>
public class FreeSpinState111008(MachineState state) : FreeSpinState(state)
{
    /// <summary>
    /// Replaced whole by each answer, and null when the answer leaves the positions out. Loops over
    /// it therefore fall back to an empty list.
    /// </summary>
    public List<Coordinate>? lockWildPositions;

    /// <summary>The reels' own wilds are hidden under the icons while they move, or a bounce would show each of them twice.</summary>
    bool hidesReelWilds;

    Node Layer => machineState.Context.ActivePanelView.Transform.Need("PanelReelContainer/specialLayer");

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        lockWildPositions = (roomEnterInfo.GetExtraInfo() as ExtraInfo111008)?.LockWildPositions;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        lockWildPositions = (spinResult.GetExtraInfo() as ExtraInfo111008)?.LockWildPositions;
    }

    public bool Hides(int col, int row) => hidesReelWilds && lockWildPositions.At(col, row, static cell => (cell.col, cell.row)) != null;

    /// <summary>
    /// The loop switches the symbols that are on the reels now, and the flag covers those that roll
    /// in later, through Hides. A cell without a symbol object is skipped.
    /// </summary>
    public void ShowReelWilds(bool shown)
    {
        hidesReelWilds = !shown;
        foreach (var cell in lockWildPositions ?? [])
            machineState.Context.ActivePanelView.ReelViews[cell.col].GetContainerByLogicIndex(cell.row).GetSymbolGameObject()?.Active = shown;
    }

    /// <summary>
    /// Lays a new set of icons without removing an earlier one; that is left to DestroyAllWildIcon.
    /// Three cells give SlotLinkCell_0 to SlotLinkCell_2.
    /// </summary>
    public void LockWildIcon()
    {
        hidesReelWilds = true;
        Layer.Active = true;
        foreach (var (index, cell) in (lockWildPositions ?? []).Index())
        {
            var icon = machineState.Context.AddIcon("Slot_111008_SCwild", Layer, cell.col, cell.row);
            icon.Name = $"SlotLinkCell_{index}";
            AnimationUtil.PlayAnimation(icon, "LockWild");
        }
    }

    /// <summary>
    /// Hiding switches off the layer and keeps the icons for the next spin. It does not bring the
    /// reels' wilds back, so the caller pairs it with ShowReelWilds(true), or the cells would look
    /// empty.
    /// </summary>
    public void ShowWildIcons(bool shown)
    {
        Layer.Active = shown;
        if (!shown)
            return;
        ShowReelWilds(false);
        foreach (var icon in Layer.Children)
            AnimationUtil.PlayAnimation(icon, "LockWild_Normal");
    }

    public void DestroyAllWildIcon()
    {
        // Loops over a copy, because destroying an icon may change the list of children.
        foreach (var icon in Layer.Children.ToList())
            icon.Destroy();
    }
}

public class SymbolSequenceProvider111008(int inSubjectId, PanelState inPanelState, ISlotResourceProvider provider)
    : SymbolSequenceProvider(inSubjectId, inPanelState, provider)
{
    public override void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        // The base call goes first, since it sets the symbol that may then be hidden. Rows are
        // compared only for steps that show the result, so symbols that merely roll past stay
        // visible.
        base.UpdateNextShowingSymbol(reelView, symbolView, leftRollingStep);
        if (IsResultInReach(reelView, leftRollingStep)
            && panelState.GetMachineState().Free().Hides(reelView.ReelIndex, GetSpinResultRowIndex(reelView, leftRollingStep)))
            symbolView.GetSymbolGameObject()?.Active = false;
    }
}

public class FreeSpinBeginLogicHandler111008(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Without an opening the icons already exist and must cover the reels before the base
        // starts the spin. With one, they are laid when the base step has finished, and its args
        // are passed on unchanged.
        if (!IsNeedShowFreeSpinBegin())
        {
            MachineState.Free().ShowWildIcons(true);
            base.HandleLogic(processType, continuation);
            return;
        }
        base.HandleLogic(processType, args =>
        {
            MachineState.Free().LockWildIcon();
            PlaySound("Wild_Lock");
            continuation(args);
        });
    }

    /// <summary>The gate closes and opens within the machine file's "freeSpinBeginDelay".</summary>
    protected override void PlayCutSceneAnimation(Action callback)
    {
        CutScene.Play(context, "Slot_111008_Shutter", context.Foreman().Cheer);
        // Called at once, not from the cut scene, so the gate runs alongside the next step.
        callback();
    }
}

public class FreeSpinEndLogicHandler111008(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.Free().DestroyAllWildIcon();
        base.HandleLogic(processType, continuation);
    }

    protected override void ShowFreeSpinEndDialog()
    {
        // Both branches lead to OnFreeSpinEnd. A total of 0 skips the base dialog and passes
        // AddFreeSpinWinChipsToBalance as the click callback instead.
        if (MachineState.FreeSpin.totalWinChips > 0)
        {
            context.Foreman().Cheer();
            base.ShowFreeSpinEndDialog();
            return;
        }
        context.Foreman().Sulk();
        PlaySound("No_Win");
        SlotDialogUtil.Instance.ShowDialog<FreeSpinNextDialog111008>("Slot_111008_FreeSpinNextDialog")!
            .InitializeWith(AddFreeSpinWinChipsToBalance);
    }

    protected override void AddFreeSpinWinChipsToBalance()
    {
        ShowClosingButton();
        OnFreeSpinEnd();
    }

    protected override void PlayCutSceneAnimation(Action callback) => CutScene.Play(context, "Slot_111008_Shutter", callback);
}

/// <summary>Ends free spins that have won nothing.</summary>
public class FreeSpinNextDialog111008(Node node) : OneButtonDialog(node, "CollectBtn")
{
    public void InitializeWith(Action collectClickCallback) => Await(collectClickCallback);

    protected override void OnClicked()
    {
        // A click for which Answer returns false leaves the dialog open.
        if (Answer())
            Close();
    }
}
