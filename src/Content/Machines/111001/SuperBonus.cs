using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The small machines of the super bonus.</summary>
static class SuperBonus
{
    const float Width = 760;
    const float Height = 440;

    /// <summary>What stands beside each prize: its three symbols, their place, and that of the sum.</summary>
    static readonly (string[] Row, float X, float Y, float Size, float SumX, float SumY, float SumSize)[] prizes =
    [
        (["S1000", "S1000", "S1000"], 29, 118, 40, 91, 191, 27),
        (["S1001", "S1001", "S1001"], 29, 221, 40, 91, 294, 27),
        (["S1000", "S1010", "S1001"], 29, 324, 40, 91, 397, 27),
        (["S1003", "S1003", "S1003"], 608, 114, 38, 669, 173, 22),
        (["S1004", "S1004", "S1004"], 608, 191, 38, 669, 250, 22),
        (["S1005", "S1005", "S1005"], 608, 268, 38, 669, 327, 22),
        (["S1005", "S1004", "S1003"], 608, 345, 38, 669, 404, 22),
    ];

    public static IEnumerable<Node> All => [Wheel(1), Wheel(2), Container()];

    /// <summary>The turntable: the machine in front plays, the other one waits behind.</summary>
    static Node Container()
    {
        // The game draws the container a tenth larger than it stands here.
        const float own = 1 / 1.1f;
        Node Holder(string name, float x, float y, float scale, int order) =>
            Spot(name).At((x - 690) / 100 * own, (384 - y) / 100 * own).Scaled(scale * own).With(new SortingGroup { Order = order });
        // Half way round they pass each other.
        Track[] Go(string path, float x, float y, float scale, int before, int after) =>
        [
            .. Move(path, Channel.Order, new Key(0, before), new Key(1, after, KeyCurve.Step), new Key(2, after, KeyCurve.Step)),
            .. Move(path, Channel.X, new Key(0, 0), new Key(2, x * own, KeyCurve.InOut)),
            .. Move(path, Channel.Y, new Key(0, 0), new Key(1, y * own / 2 + .5f, KeyCurve.Out), new Key(2, y * own, KeyCurve.In)),
            .. Scale(path, new Key(0, 1), new Key(2, scale, KeyCurve.InOut)),
        ];
        const float back = .56f / .95f;
        return Spot("Slot_111001_Container",
            Image("Stage", Sprites.Panel + "stage").Place(40, 190, 1300, 470).OnStage(-50).Within(own),
            Holder("Back", 274.8f, 461.2f, .56f, 10), Holder("Front", 739, 441, .95f, 20),
            SevensAglow.Reels.Lever("Rod", 1082, 306, 30, own))
            .Plays(Once("Normal"), Once("Switch", Go("Front", -4.64f, -.2f, back, 20, 10), Go("Back", 4.64f, .2f, 1 / back, 10, 20)));
    }

    static Node Wheel(int number)
    {
        Node Put(Node node, float x, float y, float width, float height) =>
            node.Sized(width, height).At(x + width / 2 - Width / 2, Height / 2 - y - height / 2).OnStage(-10);

        var wheel = Spot($"Slot_111001_Wheel_{number}",
            Put(Image("bgSprite", Sprites.Panel + "Slot_111001_bonus_lunpan_blue"), 0, 0, Width, Height),
            Put(Image("Slot_111001_bonus_wild", Sprites.Panel + "Slot_111001_bonus_wild"), 194, 16, 372, 84));
        for (int i = 0; i < 3; i++)
            wheel.With(Put(Image($"Reel{i}", Sprites.Panel + "reel-classic"), 170 + 140 * i, 112, 140, 288));
        for (int i = 0; i < prizes.Length; i++)
        {
            var (row, x, y, size, sumX, sumY, sumSize) = prizes[i];
            for (int k = 0; k < 3; k++)
                wheel.With(Put(Image($"Prize{i + 1}_{k}", Sprites.Symbols + row[k]), x + k * (size + 2), y, size, size));
            wheel.With(Text($"JackpotWin{i + 1}", "", Styles.Gold(sumSize), 120).Written(sumX, sumY, Width, Height).OnStage(-9));
        }
        Node Prize(int i)
        {
            var frame = Image($"Won{i + 1}", "win-frame", 120, 120).Hidden();
            frame.Get<Picture>()!.BorderScale = .62f;
            return i < 3 ? Put(frame, 14, 98 + 103 * i, 154, 122) : i < 7 ? Put(frame, 594, 103 + 77 * (i - 3), 150, 86) : Put(frame, 180, 4, 400, 108);
        }
        return wheel.With(
            Put(Image("WonLine", Sprites.Panel + "marquee-line"), 150, 165, 460, 182).Hidden(),
            Spot("WonPrize", Enumerable.Range(0, 8).Select(Prize)))
            .With(Reels(0, -36, 420, 288));
    }
}
