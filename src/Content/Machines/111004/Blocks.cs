/*
 * Builds the node templates for the respin blocks from the Kinds table, which has one row for each
 * size. All makes a stone Block for every kind; one-column kinds also get a Coin, wider ones a
 * PrizeReel and its faces. Sizes come from the reel cell, and the prizes, with the number of
 * jackpot faces, from the server's odds. Clips address child nodes by name or path, so renaming a
 * node means changing its clips too.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>The blocks of the respins in all their sizes, and what they break into: a coin, or a prize reel with its faces.</summary>
static class Blocks
{
    /// <param name="ChipSymbol">The id of its coin, or of its prize reel's face for chips; the jackpots' faces have the next ids.</param>
    public sealed record Kind(int Rows, int Columns, int Symbol, int ChipSymbol, int Panel = 0)
    {
        public float Width => Columns * Reels.Window.Cell.X;
        public float Height => Rows * Reels.Window.Cell.Y;

        /// <summary>What the server can pay for it: total bets, or -1 to -4 for the jackpots from mini to grand.</summary>
        public int[] Prizes => MachineFiles.Odds(111004).At<int[]>($"respins/prizes/{Rows}x{Columns}/values");
        /// <summary>
        /// The lowest prize tells the number of jackpots: -4 gives 4, and a list without negative
        /// prizes gives 0. It counts on the jackpots being filled from mini up, as -3 gives 3
        /// whether or not -1 and -2 are listed. An empty list makes Min throw.
        /// </summary>
        public int Jackpots => Math.Max(0, -Prizes.Min());

        /// <summary>The window of its prize reel.</summary>
        public Vector2 Opening => new(Width - 2 * ReelMargin, Height - 2 * ReelMargin);

        public string Sprite => $"{Sprites.Feature}S{Symbol}";
    }

    /// <summary>Seconds for which a block shakes before it breaks; its sound keeps to them.</summary>
    const float ShakeTime = .5f;

    /// <summary>Merging blocks shrink to this. The game slides them together, and the new block grows from their size.</summary>
    const float MergeScale = .7f;
    const float FlashTime = .3f;
    /// <summary>
    /// Taken off at both sides of the opening; twice this also sets the pointers in from the
    /// block's edge.
    /// </summary>
    const float ReelMargin = 10;
    const float FriezeHeight = 44;
    const string Body = "Slot_111004_BNcoffin";
    /// <summary>
    /// The index is the face number: 0 for chips, otherwise the jackpot's prize with its sign
    /// turned, so -2 is minor at 2. A fifth jackpot would need a name here.
    /// </summary>
    static readonly string[] Faces = ["chips", "mini", "minor", "major", "grand"];

    /// <summary>
    /// Panel 0 marks the one-column kinds, which break into a coin; the others number their prize
    /// reels from 1. The reel kinds keep their chip symbols ten apart, because the faces take the
    /// ids that follow: with four jackpots the 2 x 2 kind uses 6011 to 6015.
    /// </summary>
    public static readonly Kind[] Kinds =
    [
        new(1, 1, Symbol: 2001, ChipSymbol: 6001),
        new(2, 1, Symbol: 2002, ChipSymbol: 6002),
        new(3, 1, Symbol: 2007, ChipSymbol: 6051),
        new(2, 2, Symbol: 2003, ChipSymbol: 6011, Panel: 1),
        new(2, 3, Symbol: 2004, ChipSymbol: 6021, Panel: 2),
        new(2, 4, Symbol: 2005, ChipSymbol: 6031, Panel: 3),
        new(2, 5, Symbol: 2006, ChipSymbol: 6041, Panel: 4),
        new(3, 2, Symbol: 2008, ChipSymbol: 6061, Panel: 5),
        new(3, 3, Symbol: 2009, ChipSymbol: 6071, Panel: 6),
        new(3, 4, Symbol: 2010, ChipSymbol: 6081, Panel: 7),
        new(3, 5, Symbol: 2011, ChipSymbol: 6091, Panel: 8),
    ];

    public static IEnumerable<Node> All =>
    [
        .. Kinds.Select(Block),
        .. Kinds.Where(kind => kind.Panel == 0).Select(Coin),
        .. Kinds.Where(kind => kind.Panel > 0).SelectMany(PrizeReelWithFaces),
        Effects.Flying("Slot_111004_FlyingCoin", "coin", size: 64, "#ffd24a"),
    ];

    /// <summary>
    /// Win hides the stone at ShakeTime, the moment Stone's own Win clip stops shaking the art, and
    /// shows dust and shards from then on. Empty goes to that broken state at once, without the
    /// shake.
    /// </summary>
    static Node Block(Kind kind) => Spot($"Slot_111004_S{kind.Symbol}",
            Spot(Body, Stone(kind)),
            Debris("Dust", kind, speed: 120, size: 130, gravity: 0, "dust").Hidden().OnStage(order: 2),
            Debris("Shards", kind, speed: 520, size: 52, gravity: 1100, "shard-gold", "shard-cyan").Hidden().OnStage(order: 3),
            Effects.Patch("Flash", "#fff0b0", kind.Opening.X, kind.Opening.Y).Hidden().OnStage(order: 2),
            TapHint(kind).Hidden())
        .Plays(
            Once("Loop"),
            Once("Appear", Scale(Body, new Key(0, 1.3f), new Key(.3f, 1, KeyCurve.Back)), Show("Dust", until: 1)),
            Once("Popup",
                Grow(Body, from: MergeScale, time: .4f),
                Show("Dust", until: 1),
                Show("Flash", until: FlashTime),
                FadeOut("Flash", time: FlashTime)),
            Once("Disappear", Scale(Body, new Key(0, 1), new Key(.2f, MergeScale, KeyCurve.Out))),
            Once("Click"),
            Once("Win", Show(Body, until: ShakeTime), Show("Dust", from: ShakeTime), Show("Shards", from: ShakeTime)),
            Once("Empty", Hide(Body), Show("Dust"), Show("Shards")));

    /// <summary>
    /// The Win clip takes the art through nine positions that swing wider, from 3 up to 9, and end
    /// at 0, so the art is back in its place when the shake is over.
    /// </summary>
    static Node Stone(Kind kind) => Staged("BNcoffin", order: 1,
            Image("Art", kind.Sprite),
            Effects.Glitter("Sparks", kind.Width, kind.Height, rate: kind.Columns).Hidden())
        .Plays(
            Once("Normal"),
            Once("Loop", Show("Sparks")),
            Once("Click", Show("Sparks"), Bump("Art", 1.04f)),
            Once("Win", Through("Art", Channel.X, ShakeTime, [.. new float[] { 0, 3, -4, 5, -6, 7, -8, 9, 0 }.Select(Units)])));

    /// <summary>The game shows it on the block whose turn it is.</summary>
    static Node TapHint(Kind kind) => Staged("Tap", order: 4,
            Image("Gilding", Sprites.Feature + "prize-frame", kind.Width, kind.Height).Twinkling(time: .6f),
            Text("Hint", "TAP TO OPEN", Styles.White(44)).At(0, 64 - kind.Height / 2).Plays(Loop("Beckon", Pulse(to: 1.12f))))
        .With(new HitBox { Size = new(Units(kind.Width), Units(kind.Height)) });

    /// <summary>
    /// Rate 0 leaves a single burst, whose count grows with the sprites and the cells: on a 2 x 3
    /// block the shards make 3 + 2 * 6 = 15 and the dust 3 + 1 * 6 = 9.
    /// </summary>
    static Node Debris(string name, Kind kind, float speed, float size, float gravity, params string[] sprites) =>
        Effects.Emitter(name, new()
        {
            Sprites = [.. sprites.Select(sprite => Sprite(Sprites.Feature + sprite))],
            Area = new(kind.Width * .85f, kind.Height * .85f),
            Burst = 3 + sprites.Length * kind.Rows * kind.Columns,
            Rate = 0,
            Life = new(.5f, .9f),
            Speed = new(speed / 3, speed),
            Size = new(size * .6f, size),
            Spin = new(-speed, speed),
            Gravity = gravity,
            FadeIn = 0,
        });

    static Node Coin(Kind kind) => Staged($"Slot_111004_S{kind.ChipSymbol}", order: 0,
            Area("Coin",
                Image("Art", Sprites.Feature + "coin"),
                Text("Sum", "", Styles.White(38), width: 125).At(0, -3)))
        .Plays(Once("Appear", Grow("Coin", from: .4f)));

    /// <summary>
    /// One face more than there are jackpots, as face 0 shows the chips: four jackpots give faces 0
    /// to 4, none gives just face 0.
    /// </summary>
    static IEnumerable<Node> PrizeReelWithFaces(Kind kind) =>
        [PrizeReel(kind), .. Enumerable.Range(0, kind.Jackpots + 1).Select(face => Face(kind, face))];

    static Node PrizeReel(Kind kind)
    {
        var window = new ReelWindow(0, 0, kind.Opening.X, kind.Opening.Y, Rows: [1]) { Dims = false };
        // The centre of a pointer, two margins in from the block's edge. The right one is the same
        // picture mirrored by a scale of -1.
        float pointerX = kind.Width / 2 - 2 * ReelMargin;
        // Puts a piece at the window's cover order on the symbol layer, so that frame and pointers
        // lie over the turning faces, which Face stages at order 0.
        Node OnTop(Node piece) => piece.OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);

        return Spot($"Slot_111004_Wheel_{kind.Panel}",
                OnTop(Image("Shade", Sprites.Feature + "drum-shade", window.Width, window.Height)),
                OnTop(Image("Frame", Sprites.Feature + "prize-frame", kind.Width, kind.Height)),
                OnTop(Image("LeftPointer", Sprites.Feature + "pointer").At(-pointerX, 0)),
                OnTop(Image("RightPointer", Sprites.Feature + "pointer").At(pointerX, 0).Scaled(-1, 1)),
                OnTop(Effects.Burst("Burst", radius: kind.Width / 2, count: 24).Tinted(Effects.Gold).Hidden()),
                OnTop(Effects.Glitter("Sparks", kind.Width, kind.Height).Hidden()))
            .With(window.Nodes())
            .Plays(
                Once("Normal"),
                Once("Win", Bump("PanelReelContainer", 1.08f), Show("Burst"), Show("Sparks")));
    }

    /// <summary>A piece of the tomb's wall that fills the window, so that the faces join into one drum.</summary>
    static Node Face(Kind kind, int face)
    {
        const float roomForPointers = 70;
        // The plate is held by the width less the pointers' room, or by 1.3 times the height: a
        // block 400 wide and 200 high gets min(330, 260) = 260. The room for Offerings below
        // counts the plate as half as high as it is wide.
        float width = Math.Min(kind.Width - roomForPointers, kind.Height * 1.3f);
        var plate = Image("Plate", $"{Sprites.Feature}prize-{Faces[face]}", width);
        if (face == 0)
            plate.With(Text("Sum", "", Styles.White(MathF.Round(width * .19f)), width * .72f).At(0, -width / 30));
        return Staged($"Slot_111004_S{kind.ChipSymbol + face}", order: 0,
        [
            Image("Wall", $"{Sprites.Feature}wall-{Faces[face]}", kind.Opening.X, kind.Opening.Y),
            Frieze("Top", kind, side: 1),
            Frieze("Foot", kind, side: -1),
            .. Guardians(kind, room: (kind.Opening.X - width) / 2),
            .. Offerings(kind, room: (kind.Opening.Y - width / 2) / 2 - FriezeHeight),
            plate,
        ]);
    }

    static Node Frieze(string name, Kind kind, int side)
    {
        // One piece for each column, centred on the opening: if that is 300 wide with three
        // columns, the pieces sit at -100, 0 and 100.
        float length = kind.Opening.X / kind.Columns;
        Node Piece(int column) => Image($"Piece{column}", Sprites.Feature + "frieze", length, FriezeHeight)
            .At((column + .5f) * length - kind.Opening.X / 2, 0);
        // Half the frieze's height is held back so that its outer edge meets the opening's: at a
        // height of 200 the centres lie at 78 and -78.
        return Area(name, Enumerable.Range(0, kind.Columns).Select(Piece)).At(0, side * (kind.Opening.Y - FriezeHeight) / 2);
    }

    /// <summary>A scarab above the prize and a lotus below it, where there is room for them.</summary>
    static Node[] Offerings(Kind kind, float room)
    {
        const float size = 100;
        if (room < size)
            return [];
        // The middle of the gap between plate and frieze. An opening 580 high with a plate 115
        // high leaves a room of 188.5, and y is 195.75 - 44 = 151.75, halfway from the plate at
        // 57.5 to the frieze at 246.
        float y = (kind.Opening.Y - room) / 2 - FriezeHeight;
        return
        [
            Image("Scarab", Symbols.SpriteOf(Symbols.Scarab), size).At(0, y),
            Image("Lotus", Symbols.SpriteOf(Symbols.Lotus), size).At(0, -y),
        ];
    }

    /// <summary>Two falcons look at the prize, where there is room beside it.</summary>
    static Node[] Guardians(Kind kind, float room)
    {
        const float leastRoom = 120, pointerWidth = 36, largest = 152;
        if (room < leastRoom)
            return [];
        // Leaves the pointer its strip and stops at the largest size: a room of 360 gives min(324,
        // 152) = 152, a room of 130 gives 94.
        float size = Math.Min(room - pointerWidth, largest);
        // The middle of what is left between plate and pointer strip. An opening 980 wide with a
        // room of 360 gives (980 - 360 - 36) / 2 = 292, halfway from 130 to 454.
        float x = (kind.Opening.X - room - pointerWidth) / 2;
        return
        [
            Image("Left", Symbols.SpriteOf(Symbols.Falcon), size).At(-x, 0).Scaled(-1, 1),
            Image("Right", Symbols.SpriteOf(Symbols.Falcon), size).At(x, 0),
        ];
    }
}
