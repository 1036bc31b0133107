/*
 * Leads into the respins and owns what the class shares: the locked pearls, the jackpot reels and
 * the running total. A new game goes from ProcessLinkGameStart through the dialog to the timed
 * intro. A player who comes back is first marked by HandleRestoreStateLogic; ProcessLinkGame then
 * rebuilds the panel without the intro. Both ways end in CheckRewardOrNext, which carries on from
 * the state's count.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Pearldeep.Machine112002;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>The respins on the link panel. This file has the way in, also for a player who comes back.</summary>
public partial class LinkGameLogicHandler112002 : LinkGameLogicHandler
{
    const float PearlsWinTime = 2;

    // The intro's waits, one after the other.
    const float UntilPanelChange = 1.4f;
    const float UntilTitles = 1.5f;
    const float UntilFirstRespin = 1.5f;

    readonly LinkGameState112002 linkGameState;
    readonly LinkTitleView112002 linkUiView;
    readonly PanelView linkPanel;
    /// <summary>
    /// The pearls already shown as locked. During a respin they lag behind linkGameState.Held until
    /// the reels stop.
    /// </summary>
    readonly LockedSymbols pearls;
    readonly JackpotReel[] jackpotReels;
    readonly Node glow;

    /// <summary>What this game has won so far: jackpots, and the pearls that are collected.</summary>
    long totalWinChips;

    /// <summary>The player has just come back into the game.</summary>
    bool handleRestoreStateLogic;

    public LinkGameLogicHandler112002(ISlotLogicContext context) : base(context)
    {
        blockers = [ProcessBlockType.TYPE_WIN_LINE_ANIMATION];
        linkGameState = MachineState.Link();
        linkUiView = context.GetView<LinkTitleView112002>()!;
        linkPanel = context.PanelViews[LinkPanel];
        pearls = new LockedSymbols(linkPanel, context.ResourceProvider);
        // Level + 1 leaves out reel 0: Mini stands on reel 1, Grand on reel 4.
        jackpotReels = [.. Jackpots.Select((name, level) => new JackpotReel(context, linkPanel, level + 1, name))];
        glow = linkPanel.Transform.Need("WheelLight/Slot_112002_Wheel_Glow");
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // Set only if there is a game to go back to; otherwise the total and the jackpot lock stay
        // untouched.
        handleRestoreStateLogic = linkGameState.HasLinkGame;
        if (!handleRestoreStateLogic)
            return;
        MachineState.Jackpot.LockJackpot(true);
        // Brings in what the steps have won so far, so that the end dialog shows the whole game's
        // total.
        totalWinChips += MachineState.StepSpin.TotalWinChips;
    }

    protected override void ProcessLinkGameStart()
    {
        // The link reels still stand on the last game's pearls.
        linkPanel.UpdateSymbolSequence(null);
        if (!handleRestoreStateLogic)
            PlayLinkWinAnimation();
        MachineState.Jackpot.LockJackpot(true);
        FadeOutMusic();
        // A new game leaves 2 seconds for the pearls' win animation; a player who comes back gets
        // the dialog without that wait.
        context.DelayCall(handleRestoreStateLogic ? 0 : PearlsWinTime, ShowBeginDialog);
        // Cleared before the intro reaches CheckRewardOrNext, which therefore treats the game as a
        // new one and may play the refresh effect.
        handleRestoreStateLogic = false;
    }

    protected override void ProcessLinkGame()
    {
        if (handleRestoreStateLogic)
            Rebuild();
        CheckRewardOrNext();
        // Cleared only now, because CheckRewardOrNext reads it to leave out the refresh effect
        // after a rebuild.
        handleRestoreStateLogic = false;
    }

    /// <summary>
    /// Needs no path of its own: CheckRewardOrNext tells from the link state whether to collect or
    /// to spin on.
    /// </summary>
    protected override void ProcessLinkGameReward() => ProcessLinkGame();

    void PlayLinkWinAnimation()
    {
        // The active panel is still the base one, and the held pearls lie in the same cells there.
        foreach (var pearl in linkGameState.Held)
            context.ActivePanelView.GetSymbolContainerView(pearl.Col, pearl.Row).PlayAnimation("Win", visibleOutside: true);
    }

    void ShowBeginDialog()
    {
        PlaySound("RespinStart");
        SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog112002>("Slot_112002_BonusBegin")!.InitializeWith(0, PlayIntro);
    }

    /// <summary>
    /// Counted from the start, the panels change at 1.4 seconds, the titles appear at 2.9, and the
    /// music and the first check come at 4.4.
    /// </summary>
    void PlayIntro() => NewSequence()
        .Do(() => PlayTransition(isReverse: false))
        .Wait(UntilPanelChange)
        .Do(() =>
        {
            ShowLinkPanel();
            context.Lagoon().PlayMermaildMoveOut(needAnim: true);
        })
        .Wait(UntilTitles)
        .Do(() =>
        {
            PlayJackpotAppear();
            PlaySound("Jackpotappear");
            if (jackpotReels.Any(reel => !reel.IsLocked))
                PlaySound("Jackpotappear");
        })
        .Wait(UntilFirstRespin)
        .Do(() =>
        {
            PlayMusic(MusicType.Link);
            CheckRewardOrNext();
        });

    void Rebuild()
    {
        // Has to come first: it resets the jackpot reels and locks the pearls, and the frames are
        // placed by those.
        ShowLinkPanel();
        foreach (var reel in jackpotReels)
        {
            // The result is ignored, so jackpots won earlier light up without their sound.
            reel.ShowJackpot();
            reel.CheckAndShowDrumMode(pearls);
        }
        // Comes after the reels are lit, since ShowTitle plays Win for a lit reel and Appear for
        // the others.
        PlayJackpotAppear();
        context.Lagoon().PlayMermaildMoveOut(needAnim: false);
        PlayMusic(MusicType.Link);
    }

    void ShowLinkPanel()
    {
        SetPanelActive(LinkPanel);
        glow.Active = false;
        foreach (var reel in jackpotReels)
            reel.Reset();
        foreach (var pearl in linkGameState.Held)
            LockPearl(pearl).PlayAnimation("Idle", visibleOutside: true);
    }

    void PlayJackpotAppear()
    {
        foreach (var reel in jackpotReels)
            reel.ShowTitle();
        linkUiView.Appear();
    }

    void PlayTransition(bool isReverse)
    {
        context.Lagoon().PlayTransition(isReverse);
        PlaySound("Water");
    }

    /// <summary>Shows one panel and lets only that one spin. The base panel stays the context's active one.</summary>
    void SetPanelActive(int panelId)
    {
        foreach (var panel in context.PanelViews)
        {
            panel.SetActive(panel.panelId == panelId);
            // The second argument is true for a locked panel: showing panel 1 locks panel 0 and
            // unlocks panel 1.
            MachineState.PanelsRunning!.ToggleLockStatus(panel.panelId, panel.panelId != panelId);
        }
    }

    SymbolView LockPearl(LinkSymbolConfig pearl)
    {
        var config = linkPanel.PanelState.GetSymbolConfigSet().GetSymbol(Pearl)!;
        // The value is worked out from the current bet, so the bet must be known before a pearl is
        // locked.
        var view = pearls.Lock(pearl.Col, pearl.Row, config, linkGameState.ValueAt(pearl.Col, pearl.Row));
        view.Transform.Need("PearlLinkBg").Active = true;
        return view;
    }

    Sequence NewSequence() => Launch.Stage.Tweens.Sequence(context.GetTransform());
}
