/*
 * Pays out the link game once the state reports the award. CheckIsTriggerGrand shows the grand
 * jackpot dialog if there is one, and its callback starts CollectLinkSymbolWin, which queues the
 * rubies on a single sequence. Only after the last ruby is the server asked for the next spin
 * data; its answer leads to the win effect and then to EndLinkGame. That method undoes what the
 * way in has set on the wheels, counters and jackpot, and hands control back through
 * OnLinkHandleEnd.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

// After the last respin: the grand jackpot, then the rubies one by one, then back to the main reels.
public partial class LinkGameLogicHandler111006
{
    const float GrandCountTime = 1, PauseAfterGrand = 1;
    /// <summary>
    /// With three rubies and no jackpot they are collected at 1, 1.8 and 2.6 seconds, and the
    /// closing step comes at 3.9. Each count of .7 ends before the next ruby's turn.
    /// </summary>
    const float UntilFirstRuby = 1, RubyTime = .8f, RubyCountTime = .7f, RubyFlightTime = .4f, UntilClosing = .5f;
    const float PauseInFreeSpins = 2;

    SlotView WinSparks => context.GetView<SpinUIWinView111006>()!;

    protected override void ProcessLinkGameReward()
    {
        context.BackgroundView?.ShowLook("Link");
        CheckRewardOrNextLink();
    }

    void CheckIsTriggerGrand()
    {
        context.Frames().ClearAllLockedFrame();
        FadeOutMusic();
        if (linkGameState.grandJackpotRewardInfo is not { } grand)
        {
            // Zero stands for no jackpot: the sequence then skips that prize and its pause.
            CollectLinkSymbolWin(0);
            return;
        }
        PlaySound("Jackpot");
        SlotDialogUtil.Instance.ShowDialog<JackpotDialog111006>("Slot_111006_JackpotWin")!
            .InitializeWith(grand.winChips, GrandCountTime, () => CollectLinkSymbolWin(grand.winChips));
    }

    void CollectLinkSymbolWin(long jackpotWin)
    {
        var sequence = context.NewSequence();
        if (jackpotWin > 0)
        {
            CollectPrize(jackpotWin, RubyCountTime);
            sequence.Wait(PauseAfterGrand);
        }
        // One effect node serves all rubies and is moved from wheel to wheel, so it may be
        // destroyed only after the last of them.
        var effect = context.AddToMachine("Slot_111006_LinkSymbol_End");
        effect.Active = false;

        sequence.Wait(UntilFirstRuby);
        // Without rewards the loop adds nothing, and the sequence still runs on to the closing
        // step, which the game needs to leave the respins.
        foreach (var reward in (linkGameState.linkRewardInfos ?? []).OrderBy(reward => TurnOf(CellIndex(reward.Col, reward.Row))))
            sequence.Do(() => CollectRuby(reward, effect)).Wait(RubyTime);
        sequence.Wait(UntilClosing).Do(() => context.GetSpinFromServer(() =>
        {
            effect.Destroy();
            ShowBonusWinEffect(EndLinkGame);
        }));
    }

    void CollectRuby(LinkRewardConfig reward, Node effect)
    {
        var wheel = context.Wheel(CellIndex(reward.Col, reward.Row));
        wheel.SetHideMaskAlpha(DarkAlpha, RubyTime);
        // The effect is not placed under the wheel, so world positions are used. It has to be
        // moved first, because the flight starts from its position.
        effect.WorldPosition = wheel.Transform.WorldPosition;
        effect.Replay("Win");
        WinSparks.Transform.Replay("Win");
        Flight.Play(context, "Slot_111006_RubyFly", effect.WorldPosition, context.SpinUiView.GetWinLabelWorldPosition(), RubyFlightTime);
        PlaySound("LinkWin");
        CollectPrize(reward.WinChips, RubyCountTime);
    }

    void EndLinkGame()
    {
        MachineState.Jackpot.LockJackpot(false);
        WinSparks.SetActive(false);
        foreach (var wheel in context.Wheels())
        {
            // Removes the darkness that CollectRuby left and clears both fade flags before the
            // wheel is hidden.
            wheel.Brighten(0);
            wheel.SetActive(false);
            // Releases the locks set for held rubies; otherwise these reels would still be locked
            // at their next use. The two LetRoll calls reverse those in ResetAllWheels.
            wheel.ReelViews[0].IsLocked = false;
            wheel.LetRoll(EmptyFace, false);
            wheel.LetRoll(SymbolId.SYMBOL_ID_WILD, true);
        }
        ShowRespinUI(false);
        PlayMusic(MusicType.Normal);

        if (MachineState.FreeSpin.isFreeSpin)
        {
            context.BackgroundView?.UpdateSceneBackground(true);
            // In free spins control is handed on after two seconds, otherwise at once. Both paths
            // have to end in OnLinkHandleEnd.
            context.DelayCall(PauseInFreeSpins, OnLinkHandleEnd);
            return;
        }
        context.BackgroundView?.PlayBackgroundAnimation("LinkToBase");
        OnLinkHandleEnd();
    }
}
