/*
 * Leads from the reels into the wheel game as a chain of delayed calls and board callbacks.
 * OnEnterScatterGame puts up a first board and, on timers of its own, darkens the background and
 * fades the reels. When that board's clip ends, SetScatterGameInitDisplay moves the wheel in, and
 * once it has arrived a second board waits for a tap. The tap brings in the bonus panel and the
 * spin button, and shortly after the box that takes the player's taps. Delays count from the call
 * that sets them, so changing one shifts what follows it.
 */
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Hornwind;

// The way into the wheel game: the reels fade behind a board, and the wheel moves into their place.
public partial class ScatterGameLogicHandler112005
{
    const float NightfallDelay = 1.5f;
    const float FadeOutDelay = 3;
    const float FadeOutTime = .6f;
    const float PressBoardDelay = .5f;
    const float FirstTapDelay = 1;
    const int StepsPerFade = 10;
    const float SlowFadeStep = .1f;

    static readonly Vector3 JackpotPlace = new(0, -1.43f, 0);
    static readonly Vector3 WheelPlace = new(-6.44f, -1.1f, 0);
    static readonly int[] FadingOut = [210, 175, 125, 100, 50, 0];
    static readonly int[] JackpotsFadingIn = [0, 25, 50, 75, 100, 125, 150, 175, 200, 230, 255];
    static readonly int[] TallyFadingIn = [0, 50, 75, 100, 125, 150, 175, 200, 230, 255];

    float ChangeTime => MachineState.Seconds("circleWheelChangeTime");

    void OnEnterScatterGame()
    {
        context.SpinUiView.ShowStopButton(false);
        PlayMusic(MusicType.Bonus);
        PlaySound("BonusStart");

        var board = new BonusBeginUIView112005(PutOnOverlay("Slot_112005_BonusBegin"), context);
        board.InitView(MachineState.Free().wheelBaseFreeCount);
        board.SetOverCallBack(() =>
        {
            SetScatterGameInitDisplay(isReconnect: false);
            // Waits out the wheel's move and then half a second more, so the second board does not
            // cover a wheel still in motion.
            context.DelayCall(ChangeTime + PressBoardDelay, ShowPressBoard);
        });
        context.AddView(board);
        context.DelayCall(NightfallDelay, () => context.BackgroundView!.PlayBackgroundAnimation("NormalToFree"));
        context.DelayCall(FadeOutDelay, HandlerFadeOut);
    }

    void ShowPressBoard()
    {
        var board = new BonusPressUIView112005(PutOnOverlay("Slot_112005_BonusPress"), context);
        board.SetOverCallBack(() =>
        {
            // Activated before the fade, whose first opacity is 0, so the panel grows out of
            // nothing instead of popping up.
            Panel.BonusPanel.Active = true;
            FadeInSteps(Panel.BonusPanel, TallyFadingIn, SlowFadeStep);
            ChangeBonusPanelData(0, 0, isReconnect: false);
            PlayMusic(MusicType.Bonus);
            ShowSpinButton(animated: true);
            context.DelayCall(FirstTapDelay, AddAllScreenBox);
        });
        context.AddView(board);
    }

    /// <summary>
    /// Activates the overlay first, as it rests inactive and the closing tip switches it off again.
    /// </summary>
    Node PutOnOverlay(string address)
    {
        context.Overlay().SetActive(true);
        return context.AddToMachine(address, context.Overlay().dialogCanvas.Node);
    }

    /// <summary>
    /// Brings the screen to the state in which the wheel can be rolled. A reconnecting player gets
    /// the end positions at once, others see the wheel travel there while the jackpots fade in.
    /// </summary>
    void SetScatterGameInitDisplay(bool isReconnect)
    {
        Panel.JackpotArea.Position = JackpotPlace;
        context.Jackpots().HideCollectBtn();
        // Deactivated outright because a reconnect has no fade behind it; on the normal way the
        // pieces have been faded beforehand.
        Panel.Frame.Active = Panel.ReelBacks.Active = Panel.ReelContainer.Active = false;
        if (isReconnect)
        {
            (Panel.WheelHolder.Position, Panel.WheelHolder.Scale) = (WheelPlace, Vector3.One);
        }
        else
        {
            PlaySound("WheelMove");
            Panel.WheelHolder.TweenScale(1, ChangeTime);
            Panel.WheelHolder.TweenPosition(WheelPlace, ChangeTime);
            // Eleven opacities make ten steps, so the last one, 255, lands exactly when the
            // wheel's move ends.
            FadeInSteps(Panel.JackpotArea, JackpotsFadingIn, ChangeTime / StepsPerFade);
        }
        // The idle turning must stop before the player's roll; from here on the controller reports
        // the end of a spin to EndWheelSpin.
        Wheel.StopSlowRollWheel();
        Wheel.wheelController.endSpinHandler = EndWheelSpin;
    }

    void HandlerFadeOut()
    {
        // Gives .6 / 10 = .06 seconds a step, so the six opacities are set from 0 to .3 seconds.
        const float step = FadeOutTime / StepsPerFade;
        FadeInSteps(Panel.Frame, FadingOut, step);
        FadeInSteps(Panel.ReelBacks, FadingOut, step);
        FadeInSteps(Panel.JackpotArea, FadingOut, step);
        FadeInSteps(Panel.ReelContainer, FadingOut, SlowFadeStep);
        context.DelayCall(step * (FadingOut.Length - 1), () => Panel.ReelContainer.Active = false);
    }

    /// <summary>Gives a piece with all below it these opacities, out of 255, one after the other.</summary>
    void FadeInSteps(Node piece, int[] opacities, float step)
    {
        // The Fade is fetched once and shared by the delayed calls. A second run on the same piece
        // writes to the same Fade, so two runs must not overlap in time.
        var fade = piece.GetOrAdd<Fade>();
        // The first opacity is scheduled with a delay of 0 and the rest at multiples of the step;
        // 125 becomes 125 / 255, about .49.
        foreach (var (index, opacity) in opacities.Index())
            context.DelayCall(index * step, () => fade.Alpha = opacity / 255f);
    }
}
