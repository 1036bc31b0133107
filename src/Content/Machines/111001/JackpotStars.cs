using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The stars over the reels, each with its jackpot and a tip that counts its spins.</summary>
static class JackpotStars
{
    /// <summary>From the first star to the last.</summary>
    public static readonly string[] Names = ["MINI", "MINOR", "MAJOR", "MAXI", "GRAND"];

    public static IEnumerable<Node> All => [Title(), Flying()];

    static Node Title()
    {
        var title = Spot("Slot_111001_Title", Image("Board", Sprites.Panel + "title").Place(240, 98, 900, 84).OnStage(-10));
        for (int n = 1; n <= 5; n++)
            title.With(Star(n));
        // The tips hang over the reels.
        foreach (var tips in title.GetAllBelow<Animator>(hidden: true).Where(item => item.Node.Name == "Tips"))
        {
            foreach (var visual in tips.Node.GetAllBelow<Visual>(hidden: true))
                visual.Layer = Layers.LocalUI;
        }
        return title;
    }

    /// <summary>A star with its name and its jackpot; dark while the bet is too low for it.</summary>
    static Node Star(int n) => Area($"Slot_111001_Up{n}",
        Image("Blaze", Sprites.Panel + (n == 5 ? "blaze-red" : "blaze-orange"), 90).At(0, 33).Hidden(),
        Image("Dark", $"{Sprites.Panel}star-dark-{n}").At(0, 28).Hidden(),
        Image("Star", $"{Sprites.Symbols}S{2000 + n}", 74).At(0, 28),
        Image("Won", $"{Sprites.Panel}star-won-{n}", 74).At(0, 28).Hidden(),
        Image("Flash", "glow", 130).At(0, 28).Hidden(),
        Text("Name", Names[n - 1], Styles.White(14), 90).At(0, -13),
        Text("text_bet", "", Styles.Lilac(14), 90).At(0, -13).Hidden(),
        Text("text", "", Styles.Gold(22), 150).At(0, -39),
        Area("Anchor").At(0, 28),
        Tip(n).At(0, -56))
        .Place(338 + 176 * (n - 1) - 88, 50, 176, 130)
        .Plays(
            Once("Normal"),
            Once("Dis", Dim()),
            Once("Unlock", Show("Flash", until: .5f), Scale("Flash", new Key(0, .4f), new Key(.5f, 1.6f, KeyCurve.Out)), FadeOut("Flash", time: .5f),
                Grow("Star", from: .6f, time: .4f)),
            Once("Win", Lit("Blaze", "Won"), Hide("Star"), Grow("Blaze")),
            Loop("WinLoop", Lit("Blaze", "Won"), Hide("Star"), Pulse("Blaze", 1.12f)),
            Once("Win2", Lit("Blaze"), Dim(), Grow("Blaze")),
            Loop("Win2Loop", Lit("Blaze"), Dim(), Pulse("Blaze", 1.12f)))
        .OnStage();

    static Track[] Dim() => [.. Lit("Dark", "text_bet"), .. Hide("Star"), .. Hide("Name")];

    static Track[] Lit(params string[] paths) => [.. paths.SelectMany(path => Show(path))];

    /// <summary>Hangs below a star and counts its spins.</summary>
    static Node Tip(int n) => Area("Tips",
        Area("Awarded",
            Image("BgSprite", $"{Sprites.Panel}Slot_111001_up_d_0{n}"),
            Area("AwardedObject",
                Text("AwardedText", "", Styles.White(22), 50, align: Align.End).At(-54, -34),
                Text("Spins", "SPINS", Styles.White(20), 80).At(14, -34), Text("Spin", "SPIN", Styles.White(20), 80).At(8, -34)),
            Area("PlayingObject",
                Text("Spin", "SPIN", Styles.White(18), 60).At(-40, -34), Text("Text1", "", Styles.Gold(20), 34).At(-2, -34),
                Text("Of", "OF", Styles.White(18), 40).At(25, -34), Text("Text2", "", Styles.Gold(20), 34).At(54, -34)).Hidden()))
        .Plays(
            Once("Rest", Hide("Awarded")),
            Once("Open", Show("Awarded"), Move("Awarded", Channel.ScaleY, new Key(0, 0), new Key(.25f, 1, KeyCurve.Back))),
            Once("Win", Show("Awarded"), Scale("Awarded", new Key(0, 1), new Key(.15f, 1.2f, KeyCurve.Out), new Key(.4f, 1, KeyCurve.InOut))),
            Once("Close", Show("Awarded", until: .2f), Move("Awarded", Channel.ScaleY, new Key(0, 1), new Key(.2f, 0, KeyCurve.In))));

    static Node Flying() => Spot("Slot_111001_Fiy", Image("Star", Sprites.Panel + "fly").OnStage(0, Layers.LocalFx)).Plays(Loop("Turn", Turn("Star", .8f)));

    static Track[] Hide(string path) => Move(path, Channel.Active, new Key(0, 0));
}
