using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The four plates under the logo. In free spins and respins only the grand can be won, and takes the middle.</summary>
static class Jackpots
{
    /// <summary>By level.</summary>
    public static readonly string[] Names = ["Mini", "Minor", "Major", "Grand"];

    const int Grand = 3;
    const float SumDown = 12, SumWidth = 190;

    /// <summary>On short screens the game moves this point.</summary>
    static readonly Box Holder = Box.Around(384, 410, 0, 0);
    static readonly Box[] Boxes = [Plate(634, 335), Plate(134, 335), Plate(514, 250), Plate(254, 250)];

    public static Node Plates() => Spot("JackpotObject",
            Area("Slot_112003_Jackpot",
                [
                    Area("BgJackpot", [.. Names.Select(Sign), Area("JackpotEffetcs", Names.Select(Sparks))]),
                    .. Names.Select((_, level) => Sum(level)),
                ])
                .Plays(
                    Once("Normal"),
                    Once("Grand", Names.Select(GrandAlone)))
                .InUnits())
        .At(0, Units(Holder.From(Reels.Panel).Y));

    /// <summary>The game scales this node itself, so its children are brought to the stage one by one.</summary>
    static Node InUnits(this Node plates)
    {
        foreach (var child in plates.Children)
            child.OnStage(Orders.Sign);
        return plates;
    }

    static Box Plate(float x, float y) => Box.Around(x, y, 240, 84);

    static Node Sign(string name, int level) => Image(name, $"{Sprites.Panel}plate-{name.ToLowerInvariant()}").Place(Boxes[level], Holder);

    static Node Sum(int level) =>
        Text($"jackpotLevel{level + 1}", "", Styles.Gold(28)).Place(Boxes[level].Resized(SumWidth, 38).Moved(down: SumDown), Holder);

    static Node Sparks(string name, int level) => Area(name,
            Effects.Glitter("Particle1", Boxes[level].Width, Boxes[level].Height, rate: 14),
            Effects.Burst("Particle2", radius: 170, count: 24).Tinted(Effects.PaleGold))
        .Place(Boxes[level], Holder)
        .Hidden();

    static Track[] GrandAlone(string name, int level)
    {
        var (sign, sum) = ($"BgJackpot/{name}", $"jackpotLevel{level + 1}");
        float right = Holder.MiddleX - Boxes[Grand].MiddleX;
        return level == Grand
            ? [.. Move(sign, Channel.X, new Key(0, right)), .. Move(sum, Channel.X, new Key(0, Units(right)))]
            : [.. Hide(sign), .. Hide(sum)];
    }
}
