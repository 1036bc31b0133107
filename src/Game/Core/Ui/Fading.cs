using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>For what would else be there, or gone, from one frame to the next.</summary>
public static class Fading
{
    /// <summary>Ends a node for the game at once, while the player still sees it fade.</summary>
    public static void FadeAway(this Node node)
    {
        if (!node.ActiveInTree || node.Get<Fade>() is { Alpha: 0 })
        {
            node.Destroy();
            return;
        }
        node.Retire();
        // Another clip of it might end meanwhile and call the game once more.
        node.Get<Animator>()?.Enabled = false;
        node.Get<Fade>()!.TweenAlpha(0, DimLayer.FadeTime).OnEnd(node.Destroy);
    }

    /// <summary>It takes no press, covers none, and what it has begun ends.</summary>
    public static void Retire(this Node node)
    {
        foreach (var tween in Launch.Stage.Tweens.Playing)
        {
            if (tween.Node?.IsBelow(node) == true)
                tween.Stop();
        }
        node.Name = "Closing";
        node.GetOrAdd<Fade>().Passive = true;
    }

    /// <summary>Shows or hides a node that stays; either way it fades.</summary>
    public static void SetShown(this Node node, bool shown, float time = DimLayer.FadeTime)
    {
        var fade = node.GetOrAdd<Fade>();
        Launch.Stage.Tweens.Stop(fade);
        fade.Passive = !shown;
        if (shown)
        {
            fade.Alpha = node.Active ? fade.Alpha : 0;
            node.Active = true;
            fade.TweenAlpha(1, time);
        }
        else
        {
            fade.TweenAlpha(0, time).OnEnd(() => (node.Active, fade.Alpha, fade.Passive) = (false, 1, false));
        }
    }
}
