using System.Globalization;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The pay table with its two pages. It covers the machine.</summary>
static class PayTable
{
    /// <summary>Three, four and five in a row, in fiftieths of the total bet, as the server pays them.</summary>
    static readonly (int Symbol, int Three, int Four, int Five)[] pays =
    [
        (1000, 125, 500, 2500), (1001, 100, 350, 1500), (1002, 60, 250, 1200), (1003, 60, 225, 900), (1004, 50, 175, 750),
        (1005, 40, 150, 600), (1006, 25, 80, 300), (1007, 25, 80, 300), (1008, 20, 60, 250), (1009, 20, 60, 250),
    ];

    public static IEnumerable<Node> All => [PayTables.Frame("Slot_111001_PayTable"), Lines(), Features()];

    static Node Page(string name, IEnumerable<Node> parts) => View(name,
    [
        Image("Place", Sprites.Panel + "avenue-normal").Blocking(),
        Shade("Dim", "#8012042a"),
        Image("Board", Sprites.Panel + "cabinet-blue", 240, 240).Place(60, 70, 1260, 640),
        Ribbon("Ribbon", Paint.Red, 540, 110).Place(420, 24, 540, 110),
        Text("Title", "PAY TABLE", Styles.Gold(46)).Written(690, 90),
        .. parts,
    ]);

    static Node Box(float x, float y, float width, float height) => Field("Box", width, height).Place(x, y, width, height);

    static Node Line(string text, float x, float y, TextStyle style) => Text("Line", text, style, 440, align: Align.Start).Written(x + 220, y);

    static Node Lines()
    {
        var parts = new List<Node>();
        for (int i = 0; i < pays.Length; i++)
        {
            var (symbol, three, four, five) = pays[i];
            float x = 104 + 238 * (i % 5);
            float y = 138 + 176 * (i / 5);
            parts.Add(Box(x, y, 222, 168));
            parts.Add(Image("Symbol", $"{Sprites.Symbols}S{symbol}", 112).Place(x + 6, y + 28, 112, 112));
            foreach (var (count, pay, line) in new[] { (5, five, 54), (4, four, 96), (3, three, 138) })
            {
                parts.Add(Text("Count", $"{count}", Styles.Lilac(24), 40).Written(x + 134, y + line));
                parts.Add(Text($"Pay{symbol}_{count}", string.Create(CultureInfo.InvariantCulture, $"x{pay / 50f:0.##}"), Styles.Gold(26), 76).Written(x + 180, y + line));
            }
        }
        return Page("Slot_111001_PayTable_1",
        [
            .. parts,
            Text("Unit", "TIMES YOUR TOTAL BET", Styles.Lilac(18), 400).Written(690, 658),
            Box(104, 490, 594, 148),
            Image("Wild", Sprites.Symbols + "S1", 128).Place(116, 500, 128, 128),
            Line("WILD STANDS FOR EVERY SYMBOL", 262, 554, Styles.White(22)),
            Line("EXCEPT GEM, RAPID HIT AND STARS", 262, 588, Styles.Lilac(22)),
            Box(714, 490, 562, 148),
            Image("Gem", Sprites.Symbols + "S2", 128).Place(726, 500, 128, 128),
            Line("3 GEMS START FREE SPINS", 872, 554, Styles.White(22)),
            Line("10 ROUNDS MAKE THEM SUPER", 872, 588, Styles.Lilac(22)),
        ]);
    }

    static Node Features()
    {
        var parts = new List<Node>
        {
            Box(104, 150, 440, 512),
            Image("RapidHit", Sprites.Symbols + "Slot_111001_JPrapidHit", 180).Place(234, 158, 180, 180),
            Text("Rule", "5 OR MORE ANYWHERE WIN", Styles.White(22), 400).Written(324, 366),
            Box(560, 150, 716, 512),
            Text("Stars", "STARS OPEN THE SUPER BONUS", Styles.Gold(28), 660).Written(918, 196),
        };
        for (int i = 0; i < 5; i++)
        {
            float y = 384 + 52 * i;
            parts.AddRange(
            [
                Image("Row", Sprites.Panel + "row-open", 200, 48).Place(140, y, 368, 46),
                Text("Count", $"{9 - i}", Styles.White(34), 50).Written(163, y + 35),
                Text("Prize", $"RAPID HIT JACKPOT {5 - i}", Styles.Gold(22), 300).Written(340, y + 31),
            ]);
        }
        string[] machines = ["slot-blue", "slot-green", "slot-purple", "slot-red", "slot-gold"];
        string[] wilds = ["S1", "S1101", "S1102", "S1103", "S1103"];
        string[] names = ["WILD", "2x WILD", "3x WILD", "5x WILD", "2x, 3x, 5x WILD"];
        for (int i = 0; i < 5; i++)
        {
            float y = 212 + 88 * i;
            parts.AddRange(
            [
                Image("Star", $"{Sprites.Symbols}S{2001 + i}", 82).Place(590, y, 82, 82),
                Image("Machine", Sprites.Feature + machines[i], 82).Place(700, y, 82, 82),
                Image("Wild", Sprites.Symbols + wilds[i], 82).Place(806, y, 82, 82),
                Line(names[i], 910, y + 38, Styles.White(24)),
                Line($"3 WILDS WIN THE {JackpotStars.Names[i]} JACKPOT", 910, y + 66, Styles.Lilac(18)),
            ]);
        }
        return Page("Slot_111001_PayTable_2", parts);
    }
}
