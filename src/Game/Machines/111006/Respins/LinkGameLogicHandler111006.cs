/*
 * Leads into the respins and keeps their count. A fresh start goes through the banner sequence, a
 * returning player through HandleRestoreStateLogic, and each later respin through ProcessLinkGame.
 * CheckRewardOrNextLink then shows the count and either starts the award or takes one off the
 * display and ends the handler's turn. The flags isEnterRoom and isLinkStart tell the shared
 * methods which way was taken, and hold until that first check.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>The respins on the small wheels. This file has the way in, also for a player who comes back, and the counting.</summary>
public partial class LinkGameLogicHandler111006 : LinkGameLogicHandler
{
    const int FullCount = 3;

    // The intro's waits, one after the other.
    const float UntilBanner = 1, BannerTime = 2.5f, UntilStart = .5f, UntilFirstCheck = 1;

    /// <summary>
    /// From ShowBonusBegin to the first check the intro's waits add up to 5 seconds; the first
    /// respin follows 1.1 seconds after that.
    /// </summary>
    const float UntilConsume = 1, UntilRespin = .1f;
    const float DarkAlpha = .5f;
    const int DarkenFrames = 20;

    /// <summary>Where a counter stands while it is in use, and where it slides to.</summary>
    const float CounterInX = 4.6f, CounterOutX = 3.3f, CounterSlideTime = .2f;

    readonly LinkGameState111006 linkGameState;
    readonly LinkCountView111006 respinCounter;
    bool isEnterRoom;
    bool isLinkStart;

    public LinkGameLogicHandler111006(ISlotLogicContext context) : base(context)
    {
        blockers = [ProcessBlockType.TYPE_WIN_LINE_ANIMATION];
        linkGameState = MachineState.Link();
        respinCounter = context.GetView<LinkCountView111006>()!;
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // Has to be set before ResetAllWheels, which uses it to rebuild the rubies instead of
        // keeping what the wheels show.
        isEnterRoom = true;
        ShowRespinUI(true);
        ResetAllWheels();
        MachineState.Jackpot.LockJackpot(true);
        PlayMusic(MusicType.Link);
    }

    protected override void ProcessLinkGameStart()
    {
        isLinkStart = true;
        ShowBonusBegin();
    }

    protected override void ProcessLinkGame()
    {
        context.BackgroundView?.ShowLook("Link");
        LockedNewAppearWheel();
        CheckRewardOrNextLink();
    }

    void ShowBonusBegin()
    {
        FadeOutMusic();
        MachineState.Jackpot.LockJackpot(true);
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        context.Frames().ClearAllLockedFrame();
        // Must come before the scene is shown: it marks the wheels that FadeOut will darken.
        ResetAllWheels();

        // Shared by two steps of the sequence: one creates the banner, a later one destroys it.
        Node? banner = null;
        context.NewSequence()
            .Wait(UntilBanner)
            .Do(() =>
            {
                PlaySound("LinkStart");
                banner = context.AddToMachine("Slot_111006_BonusBegin", context.UICanvas[0]);
                banner.Index = 0;
            })
            .Wait(BannerTime)
            .Do(() =>
            {
                banner?.Destroy();
                ShowLinkScene();
            })
            .Wait(UntilStart)
            .Do(StartLinkGame);
    }

    void ShowLinkScene()
    {
        ShowRespinUI(true);
        context.StartCoroutine(FadeOut());
        PlayMusic(MusicType.Link);
        context.BackgroundView?.PlayBackgroundAnimation("BaseToLink");
        MachineState.MainPanel().SetInLinkState();
    }

    void StartLinkGame() => context.NewSequence().Wait(UntilFirstCheck).Do(CheckRewardOrNextLink);

    void ResetAllWheels()
    {
        foreach (var wheel in context.Wheels())
        {
            wheel.SetActive(true);
            // Has to come before Dim, because it clears the flags that Dim sets.
            wheel.Brighten(0);
            wheel.SetBorderVisible(true);
            // In respins empty faces may roll and wilds may not. EndLinkGame sets both back.
            wheel.LetRoll(EmptyFace, true);
            wheel.LetRoll(SymbolId.SYMBOL_ID_WILD, false);

            // A ruby that is shown again has forgotten which look it had.
            foreach (var cell in wheel.ReelViews[0].SymbolContainerViews)
                cell.symbolView?.extraInfo?.UpdateExtraInfo(cell.symbolView);

            // A wheel with a ruby is held. On a return the others are emptied, and on a fresh
            // start they are dimmed.
            if (linkGameState.GetReceivedExtraSpinResult(wheel.panelId) != null)
                HoldRuby(wheel);
            else if (isEnterRoom)
                wheel.ReelViews[0].UpdateSymbol(0, null);
            else
                Dim(wheel);
        }
    }

    void HoldRuby(PanelView111006 wheel)
    {
        var reel = wheel.ReelViews[0];
        reel.IsLocked = true;
        context.Frames().CreasteNewLockFrame(wheel.panelId - 1);
        // On a fresh start the ruby is already on the wheel. After a return it has to be made anew
        // from the result, and is put on the reel before it gets its extra data.
        if (!isEnterRoom)
            return;
        var config = wheel.PanelState.GetSymbolConfigSet().GetSymbol(LinkRuby)!;
        var ruby = context.ResourceProvider.GetSlotSymbol(config)!;
        reel.UpdateSymbol(0, ruby);
        ruby.UpdateSymbolExtraData(wheel.PanelState.GetResultSymbolExtraData(reel, config, 0));
    }

    /// <summary>Until the first respin, a cell without a ruby goes on showing its wild or the main reel's symbol.</summary>
    static void Dim(PanelView111006 wheel)
    {
        // Marks the wheel for FadeOut, and for a gradual Brighten later. A wild stays opaque under
        // the mask; any other wheel turns transparent, so that the main symbol shows through.
        wheel.ChangeHideMaskAnim = true;
        if (wheel.PanelState.At(0, 0) == SymbolId.SYMBOL_ID_WILD)
            return;
        wheel.SetSpritesAlpha(0, 0);
        wheel.ChangeSpritesAnim = true;
        wheel.ReelViews[0].UpdateSymbol(0, null);
    }

    IEnumerator<Wait> FadeOut()
    {
        // The list is taken once, at the first step, so the same wheels are darkened to the end.
        var dimmed = context.Wheels().Where(wheel => wheel.ChangeHideMaskAnim).ToList();
        for (int frame = 0; frame <= DarkenFrames; frame++)
        {
            // Alpha rises by .025 a frame: 0 at frame 0, .25 at frame 10 and .5 at frame 20. The
            // pace follows the frame rate, not the clock.
            foreach (var wheel in dimmed)
                wheel.SetHideMaskAlpha(frame * DarkAlpha / DarkenFrames, 0);
            yield return Wait.Frame;
        }
    }

    void LockedNewAppearWheel()
    {
        foreach (var wheel in context.Wheels())
        {
            wheel.SetBorderVisible(true);
            // Only adds locks: a wheel held earlier stays held until EndLinkGame releases it.
            wheel.ReelViews[0].IsLocked |= linkGameState.GetReceivedExtraSpinResult(wheel.panelId) != null;
        }
    }

    void CheckRewardOrNextLink()
    {
        // The count is updated before the flags are cleared; the other way round, the opening
        // count of 3 would be celebrated as a reset.
        UpdateReSpinCount(linkGameState.LeftCount, needReset: true);
        isLinkStart = isEnterRoom = false;
        if (linkGameState.IsLinkAward)
        {
            CheckIsTriggerGrand();
            return;
        }
        context.NewSequence()
            .Wait(UntilConsume)
            .Do(() =>
            {
                // Only the display goes down, say from 3 to 2; the state's own count is not
                // changed here.
                UpdateReSpinCount(linkGameState.LeftCount - 1, needReset: false);
                PlaySound("LinkConsume");
            })
            .Wait(UntilRespin)
            .Do(OnLinkHandleEnd);
    }

    void UpdateReSpinCount(int leftCount, bool needReset)
    {
        // A full count means a reset only in the middle of the game. At the start or on a return 3
        // is simply the count to show, and the display's own step down passes needReset as false.
        bool resets = needReset && leftCount == FullCount && !isLinkStart && !isEnterRoom;
        respinCounter.SetActive(true);
        respinCounter.UpdateReSpinCount(leftCount, resets);
        if (!resets)
            return;
        ((PanelView111006)context.PanelViews[0]).PlayLinkCountResetAnim();
        PlaySound("LinkReset");
        context.Brood().Cheer();
    }

    void ShowRespinUI(bool visible)
    {
        respinCounter.UpdateReSpinCount(FullCount, isAnim: false);
        context.ShowSpinCount();
        // The respin counter and the other two move in opposite directions, so one group replaces
        // the other.
        Slide(respinCounter, visible);
        Slide(context.GetView<SpinCountView111006>()!, !visible);
        Slide(context.GetView<SuperBonusCountView111006>()!, !visible);
    }

    static void Slide(SlotView counter, bool inUse)
    {
        if (inUse)
            counter.SetActive(true);
        // A counter on its way in is activated before it moves; one on its way out stays visible
        // until the slide has ended.
        counter.Transform.TweenX(inUse ? CounterInX : CounterOutX, CounterSlideTime).OnEnd(() => counter.SetActive(inUse));
    }
}
