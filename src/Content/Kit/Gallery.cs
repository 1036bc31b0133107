/*
 * Lays out samples of the kit on one screen: text styles, a button for each Paint, a panel with
 * fields, bars, a scroll list, looping motions, sparks and round buttons. View places them all at
 * fixed positions, and Styled makes the row of text samples at the top. A new Paint shows up by
 * itself because the buttons come from the enum, but a new style, motion or icon has to be added
 * by hand. CoreGroup lists the result among its templates, so it is built along with the lobby.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content;

/// <summary>Every piece of the kit on one screen, to see what there is and whether it still looks right.</summary>
static class Gallery
{
    /// <summary>
    /// Scroll rows are 76 high and 82 apart, which leaves 6 between them. The sixth ends 490 below
    /// the top, well past the list's height of 250, so there is something to scroll. The frames of
    /// the coin take every second number: i = 0 gives system_reward_coins_00 and i = 12 gives
    /// system_reward_coins_24.
    /// </summary>
    public static Node View() => Kit.View("Gallery",
        Shade("Background", "#2b0f66").Blocking(),
        Styled("Gold", Styles.Gold(40), 0), Styled("White", Styles.White(40), 1), Styled("Lilac", Styles.Lilac(40), 2),
        Styled("Green", Styles.Green(40), 3), Styled("Cyan", Styles.Cyan(40), 4), Styled("Pink", Styles.Pink(40), 5), Styled("Red", Styles.Red(40), 6),
        Area("Buttons", Enum.GetValues<Paint>().Select((paint, i) =>
            Button($"{paint}", $"{paint}".ToUpperInvariant(), paint, 190, 72).At(-590 + 196 * i, 262))),
        Button("Disabled", "", Paint.Green, 190, 72).Hidden(),
        Panel("Panel", 380, 260).At(-490, 60).With(
            Ribbon("Ribbon", Paint.Red, 330, 90).At(0, 126), Text("Title", "PANEL", Styles.Gold(34), 200).At(0, 136), CloseButton().At(180, 120),
            Field("Field", 150, 110).At(-80, -20).With(Image("Coin", "coin", 60).At(0, 16), Text("Sum", "+250,000", Styles.Gold(22), 140).At(0, -34)),
            Field("Other", 150, 110).At(80, -20).With(Image("Badge", "vip-3", 60).At(0, 16), Text("Sum", "+20 VIP", Styles.Pink(22), 140).At(0, -34))),
        Bar("Bar", Paint.Green, 360, fill: .6f).At(-60, 160),
        Bar("SmallBar", Paint.Cyan, 260, 34, fill: .3f).At(-60, 105),
        Image("Icon", "icon-gift").At(-190, 30).With(Badge("Badge", "3", 36).At(34, 30)),
        Bubble("Bubble", "A tip for you", 220, 80).At(-60, -70),
        Scroll("Scroll", 330, 250, Enumerable.Range(0, 6).Select(i => Image($"Row{i}", "row-normal", 320, 76).Pinned(.5f, 1).At(0, -42 - 82 * i)
            .With(Text("Text", $"Row {i + 1}", Styles.White(26), 200)))).At(340, 60),
        Image("Pulse", "coin").At(-600, -180).Plays(Loop("Pulse", Pulse(to: 1.15f))),
        Image("Bob", "arrow-down").At(-480, -180).Plays(Loop("Bob", Bob())),
        Image("Swing", "icon-hammer").At(-360, -180).Plays(Loop("Swing", Swing())),
        Image("Blink", "vip-3", 80).At(-240, -180).Plays(Loop("Blink", Blink())),
        Image("Turn", "spinner", 90).At(-120, -180).Plays(Loop("Turn", Turn(time: 2))),
        Image("Frames", "coin").At(0, -180).Plays(Loop("Frames", Frames("", .05f, Enumerable.Range(0, 13).Select(i => $"system_reward_coins_{i * 2:00}")))),
        Image("Rays", "glow", 240).At(600, -230).Plays(Loop("Turn", Turn())),
        Image("Shine", "emblem", 140).At(600, -230).Shining(pause: 1),
        CoinBurst.Sparks("Sparks", rate: 25).At(180, -180),
        IconButton("Round", "round-settings").At(300, -180), IconButton("Toggle", "toggle-on").At(420, -180),
        Area("RoundButtons", new[] { "home", "mail", "sound", "music", "menu", "help", "plus", "minus", "info", "next" }
            .Select((icon, i) => IconButton(icon, $"round-{icon}", 60).At(-610 + 70 * i, -310))));

    /// <summary>
    /// Columns are 196 apart, like the paint buttons below, so samples 190 wide leave 6 between
    /// them. Column 0 stands at -590 and column 6 at 586; two samples with the same column would
    /// cover each other.
    /// </summary>
    static Node Styled(string name, TextStyle style, int column) => Text(name, $"{name} 123", style, 190).At(-590 + 196 * column, 340);
}
