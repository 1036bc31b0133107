/*
 * Checks that keeping drawn things between frames saves work and memory without changing the
 * picture. The tests let a scene rest for some frames so that its parts can be kept, then change
 * something and look at the very next frame, where a stale sheet would show. Draw calls are
 * counted with a visual of its own kind, allocations with the runtime's counter for the thread.
 * The random test compares the long-lived stage with a second one, which gets copies of the nodes
 * and so has nothing kept from earlier frames.
 */
using System.Numerics;
using SkiaSharp;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

/// <summary>What stands still is drawn once and kept; the picture must never show it.</summary>
public sealed class SheetTests : IDisposable
{
    readonly TestStage stage = new();
    readonly TestStage fresh = new();

    public void Dispose()
    {
        stage.Dispose();
        fresh.Dispose();
    }

    /// <summary>Counts how often it is drawn.</summary>
    sealed class Counter : Visual
    {
        public int Draws { get; private set; }
        public override SKRect Bounds => new(-.5f, -.5f, .5f, .5f);

        internal override void Draw(Brush brush) => Draws++;
    }

    /// <summary>
    /// The counter lies between a resting background and a square that moves in every frame, so
    /// neighbours that change must not cause it to be drawn again.
    /// </summary>
    [Fact]
    public void Only_what_changes_is_drawn_again()
    {
        stage.Stage.Root.Square(Blue, size: 8);
        var still = new Counter();
        stage.Add("still").Add(still);
        var moving = stage.Stage.Root.Square(Red).Node;
        using var surface = SKSurface.Create(new SKImageInfo(1380, 768));
        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                moving.Position += new Vector3(.05f, 0, 0);
                stage.Stage.Draw(surface.Canvas, 1380, 768);
            }
        }

        // The first run gives the sheets time to settle; how often the counter is drawn in it is
        // left open. Only the second run has to add nothing.
        Frames(30);
        int before = still.Draws;
        Frames(30);
        Assert.Equal(before, still.Draws);
        still.Node.Position = Vector3.One;
        Frames(1);
        // Exactly one: the moved node has to show in the first frame, and one frame must not draw
        // it twice.
        Assert.Equal(before + 1, still.Draws);
    }

    /// <summary>
    /// The scene mixes a sorting group, a mask, an outlined label, a nested node and a picture that
    /// comes and goes, so that each of these paths runs while memory is counted.
    /// </summary>
    [Fact]
    public void Frames_in_which_things_move_allocate_nothing()
    {
        var cell = stage.Add("cell");
        cell.Add<SortingGroup>();
        cell.Square(White).Sprite = Paper.Paint(100, 100, canvas => canvas.Clear(Red));
        cell.Square(Red).Masking = Masking.Inside;
        cell.Add(new Mask { Size = new Vector2(3, 3) });
        cell.Add(new Label { Text = "1,250,000", Style = new TextStyle { Size = 40, Bottom = Orange, OutlineWidth = 6 } });
        stage.Add("plain", cell).Add(new Label { Text = "Plain" });
        var spare = cell.Square(Blue).Node;
        using var surface = SKSurface.Create(new SKImageInfo(1380, 768));
        // The first run fills pools and caches and has the code compiled. It takes the same steps
        // as the measured one, since a path met for the first time there would count as an
        // allocation.
        Move(60);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Move(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // One run moves the cell by 30 * .001 + 30 * .05 = 1.53 units, and the spare symbol
        // changes its state every 4 frames.
        void Move(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                // Slowly and fast, and with a symbol out of the pool now and then.
                cell.Position += new Vector3(i % 20 < 10 ? .001f : .05f, 0, 0);
                spare.Active = i % 8 < 4;
                stage.Frames();
                stage.Stage.Draw(surface.Canvas, 1380, 768);
            }
        }
    }

    /// <summary>
    /// The light never changes itself, but its sum with the background does: 100, 0, 255 over blue
    /// and 100, 0, 0 over nothing. Both changes are checked in the first frame after them, and the
    /// loss of the background again after a rest.
    /// </summary>
    [Fact]
    public void What_comes_or_goes_below_shows()
    {
        var background = stage.Stage.Root.Square(Blue, size: 8).Node;
        var light = stage.Stage.Root.Square(new SKColor(100, 0, 0));
        light.Additive = true;
        Assert.Equal(new SKColor(100, 0, 255), After(20));
        background.Active = false;
        Assert.Equal(new SKColor(100, 0, 0), After(1));
        Assert.Equal(new SKColor(100, 0, 0), After(20));
        background.Active = true;
        Assert.Equal(new SKColor(100, 0, 255), After(1));

        // Draws the scene the given number of times and reads the last picture, so 1 means the
        // first frame after a change.
        SKColor After(int frames)
        {
            for (int i = 1; i < frames; i++)
                stage.Draw().Dispose();
            return stage.ColorAt(0, 0);
        }
    }

    [Fact]
    public void What_rests_without_being_seen_needs_no_sheet()
    {
        // The square begins at 6.9, exactly where the view of 1380 pixels ends, so 6.89 is the
        // last strip in which it could wrongly show.
        stage.Stage.Root.Square(Red, x: 7.4f);
        // These scales give bounds that are empty, not a number or far too large for a sheet. They
        // must neither throw nor leave a mark while the scene rests.
        foreach (float scale in (ReadOnlySpan<float>)[0, float.NaN, float.PositiveInfinity, 1e30f])
        {
            var square = stage.Stage.Root.Square(Red);
            square.Sprite = Paper.Paint(10, 10, canvas => canvas.Clear(White));
            square.Node.Scale = new Vector3(scale, 1, 1);
        }
        for (int i = 0; i < 20; i++)
            stage.Draw().Dispose();
        Assert.Equal(Black, stage.ColorAt(6.89f, 0));
    }

    [Fact]
    public void The_picture_is_the_same_as_without_sheets()
    {
        // The fixed seed repeats the same sequence, so a failing round can be run again.
        var random = new Random(7);
        Node[] parents = [stage.Add("stage"), stage.Canvas(), stage.Canvas(Layers.Dialog)];
        parents[0].Add(new Mask { Size = new Vector2(8, 4), BackOrder = 2, FrontOrder = 6 });
        parents[1].Field(Purple, width: 800, height: 600).Node.Add<ClipArea>();
        parents[2].Add<Fade>();
        List<Picture> pictures = [.. Enumerable.Range(0, 30).Select(_ => Add())];

        using var surface = SKSurface.Create(new SKImageInfo(690, 384));
        for (int round = 0; round < 150; round++)
        {
            // Twelve frames of rest let sheets form at the size that Draw(.5f) uses too, half of
            // 1380 by 768. The change comes after them and is compared in the first frame that
            // shows it.
            for (int frame = 0; frame < 12; frame++)
                stage.Stage.Draw(surface.Canvas, 690, 384);
            Change(pictures[random.Next(pictures.Count)]);
            using var seen = stage.Draw(.5f);
            AssertSame(Fresh(), seen, round);
        }

        Picture Add()
        {
            var parent = parents[random.Next(parents.Length)];
            var color = SKColor.FromHsl(random.Next(360), 90, 50, (byte)random.Next(100, 256));
            var picture = parent == parents[0]
                ? parent.Square(color, Step(4), Step(3), random.Next(1, 4), order: random.Next(10))
                : parent.Field(color, Step(400), Step(300), random.Next(2, 40) * 8, random.Next(2, 40) * 8);
            picture.Masking = (Masking)random.Next(3);
            return picture;
        }

        // Places fall on multiples of 8 design pixels, in pixels for a canvas and in units of .08
        // for the stage. That makes 4 whole pixels at half size, so edges do not blur differently
        // in the two pictures. Step(4) gives -3.2 to 3.12, Step(400) gives -400 to 392.
        float Step(int reach) => reach > 10 ? random.Next(-reach / 8, reach / 8) * 8 : random.Next(-reach * 10, reach * 10) * .08f;

        void Change(Picture picture)
        {
            var node = picture.Node;
            switch (random.Next(12))
            {
                case 0: node.Active = !node.Active; break;
                case 1: picture.Color = SKColor.FromHsl(random.Next(360), 90, 50); break;
                case 2: picture.Alpha = random.NextSingle(); break;
                case 3: picture.Order = random.Next(10); break;
                case 4: node.Index = random.Next(20); break;
                case 5: picture.Additive = !picture.Additive; break;
                case 6: parents[2].Get<Fade>()!.Alpha = random.NextSingle(); break;
                case 7: parents[0].Get<Mask>()!.Size = new Vector2(random.Next(1, 100) * .08f, 4); break;
                case 8: parents[1].Children[0].Position = new Vector3(Step(100), 0, 0); break;
                case 9: (picture.Filling, picture.Fill) = (FillKind.Horizontal, random.Next(1, 5) / 4f); break;
                // A picture directly below the masked stage node fails the condition and falls to
                // the default, which replaces it.
                case 10 when node.Parent != parents[0]: node.SetParent(parents[1].Children[0], keepWorld: false); break;
                default:
                    node.Destroy();
                    // A destroyed picture has to leave the list, or a later round would change it.
                    // Its successor keeps the number at 30.
                    pictures.Remove(picture);
                    pictures.Add(Add());
                    break;
            }
        }
    }

    /// <summary>The same tree, of nodes that were never drawn before.</summary>
    SKBitmap Fresh()
    {
        // The copies of the last round go first, or they would lie under the new ones.
        fresh.Stage.Root.DestroyChildren();
        foreach (var node in stage.Stage.Root.Children)
            node.Copy(fresh.Stage.Root);
        return fresh.Draw(.5f);
    }

    /// <summary>
    /// Disposes the expected picture, while the caller keeps and disposes the other. A byte may
    /// differ by 3.
    /// </summary>
    static void AssertSame(SKBitmap expected, SKBitmap seen, int round)
    {
        using (expected)
        {
            var (one, other) = (expected.Bytes, seen.Bytes);
            for (int i = 0; i < one.Length; i++)
            {
                if (Math.Abs(one[i] - other[i]) > 3)
                    Assert.Fail($"Round {round} shows {other[i]} instead of {one[i]} at {i / 4 % seen.Width}, {i / 4 / seen.Width}.");
            }
        }
    }
}
