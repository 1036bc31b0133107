/*
 * Hands the engine the inbox's atlas, its two dialogs from InboxDialogs, two sounds and the parts
 * for three kinds of entrance. Fill picks the parts by kind: a button for the bottom bar, a button
 * with a count for the menu, or just the marks on the menu's own button. Counts, hints and flashes
 * start hidden, so an entrance looks quiet until the game shows them.
 */
using Parlune.Content.Audio;
using Parlune.Content.Audio.Effects;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Inbox;

sealed class InboxActivity() : Activity("Inbox")
{
    /// <summary>
    /// InboxDialogs puts this name before the slash in its sprite paths, so the two must change
    /// together.
    /// </summary>
    public override IEnumerable<string> Atlases => ["InboxAtlas"];

    public override IEnumerable<Node> Templates => [InboxDialogs.Inbox(), InboxDialogs.RewardKey()];

    public override Recipes Sounds => new()
    {
        { "Inbox_Arrive", () => Effect.Sparkle(seconds: .5) },
        { "Inbox_RewardKey", () => Effect.Win(tier: 3) },
    };

    /// <summary>
    /// The menu marks are placed by the entrance's own size: on a button of 100 by 100 the count
    /// sits at (-36, -36). Kinds not named here get nothing.
    /// </summary>
    public override IEnumerable<Node> Fill(Entrance entrance) => entrance.Kind switch
    {
        EntranceKind.BottomInbox =>
        [
            Entrances.BottomButton("InboxBtn", "icon-inbox", "INBOX").With(
                Hint("coupon", "icon-ticket"),
                Hint("coins", "coin"),
                Badge("num", "", 38).At(40, 38).Hidden()),
        ],
        EntranceKind.MenuInbox =>
        [
            Entrances.MenuButton("InboxBtn", "icon-inbox", "Inbox"),
            Count("InboxNum", size: 44).At(112, 0),
        ],
        EntranceKind.MenuMarks =>
        [
            Count("num", 32).At(-entrance.Width * .36f, -entrance.Height * .36f),
            Flash("NewPrize", "icon-gift", entrance.Height),
            Flash("NewMail", "icon-mail", entrance.Height),
        ],
        _ => [],
    };

    /// <summary>Tells what kind of coupon waits.</summary>
    static Node Hint(string name, string sprite) =>
        Image(name, sprite, 40).At(-40, 34).Plays(Loop("Wave", Swing(degrees: 12, time: 1.4f))).Hidden();

    /// <summary>
    /// The letters grow with the badge: size 44 gives 35.2, and 32 gives 25.6.
    /// </summary>
    static Node Count(string name, float size) =>
        Image(name, "badge", size).With(Text("Text", "", Styles.White(Styles.SmallestInPortrait), size * .8f)).Hidden();

    /// <summary>Pops up below the menu's button when a coupon arrives.</summary>
    static Node Flash(string name, string sprite, float buttonSize) =>
        Area(name, Image("Glow", "glow", 170), Image("Icon", sprite, 72)).At(-14, -buttonSize - 20)
            .Plays(Then("Appear", "Wave", Grow()), Loop("Wave", Swing("Icon", degrees: 14, time: .4f))).Hidden();
}
