/*
 * Strings tweens into steps and drives them from an endless tween, run, whose step callback is
 * Move. Then opens a step and With joins the last one; both mark the tween as held, so that
 * Tweens.Run leaves it alone. The whole chain has to be built before the next tween step, as run
 * stops once no step is left.
 */
namespace Parlune.Engine;

/// <summary>Waits, actions and tweens one after another, some side by side. It starts in the tween step after it was made.</summary>
public sealed class Sequence
{
    readonly Tweens tweens;
    readonly Node? node;
    readonly Tween run;
    readonly List<List<Tween>> steps = [];
    int at;
    bool rested;

    internal Sequence(Tweens tweens, Node? node)
    {
        this.tweens = tweens;
        this.node = node;
        run = tweens.Play(null, node, float.PositiveInfinity, () => _ => { }).OnStep(_ => Move());
    }

    public bool Playing => run.Playing;

    /// <summary>A wait of 0 takes until the next frame.</summary>
    public Sequence Wait(float seconds)
    {
        if (seconds > 0)
            return Then(tweens.Play(null, node, seconds, static () => static _ => { }));
        steps.Add([]);
        return this;
    }

    public Sequence Do(Action action) => Then(tweens.Play(null, node, 0, static () => static _ => { }).OnEnd(action));

    public Sequence Then(Tween tween)
    {
        steps.Add([]);
        return With(tween);
    }

    /// <summary>Plays beside the step before.</summary>
    public Sequence With(Tween tween)
    {
        if (steps.Count == 0)
            steps.Add([]);
        tween.Held = true;
        steps[^1].Add(tween);
        return this;
    }

    public void Stop() => run.Stop();

    void Move()
    {
        float left = tweens.Delta;
        while (run.Playing)
        {
            if (at == steps.Count)
            {
                run.Stop();
                return;
            }
            var step = steps[at];
            // An empty step gives up the rest of this frame once; on the next it passes with the
            // full delta.
            if (step.Count == 0 && !rested)
            {
                rested = true;
                return;
            }
            float rest = left;
            bool over = true;
            foreach (var tween in step)
            {
                if (!tween.Playing)
                    continue;
                // The tween that ends last decides: with .1 s to spend, leftovers of .03 and .06
                // pass .03 on to the next step.
                rest = Math.Min(rest, tweens.Move(tween, left));
                over &= !tween.Playing;
            }
            if (!over)
                return;
            left = rest;
            rested = false;
            at++;
        }
    }
}
