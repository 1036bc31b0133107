/*
 * Drives the link game by its status: start, respin, pick, award and finish. HandleLogic stores
 * the continuation, and OnLinkHandleEnd is where it is handed back, after the start show, after
 * each respin and after the finish. Pick and award hold the step open and move on through server
 * answers in OnEvent. The look of the bonus is put on by ShowLinkLook and taken off by
 * LeaveLinkLook, so a change to one usually needs its counterpart in the other.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>
/// The chili bonus. Each respin is a sub-round of its own; picks, award and finish stay inside one step and send their
/// requests from there.
/// </summary>
public partial class Slot111003LinkGameLogicHandler(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    const float HandOverDelay = .1f;

    readonly Slot111003ExtraInfoState extraInfoState = context.MachineState.Extra();
    readonly Slot111003TopBannerView topBannerView = context.Banner();
    readonly Slot111003EffectShowView effects = context.Effects();
    readonly Slot111003PanelView panel = context.Panel();
    readonly Slot111003JackPotView ladder = context.Ladder();

    LinkGameState Link => MachineState.LinkGame;

    /// <summary>The covers of the chilis that came with the last answer.</summary>
    List<Node> NewBlockViews => [.. MachineState.BonusGame.bonusLines?.Select(cell => panel.Reel(cell.col).BlockView(cell.row)) ?? []];

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Kept in a field because the step may end much later, from a delayed call or a server
        // answer.
        onLinkGameEndCallback = continuation;
        StopSound("BonusReel");
        switch (Link.status)
        {
            case LinkStatusType.START: ProcessLinkGameStart(); break;
            case LinkStatusType.RE_SPIN: ProcessLinkRespin(); break;
            case LinkStatusType.PICK: ProcessLinkPick(); break;
            case LinkStatusType.AWARD: ProcessLinkAward(); break;
            default: OnLinkHandleEnd(); break;
        }
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        context.SpinUiView.ShowStopButton(false);
        RestoreTriggerSymbols();
        // A start is still to be played in full by HandleLogic, and a finish has no bonus look
        // left to restore, so both need just the trigger symbols.
        if (Link.IsLinkStart || Link.IsLinkFinish)
            return;

        PlayMusic(MusicType.Bonus);
        ladder.PlayEnterLinkAnime(extraInfoState.JackpotCount);
        // Must precede ReconnectLinkPick: it hides the covers and shows the respin banner, which
        // would undo the opened covers and the pick banner.
        ShowLinkLook();
        if (!Link.IsLinkRespin)
            ReconnectLinkPick();
    }

    protected override void OnLinkHandleEnd()
    {
        // The field is emptied before the delay, so a second call hands over nothing and the flow
        // can't go on twice. It also leaves the field free for the next step's continuation.
        var continuation = onLinkGameEndCallback;
        onLinkGameEndCallback = null;
        context.DelayCall(HandOverDelay, () => continuation?.Invoke(null));
    }

    protected override void ProcessLinkGameStart()
    {
        ladder.PlayEnterLinkAnime(extraInfoState.JackpotCount);
        After("bonusJackpotDownDuring", () =>
        {
            FadeOutMusic();
            PlaySound("BonusStart");
            var notice = SlotDialogUtil.Instance.ShowDialog<SlotDialog>("Slot_111003_PanelBonus");
            After("bonusGamePanelShowDurning", () =>
            {
                notice?.Close();
                EnterBehindCutScene();
            });
        });
    }

    void EnterBehindCutScene()
    {
        // Scheduled before the cut scene starts, so the look changes while the scene plays; the
        // delay in the machine file has to be shorter than the scene.
        After("bonueSwitchBkDelay", ShowLinkLook);
        effects.PlayBonusCutScene(() =>
        {
            panel.AnimationPlayController.StopAllBlinkAnimation();
            After("CutSceneSpinDuring", () =>
            {
                PlaySound("BonusSpinChange");
                StartNextRespin();
            });
        });
    }

    void ShowLinkLook()
    {
        panel.ShowLinkGameMask(true);
        context.Town().UpdateSceneBackground(TownLook.Link);
        topBannerView.ShowRespinUI();
        topBannerView.SetRespinNum(Link.LeftCount);
        context.SpinUiView.ShowStopButton(false);
        ShowUIBlock();
        MachineState.Jackpot.LockJackpot(true);
    }

    void ShowUIBlock()
    {
        // All covers are hidden before those of the last answer are shown, so none is left over
        // from earlier.
        panel.SetEnableLinkLayer(true);
        panel.HideBlockViews();
        NewBlockViews.ForEach(cover => cover.Active = true);
    }

    void ProcessLinkRespin()
    {
        // Read once and kept, because the property builds its list anew from the state at each
        // call; the delayed part then works on the same covers.
        var covers = NewBlockViews;
        covers.ForEach(cover => cover.Show("Appear"));
        foreach (var reel in panel.Reels)
            reel.MaskLinkCells(Masking.Inside);
        // Without a new chili there is nothing to show, so a single wait leads to the next respin.
        // Otherwise the covers appear first, and the counter is refreshed after that.
        if (covers.Count == 0)
        {
            After("respinDelayTime", StartNextRespin);
            return;
        }

        After("respinAppearAnimeDelayTime", () =>
        {
            covers.ForEach(cover => cover.Show("Normal"));
            topBannerView.PlayRefreshSpinCountAnime();
            topBannerView.SetRespinNum(Link.LeftCount);
            After("respinWinDelayTime", StartNextRespin);
        });
    }

    /// <summary>
    /// Continues the flow instead of spinning here: the respin itself is started by the steps that
    /// follow this one.
    /// </summary>
    void StartNextRespin()
    {
        topBannerView.UpdateRespinNum(Link.LeftCount);
        OnLinkHandleEnd();
    }

    void ProcessLinkFinish()
    {
        After("bonueSwitchBkDelay", LeaveLinkLook);
        effects.PlayBonusCutScene(() => ShowBonusWinEffect(End));

        void End()
        {
            // The flow goes on after HandOverDelay, so the music that matches the coming spins is
            // already chosen by then.
            OnLinkHandleEnd();
            PlayMusic(MachineState.FreeSpin.isFreeSpin ? MusicType.Free : MusicType.Normal);
        }
    }

    void LeaveLinkLook()
    {
        var free = MachineState.FreeSpin;
        context.Town().UpdateSceneBackground(free.isFreeSpin ? TownLook.Free : TownLook.Normal);
        context.BannerHandler().ShowSunCounter();
        panel.ShowLinkGameMask(false);
        panel.SetEnableLinkLayer(false);
        panel.ClearAllLinkCells();
        // Refresh gives the nodes back the name PickItem, by which ItemAt looks them up. It has to
        // run before Clear, which drops the views, or the next bonus would search for a name that
        // is gone.
        foreach (var item in pickItemViews.Values)
            item.Refresh();
        pickItemViews.Clear();
        RestoreTriggerSymbols();
        MachineState.Jackpot.LockJackpot(false);
        ladder.HideEffectPos();
        // A coming free spin takes precedence over auto spin, and the plain spin button is left
        // for when neither applies.
        if (free.NextIsFreeSpin)
            context.SpinUiView.ShowStopButton(false);
        else if (MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowAutoStopButton(true);
        else
            context.SpinUiView.ShowSpinButton(false);
    }

    void RestoreTriggerSymbols() => RestoreTriggerGrid(panel);

    /// <summary>Calls back after a time from the machine file.</summary>
    void After(string key, Action action) => context.DelayCall(MachineState.Seconds(key), action);
}
