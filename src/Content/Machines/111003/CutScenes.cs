/*
 * Builds two scenes that cover the screen, hold for a moment and uncover it again, each in a
 * single clip named Default. Serapes cover it for the free spins, and a wall of fire for the
 * bonus. In both, one figure pops up in the middle through Pop and is gone before the cover has
 * left. The times in a clip depend on each other, so move them together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>What covers the whole screen while the machine changes behind it.</summary>
static class CutScenes
{
    /// <summary>
    /// Four rows of 192 reach from 0 down to 768.
    /// </summary>
    const int Serapes = 4;
    const int Flames = 7;

    /// <summary>Wide enough for its fringe to hang outside the screen.</summary>
    static readonly Box TopSerape = new(-10, 0, 1490, 192);

    static readonly Box Fire = new(-60, -90, 1500, 870);
    /// <summary>
    /// Ends at -50, which is 40 below the top edge of the fire, so no gap opens between the tongues
    /// and the wall.
    /// </summary>
    static readonly Box Tongues = new(-60, -330, 1500, 280);

    public static IEnumerable<Node> All => [FreeSpins(), Bonus()];

    /// <summary>Serapes slide in, the sun rises before them, and they slide away.</summary>
    static Node FreeSpins()
    {
        const float stagger = .07f;
        var slide = new Slide(Closed: .45f, Opening: 1.25f, Open: 1.65f);
        // The serape's full width: moved left by it, a row that rests at -10 has its right edge at
        // -10 too.
        float away = Units(TopSerape.Width);
        var rows = Enumerable.Range(0, Serapes);
        Node Serape(int row) => Image($"Serape{row}", Sprites.Feature + "serape").Place(TopSerape.Moved(down: row * TopSerape.Height));

        var sun = Area("Sun",
            Image("Rays", Sprites.Feature + "sun-rays"),
            Image("Face", Sprites.Feature + "sun-face"));
        return Scene("Slot_111003_StateChangeFree", [.. rows.Select(Serape), sun])
            .Plays(Once("Default",
            [
                .. rows.Select(row => slide.Curtain($"Serape{row}", -away, delay: row * stagger)),
                Pop("Sun", at: .35f, until: 1.5f),
                Through("Sun/Rays", Channel.Rotation, slide.Open, 0, -90),
            ]));
    }

    /// <summary>A wall of fire rises over the machine, and sinks again.</summary>
    static Node Bonus()
    {
        const float risen = .6f, sinking = 1.1f, sunk = 1.65f;
        // From the tips of the tongues to the foot of the fire is 780 + 330 = 1110. Lowered by
        // that, the tips are where the foot rests, so nothing shows above it.
        float below = -Units(Fire.Bottom - Tongues.Y);
        // Burning times of .6, .72 and .84 s take turns, so neighbours do not flicker in step.
        Node Flame(Box row, int i) => Image($"Flame{i}", Sprites.Feature + "flame").Place(row.Column(i, Flames).Grown(40), within: Fire)
            .Burning(time: .6f + i % 3 * .12f);

        Node Row(string name, Box row) => Area(name, Enumerable.Range(0, Flames).Select(i => Flame(row, i)));

        var fire = Area("Fire",
            Image("Wall", Sprites.Feature + "heat", Fire.Width, Fire.Height),
            Row("Top", Tongues),
            Row("Foot", Tongues with { Y = Fire.Bottom - Tongues.Height }))
            .Place(Fire);
        var chili = Area("Chili",
            Image("Light", "glow", width: 620),
            Image("Art", Sprites.Feature + "chili", width: 340));
        return Scene("Slot_111003_StateChangeBonus", fire, chili)
            .Plays(Once("Default",
                Move("Fire", Channel.Y,
                    new Key(0, below), new Key(risen, 0, KeyCurve.InOut), new Key(sinking, 0), new Key(sunk, below, KeyCurve.In)),
                Pop("Chili", at: .3f, until: 1.4f)));
    }

    static Node Scene(string name, params Node[] pieces) => Spot(name, pieces.Select(piece => piece.InFront()));

    /// <summary>
    /// Needs at least .5 s between at and until, or the keys get out of order. The sun's keys are
    /// at .35, .65, 1.3 and 1.5 s.
    /// </summary>
    static Track[] Pop(string path, float at, float until) =>
        Scale(path, new Key(at, 0), new Key(at + .3f, 1, KeyCurve.Back), new Key(until - .2f, 1), new Key(until, 0, KeyCurve.In));
}
