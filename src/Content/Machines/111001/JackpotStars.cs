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

    const float StarSize = 74;

    // From the middle of a star's column.
    const float StarX = -60, StarY = 24;
    const float NameX = 33, NameY = 9, NameWidth = 104;
    const float PrizeY = -34;
    const float TipY = -56;

    /// <summary>The tips hang closer together than the stars, so that the outer ones stay over the reels.</summary>
    const float TipInset = 24;

    /// <summary>The line of text on a tip, below its point.</summary>
    const float TipTextY = -34;

    static readonly Box Board = new(180, 72, 1020, 110);
    static readonly Box Columns = new(190, 50, 1000, 130);

    public static IEnumerable<Node> All =>
    [
        Title(),
        Effects.Flying("Slot_111001_Fiy", Sprites.Panel + "fly", size: 110, color: "#ffd040"),
    ];

    static Node Title() => Spot("Slot_111001_Title",
    [
        Image("Board", Sprites.Panel + "title").Place(Board).OnStage(Orders.Board),
        .. Enumerable.Range(0, Names.Length).Select(Star),
    ]);

    /// <summary>A star with its name and its jackpot; dark while the bet is too low for it.</summary>
    static Node Star(int index)
    {
        int number = index + 1;
        string blaze = number == Names.Length ? "blaze-red" : "blaze-orange";
        Track[] lit = [.. Show("Blaze"), .. Show("Won"), .. Hide("Star")];
        Track[] dark = [.. Show("Dark"), .. Show("text_bet"), .. Hide("Star"), .. Hide("Name")];
        var star = Area($"Slot_111001_Up{number}",
            Image("Blaze", Sprites.Panel + blaze, width: 90).At(StarX, StarY + 5).Hidden(),
            Image("Dark", $"{Sprites.Panel}star-dark-{number}", StarSize).At(StarX, StarY).Hidden(),
            Image("Star", Symbols.SpriteOf(Symbols.Stars[index]), StarSize).At(StarX, StarY),
            Image("Won", $"{Sprites.Panel}star-won-{number}", StarSize).At(StarX, StarY).Hidden(),
            Image("Flash", "glow", width: 130).At(StarX, StarY).Hidden(),
            Text("Name", Names[index], Styles.White(26), NameWidth).At(NameX, NameY),
            Text("text_bet", "", Styles.White(22), NameWidth).At(NameX, NameY).Hidden(),
            Text("text", "", Styles.Gold(31), width: 180).At(0, PrizeY),
            Area("Anchor").At(StarX, StarY))
            .Place(Columns.Column(index, Names.Length))
            .OnStage(Orders.Board);
        // The tip hangs over the reels.
        return star
            .With(Tip(number).At((Names.Length / 2 - index) * TipInset, TipY).DrawnAt(0, Layers.LocalUI))
            .Plays(
                Once("Normal"),
                Once("Dis", dark),
                Once("Unlock", Flare("Flash"), Grow("Star", from: .6f, time: .4f)),
                Once("Win", lit, Grow("Blaze"), Bump("Won", to: 1.5f)),
                Loop("WinLoop", lit, Pulse("Blaze", to: 1.12f)),
                Once("Win2", dark, Show("Blaze"), Grow("Blaze"), Bump("Dark", to: 1.5f)),
                Loop("Win2Loop", dark, Show("Blaze"), Pulse("Blaze", to: 1.12f)));
    }

    /// <summary>Hangs below a star and says "3 SPINS", later "SPIN 2 OF 3". White can be read on all five colours.</summary>
    static Node Tip(int number)
    {
        const float foldTime = .2f;
        Node Word(string name, string text, float x, float width, Align align = Align.Middle) =>
            Text(name, text, Styles.White(20), width, align: align).At(x, TipTextY);
        return Area("Tips",
            Area("Awarded",
                Image("BgSprite", $"{Sprites.Panel}Slot_111001_up_d_0{number}"),
                Area("AwardedObject",
                    Word("AwardedText", "", x: -48, width: 44, Align.End),
                    Word("Spins", "SPINS", x: 12, width: 70),
                    Word("Spin", "SPIN", x: 6, width: 70)),
                Area("PlayingObject",
                    Word("Spin", "SPIN", x: -40, width: 54),
                    Word("Text1", "", x: 0, width: 28),
                    Word("Of", "OF", x: 26, width: 32),
                    Word("Text2", "", x: 54, width: 28)).Hidden()))
            .Plays(
                Once("Rest", Hide("Awarded")),
                Once("Open", Move("Awarded", Channel.ScaleY, new Key(0, 0), new Key(foldTime, 1, KeyCurve.Back))),
                Once("Win", Bump("Awarded", to: 1.35f)),
                Once("Close",
                    Show("Awarded", until: foldTime),
                    Move("Awarded", Channel.ScaleY, new Key(0, 1), new Key(foldTime, 0, KeyCurve.In))));
    }
}
