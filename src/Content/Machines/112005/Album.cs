/*
 * Builds the album dialog and two tips whose signs grow open and shrink shut. Book lays out the
 * fixed furniture, nine empty card places, the beads and the hidden notices. Title stacks a hidden
 * portrait for each animal on one spot and gives it states for resting, unlocking and turning to a
 * neighbouring page; the state that plays decides which portrait is seen. The index into Animals
 * is the page number throughout, so its order sets the beads, the notices, the page turns and the
 * spin count read from the odds.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The album's dialog and its tips. Places count from the middle of the book, upwards.</summary>
static class Album
{
    const float Raised = 62;
    const float TitleY = 350;
    const float TitleSize = 220;
    const float PromiseX = 182;
    const float TurnTime = .45f;
    const float TurnWay = 220;
    const float UnlockTime = 1.2f;
    const float ArrowX = 290;
    const float BeadY = -432;
    const float BeadGap = 48;
    const int Columns = 3;

    static readonly JsonNode odds = MachineFiles.Odds(112005);
    static readonly (float X, float Y) CardGap = (200, 204);
    static readonly (float X, float Y) MiddleCard = (0, -108);

    public static IEnumerable<Node> All =>
    [
        Book(),
        Tip(Area("Slot_112005_AlbumTip", Sign("Sign",
            "Badges land on the reels and buy cards. Fill a page for its SUPER free spins. Prizes follow your average bet.",
            width: 580, height: 180).At(-140, 140)), "Sign"),
        Tip(Area("Slot_112005_AlbumPriceTip", Sign("Sign", "Spin to collect more badges!", width: 330).At(0, 110)), "Sign"),
    ];

    /// <summary>
    /// The text box is 56 narrower and 40 lower than the board to leave a margin: a 580 by 180 sign
    /// holds text of 524 by 140.
    /// </summary>
    public static Node Sign(string name, string text, float width, float height = 140) =>
        Image(name, Feature + "board-night", width, height).BordersScaled(.5f)
            .With(Text("Text", text, Styles.White(28), wraps: true).Sized(width - 56, height - 40));

    /// <summary>
    /// The sign argument is the name of the child to scale, so it must match the name given to
    /// Sign; the tip's own area is not scaled.
    /// </summary>
    public static Node Tip(Node tip, string sign) => tip.Plays(
        Once("Tips_Open", Grow(sign, time: .25f)),
        Once("Tips_Close", Scale(sign, new Key(0, 1), new Key(.15f, 0, KeyCurve.In))));

    static Node Book()
    {
        // The name "UI" is also the path that the Open state grows below. The nine places and the
        // beads are generated, while the notices are spread into the list and start at page 1, as
        // the first page has none before it.
        var ui = Area("UI",
        [
            Image("Book", Feature + "album"),
            Title().At(0, TitleY),
            Image("Words", Feature + "word-album", 540).At(0, 510).Shining(),
            Area("itemsNode", Enumerable.Range(0, Columns * Columns).Select(Slot)),
            Area("Beads", Beads(_ => "Bead", "bead-off")),
            Area("pagepoint", Beads(page => $"pagepoint{page + 1}", "bead-on")),
            .. Enumerable.Range(1, Animals.Length - 1).Select(Notice),
            Arrow("pageup_Btn", "left").At(-ArrowX, TitleY),
            Arrow("pagedown_Btn", "right").At(ArrowX, TitleY),
            Purse().At(0, -496),
            CloseButton("close_Btn").At(330, 500),
            Effects.Patch("allScreenButton", "#00000000", Screen.Short, 2 * Screen.Long)
                .Blocking().With(new Button()).Hidden(),
        ]);
        return View("Slot_112005_Album", Shade("Shade", "#70000000"), ui.At(0, Raised))
            .Plays(Once("Open", Grow("UI", from: .8f), FadeIn(time: .12f)));
    }

    static Node Arrow(string name, string side) =>
        Image(name, $"{Feature}arrow-{side}").Blocking().With(new Button { Disabled = Sprite($"{Feature}arrow-{side}-grey") });

    /// <summary>
    /// Integer division gives the row and the remainder the column, both counted from the middle
    /// card. Slot 0 lands at (-200, 96), slot 4 on MiddleCard and slot 8 at (200, -312); y is
    /// subtracted because later rows go down.
    /// </summary>
    static Node Slot(int slot) =>
        Area($"item{slot}").At(MiddleCard.X + (slot % Columns - 1) * CardGap.X, MiddleCard.Y - (slot / Columns - 1) * CardGap.Y);

    /// <summary>
    /// Called twice so that each lit bead lies exactly on an unlit one. The halving is integer
    /// division: five pages would give x from -96 to 96, while an even count would sit half a gap
    /// to the left.
    /// </summary>
    static IEnumerable<Node> Beads(Func<int, string> name, string sprite) =>
        Animals.Select((_, page) => Image(name(page), Feature + sprite).At((page - Animals.Length / 2) * BeadGap, BeadY));

    static Node Notice(int page) =>
        Sign($"Notice_{Animals[page]}", $"Fill the {Lower(page - 1)}'s page first.", width: 480, height: 110)
            .At(MiddleCard.X, MiddleCard.Y).Hidden();

    static Node Purse() => Image("collectnum_bg", OnPanel + "field", 300, 64).With(
        Image("Token", BadgeToken, 64).At(-124, 0),
        Text("collect_Num", "", Styles.White(38), width: 180),
        Button("info_Btn", "", Paint.Blue, 76, 64).At(140, 0).With(Text("Mark", "?", Styles.White(38), width: 50)));

    static Node Title()
    {
        // Only neighbours get a turn, one state for each direction, so a jump across several pages
        // has no state of its own.
        var turns = Enumerable.Range(1, Animals.Length - 1)
            .SelectMany(page => new[] { PageTurn(page - 1, page), PageTurn(page, page - 1) });
        return Area("Slot_112005_Collect_title", Animals.Select(Portrait))
            .Plays([.. Animals.Select(Resting), .. Animals.Select(Unlocking), .. turns]);
    }

    static Node Portrait(string name, int animal)
    {
        var dark = Medallion("logo_lock", animal, TitleSize);
        // The tint goes on before the padlock is added, so the padlock keeps its own colours. In
        // the other order it would be darkened too.
        foreach (var part in dark.Children)
            part.Tinted("#8a8090");
        return Area(name,
            Medallion("logo", animal, TitleSize),
            dark.With(Image("Padlock", OnPanel + "album-locked", 64).At(72, -72)),
            Text("Task", "A FULL\nPAGE\nWINS", Styles.White(30)).Sized(130, 150).At(-PromiseX, 0),
            Text("Count", $"{odds.At<int>($"album/pages/{animal}/spins")}", Styles.Gold(72), width: 130).At(PromiseX, 40),
            Text("Prize", "SUPER\nSPINS", Styles.White(30)).Sized(130, 80).At(PromiseX, -36),
            Effects.Burst("Burst", radius: 240, count: 30).Tinted(Sunlight).Hidden()).Hidden();
    }

    static AnimatorState Resting(string animal) => Loop($"{animal}Loop", Show(animal), Pulse(animal, to: 1.04f, time: 1.8f));

    /// <summary>
    /// The padlock shakes for the first .4 seconds; then the dark medallion, padlock included,
    /// fades to uncover the bright one beneath as the burst appears. The bump runs over the full
    /// 1.2 seconds.
    /// </summary>
    static AnimatorState Unlocking(string animal) => Once($"{animal}Unlock",
        Show(animal),
        Through($"{animal}/logo_lock/Padlock", Channel.Rotation, UnlockTime / 3, 0, 20, -20, 20, 0),
        FadeOut($"{animal}/logo_lock", at: UnlockTime / 3),
        Show($"{animal}/Burst", from: UnlockTime / 3),
        Bump(animal, to: 1.3f, time: UnlockTime));

    static AnimatorState PageTurn(int from, int to)
    {
        // The sign of the way gives the direction. From page 1 to 2 it is 220, so the old portrait
        // slides to -220 while the new one comes from 220; going back mirrors this. The old one
        // fades in half the time, which keeps the two from muddling.
        var (leaving, coming, way) = (Animals[from], Animals[to], (to - from) * TurnWay);
        return Once($"{leaving}TO{coming}",
            Show(leaving, until: TurnTime),
            Move(leaving, Channel.X, new Key(0, 0), new Key(TurnTime, -way, KeyCurve.Out)),
            FadeOut(leaving, time: TurnTime / 2),
            Show(coming),
            Move(coming, Channel.X, new Key(0, way), new Key(TurnTime, 0, KeyCurve.Out)),
            FadeIn(coming, time: TurnTime));
    }
}
