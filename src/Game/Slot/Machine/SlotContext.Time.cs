using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

// The machine's own clock, which is paused while a dialog is open.
public partial class SlotContext
{
    readonly List<Tween> pausedTweenList = [];

    public bool ContextPaused { get; private set; }

    /// <summary>The machine has paused itself, for its pay table. Its music plays on.</summary>
    public bool InternalPaused { get; private set; }

    public Routine DelayCall(float delay, Action callBack) => StartCoroutine(Delay(delay, callBack));

    public void CancelDelayCall(Routine? handle) => handle?.Stop();

    public Routine StartCoroutine(IEnumerator<Wait> routine) => Launch.Stage.Routines.Start(transform, routine);

    public void StopCoroutine(Routine? routine) => routine?.Stop();

    IEnumerator<Wait> Delay(float delay, Action callBack)
    {
        // A call that falls due as a pause begins waits until the pause ends.
        for (float elapsed = 0; elapsed < delay || (ContextPaused && delay > 0);)
        {
            if (!ContextPaused)
                elapsed += Launch.Stage.Clock.Delta;
            yield return Wait.Frame;
        }
        callBack();
    }

    /// <summary>Calls at once, or at the end of the pause.</summary>
    IEnumerator<Wait> AfterPause(Action callBack)
    {
        while (ContextPaused)
            yield return Wait.Frame;
        callBack();
    }

    /// <summary>
    /// Stops all that moves in the machine. Under its pay table everything stands already, and the pay table itself must go
    /// on: only its own fade closes it.
    /// </summary>
    public void PauseMachine()
    {
        if (ContextPaused)
            return;
        foreach (var animator in transform.GetAllBelow<Animator>())
            animator.Enabled = false;
        foreach (var particles in transform.GetAllBelow<Particles>())
            particles.Paused = true;
        if (!InternalPaused)
        {
            AudioUtil.Instance.PauseMusic();
            foreach (var source in transform.GetAllBelow<SoundSource>())
                source.Volume = 0;
        }
        ContextPaused = true;
        PauseTweens();
    }

    /// <summary>What fades away does so to the end, or half of it would be seen under the dialog.</summary>
    void PauseTweens()
    {
        var title = GetView<SlotTitleView>()?.Transform;
        foreach (var tween in Launch.Stage.Tweens.Playing)
        {
            if (tween.Paused || tween.Node is not { } node || !node.IsBelow(transform)
                || (title != null && node.IsBelow(title)) || TweenCanNotPause.HasTween(tween)
                || tween.Target is Fade { Passive: true })
                continue;
            tween.Paused = true;
            pausedTweenList.Add(tween);
        }
    }

    public void UnPauseMachine()
    {
        // What was hidden meanwhile must move again when it is shown.
        foreach (var animator in transform.GetAllBelow<Animator>(hidden: true))
            animator.Enabled = true;
        foreach (var particles in transform.GetAllBelow<Particles>(hidden: true))
            particles.Paused = false;
        ContextPaused = false;
        if (!InternalPaused)
            AudioUtil.Instance.UnPauseMusic();
        activeProcess?.OnContextUnPause();
        foreach (var tween in pausedTweenList)
            tween.Paused = false;
        pausedTweenList.Clear();
    }

    public void PauseMachineWithInternal(bool isPause)
    {
        InternalPaused = isPause;
        if (isPause)
            PauseMachine();
        else
            UnPauseMachine();
    }

    /// <summary>Shows the pay table over the paused machine.</summary>
    public void ShowGameInfo()
    {
        if (SlotDialogUtil.Instance.GetDialog(MachineState.machineConfig.PayTableButtonPath) is not { } node)
            return;
        // Paused before the pay table is shown, so that its own animations run.
        PauseMachineWithInternal(true);
        SlotDialogUtil.Instance.ShowDialog(node);
        new GameRuleDialog(node).InitializeWith(this, () => InternalPaused = false);
    }

    public void OnMusicEnabled(bool enabled) => AudioUtil.Instance.OnMusicEnabled(enabled);
}
