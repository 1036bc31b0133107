using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// The mouse or finger. The host reports what happens; the listeners hear of it at the start of the next frame, from
/// the topmost node under the pointer upwards. A press on what has only just come into sight is lost: it was meant for
/// what was there before.
/// </summary>
public sealed class Pointer
{
    const float DragThreshold = 10;
    const double DoubleClickTime = .5;

    enum Kind { Move, Press, Release, Cancel, Scroll }
    readonly record struct Happening(Kind Kind, Vector2 Place = default);

    readonly Stage stage;
    readonly Queue<Happening> happenings = [];
    readonly PointerNotice notice = new();
    readonly List<Node> hovered = [];
    readonly List<Node> below = [];
    Node? under;
    Node? clickable;
    Node? dragger;
    bool dragging;
    double lastPress = double.NegativeInfinity;

    internal Pointer(Stage stage) => this.stage = stage;

    /// <summary>In screen pixels from the lower left corner.</summary>
    public Vector2 Position { get; private set; }

    public Vector2 World => stage.Screen.ToWorld(Position);
    public bool Down { get; private set; }

    /// <summary>The button went down in this frame, even if it is up again.</summary>
    public bool JustPressed { get; private set; }

    /// <summary>The one node that hears when the player presses elsewhere.</summary>
    public Node? Selected { get; private set; }

    public void Move(Vector2 place) => happenings.Enqueue(new Happening(Kind.Move, place));
    public void Press() => happenings.Enqueue(new Happening(Kind.Press));
    public void Release() => happenings.Enqueue(new Happening(Kind.Release));

    /// <summary>The player has turned to another window: press and drag end without a click.</summary>
    public void Cancel()
    {
        // The release may have been reported already.
        happenings.Clear();
        happenings.Enqueue(new Happening(Kind.Cancel));
    }

    public void Scroll(Vector2 steps) => happenings.Enqueue(new Happening(Kind.Scroll, steps));

    /// <summary>The topmost node that takes the pointer at a point of the world; none outside the screen.</summary>
    public Node? HitAt(Vector2 world) => stage.Screen.Shows(world) ? stage.Picture.Hit(world) : null;

    /// <summary>The topmost node that a press on the middle of this one would hit.</summary>
    public Node? HitOn(Node node) =>
        HitAt(node.ToWorld(node.Layout is { } layout ? (layout.Min + layout.Max) / 2 : Vector2.Zero));

    /// <summary>The topmost stage box at a point of the world, whatever else lies there; none behind a blocker of a higher layer.</summary>
    public HitBox? BoxAt(Vector2 world) => stage.Picture.HitBox(world);

    /// <summary>
    /// A press on what was hit would be lost: it has only just come into sight, or the first press of a double click has
    /// brought it.
    /// </summary>
    public bool IsTooNew(Node? hit) => ControlOf(hit) is { } control
        && (control.IsNew || (control.Appeared >= lastPress && stage.Clock.Time - lastPress < DoubleClickTime));

    /// <summary>What the player takes a press on a node for: the one that hears of it, or else the node itself.</summary>
    internal static Node? ControlOf(Node? hit)
    {
        var control = Above<IPointerClick>(hit) ?? Above<IPointerDown>(hit) ?? hit;
        return control?.Whole ?? control;
    }

    public void Select(Node? node)
    {
        if (Selected == node)
            return;
        var before = Selected;
        Selected = node;
        notice.Tell<ISelectable>(before, static (listener, _) => listener.Deselected());
        if (Selected == node)
            notice.Tell<ISelectable>(node, static (listener, _) => listener.Selected());
    }

    internal void Update()
    {
        JustPressed = false;
        NoticeUncovered();
        while (happenings.TryDequeue(out var happening))
        {
            switch (happening.Kind)
            {
                case Kind.Move: Moved(happening.Place); break;
                case Kind.Press: Pressed(); break;
                case Kind.Release: Released(); break;
                case Kind.Cancel: Cancelled(); break;
                case Kind.Scroll: Scrolled(happening.Place); break;
            }
            // What a click has closed is gone before the hand, which never rests, moves on.
            if (happening.Kind != Kind.Move)
                NoticeUncovered();
        }
        if (Selected is { Gone: true } or { ActiveInTree: false })
            Select(null);
    }

    internal void Clear()
    {
        happenings.Clear();
        hovered.Clear();
        Selected = under = clickable = dragger = notice.Pressed = notice.Hit = notice.Dragged = null;
        Down = dragging = false;
    }

    /// <summary>
    /// What was hidden under another thing comes into sight when that goes, not when one of them moves. Only a curtain goes
    /// by moving.
    /// </summary>
    void NoticeUncovered()
    {
        var before = under;
        under = SeenAt(HitAt(World));
        if (under != before && before != null && (!CanBeHit(before) || before.Get<Visual>() is { Covers: true }))
            under?.Appear();
    }

    static bool CanBeHit(Node node)
    {
        for (var above = node; above != null; above = above.Parent)
        {
            if (above.Get<Fade>() is { Passive: true })
                return false;
        }
        return node.ActiveInTree && node.World.GetDeterminant() != 0;
    }

