/*
 * Leads into the respins, locks what lands and starts the turns of the new symbols. On the way in
 * PrepareRespin sets up the board; afterwards the reel handler calls PlayLinkAppearAnimation for
 * each stopping reel, and ProcessLinkGame queues the turns, which end in CheckRespinAwardOrFinish.
 * Two collections must stay in step: locked holds the symbol views by cell, and link.Processed the
 * symbols whose turn is over.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.HighSymbolType;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The respins. This file has the way in, also for a player who comes back, and the locking of symbols.</summary>
public partial class LinkGameLogicHandler112003(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    const int Cells = 15;
    const float UntilLinkMode = 2.1f;

    readonly LinkGameState112003 link = context.MachineState.Link();
    readonly LinkTitleView112003 title = context.GetView<LinkTitleView112003>()!;
    readonly PanelView panel = context.ActivePanelView;
    readonly LockedSymbols locked = new(context.ActivePanelView, context.ResourceProvider);

    long TotalBet => MachineState.Bet.TotalBet;

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // A returning player gets the board at once, without the gate.
        PlayBonusBgMusic();
        PrepareRespin();
        context.BackgroundView!.PlayBackgroundAnimation("FreeLink");
    }

    /// <summary>A reel has stopped in a respin: its new symbols leave their rolling cells and lock.</summary>
    public void PlayLinkAppearAnimation(ReelView reel)
    {
        // From here on the locked view shows the symbol, so the rolling cells are emptied first.
        reel.LinkLayerView!.ClearAllLinkCells();
        foreach (var item in link.newLinkInfos.Where(item => item.col == reel.ReelIndex))
        {
            PlaySound("bonus_appear");
            // Gold and jade are locked with a value of 0; their figure appears as they absorb.
            var symbol = AddLockLinkSymbol(item, showsValue: item.symbolId == BRONZE_LINK);
            symbol.Transform.Find("CCNode/Slot_112003_FSaddspin1")?.Active = item.addTimes > 0;
            symbol.PlayAnimation("Appear", visibleOutside: true);
        }
    }

    protected override void ProcessLinkGameStart()
    {
        if (!link.IsRestored)
            context.BackgroundView!.PlayBackgroundAnimation("NormalLink");
        // PrepareRespin has to run before the gate's callback. It puts the symbols that are
        // already there into Processed; otherwise ProcessLinkGame would give them turns, and they
        // would have no locked view to animate.
        context.DelayCall(UntilLinkMode, PrepareRespin);
        context.Gate().Play(() =>
        {
            PlayBonusBgMusic();
            ProcessLinkGame();
        });
    }

    protected override void ProcessLinkGame()
    {
        context.BackgroundView!.PlayBackgroundAnimation("FreeLink");
        // Leaves out the symbols that have had their turn or were laid down by PrepareRespin, so a
        // returning player's held symbols do not absorb a second time.
        var landed = link.newLinkInfos.Except(link.Processed).ToList();
        landed.Sort(LinkItemInfo.ByKind);
        // ADD_RESPIN symbols leave their cells again and are not counted: 8 processed and 3
        // landed, one of them an ADD_RESPIN, give 10.
        title.SetLinkCount(link.Processed.Count + landed.Count(item => item.symbolId != ADD_RESPIN));
        ProcessLinkSymbol(new Queue<LinkItemInfo>(landed));
    }

    protected override void ProcessLinkGameReward() => ProcessLinkGame();

    static void PlayBonusBgMusic() => PlayMusic(MusicType.Link);

    /// <summary>Changes to the respin board. What lies there at once has no turn of its own.</summary>
    void PrepareRespin()
    {
        panel.AnimationPlayController.StopAllBlinkAnimation();
        ShowLinkLayer(true);
        context.Title().HideBaseGame();
        MachineState.Jackpot.LockJackpot(true);
        // The check for a lock makes a second call harmless to the list: a symbol whose cell is
        // already locked is not added to Processed again.
        foreach (var item in link.newLinkInfos.Where(item => !locked.Has(item.col, item.row)))
        {
            AddLockLinkSymbol(item, showsValue: true);
            link.Processed.Add(item);
        }
        title.ShowNormalUI(goldWin: MachineState.Choice().baseLinkWinChips);
        title.SetLinkCount(link.Processed.Count);
    }

    void ShowLinkLayer(bool shown)
    {
        panel.SetEnableLinkLayer(shown);
        panel.Transform.Need("PanelReelContainer/blackLayer").Active = shown;
    }

    SymbolView AddLockLinkSymbol(LinkItemInfo item, bool showsValue)
    {
        var config = panel.PanelState.GetSymbolConfigSet().GetSymbol(item.symbolId)!;
        var value = new SymbolExtraInfo112003(MachineState, showsValue ? item.Chips(TotalBet) : 0);
        var symbol = locked.Lock(item.col, item.row, config, value);
        symbol.Transform.Find("Bed")?.Active = true;
        return symbol;
    }

    void CheckRespinAwardOrFinish()
    {
        locked.LockFullReels();
        // On a full board of 15 no respin can follow, so the shown count drops to 0 even if some
        // were left.
        if (link.Processed.Count == Cells)
            link.currentLeftCount = 0;
        if (link.IsLinkAward)
            PlayLinkTogetherWinAnimation();
        else
            OnLinkHandleEnd();
    }
}
