/*
 * Plays the respins by the status that the server's last answer left in LinkGameState112006.
 * HandleLogic keeps the continuation, then starts with the opening dialog or lets FollowStatus
 * choose. A jackpot or the whole win shows a dialog that ends in a new request, and OnEvent leads
 * its answer back to FollowStatus, until a status ends in OnLinkHandleEnd. The state must
 * therefore be updated before this code runs. ShowPanel swaps the panels on the way in and out,
 * and one number stands for a jackpot's level, its tower and its reel.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Stonehiss.ExtraInfo112006.LinkStatus;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>The respins: gems fly into the towers, a full tower pays its jackpot, and its reel is out of the game.</summary>
public class LinkGameLogicHandler112006(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    const float FirstRespinDelay = 1, WinEffectDelay = .5f, CountTime = 2;
    const int ReelCells = 5;

    readonly List<List<int>> linkDefaultList = [.. Jackpots.Select(_ => Enumerable.Repeat(NoGem, ReelCells).ToList())];

    LinkGameState112006 Link => MachineState.Link();
    /// <summary>
    /// Taken as present, so read it only in a status that comes with link info.
    /// </summary>
    ExtraInfo112006.LinkInfo Info => Link.linkInfo!;
    WheelBonusView112006 BonusView => context.GetView<WheelBonusView112006>()!;
    GemCollectView112006 GemCollectView => context.GetView<GemCollectView112006>()!;
    /// <summary>
    /// Numbers outside the jackpots are dropped because the rest go straight into ReelViews as an
    /// index. A missing list counts as no reel won.
    /// </summary>
    IEnumerable<int> WonReels => Info.currentLockColumns?.Where(IsLevel) ?? [];

    static bool IsLevel(int level) => level >= 0 && level < Jackpots.Length;

    /// <summary>
    /// BONUS_FINISH counts too, although no respin is left then: the base panel still has to come
    /// back.
    /// </summary>
    public override bool HasLogicToHandle(ProcessType processType) => Link.LinkStatus is not (UNDEFINED or CHOOSE_FREE_SPIN_SYMBOL);

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onLinkGameEndCallback = continuation;
        context.SpinUiView.ShowSpinButton(false);
        if (Link.LinkStatus == BONUS_START)
            ProcessLinkGameStart();
        else
            FollowStatus();
    }

    /// <summary>The answers to the requests that collect a jackpot and the whole win.</summary>
    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (type == SlotEventType.TYPE_SPIN_RESULT_RECEIVED)
            FollowStatus();
    }

    /// <summary>
    /// Redraws a running game without dialogs or flights. BONUS_START needs nothing here, as
    /// HandleLogic plays its opening from the beginning.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        context.SpinUiView.ShowSpinButton(false);
        if (!Link.IsLinkGameRespin)
            return;
        LinkGameSceneChange();
        ReconnectUpdateShow();
    }

    protected override void ProcessLinkGameStart() => ShowLinkGameEnterDialog();

    protected override void OnLinkHandleEnd()
    {
        if (!Link.IsLinkFinish)
            BonusView.UpdateTimeShow(Info);
        base.OnLinkHandleEnd();
    }

    void FollowStatus()
    {
        switch (Link.LinkStatus)
        {
            case BONUS_RUNNING: RevealGems(Jackpots.Length, OnLinkHandleEnd); break;
            // Reveals the towers up to the one that pays: level 2 gives 3, so towers 0, 1 and 2.
            // New gems of the towers after it aren't counted as shown yet and fly in with a later
            // answer.
            case BONUS_SINGLE_REWARD: RevealGems(Info.singeRewardJackpotLevel + 1, ShowJackPotSingleWinDialog); break;
            case BONUS_REWARD: RevealGems(Jackpots.Length, ShowAwardDialog); break;
            case BONUS_FINISH: OnLinkGameFinish(); break;
        }
    }

    void ShowLinkGameEnterDialog()
    {
        PlaySound("LinkStart");
        SlotDialogUtil.Instance.ShowDialog<LinkBeginDialog112006>("Slot_112006_LinkBeginDialog")!
            .InitialWith(Info.respinTotalCount, () => ShowSceneChangeAnime(OnLinkHandleEnd));
    }

    /// <summary>
    /// The panels change first and the effect plays over the new one. Its end isn't awaited; the
    /// fixed delay decides when the game goes on.
    /// </summary>
    void ShowSceneChangeAnime(Action callBack)
    {
        LinkGameSceneChange();
        Shatter();
        context.DelayCall(FirstRespinDelay, callBack);
    }

    void LinkGameSceneChange()
    {
        var panel = ShowPanel(LinkPanel);
        panel.UpdateSymbolSequence(linkDefaultList);
        panel.PlayPanelBackgroundAnimation("Link");
        foreach (var reel in panel.ReelViews)
        {
            // Undoes CoverReel and LockColumn, which may have hidden and locked reels in an
            // earlier round of respins.
            reel.SetActive(true);
            reel.IsLocked = false;
        }
        BonusView.UpdateTimeShow(Info);
        context.BackgroundView!.ShowLook("Link");
        PlayMusic(MusicType.Link);
    }

    void BaseGameSceneChange()
    {
        var panel = ShowPanel(BasePanel);
        RestoreTriggerGrid(panel);
        panel.AnimationPlayController.StopAllBlinkAnimation();
        // Respins can be won during free spins, so the look and the music to return to depend on
        // it.
        bool free = MachineState.FreeSpin.isFreeSpin;
        panel.UpdatePanelBackground(free);
        context.BackgroundView!.UpdateSceneBackground(free);
        PlayMusic(free ? MusicType.Free : MusicType.Normal);
    }

    /// <summary>Changes to a panel with all that stands round it.</summary>
    PanelView ShowPanel(int index)
    {
        bool link = index == LinkPanel;
        // Has to come before the assignment below, which makes the property point to the new
        // panel.
        context.ActivePanelView.SetActive(false);
        var panel = context.ActivePanelView = context.PanelViews[index];
        panel.SetActive(true);
        MachineState.Jackpot.LockJackpot(link);
        context.JackpotViews[BasePanel].SetActive(!link);
        context.JackpotViews[LinkPanel].SetActive(link);
        BonusView.ClearMaskShow();
        BonusView.SetActive(link);
        GemCollectView.ClearAllGems();
        GemCollectView.SetActive(link);
        context.GetView<BgView112006>()!.SetActive(!link);
        return panel;
    }

    void Shatter() => CutScene.Play(context, "Slot_112006_Shatter", () => { });

    /// <summary>
    /// Has to follow LinkGameSceneChange, which clears gems and slabs. SetGemShow also counts the
    /// gems as shown, so a later RevealGems with the same numbers lets none fly twice and just
    /// waits out the short pause.
    /// </summary>
    void ReconnectUpdateShow()
    {
        GemCollectView.SetGemShow(Info.currentRespinResult ?? []);
        foreach (int reel in WonReels)
            CoverReel(reel);
    }

    void CoverReel(int reel)
    {
        context.ActivePanelView.ReelViews[reel].SetActive(false);
        BonusView.ShowMask(reel);
    }

    void LockColumn()
    {
        foreach (int reel in WonReels)
            context.ActivePanelView.ReelViews[reel].IsLocked = true;
    }

    /// <summary>
    /// Locks the won reels anew with each answer, since the list may have grown, then calls back
    /// when the last tower has had its time.
    /// </summary>
    void RevealGems(int towers, Action callback)
    {
        LockColumn();
        GemCollectView.UpdateGemShow(Info.currentRespinResult ?? [], callback, towers);
    }

    void ShowJackPotSingleWinDialog()
    {
        // Read before the dialog opens, so that the amount shown is also the amount collected.
        var (level, chips) = (Info.singeRewardJackpotLevel, Info.singeRewardWinChips);
        void Collect()
        {
            CollectPrize(chips, CountTime);
            context.GetSpinFromServer();
        }
        // Without a valid level there is no dialog or reel to name. The chips are still collected
        // and the request still sent, or the respins would stop here.
        if (!IsLevel(level))
        {
            GameDebugLog.LogError($"A jackpot of level {level} was won, but there is none.");
            Collect();
            return;
        }
        PlaySound("Jackpot");
        SlotDialogUtil.Instance.ShowDialog<JackPotWinDialog112006>($"Slot_112006_Jackpot_Win_{Jackpots[level]}")!.InitialWith(chips, () =>
        {
            CoverReel(level);
            PlaySound("ReelLock");
            Collect();
        });
    }

    /// <summary>
    /// Both dialogs end in the same request, so a round that won 0 chips also gets the answer that
    /// finishes it.
    /// </summary>
    void ShowAwardDialog()
    {
        long chips = Info.accumulativeWinChips;
        PlaySound(chips > 0 ? "TotalWin" : "BetterLuck");
        SlotDialogUtil.Instance.ShowDialog<LinkEndDialog112006>(chips > 0 ? "Slot_112006_LinkEndDialog" : "Slot_112006_LinkLossDialog")!
            .InitialWith(chips, () => context.GetSpinFromServer());
    }

    void OnLinkGameFinish()
    {
        BaseGameSceneChange();
        Shatter();
        context.DelayCall(WinEffectDelay, () => ShowBonusWinEffect(OnLinkHandleEnd));
    }
}
