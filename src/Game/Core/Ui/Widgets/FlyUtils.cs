using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Coins that fly from a button to the title bar's coin icon.</summary>
public static class FlyUtils
{
    public const int coinCount = 15;

    const float CoinInterval = .1f;
    const float AppearTime = .5f;
    const float FlyDelay = .2f;
    const float FlyTime = 1.6f;
    const float FrameTime = .032f;
    const float BumpScale = 1.2f;
    const float BumpTime = .12f;
    const int FrameCount = 25;
    const int FirstFrames = 20;
    const int Spread = 60;
    static readonly Vector3 bow = new(-50, -50, 0);

    // Several flights may be under way; mask and coin icon go back with the last one.
    static int flights;
    static int maskedFlights;

    static Node? Layer => Launch.Stage.Find("SpecialCanvas/FlyUtils");

    /// <summary>Flies the coins and calls back when the last one has arrived; at once when there is nowhere to fly to.</summary>
    public static void Fly(Node from, Action? callBack = null, bool showMask = true, bool playSound = true)
    {
        if (Layer is not { ActiveInTree: true } layer
            || (Client.ViewCtrl.CoveringTitleView ?? Client.ViewCtrl.GetCommonTitleView())?.coinImg is not { Node.Gone: false } target
            || Client.Assets.GetResidentAsset<Atlas>(AtlasName.MainUIAtlas) is not { } atlas)
        {
            callBack?.Invoke();
            return;
        }
        flights++;
        EventBus.Dispatch(new EventSetCoinCanvas(1));
        if (showMask)
        {
            maskedFlights++;
            ShowFlyMask(true);
        }
        if (playSound)
            SoundManager.Instance?.PlaySfx("Slot_CoinFly03");
        var start = PlaceOn(layer, from);
        var particles = ShowParticles(layer, start);
        for (int i = 0; i < coinCount; i++)
        {
            var flight = FlyCoin(layer, atlas, start, target.Node, FlyDelay + i * CoinInterval, i * CoinInterval);
            if (i < coinCount - 1)
                continue;
            flight.OnStart(() => Vanish(particles)).OnEnd(() =>
            {
                End(showMask);
                callBack?.Invoke();
            });
        }
    }

    static void End(bool masked)
    {
        if (masked && --maskedFlights == 0)
            ShowFlyMask(false);
        if (--flights == 0)
            EventBus.Dispatch(new EventSetCoinCanvas(0));
    }

    static Vector3 PlaceOn(Node layer, Node node) => new(layer.ToLocal(node.ToWorld(Vector2.Zero)), 0);

    static Tween FlyCoin(Node layer, Atlas atlas, Vector3 start, Node icon, float flyAfter, float appearAfter)
    {
        var random = Launch.Stage.Random;
        var end = PlaceOn(layer, icon);
        var node = new Node("Coin", layer) { Index = 1 };
        node.AddLayout();
        var picture = node.Add<Picture>();
        int frame = random.Next(FirstFrames);
        picture.Sprite = atlas[FrameName(frame)];
        picture.SetNativeSize();
        picture.Alpha = 0;
        node.Scale = new Vector3(0, 0, 1);
        node.Position = start + new Vector3(random.Next(-Spread, Spread), random.Next(-Spread, Spread), 0);
        picture.TweenAlpha(1, AppearTime).After(appearAfter).OnStep(Aim);
        node.TweenScale(1, AppearTime).After(appearAfter);

        float shown = 0;
        return node.TweenAlong(Route.Smooth([node.Position, (start + end) / 2 + bow, end]), FlyTime)
            .After(flyAfter)
            .Along(Curves.InOutQuad)
            .OnStep(Aim)
            .OnStep(_ =>
            {
                shown += Launch.Stage.Clock.Delta;
                if (shown <= FrameTime)
                    return;
                shown = 0;
                frame = frame + 2 < FrameCount ? frame + 2 : 1;
                picture.Sprite = atlas[FrameName(frame)];
            })
            .OnEnd(node.Destroy)
            .OnEnd(() => Bump(icon));

        // Leaving the scene destroys the title bar, and with it the coins' target.
        void Aim(float _) => node.Active = !icon.Gone;
    }

    /// <summary>Draws the eye to a node that has received something or changed.</summary>
    public static void Bump(Node icon)
    {
        if (icon.Gone)
            return;
        Launch.Stage.Tweens.Stop(icon);
        icon.Scale = new Vector3(BumpScale, BumpScale, 1);
        icon.TweenScale(1, BumpTime);
    }

    static string FrameName(int frame) => $"system_reward_coins_{frame:00}";

    static Node? ShowParticles(Node layer, Vector3 place)
    {
        if (Client.Assets.InstantiateResidentAsset("CoinFlyParticles") is not { } particles)
            return null;
        particles.SetParent(layer, keepWorld: false);
        particles.Position = place;
        return particles;
    }

    static void Vanish(Node? particles) => particles?.TweenScale(0, .2f).After(.5f).OnEnd(particles.Destroy);

    /// <summary>Covers the screen, so that nothing is pressed while coins fly.</summary>
    public static void ShowFlyMask(bool flag)
    {
        if (Layer?.Find("Mask") is { } mask)
            mask.Active = flag;
    }

    /// <summary>A point on the curve that leaves p0 towards p1 and arrives in p2.</summary>
    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;

    /// <summary>Such a curve between points of the world, as steps in the parent's space; the start is left out.</summary>
    public static Vector3[] GetBeizerList(
        Node parent, Vector3 startPoint, Vector3 controlPoint, Vector3 endPoint, int segmentNum)
    {
        var points = new Vector3[Math.Max(0, segmentNum)];
        for (int i = 0; i < points.Length; i++)
        {
            var point = CalculateCubicBezierPoint((i + 1f) / segmentNum, startPoint, controlPoint, endPoint);
            points[i] = new Vector3(parent.ToLocal(new Vector2(point.X, point.Y)), point.Z);
        }
        return points;
    }

    /// <summary>The target as seen from the start's depth: on our flat stage, the target itself.</summary>
    public static Vector3 GetFlyTargetPosInStartLayer(Node? startLayer, Vector3 startPos, Vector3 targetPos)
    {
        if (startLayer != null)
            return targetPos with { Z = startPos.Z };
        GameDebugLog.LogError("error in GetFlyTargetPosInStartLayer");
        return Vector3.Zero;
    }
}
