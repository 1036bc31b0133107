using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;
/// <summary>What the robot respins put on and round the reels.</summary>
static class Respins
{
    public const int Star = 2000, Nut = 2004;
    const int MiniOrder = 20000;
    const float ReelGap = 50, RollTime = .09f;

    static readonly string[] Kinds = ["2x", "3x", "5x"];
    static readonly string[] Plates = ["mini", "minor", "major", "grand"];
    static readonly int[] MiniSymbols = [.. Enumerable.Range(Star, Nut - Star + 1)];
    static readonly Box FirstPlate = Box.Around(345, 92, 220, 70);

    public static Node Counter() => Area("Slot_111008_RespinCount",
        Image("Dial", Sprites.Panel + "counter"),
        Text("Text", "3", Styles.White(64), width: 100).At(0, 11))
        .Place(Box.Around(1262, 400, 160, 171))
        .Hidden()
        .OnStage(Orders.Sign);

    public static Node Jackpots() => Staged("Slot_111008_Jackpot", Orders.Sign, Plates.SelectMany(Plate));

    public static Node MiniSlot(int cell, float x, float y) => Area($"Mini{cell}",
    [
        .. Enumerable.Range(0, 3).Select(reel => Image($"Drum{reel}", Sprites.Panel + "mini-reel").At((reel - 1) * ReelGap, 0)),
        .. Enumerable.Range(0, 3).Select(MiniReel),
        Area("Cabinets", Kinds.Select((kind, i) => Image($"Kind{i}", $"{Sprites.Panel}cabinet-{kind}"))),
        Text("Win", "", Styles.White(22), width: 126).At(0, -61),
    ])
        .At(x, y)
        .Plays(Once("Normal"), Once("Collect", Bump("Win", to: 1.6f)))
        .Hidden()
        .OnStage(MiniOrder, Layers.CellSymbol);

    static Node MiniReel(int reel) => Area($"Reel{reel}",
    [
        Area("Rolling", Image("Art", Symbols.SpriteOf(Star)).Plays(Loop("Roll",
            Frames("", RollTime, MiniSymbols.Select(id => Symbols.SpriteOf(Star + (id + reel) % MiniSymbols.Length))),
            Through("", Channel.Y, RollTime * MiniSymbols.Length, 20, -20, 20, -20, 20, -20, 20)))),
        .. MiniSymbols.Select(id => Image($"S{id}", Symbols.SpriteOf(id)).Hidden()),
    ]).At((reel - 1) * ReelGap, 0);

    static Node[] Plate(string name, int level)
    {
        var box = FirstPlate.Moved(right: level * 230);
        return
        [
            Image($"Plate{level}", $"{Sprites.Panel}plate-{name}").Place(box),
            Text($"jackpotLevel{level + 1}", "", Styles.White(24)).Place(box.Resized(170, 32).Moved(down: 10)),
        ];
    }
}
