/*
 * Draws the pick round and reports taps, while the prizes are decided elsewhere. StartBubbles runs
 * a routine that takes bubbles from the symbol pool, and each goes back through AddCache when it
 * reaches the bottom or when ClearObjects has shrunk it away. Fly sends a badge to a counter and
 * calls back on landing, upon which the pick's handler updates the texts. Badges are reused among
 * themselves until ClearFlyObjects destroys them, which has to wait until the last one has landed
 * and been hidden.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>The pick screen: bubbles that fall from the tree, the badges that come out of them, and the two counters.</summary>
/// <param name="picked">Hears every tap on a bubble that is still closed.</param>
public class PickView112007(Node node, ISlotLogicContext context, Action<SymbolView> picked) : SlotView(node)
{
    /// <summary>
    /// With a birth every .7 s and a fall of 7 s, about ten bubbles are in the air at once.
    /// </summary>
    const float BirthInterval = .7f, GrowTime = 1, FallTime = 7;
    const float ShrinkTime = .25f;
    const float BirthScale = .5f, BirthSpread = .3f, Bottom = -7.7f;
    const float FlyTime = .8f, BadgeStayTime = .7f;

    /// <summary>Over the screen's backdrop.</summary>
    const int BubbleOrder = 700;
    const string ClosedBubble = "CCNode/Node";
    const string Badge = "Slot_112007_bonus_jia_";

    static readonly Vector3[] birthPos = [new(-3, .91f, 0), new(-1.6f, .85f, 0), new(0, .95f, 0), new(1.6f, .91f, 0), new(3, .92f, 0)];
    static readonly string[] Colors = ["pick-pink", "pick-cyan", "pick-gold"];

    readonly List<SymbolView> paopaoList = [];
    readonly List<Node> flyList = [];
    Routine? storedCor;
    /// <summary>
    /// Matches no place, so the first draw can take any of them.
    /// </summary>
    int lastPos = -1;

    public void Play(string state) => AnimationUtil.PlayAnimation(transform, state);

    public void UpdateAllText(int freeGames, int picksMade, int picksGranted)
    {
        transform.Need<Label>("FreeGames/FreeNum2").Text = transform.Need<Label>("UI/FreeNum").Text = Digits(freeGames);
        transform.Need<Label>("Pick/PickNum").Text = Digits(picksMade);
        transform.Need<Label>("Pick/PickNum1").Text = Digits(picksGranted);
    }

    public void StartBubbles() => storedCor = context.StartCoroutine(StartGenerate());

    /// <summary>Takes all bubbles away; no more come, and blossoms whirl up in their place.</summary>
    public void ClearObjects()
    {
        // Stopped first, or new bubbles would keep coming after the loop below.
        context.StopCoroutine(storedCor);
        foreach (var bubble in paopaoList)
        {
            Launch.Stage.Tweens.Stop(bubble.Transform);
            // AddCache removes the bubble from the list, so it waits for the end of the shrink.
            // Called directly, it would change the list while the loop runs over it.
            bubble.Transform.TweenScale(0, ShrinkTime).OnEnd(() => AddCache(bubble));
        }
        transform.Need("Scene/Prompt").TweenScale(0, ShrinkTime);
        transform.Need("Scene/Blossoms").Active = true;
    }

    public void ClearFlyObjects()
    {
        flyList.ForEach(badge => badge.Destroy());
        flyList.Clear();
    }

    /// <summary>The bubble bursts and falls on; it takes no second tap.</summary>
    public static void Open(SymbolView bubble)
    {
        bubble.PlayAnimation("Picck", visibleOutside: true);
        TapsOf(bubble).BindingPointerClick(null);
    }

    /// <summary>A badge with what was picked flies to its counter.</summary>
    public void Fly(Vector3 from, int value, Action arrived)
    {
        // A hidden badge is free for reuse. Each is busy for .8 s of flight and .7 s of rest, so
        // quick picks need more than one.
        if (flyList.FindLast(idle => !idle.Active) is not { } badge)
            flyList.Add(badge = context.AddToMachine("Slot_112007_PickFly"));
        badge.Active = true;
        badge.Position = from;
        bool games = value > 0;
        ShowPrize(badge, games, Math.Abs(value));
        var target = transform.Need(games ? "FreeGames/Slot_112007_bonus_bt_freegames" : "Pick/Slot_112007_bonus_bt_pick");
        badge.TweenWorldPosition(target.WorldPosition, FlyTime).Along(Curves.InCubic).OnEnd(() =>
        {
            AnimationUtil.PlayAnimation(badge, "Land");
            context.DelayCall(BadgeStayTime, () => badge.Active = false);
            arrived();
        });
    }

    static void ShowPrize(Node badge, bool games, int count)
    {
        // Names the child by kind and number: 1 game shows freegame, 3 games show freegames. A
        // count of 0 hides both forms, though the label's text is still written.
        string kind = Badge + (games ? "freegame" : "freepick") + (count == 1 ? "" : "s");
        foreach (var child in badge.Children.Where(child => child.Name.StartsWith(Badge, StringComparison.Ordinal)))
            child.Active = child.Name == kind && count != 0;
        badge.Need<Label>($"{kind}/{(games ? "FreeNum2" : "PickNum")}").Text = $"+{count}";
    }

    IEnumerator<Wait> StartGenerate()
    {
        while (true)
        {
            // A pause skips births, but the routine goes on ticking until ClearObjects stops it.
            if (!context.ContextPaused)
                GenerateGroup();
            yield return Wait.Seconds(BirthInterval);
        }
    }

    void GenerateGroup()
    {
        var random = Launch.Stage.Random;
        // Never twice in a row from the same place.
        int before = lastPos;
        while (lastPos == before)
            lastPos = random.Next(birthPos.Length);

        var bubble = context.TakeBubble();
        paopaoList.Add(bubble);
        bubble.DrawAt(Layers.LocalUI, BubbleOrder);
        bubble.PlayAnimation("PickFall", visibleOutside: true);
        var taps = TapsOf(bubble);
        taps.BindingPointerClick(_ => picked(bubble));
        taps.Node.Whole = transform;

        var body = bubble.Transform;
        body.Need<Picture>(ClosedBubble).Sprite =
            context.ResourceProvider.GetSpriteFromAtlas("SlotFeatureAtlas_112007", Colors[random.Next(Colors.Length)]);
        // Shifts the place by up to .3 either way: the first one, at -3, gives -3.3 to -2.7.
        body.Position = birthPos[lastPos] + Vector3.UnitX * float.Lerp(-BirthSpread, BirthSpread, random.NextSingle());
        body.Scale = new Vector3(BirthScale, BirthScale, 1);
        body.TweenScale(1, GrowTime);
        body.TweenY(Bottom, FallTime).Along(Curves.Linear).OnEnd(() => AddCache(bubble));
    }

    void AddCache(SymbolView bubble)
    {
        paopaoList.Remove(bubble);
        // The handler stays on the pooled node, so a tap left bound would still reach this pick
        // when the bubble is used again.
        TapsOf(bubble).BindingPointerClick(null);
        bubble.GiveBack();
    }

    static PointerEventCustomHandler TapsOf(SymbolView bubble) => bubble.Transform.Need(ClosedBubble).GetOrAdd<PointerEventCustomHandler>();
}
