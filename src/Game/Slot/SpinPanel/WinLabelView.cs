/*
 * Shows a win sum in a plain or a large label and keeps the number, the tweens, the count-up sound
 * and the end time together. winCoinNum is the sum that the next count starts from; it takes the
 * new target as soon as a count begins, not when it ends. A count finishes by itself in its end
 * callback, or StopWinAnimation cuts it short and shows the target. Both ways of starting or
 * stopping a count first clear running tweens through StopCounting, so that two animations don't
 * write to the same label.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>The win on the spin panel. It is counted up to each new sum; a large one in an enlarged display.</summary>
public class WinLabelView
{
    const float LargeWinTail = 1;
    const float FadeTime = 1;
    const float FadeDelay = .5f;

    readonly Label winText;
    readonly Label largeWinText;
    readonly Animator? winAnimationAnimator;
    long winCoinNum;
    double numAnimationEnd;
    string? numAnimationStopAudioName;
    SoundSource? numAnimationAudioSource;
    Sequence? fadeSequence;

    public WinLabelView(Node panel)
    {
        winText = panel.Need<Label>("WinText");
        largeWinText = panel.Need<Label>("WinAnimation/LargeWinText");
        winAnimationAnimator = panel.Get<Animator>();
    }

    public Vector3 GetWinLabelWorldPosition() => winText.Node.WorldPosition;

    /// <summary>Seconds until the running count-up, with the tail of a large win, is over.</summary>
    public float GetNumAnimationEndTime() => (float)Math.Max(0, numAnimationEnd - Launch.Stage.Clock.Time);

    public void UpdateWinLabelChips(long winChips)
    {
        winCoinNum = winChips;
        Calm();
        winText.Text = largeWinText.Text = winChips == 0 ? "" : winChips.GetCommaFormat();
    }

    /// <summary>Counts the label up from what it shows.</summary>
    public void UpdateWinLabelChipsWithAnimation(long winChips, float duration, bool winOutAni, string? audioName, string? stopAudioName)
    {
        // A sum that is already shown or on its way doesn't restart the count.
        if (winChips <= 0 || winChips == winCoinNum)
            return;
        StopCounting();
        if (winOutAni)
            winAnimationAnimator?.Play("Start");
        else if (ShowsLargeWin)
            winAnimationAnimator!.Play("End");
        var label = winOutAni ? largeWinText : winText;
        Launch.Stage.Tweens.Chips(label.Node, winCoinNum, winChips, duration, chips => label.Write($"{chips:N0}")).OnEnd(() =>
        {
            winText.Text = winChips.GetCommaFormat();
            if (winOutAni)
                winAnimationAnimator?.Play("End");
            else
                FlyUtils.Bump(winText.Node);
            EndCountSound();
        });
        // A count of 2 seconds ends after 2 for the plain label and after 2 + 1 = 3 for the large
        // one.
        numAnimationEnd = Launch.Stage.Clock.Time + duration + (winOutAni ? LargeWinTail : 0);
        numAnimationStopAudioName = stopAudioName;
        numAnimationAudioSource = string.IsNullOrEmpty(audioName) ? null : AudioUtil.Instance.PlayAudioFx(audioName);
        winCoinNum = winChips;
    }

    /// <summary>Ends any count-up at once. With 0, the last win fades away.</summary>
    public void StopWinAnimation(long endWinCoinNum)
    {
        StopCounting();
        // Read before End is played, because the answer also sets the fade delay below.
        bool large = ShowsLargeWin;
        if (large)
            winAnimationAnimator!.Play("End");
        // winCoinNum already holds the target of a count under way, so the label jumps to the full
        // sum.
        UpdateWinLabelChips(winCoinNum);
        if (endWinCoinNum == 0)
            fadeSequence = Launch.Stage.Tweens.Sequence(winText.Node).Wait(large ? FadeDelay : 0).Then(winText.TweenAlpha(0, FadeTime));
        EndCountSound();
        numAnimationEnd = 0;
        // Set after the old sum is shown, since it is the start for the next count: with 0, the
        // old win fades out while the next one counts from 0.
        winCoinNum = endWinCoinNum;
    }

    /// <summary>
    /// False without an animator, which is what lets callers use the animator unchecked.
    /// </summary>
    bool ShowsLargeWin => winAnimationAnimator?.State is "Loop" or "Start";

    void Calm()
    {
        // A fade cut short would otherwise leave the label partly transparent.
        Launch.Stage.Tweens.Stop(winText.Node);
        winText.Node.Scale = Vector3.One;
        winText.Color = new SKColorF(1, 1, 1, 1);
    }

    void StopCounting()
    {
        Calm();
        Launch.Stage.Tweens.Stop(largeWinText.Node);
        fadeSequence?.Stop();
        fadeSequence = null;
    }

    void EndCountSound()
    {
        if (numAnimationAudioSource is { Playing: true } source)
        {
            source.Stop();
            if (!string.IsNullOrEmpty(numAnimationStopAudioName))
                AudioUtil.Instance.PlayAudioFx(numAnimationStopAudioName);
        }
        numAnimationAudioSource = null;
    }
}
