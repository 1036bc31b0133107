/*
 * Runs the respin feature from its start to the point where each respin is either handed back or
 * paid out. A fresh start plays the coins' win, the begin dialog and the transition, and with both
 * panels in play it copies the coins upwards; a player who comes back gets the board at once. Both
 * ways meet in ProcessLinkGame, which marks the silent reels, offers a pick of extra respins if
 * the answer has one, and then chooses between the award and the next step. The lists of held
 * coins are shared by all of this and decide which reels and panels are full.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>The respins on one panel or both. This file has the way in, also for a player who comes back, and each respin.</summary>
public partial class Slot112001LinkGameLogicHandler(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    const int COL_COUNT = 5, ROW_COUNT = 3, FULL_SYMBOL_COUNT = COL_COUNT * ROW_COUNT;

    /// <summary>In the layer LocalFx: over all held coins.</summary>
    const int FlyingCoinOrder = FULL_SYMBOL_COUNT + 1;
    const float PauseAfterCopies = .8f, PowerDialogTime = 3;
    const float PauseAfterRespin = 1;

    /// <summary>
    /// Both are fetched once, when the handler is made, so the machine's own link state and the
    /// respin counter must be in place by then.
    /// </summary>
    readonly Slot112001LinkGameState linkGameState = context.MachineState.Link();
    readonly Slot112001LinkUIView linkUiView = context.GetView<Slot112001LinkUIView>()!;

    /// <summary>The held coins of each panel.</summary>
    readonly List<Slot112001LinkSymbolView>[] lockedSymbolNodes = [[], []];

    /// <summary>The player has come back into the game, so its start is not shown again.</summary>
    bool handleRestoreStateLogic;

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // The flag is set before PrepareLinkGame runs, because that method reads it to decide
        // whether the upper panel's coins are placed at once.
        handleRestoreStateLogic = linkGameState.HasLinkGame;
        if (handleRestoreStateLogic)
            PrepareLinkGame();
    }

    protected override void ProcessLinkGameStart()
    {
        // The board is already prepared, so only the respin logic is left to run. Clearing the
        // flag lets the next respins in this session show their start in full.
        if (handleRestoreStateLogic)
        {
            handleRestoreStateLogic = false;
            ProcessLinkGame();
            return;
        }
        PlayLinkWinAnimation();
        context.PanelViews[UpperPanel].UpdateSymbolSequence(MachineState.machineConfig.reconnectSymbolSequence);
    }

    void PlayLinkWinAnimation()
    {
        var panel = context.ActivePanelView;
        panel.Dim(true);
        foreach (var coin in linkGameState.CoinsOn(MainPanel))
        {
            var cell = panel.GetSymbolContainerView(coin.Col, coin.Row);
            cell.PlayAnimation("Win", visibleOutside: true);
            panel.ReelViews[coin.Col].UpdateContainerWinSortingOrder(cell, true, panel.PanelState.GetFixedWinBaseOrderValue(cell));
        }
        context.DelayCall(MachineState.Seconds("bonusBlinkDuration"), OnStartReSpin);
    }

    void OnStartReSpin()
    {
        FadeOutMusic();

        // The dialog with "Power" in its name tells a player without double power how to get it.
        string address = MachineState.HasDoublePower() ? "Slot_112001_BonusBegin" : "Slot_112001_BonusBeginPower";
        var dialog = SlotDialogUtil.Instance.ShowDialog<Slot112001FreeSpinBeginDialog>(address)!;
        dialog.Transform.Need<Label>("UI/BonusNumTxt").Write($"{linkGameState.TotalCount}");
        dialog.InitializeWith(0, PlayCutSceneAnimation);
    }

    /// <summary>
    /// PrepareLinkGame is the change that happens behind the transition, so the second panel and
    /// the held coins don't pop up in plain view.
    /// </summary>
    void PlayCutSceneAnimation() => CutScene.ChangeBehind(
        context, "link begin", MachineState.Seconds("panelLinkChangeDelay"), PrepareLinkGame, context.PlayTransition, CutSceneAnimationEnd);

    /// <summary>
    /// With one panel there is nothing to copy, and the respins begin directly.
    /// </summary>
    void CutSceneAnimationEnd() =>
        context.DelayCall(MachineState.Seconds("linkBeginDelay"), linkGameState.isTriggerDoublePanel ? CopyLinkSymbols : ProcessLinkGame);

    protected override void PrepareLinkGame()
    {
        ShowLinkViews(true);
        foreach (var panel in context.PanelViews)
            panel.ClearAllLinkCells();
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        context.PanelViews[MainPanel].PlayPanelBackgroundAnimation("Respin");
        context.PanelViews[UpperPanel].PlayPanelBackgroundAnimation(linkGameState.isTriggerDoublePanel ? "Activated" : "Normal");
        context.BackgroundView!.PlayBackgroundAnimation("Respin");
        ShowCount();
        MachineState.Jackpot.LockJackpot(true);

        OnPlayLinkSymbolLockAnimation(MainPanel);
        // On a fresh start with both panels the upper coins are left out, since CopyLinkSymbols
        // locks each one as it lands. Locking them here too would hold each twice: 8 coins would
        // count as 16 and the panel would pass for full.
        if (handleRestoreStateLogic || !linkGameState.isTriggerDoublePanel)
            OnPlayLinkSymbolLockAnimation(UpperPanel);
    }

    void ShowLinkViews(bool inLink)
    {
        MachineState.PanelsRunning!.ToggleLockStatus(UpperPanel, !inLink);
        context.PanelViews[UpperPanel].SetActive(inLink);
        foreach (var panel in context.PanelViews)
            panel.SetEnableLinkLayer(inLink);
        // Index 0 is the jackpot bar for normal play and 1 the one for respins, as
        // InitializeJackpotView adds them in that order.
        context.JackpotViews[0].SetActive(!inLink);
        context.JackpotViews[1].SetActive(inLink);
        context.GetView<Slot112001DoublePowerRespinView>()!.SetActive(!inLink);
    }

    void OnPlayLinkSymbolLockAnimation(int panelId)
    {
        foreach (var coin in linkGameState.CoinsOn(panelId))
            LockCoin(panelId, coin);
    }

    Slot112001LinkSymbolView LockCoin(int panelId, LinkSymbolConfig coin)
    {
        // The order runs from 1 for column 0, row 2 to 15 for column 4, row 0, so lower rows and
        // reels further right lie on top, and a flying coin with 16 is above them all.
        var node = PutOnCell("Slot_112001_BNlink2", panelId, coin, order: (coin.Col + 1) * ROW_COUNT - coin.Row);
        node.Scale = context.PanelViews[panelId].Transform.Scale;
        linkGameState.ValueOf(coin.Param).Draw(node);

        var view = new Slot112001LinkSymbolView(node, coin);
        // The list takes whatever it is given, so a cell must be locked once: its length tells
        // whether the panel is full, and each entry is collected at the award.
        lockedSymbolNodes[panelId].Add(view);
        return view;
    }

    /// <summary>A new coin is held, and its panel's dragon greets it.</summary>
    public void LandCoin(int panelId, LinkSymbolConfig coin)
    {
        LockCoin(panelId, coin).Play("Appear");
        string dragon = panelId == MainPanel ? "RedDragon" : "BlueDragon";
        // Both dragons are nodes of the upper panel, also the red one that answers for the main
        // panel.
        AnimationUtil.PlayAnimation(context.PanelViews[UpperPanel].Transform.Need($"{dragon}/Neck/Head"), "Roar");
    }

    /// <summary>
    /// The queue is a copy, so taking coins out of it leaves the received answer as it is.
    /// </summary>
    void CopyLinkSymbols() => OnCopyLinkSymbols(new Queue<LinkSymbolConfig>(linkGameState.CoinsOn(MainPanel)));

    /// <summary>The coins fly to the upper panel one after the other.</summary>
    void OnCopyLinkSymbols(Queue<LinkSymbolConfig> coins)
    {
        // Each landing calls this method again with the same queue, so one coin is in the air at a
        // time and the empty queue ends the copying.
        if (!coins.TryDequeue(out var coin))
        {
            context.DelayCall(PauseAfterCopies, ShowPowerDialog);
            return;
        }

        PlaySound("CopyLink");
        var flying = PutOnCell("Slot_112001_BNlinkFly", MainPanel, coin, FlyingCoinOrder);
        linkGameState.ValueOf(coin.Param).Draw(flying);

        var upper = context.PanelViews[UpperPanel];
        float flyTime = MachineState.Seconds("copyFlyTime");
        flying.TweenScale(upper.Transform.Scale, flyTime);
        flying.TweenWorldPosition(upper.GetPanelCellPosition(coin.Col, coin.Row), flyTime).OnEnd(() =>
        {
            flying.Destroy();
            // The flying coin is replaced by a held one with the same column, row and value.
            LockCoin(UpperPanel, coin).Play("Blast");
            OnCopyLinkSymbols(coins);
        });
    }

    void ShowPowerDialog()
    {
        PlaySound("Power");
        var dialog = SlotDialogUtil.Instance.ShowDialog<Slot112001BonusPowerDialog>("Slot_112001_Power")!;
        dialog.AdjustPosOffset();
        context.DelayCall(PowerDialogTime, () =>
        {
            dialog.Close();
            ProcessLinkGame();
        });
    }

    protected override void ProcessLinkGame()
    {
        // Nothing is left to play or pay, so control goes back without touching the panels.
        if (linkGameState.IsLinkFinish)
        {
            OnLinkHandleEnd();
            return;
        }
        UpdatePanelColOverlapState();
        // The first respin follows without a pause; later ones leave time to see the coins that
        // have just landed.
        context.DelayCall(linkGameState.IsLinkStart ? 0 : PauseAfterRespin, CheckTriggerExtraReSpin);
    }

    /// <summary>Reels on which nothing can land stop without a sound: full ones, and those of a panel that doesn't play.</summary>
    void UpdatePanelColOverlapState()
    {
        foreach (var panel in MachineState.Panels)
        {
            bool idle = panel.PanelIndex == UpperPanel && !linkGameState.isTriggerDoublePanel;
            // Worked out again before each respin from the coins held by now: a reel with 2 of its
            // 3 cells covered still counts as open.
            for (int col = 0; col < COL_COUNT; col++)
                panel.SetColumnOverlapStatus(col, idle || GetRewardSymbolCountByCol(panel.PanelIndex, col) == ROW_COUNT);
        }
    }

    int GetRewardSymbolCountByCol(int panelId, int col) => lockedSymbolNodes[panelId].Count(coin => coin.linkSymbolConfig.Col == col);

    void CheckTriggerExtraReSpin()
    {
        // Any list means a pick, even one left empty after the won number was taken out; only null
        // skips the dialog.
        if (linkGameState.extraReSpinTimesList != null)
            ShowExtraReSpinAnimation();
        else
            CheckReSpinAwardOrFinish();
    }

    void ShowExtraReSpinAnimation()
    {
        var view = SlotDialogUtil.Instance.ShowDialog<Slot112001BonusView>("Slot_112001_Bonus")!;
        view.InitBonusView(MachineState, () => OnBonusSelected(view));
    }

    void OnBonusSelected(Slot112001BonusView view) => AnimationUtil.PlayAnimation(view.Transform, "Win", () =>
    {
        // The counter changes only after the picked envelope has played its win, and the respins
        // go on only after the dialog is closed.
        ShowCount();
        AnimationUtil.PlayAnimation(view.Transform, "Close", () =>
        {
            view.Close();
            CheckReSpinAwardOrFinish();
        });
    });

    void CheckReSpinAwardOrFinish()
    {
        // The award is a long chain that ends in OnLinkHandleEnd itself; in the other case it is
        // called right away.
        if (linkGameState.IsLinkAward)
            ProcessLinkGameReward();
        else
            OnLinkHandleEnd();
    }

    /// <summary>
    /// The view turns what is left into what is used: 3 left of 5 reads as 2 of 5.
    /// </summary>
    void ShowCount() => linkUiView.UpdateReSpinCount(linkGameState.LeftCount, linkGameState.TotalCount);

    /// <summary>
    /// The caller owns the node and has to destroy it, directly or through the view that wraps it.
    /// </summary>
    Node PutOnCell(string address, int panelId, LinkSymbolConfig coin, int order)
    {
        var node = context.AddToMachine(address);
        node.WorldPosition = context.PanelViews[panelId].GetPanelCellPosition(coin.Col, coin.Row);
        node.SortAt(Layers.LocalFx, order);
        return node;
    }
}
