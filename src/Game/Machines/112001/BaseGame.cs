/*
 * Adapts the base game's steps to coins, respins and two panels. On entry a player is sent back
 * into unfinished respins or on to the normal flow. Before each respin the counter, strips and
 * music are set; then the spinning step may hold the result back for the dragons, and each reel
 * that stops hands its coins to the respin handler. The steps share the link state, which says
 * whether a respin is running and which coins have landed.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>Sends a player who comes back during respins straight into them.</summary>
public class Slot112001EnterRoomLogicHandler(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        // Only now is the bet known by which the coins show their values.
        context.ActivePanelView.UpdateSymbolSequence(null);
        // The callback is left uncalled when respins resume, since ResumeIn picks the next step
        // instead.
        if (MachineState.LinkGame.IsLinkNotEnd)
            ResumeIn(ProcessType.TYPE_LINK_GAME);
        else
            callback();
    }
}

/// <summary>The double power sign follows the bet.</summary>
public class Slot112001WaitForSpinLogicHandler : WaitForSpinLogicHandler
{
    const float UntilBetIsKnown = .1f;

    readonly Slot112001DoublePowerRespinView doublePowerView;

    public Slot112001WaitForSpinLogicHandler(ISlotLogicContext context) : base(context)
    {
        doublePowerView = context.GetView<Slot112001DoublePowerRespinView>()!;
        // The first update is forced, so the sign takes on a state even though no bet has changed
        // yet. Later ones come through OnBetChanged, unforced.
        context.DelayCall(UntilBetIsKnown, () => doublePowerView.EnterBetLevel(withForce: true));
    }

    public override void OnBetChanged() => doublePowerView.EnterBetLevel(withForce: false);
}

/// <summary>A respin is counted as it begins, and has its own music and strips.</summary>
public class Slot112001SubRoundStartLogicHandler(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    const int LinkInFreeSpinStrips = 3;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        var link = MachineState.LinkGame;
        if (link.IsLinkNotEnd)
        {
            // The respin about to start is already taken off: with 3 left, the counter shows 2
            // while it runs.
            context.GetView<Slot112001LinkUIView>()!.UpdateReSpinCount(link.LeftCount - 1, link.TotalCount);
            // The upper panel gets its strips here, before its reel indexes are calculated and
            // before the base step begins the round.
            MachineState.Panels[UpperPanel].SetReelSymbolSeqConfig(GetStripSet());
            MachineState.Panels[UpperPanel].CalculateSimulateReelIndex();
        }
        base.HandleLogic(processType, continuation);
    }

    /// <summary>
    /// Set 3 needs both features at once; respins outside free spins, and free spins without
    /// respins, take the base's choice.
    /// </summary>
    protected override int GetStripSet() =>
        MachineState.LinkGame.IsLinkNotEnd && MachineState.FreeSpin.isFreeSpin ? LinkInFreeSpinStrips : base.GetStripSet();

    protected override void UpdateBackgroundMusicVolume()
    {
        if (MachineState.LinkGame.HasLinkGame)
            PlayMusic(MusicType.Bonus);
        else
            base.UpdateBackgroundMusicVolume();
    }
}

/// <summary>When the dragons wake, the reels spin on until they have roared.</summary>
public class Slot112001MultiPanelSpinningLogicHandler(ISlotLogicContext context) : MultiPanelSpinningLogicHandler(context)
{
    const string DRAGON_ANI_Win = "Win";
    const float DragonTime = 4;

    public override void OnEvent(SlotEventType type, object[] args)
    {
        switch (type)
        {
            // Handled here alone: the button is hidden and the base does not hear of the event.
            case SlotEventType.TYPE_SPIN_UI_AUTO_SPIN_STOP:
                context.SpinUiView.ShowStopButton(false);
                break;
            // The base is not told of this result. ShowSpecialFeatureAnimation passes it on
            // itself, so without its delayed call the result would never be handled. Results
            // without the feature fall through to the default case.
            case SlotEventType.TYPE_SPIN_RESULT_RECEIVED when MachineState.Link().isHitSpecialFeature:
                ShowSpecialFeatureAnimation();
                break;
            default:
                base.OnEvent(type, args);
                break;
        }
    }

    void ShowSpecialFeatureAnimation()
    {
        // Panel and background each need an animation of this name.
        string shake = MachineState.FreeSpin.isFreeSpin ? "FreeShake" : "NormalShake";
        context.ActivePanelView.PlayPanelBackgroundAnimation(shake);
        context.BackgroundView!.PlayBackgroundAnimation(shake);
        PlayDragonAnimation("GameObject/Slot_112001_Long1");
        PlayDragonAnimation("GameObject/Slot_112001_Long2");
        // Four seconds after the result has arrived, the spin goes on as it would have at once.
        context.DelayCall(DragonTime, OnSpinResultReceived);
        PlaySound("FeatureDragon");
    }

    void PlayDragonAnimation(string path) => AnimationUtil.PlayAnimation(context.ActivePanelView.Transform.Need(path), DRAGON_ANI_Win);
}

/// <summary>In respins, coins lock as their reel stops, and their sound replaces the reel's.</summary>
public class Slot112001ReelAnimationLogicHandler(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    /// <summary>
    /// The continuation runs once, after all coins of the reel, and also when there are none; the
    /// round waits for it.
    /// </summary>
    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        foreach (var coin in LandedInRespin(reelView))
        {
            var respins = (Slot112001LinkGameLogicHandler)context.GetLogicHandler(LogicHandlerType.TYPE_LINK_GAME)!;
            respins.LandCoin(reelView.PanelId, coin);
            // A coin on the upper panel locks silently unless the double panel has been triggered.
            if (reelView.PanelId == MainPanel || MachineState.Link().isTriggerDoublePanel)
                PlaySound("BonusAppear");
        }
        continuation();
    }

    /// <summary>
    /// The base goes first and may start animations of its own; the coins are looked at just when
    /// it reports none.
    /// </summary>
    public override bool CheckAndPlayAppearAnimation(PanelView panelView, ReelView reelView) =>
        base.CheckAndPlayAppearAnimation(panelView, reelView) || LandedInRespin(reelView).Any();

    public override void OnAppearAnimationEnd(SymbolContainerView container) => container.PlayAnimation("Loop", visibleOutside: false);

    /// <summary>
    /// Matches coins by panel and column. Outside respins it is empty, so a stopping reel locks
    /// nothing and the base alone decides on appear animations.
    /// </summary>
    IEnumerable<LinkSymbolConfig> LandedInRespin(ReelView reel) =>
        MachineState.LinkGame.IsInLinkGame ? MachineState.Link().CoinsOn(reel.PanelId).Where(coin => coin.Col == reel.ReelIndex) : [];
}
