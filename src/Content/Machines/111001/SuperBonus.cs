using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Sevens;

/// <summary>The small machines of the super bonus.</summary>
static class SuperBonus
{
    const string Panel = "SlotPanelAtlas_111001/";
    const string Symbols = "SlotSymbolAtlas_111001/";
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

    public static IEnumerable<Node> All => [Wheel(1), Wheel(2)];

    static Node Wheel(int number)
    {
        Node Put(Node node, float x, float y, float width, float height) =>
            node.Sized(width, height).At(x + width / 2 - Width / 2, Height / 2 - y - height / 2).OnStage(-10);

        var wheel = Spot($"Slot_111001_Wheel_{number}",
            Put(Image("bgSprite", Panel + "Slot_111001_bonus_lunpan_blue"), 0, 0, Width, Height),
            Put(Image("Slot_111001_bonus_wild", Panel + "Slot_111001_bonus_wild"), 194, 16, 372, 84));
        for (int i = 0; i < 3; i++)
            wheel.With(Put(Image($"Reel{i}", Panel + "reel-classic"), 170 + 140 * i, 112, 140, 288));
        for (int i = 0; i < prizes.Length; i++)
        {
            var (row, x, y, size, sumX, sumY, sumSize) = prizes[i];
            for (int k = 0; k < 3; k++)
                wheel.With(Put(Image($"Prize{i + 1}_{k}", Symbols + row[k]), x + k * (size + 2), y, size, size));
            wheel.With(Text($"JackpotWin{i + 1}", "", Styles.Gold(sumSize), 120).Written(sumX, sumY, Width, Height).OnStage(-9));
        }
        return wheel.With(Reels(0, -36, 420, 288));
    }
}
