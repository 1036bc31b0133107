/*
 * Shows the jackpot labels with the album button, and holds the dialog that counts up a jackpot
 * win. The album button has an open and a locked look, chosen from whether the current bet unlocks
 * the feature. A click either opens the album's reward board or, on a locked button, raises the
 * bet to the first unlocking one and plays an unlock effect. The machine state decides both the
 * look and the click, so the two agree as long as the look is refreshed after a bet change.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The two jackpots, and the button of the album beside them.</summary>
public class JackpotView112005(Node node, ISlotLogicContext context) : JackpotView(node)
{
    const int MajorLabel = 3;
    const int GrandLabel = 4;
    const float UnlockDelay = .5f;
    const float UnlockEffectTime = 1;

    /// <summary>A round is running.</summary>
    public bool isLocked = true;

    Node LockCover => transform.Need("Collectbg_mask");
    Node Logo => transform.Need("UI/Collectlogo");

    public override void InitializeViewUseTextMeshPro()
    {
        // The label nodes carry the level in their names, so level 4 finds UI/jackpotLevel4; a
        // missing node or a gap in the levels breaks the lookup.
        for (int level = GrandLabel; level >= MajorLabel; level--)
            jackpotLevelTextDict[level] = transform.Need<Label>($"UI/jackpotLevel{level}");
        transform.Need("UI/collectBtn").GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => OnCollectClicked());
    }

    /// <summary>
    /// Turns a jackpot level into a zero-based index: level 3 gives 0 and level 4 gives 1.
    /// </summary>
    protected override int GetRatioIndex(int level) => level - MajorLabel;

    /// <summary>Shows the album's button, open or locked as the bet has it.</summary>
    public void UpdateCollectBtnState() => ShowCollectBtn(machineState.Panel().GetCollectBtnIsCanClickState());

    void ShowCollectBtn(bool open)
    {
        transform.Need("UI/collectbg").Active = true;
        (Logo.Active, LockCover.Active) = (open, !open);
    }

    /// <summary>
    /// Switches off the backing as well as both looks; ShowCollectBtn turns the backing on again,
    /// so UpdateCollectBtnState is enough to undo this.
    /// </summary>
    public void HideCollectBtn() => transform.Need("UI/collectbg").Active = Logo.Active = LockCover.Active = false;

    public void OnCollectClicked()
    {
        // Clicks are dropped while a round, a due free spin, a wheel game, auto spin or a busy
        // album could collide with the board or the bet change. The lock starts as true, so
        // nothing opens until other code clears it.
        if (isLocked || machineState.FreeSpin.NextIsFreeSpin || machineState.HasWheelGame() || machineState.AutoSpin.Enabled
            || context.Album().IsBusy)
            return;
        if (machineState.Panel().GetCollectBtnIsCanClickState())
            context.Album().ShowRewardBoard();
        // The bet of a spin that is due stays as it is.
        else if (!context.SpinUiView.IsBetLocked && machineState.Bet.UnlockTotalBetList is [var unlockBet, ..])
            RaiseBet(unlockBet);
    }

    /// <summary>
    /// Expects a total bet from the unlock list, which is first translated into a bet level; the
    /// spin view is then told the total that results from that level.
    /// </summary>
    void RaiseBet(long unlockBet)
    {
        var bet = machineState.Bet;
        var effect = context.AddToMachine("Slot_112005_Collectlogo_Unlock");
        effect.WorldPosition = LockCover.WorldPosition;
        bet.SetBetLevel(bet.GetBetLevelByTotalBet(unlockBet));
        context.SpinUiView.SetTotalBet(bet.TotalBet, bet.IsMaxBet(), bet.IsMinBet(), lockBet: false);
        // The cover stays until the effect hides it.
        ShowCollectBtn(open: false);
        // Asks the state again after half a second instead of forcing the open look, so a bet
        // changed in the meantime still gets the right button.
        context.DelayCall(UnlockDelay, UpdateCollectBtnState);
        context.SpinUiView.HandlerMaxBetFxAnimator(true);
        context.DelayCall(UnlockEffectTime, () =>
        {
            effect.Destroy();
            context.SpinUiView.HandlerMaxBetFxAnimator(false);
        });
    }
}

public class JackpotDialog112005 : OneButtonDialog
{
    const string ButtonPath = "UI/Node/collect_Btn";

    public JackpotDialog112005(Node node) : base(node, ButtonPath) =>
        node.Need(ButtonPath).GetOrAdd<PointerEventCustomHandler>().BindingPointerDown(_ => OnPointerDown());

    public void InitializeWith(long winChips, Action collectCallback)
    {
        CountUp(Transform.Need<Label>("UI/moneybg/Win_Num"), winChips, delayTime: 0);
        Await(collectCallback);
    }

    protected override void OnClicked()
    {
        // The closing clip runs only when Answer accepts the click, and Close is handed over as
        // its callback, so the dialog stays up until the clip is done.
        if (Answer())
            AnimationUtil.PlayAnimation(Transform, "Close", Close);
    }

    void OnPointerDown() => Transform.Need($"{ButtonPath}/collect_Btn_guang").Active = false;
}
