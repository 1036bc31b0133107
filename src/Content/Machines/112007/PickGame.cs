/*
 * Builds the screen on which the player picks bubbles and the badge that carries a prize to its
 * counter. The screen opens under the fairy's curtains: its scene and counters stay hidden until
 * Fairy.Shut, and the prompt grows once the curtains begin to part. While picking, FreeWin and
 * PickWin make a counter jump with sparks, and at the end Free brings up the board with the games
 * won. Tracks address nodes by path, so the names given to Counter, GamesWon and Kind are also
 * keys for the animation.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>The pick screen, and the badge that flies from a picked bubble to its counter.</summary>
static class PickGame
{
    /// <summary>In the layer LocalUI: over the bubbles of the reels, under those to pick.</summary>
    const int ScreenOrder = 600;
    /// <summary>
    /// The prompt starts to grow .3 seconds before this, at 3.2, just after the curtains start to
    /// open at 3.1. Change it together with the times in Fairy.
    /// </summary>
    const float OpenTime = 3.5f;
    /// <summary>
    /// Shared by the texts of both counters, so that their numbers stand at one height.
    /// </summary>
    const float NumberY = 17;

    /// <summary>
    /// The counters mirror each other about the middle of the screen at 384: their centres lie 234
    /// to the left and 234 to the right.
    /// </summary>
    static readonly Box Games = Box.Around(150, 250, 260, 170);
    static readonly Box Picks = Box.Around(618, 250, 260, 170);
    /// <summary>
    /// Has no size because the figure is built around her neck at (0, 0); only the point matters.
    /// </summary>
    static readonly Box FairyNeck = Box.Around(384, 230, 0, 0);
    static readonly Box Prompt = Box.Around(384, 490, 581, 88);
    static readonly Box Meadow = new(10, 620, 748, 740);
    /// <summary>
    /// GamesWon takes the size of its board and sparks from this box, so resizing it moves neither
    /// the head nor the texts, which have fixed offsets.
    /// </summary>
    static readonly Box Result = Box.Around(384, 920, 660, 400);

    /// <summary>
    /// The game gets two separate templates, so a badge can be made and flown without the screen.
    /// </summary>
    public static IEnumerable<Node> All => [Screen(), Badge()];

    /// <summary>
    /// The counters are siblings of the scene and not part of it, so each needs its own track to
    /// stay hidden until the curtains are shut. The two pick numbers and the stroke between them
    /// fill -59 to 59 with hardly a gap, which leaves room for about two digits each.
    /// </summary>
    static Node Screen()
    {
        // Without the delay the scene would appear at once, while the curtains are still closing.
        Track[] BehindCurtains(string path) => Show(path, from: Fairy.Shut);
        // Relies on the child Sparks that Counter adds. Sparks start whenever their node is shown,
        // so hiding it after BurstTime lets the next win start them anew.
        Track[] Counts(string counter) => [.. Bump(counter, to: 1.25f), .. Show($"{counter}/Sparks", until: Effects.BurstTime)];

        return Area("Slot_112007_PickGames",
            Area("Scene",
                Garden.Night("Night"),
                Garden.NightTree(),
                Scenery.Drift("Fireflies", Sprites.Panel + "firefly", Meadow, angle: 90, speed: 30, rate: 6, portrait: true),
                Blossoms().Place(Meadow, portrait: true).Hidden(),
                Fairy.Figure().Place(FairyNeck, portrait: true),
                Image("Prompt", Sprites.Feature + "word-pick-a-bubble").Place(Prompt, portrait: true).Floating(height: 8, time: 1.4f)),
            Counter("FreeGames", "freegames", "counter-games", Games,
                Text("FreeNum2", "", Styles.White(64), width: 180).At(0, NumberY)),
            Counter("Pick", "pick", "counter-picks", Picks,
                Text("PickNum", "", Styles.White(46), width: 48).At(-35, NumberY),
                Text("Of", "/", Styles.Lilac(40), width: 24).At(0, NumberY),
                Text("PickNum1", "", Styles.White(46), width: 48).At(35, NumberY)),
            GamesWon().Place(Result, portrait: true).Hidden())
            .OnStage(ScreenOrder, Layers.LocalUI)
            .Plays(
                Once("Idle"),
                Once("Open",
                    BehindCurtains("Scene"),
                    BehindCurtains("FreeGames"),
                    BehindCurtains("Pick"),
                    Grow("Scene/Prompt", at: OpenTime - .3f)),
                Once("FreeWin", Counts("FreeGames")),
                Once("PickWin", Counts("Pick")),
                Once("Free", Show("UI"), Grow("UI", time: .4f)));
    }

    /// <summary>
    /// The board is 400 high, so its upper edge is at 200; the head at 270 and the title at 225 are
    /// centred above that edge.
    /// </summary>
    static Node GamesWon() => Area("UI",
        Effects.Rays("Rays"),
        Image("Board", Sprites.Feature + "board", Result.Width, Result.Height),
        Image("Head", Sprites.Feature + "head-pink").At(0, 270),
        Text("Won", "YOU HAVE WON", Styles.Gold(56)).At(0, 225),
        Text("FreeNum", "", Styles.White(170)).At(0, 40).Plays(Loop("Idle", Pulse(to: 1.12f))),
        Image("Words", Sprites.Feature + "word-free-spins").At(0, -110),
        Effects.Glitter("Sparks", Result.Width, Result.Height, rate: 12));

    /// <summary>They whirl up where the bubbles were when the last one is picked.</summary>
    static Node Blossoms() => Effects.Emitter("Blossoms", new()
    {
        Sprites = [Sprite(Sprites.Panel + "blossom"), Sprite(Sprites.Panel + "blossom-white"), Sprite(Sprites.Panel + "bubble")],
        Area = new(Meadow.Width, Meadow.Height),
        Burst = 36,
        Rate = 16,
        Life = new(1.2f, 2.2f),
        Speed = new(90, 240),
        Angle = new(65, 115),
        Size = new(32, 64),
    });

    /// <summary>
    /// The sparks come last, over the picture and the numbers, and start hidden so that they burst
    /// only when Counts shows them.
    /// </summary>
    static Node Counter(string name, string target, string sprite, Box box, params Node[] numbers) => Area(name,
    [
        Image($"Slot_112007_bonus_bt_{target}", Sprites.Feature + sprite),
        .. numbers,
        Effects.Burst("Sparks", radius: 170).Tinted(Effects.Gold).Hidden(),
    ]).Place(box, portrait: true);

    /// <summary>
    /// The kinds are made first because the state Fly needs their names. The trail is put before
    /// them so that it lies beneath. All four kinds grow alike; no track here chooses between them.
    /// </summary>
    static Node Badge()
    {
        Node[] kinds = [Kind("game", "FreeNum2"), Kind("games", "FreeNum2"), Kind("pick", "PickNum"), Kind("picks", "PickNum")];
        var trail = Effects.Emitter("Trail", new()
        {
            Sprites = [Sprite(Sprites.Panel + "blossom"), Sprite(Effects.WhiteSpark)],
            Trails = true,
            Rate = 50,
            Life = new(.3f, .5f),
            Speed = new(20, 90),
            Size = new(30, 56),
            Growth = new(1, .3f),
        });
        return Spot("Slot_112007_PickFly", kinds.Prepend(trail).Select(piece => piece.OnStage(layer: Layers.LocalFx)))
            .Plays(
                Once("Fly", kinds.Select(kind => Grow(kind.Name, from: .4f))),
                Once("Land", FadeOut(time: .25f)));
    }

    /// <summary>
    /// Singular and plural have a picture each but share the name of their number, so the text can
    /// be found in the same way for both.
    /// </summary>
    static Node Kind(string kind, string number) => Image($"Slot_112007_bonus_jia_free{kind}", $"{Sprites.Feature}prize-{kind}")
        .With(Text(number, "", Styles.White(40), width: 100).At(0, 11));
}