    Node? SeenAt(Node? hit) => IsUnseen(hit) ? under : ControlOf(hit);

    /// <summary>Only keeps presses off for a while, such as when coins fly: the player sees what lies behind all the time.</summary>
    internal static bool IsUnseen(Node? hit)
    {
        if (hit?.Get<Visual>() is not { } visual || Above<IPointerClick>(hit) != null || Above<IPointerDown>(hit) != null)
            return false;
        bool unseen = visual.Alpha == 0;
        for (var node = hit; node != null && !unseen; node = node.Parent)
            unseen = node.Get<Fade>() is { Alpha: 0 };
        return unseen;
    }

    void Moved(Vector2 place)
    {
        notice.Moved = place - Position;
        notice.Position = Position = place;
        notice.Hit = HasShrunk() ? clickable : HitAt(World);
        under = SeenAt(notice.Hit);
        Hover(notice.Hit);
        if (!Down || dragger == null)
            return;
        if (!dragging)
        {
            if (Vector2.Distance(place, notice.PressPosition) < DragThreshold)
                return;
            dragging = true;
            notice.Dragged = dragger;
            // A drag cancels the click.
            if (clickable != dragger)
                LetGo();
            clickable = null;
            notice.Tell<IPointerDrag>(dragger, static (listener, notice) => listener.BeginDrag(notice));
        }
        notice.Tell<IPointerDrag>(dragger, static (listener, notice) => listener.Drag(notice));
    }

    /// <summary>A pressed button gets smaller. Pressed at its edge, it does so from under the pointer.</summary>
    bool HasShrunk() => Down && clickable != null && Vector2.Distance(Position, notice.PressPosition) < DragThreshold
        && Above<IPointerClick>(HitAt(World)) != clickable && Above<IPointerClick>(HitOn(clickable)) == clickable;

    void Hover(Node? hit)
    {
        below.Clear();
        for (var node = hit; node != null; node = node.Parent)
            below.Add(node);
        for (int i = hovered.Count - 1; i >= 0; i--)
        {
            var node = hovered[i];
            if (below.Contains(node))
                continue;
            hovered.RemoveAt(i);
            notice.Tell<IPointerExit>(node, static (listener, notice) => listener.PointerExit(notice));
        }
        for (int i = below.Count - 1; i >= 0; i--)
        {
            var node = below[i];
            if (hovered.Contains(node))
                continue;
            hovered.Add(node);
            notice.Tell<IPointerEnter>(node, static (listener, notice) => listener.PointerEnter(notice));
        }
    }

    void Pressed()
    {
        if (Down)
            return;
        Moved(Position);
        var hit = notice.Hit;
        bool seen = !IsTooNew(hit);
        lastPress = stage.Clock.Time;
        notice.PressPosition = Position;
        notice.Dragged = null;
        Down = true;
        dragging = false;
        if (seen)
        {
            JustPressed = true;
            Select(Above<ISelectable>(hit));
        }
        dragger = Above<IPointerDrag>(hit);
        notice.OnlyStops = false;
        notice.Tell<IPointerDrag>(dragger, static (listener, notice) => listener.MayDrag(notice));
        if (notice.OnlyStops || !seen)
            return;
        clickable = Above<IPointerClick>(hit);
        notice.Pressed = Above<IPointerDown>(hit) ?? clickable;
        notice.Tell<IPointerDown>(notice.Pressed, static (listener, notice) => listener.PointerDown(notice));
    }

    void Released()
    {
        if (!Down)
            return;
        Moved(Position);
        Down = false;
        var clicked = clickable;
        LetGo();
        if (clicked != null && Above<IPointerClick>(notice.Hit) == clicked)
            notice.Tell<IPointerClick>(clicked, static (listener, notice) => listener.PointerClick(notice));
        if (dragging)
            notice.Tell<IPointerDrop>(Above<IPointerDrop>(notice.Hit), static (listener, notice) => listener.PointerDrop(notice));
        EndDrag();
    }

    void Cancelled()
    {
        Down = false;
        LetGo();
        EndDrag();
    }

    void EndDrag()
    {
        if (dragging)
            notice.Tell<IPointerDrag>(dragger, static (listener, notice) => listener.EndDrag(notice));
        dragging = false;
        clickable = dragger = notice.Dragged = null;
    }

    void LetGo()
    {
        notice.Tell<IPointerUp>(notice.Pressed, static (listener, notice) => listener.PointerUp(notice));
        notice.Pressed = null;
    }

    void Scrolled(Vector2 steps)
    {
        Moved(Position);
        notice.Scrolled = steps;
        notice.Tell<IPointerScroll>(Above<IPointerScroll>(notice.Hit), static (listener, notice) => listener.PointerScroll(notice));
    }

    static Node? Above<T>(Node? hit) where T : class
    {
        for (var node = hit; node != null; node = node.Parent)
        {
            // By index, as it is asked in every frame, and the list's enumerator would be an object.
            for (int i = 0; i < node.Components.Count; i++)
            {
                if (node.Components[i] is T && node.Components[i].Running)
                    return node;
            }
        }
        return null;
    }
}
