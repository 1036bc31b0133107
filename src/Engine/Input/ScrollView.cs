using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// Moves its content below a window, by drag, wheel and code. The content is the node "Viewport/Content", or
/// "Content", unless it is set; its parent is the window and clips it. Switched off it stands still.
/// </summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerScroll, ILateUpdate
{
    // Part of the speed that is left after a second.
    const float Deceleration = .135f;
    const float SlowestGlide = 5;

    // Slower than this, a list looks as if it stood still.
    const float SlowestSeen = 50;

    // How fast the content comes back from beyond its end, and how much it gives way while it is pulled there.
    const float SpringRate = 14;
    const float Give = .55f;

    const float WheelStep = 120;
    const float WheelRate = 16;

    bool horizontal;
    bool vertical = true;
    Node? content;
    bool dragging;
    Vector2 grip;
    Vector2 dragged;
    Vector2 velocity;
    Vector2 wheel;
    Vector2 last;

    // Pixels a second that the content moves by itself.
    float pace;

    Layout? verticalHandle;
    Layout? horizontalHandle;

    public Node? Content
    {
        get => content;
        set
        {
            content = value;
            content?.Parent?.GetOrAdd<ClipArea>();
        }
    }

    public bool Horizontal { get => horizontal; set => horizontal = value; }
    public bool Vertical { get => vertical; set => vertical = value; }

    /// <summary>Pixels a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>The content was moved.</summary>
    public Action? Changed { get; set; }

    /// <summary>0 at the left or lower end, 1 at the right or upper end.</summary>
    public Vector2 Normalized
    {
        get
        {
            var (offset, range) = (Offset, Range);
            return new Vector2(range.X > 0 ? offset.X / range.X : 0, range.Y > 0 ? 1 - offset.Y / range.Y : 1);
        }
        set => Offset = new Vector2(value.X, 1 - value.Y) * Range;
    }

    /// <summary>How far the content has been moved out at the window's left and upper edge.</summary>
    public Vector2 Offset
    {
        get
        {
            if (content?.Layout is not { } inner || Viewport is not { } window)
                return Vector2.Zero;
            var place = content.Position;
            return new Vector2(
                window.Min.X - place.X - inner.Min.X * content.Scale.X,
                place.Y + inner.Max.Y * content.Scale.Y - window.Max.Y);
        }
        set
        {
            if (content == null)
                return;
            var way = value - Offset;
            if (way != Vector2.Zero)
                content.Position += new Vector3(-way.X, way.Y, 0);
        }
    }

    /// <summary>The largest offset, 0 where the content fits into the window.</summary>
    public Vector2 Range
    {
        get
        {
            if (content?.Layout is not { } inner || Viewport is not { } window)
                return Vector2.Zero;
            return Vector2.Max(Vector2.Zero, inner.Size * new Vector2(content.Scale.X, content.Scale.Y) - window.Size);
        }
    }

    Layout? Viewport => content?.Parent?.Layout;

    public void StopMovement() => velocity = wheel = Vector2.Zero;

    protected override void OnCreated()
    {
        if (content == null && (Node.Find("Viewport/Content") ?? Node.Find("Content")) is { } found)
            Content = found;
        verticalHandle = Node.Find("Scrollbar Vertical/Handle")?.Layout;
        horizontalHandle = Node.Find("Scrollbar Horizontal/Handle")?.Layout;
        last = Offset;
    }

    protected override void OnDisabled()
    {
        dragging = false;
        StopMovement();
    }

    void IPointerDrag.MayDrag(PointerNotice notice)
    {
        notice.OnlyStops |= pace > SlowestSeen;
        StopMovement();
    }

    void IPointerDrag.BeginDrag(PointerNotice notice)
    {
        dragging = Viewport != null;
        grip = PlaceOf(notice);
        dragged = Offset;
    }

    void IPointerDrag.Drag(PointerNotice notice)
    {
        if (!dragging || Viewport?.Size is not { } window)
            return;
        var way = PlaceOf(notice) - grip;
        var range = Range;
        var offset = Offset;
        if (horizontal)
            offset.X = Stretched(dragged.X - way.X, range.X, window.X);
        if (vertical)
            offset.Y = Stretched(dragged.Y + way.Y, range.Y, window.Y);
        Offset = offset;
    }

    void IPointerDrag.EndDrag(PointerNotice notice) => dragging = false;

    void IPointerScroll.PointerScroll(PointerNotice notice)
    {
        var steps = notice.Scrolled * WheelStep;
        if (!vertical)
            steps.X -= steps.Y;
        velocity = Vector2.Zero;
        wheel += new Vector2(horizontal ? steps.X : 0, vertical ? -steps.Y : 0);
    }

    void ILateUpdate.LateUpdate()
    {
        float time = Stage.Clock.Delta;
        if (content == null || time <= 0)
            return;
        var offset = Offset;
        if (dragging)
        {
            var speed = (offset - last) / time * new Vector2(-1, 1);
            velocity = Vector2.Lerp(velocity, speed, Math.Min(1, time * 10));
            pace = 0;
        }
        else
        {
            var range = Range;
            if (wheel != Vector2.Zero)
                offset = Vector2.Clamp(offset + TurnWheel(time), Vector2.Zero, range);
            float x = -velocity.X;
            if (horizontal)
                Glide(ref offset.X, ref x, range.X, time);
            if (vertical)
                Glide(ref offset.Y, ref velocity.Y, range.Y, time);
            velocity.X = -x;
            pace = Vector2.Distance(offset, Offset) / time;
            Offset = offset;
        }
        MoveHandles();
        offset = Offset;
        if (offset == last)
            return;
        last = offset;
        Changed?.Invoke();
    }

    Vector2 PlaceOf(PointerNotice notice) => content?.Parent?.ToLocal(Stage.Screen.ToWorld(notice.Position)) ?? default;

    Vector2 TurnWheel(float time)
    {
        var way = wheel * (1 - MathF.Exp(-WheelRate * time));
        wheel -= way;
        if (wheel.LengthSquared() < 1)
            (way, wheel) = (way + wheel, Vector2.Zero);
        return way;
    }

    /// <summary>Beyond the ends, the further it is pulled the less the content follows.</summary>
    static float Stretched(float offset, float range, float window)
    {
        float inside = Math.Clamp(offset, 0, range);
        float beyond = Math.Abs(offset - inside);
        return inside + Math.Sign(offset - inside) * window * (1 - 1 / (beyond * Give / window + 1));
    }

    /// <summary>Free movement that slows down inside the range, and a spring that leads back from outside.</summary>
    static void Glide(ref float offset, ref float speed, float range, float time)
    {
        float beyond = offset - Math.Clamp(offset, 0, range);
        if (beyond == 0)
        {
            offset += speed * time;
            speed *= MathF.Pow(Deceleration, time);
            if (Math.Abs(speed) < SlowestGlide)
                speed = 0;
            return;
        }
        float fall = MathF.Exp(-SpringRate * time);
        float pull = speed + SpringRate * beyond;
        float left = (beyond + pull * time) * fall;
        speed = (speed - SpringRate * pull * time) * fall;
        if (Math.Abs(left) < .5f || left * beyond < 0)
            left = speed = 0;
        offset += left - beyond;
    }

    void MoveHandles()
    {
        if ((horizontalHandle ?? verticalHandle) == null || Viewport is not { } window || content?.Layout is not { } inner)
            return;
        var part = Vector2.Clamp(window.Size / Vector2.Max(inner.Size, Vector2.One), Vector2.Zero, Vector2.One);
        var from = Vector2.Clamp(Normalized, Vector2.Zero, Vector2.One) * (Vector2.One - part);
        if (horizontalHandle is { } across)
            (across.AnchorMin, across.AnchorMax) = (across.AnchorMin with { X = from.X }, across.AnchorMax with { X = from.X + part.X });
        if (verticalHandle is { } up)
            (up.AnchorMin, up.AnchorMax) = (up.AnchorMin with { Y = from.Y }, up.AnchorMax with { Y = from.Y + part.Y });
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref horizontal);
        transfer.Value(ref vertical);
    }
}
