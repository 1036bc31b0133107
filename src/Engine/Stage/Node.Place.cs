/*
 * Keeps a node's place relative to its parent and derives a world matrix from it, worked out on
 * reading and then cached. Setters change the local values and call MarkMoved, which drops the
 * cached matrices from this node down; the next read of World multiplies up through the parents
 * again. With a layout, X and Y come from its anchors, not from the position field. Z is no part
 * of the matrix and is summed up the tree instead.
 */
using System.Numerics;

namespace Parlune.Engine;

public sealed partial class Node
{
    Vector3 position;
    Vector3 scale = Vector3.One;
    float rotation;
    Matrix3x2 world;
    bool moved = true;
    List<AnimatedValue>? animated;

    /// <summary>Anchors and size, for nodes inside a canvas.</summary>
    public Layout? Layout { get; private set; }

    public Layout AddLayout()
    {
        if (Layout != null)
            return Layout;
        Layout = new Layout(this);
        // Sizes cached below were worked out while this node had no layout and counted as a parent
        // of size zero.
        Layout.ForgetBelow(this);
        // The setter works out Anchored from the old X and Y, so the node stays where it was.
        Position = position;
        return Layout;
    }

    /// <summary>Position in the parent's space.</summary>
    public Vector3 Position
    {
        get
        {
            if (Layout == null)
                return position;
            return new Vector3(Layout.Anchored + Layout.AnchorPoint, position.Z);
        }
        set
        {
            position = value;
            if (Layout != null)
                Layout.Anchored = new Vector2(value.X, value.Y) - Layout.AnchorPoint;
            MarkMoved();
        }
    }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            scale = value;
            MarkMoved();
        }
    }

    /// <summary>Anticlockwise, in degrees, read back as 0 &lt;= r &lt; 360.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            rotation = value % 360;
            if (rotation < 0)
                rotation += 360;
            // A tiny negative angle plus 360 rounds to 360 as a float, which is outside the range;
            // -90 simply gives 270.
            if (rotation >= 360)
                rotation = 0;
            MarkMoved();
        }
    }

    public Vector3 WorldPosition
    {
        get
        {
            var place = World;
            float z = 0;
            for (Node? node = this; node != null; node = node.Parent)
                z += node.position.Z;
            return new Vector3(place.M31, place.M32, z);
        }
        set
        {
            var local = Parent?.ToLocal(new Vector2(value.X, value.Y)) ?? new Vector2(value.X, value.Y);
            Position = new Vector3(local, value.Z - (Parent?.WorldPosition.Z ?? 0));
        }
    }

    public Vector2 WorldScale
    {
        get
        {
            var place = World;
            return new Vector2(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
        }
    }

    /// <summary>From this node's space to the world, where the screen's middle is the origin and 100 pixels are one unit.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (!moved)
                return world;
            var place = Position;
            var local = Matrix3x2.CreateScale(scale.X, scale.Y);
            if (rotation != 0)
                local *= Matrix3x2.CreateRotation(rotation * (MathF.PI / 180));
            local.Translation = new Vector2(place.X, place.Y);
            world = Parent == null ? local : local * Parent.World;
            moved = false;
            return world;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>
    /// A scale of zero can't be inverted; every point then maps to the origin.
    /// </summary>
    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    void SetWorld(Matrix3x2 place, float z)
    {
        if (Parent != null)
        {
            if (!Matrix3x2.Invert(Parent.World, out var inverse))
                return;
            place *= inverse;
            z -= Parent.WorldPosition.Z;
        }
        // A mirrored matrix fits a flip of either axis, so X keeps its sign and Y follows from the
        // determinant. Unrotated with scale (-2, 3), the width is -2 and the determinant -6, which
        // gives Y = 3 at 0 degrees instead of (2, -3) at 180.
        float sign = scale.X < 0 ? -1 : 1;
        float width = new Vector2(place.M11, place.M12).Length() * sign;
        if (width != 0)
        {
            scale = new Vector3(width, place.GetDeterminant() / width, scale.Z);
            Rotation = MathF.Atan2(place.M12 * sign, place.M11 * sign) * (180 / MathF.PI);
        }
        Position = new Vector3(place.Translation, z);
    }

    /// <summary>The value of this channel, shared by all animators that move it.</summary>
    internal AnimatedValue Animated(Channel channel)
    {
        animated ??= [];
        foreach (var value in animated)
        {
            if (value.Channel == channel)
                return value;
        }
        var added = new AnimatedValue(this, channel);
        animated.Add(added);
        return added;
    }

    internal void MarkMoved()
    {
        // World settles the parents before it clears a node's own mark, so the nodes below a
        // marked one are marked already.
        if (moved)
            return;
        moved = true;
        Layout?.Forget();
        foreach (var child in children)
            child.MarkMoved();
    }
}
