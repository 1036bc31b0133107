/*
 * Builds the album card and the two pieces of the doubling effect. The card stacks its faces in
 * one node with most of them hidden, and each animator state shows or hides only what differs from
 * that start, so a new face should start hidden too. Flip makes the four states that turn the card
 * over to a face. The states address children by name, so renaming a child means changing its
 * tracks as well.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>A card of the album in all its states, and the doubling that flies between two of them.</summary>
static class AlbumCards
{
    const float HalfFlip = .33f;
    const float ShowTime = 1.1f;
    /// <summary>
    /// The token with its number, the FREE text and the win number share this height, so the price
    /// line stays put when one replaces another.
    /// </summary>
    const float PriceY = -52;
    const string Pink = "#ff80d0";

    public static IEnumerable<Node> All => [Card(), Doubling(), DoublingHit()];

    /// <summary>The game shows the child of "Back" that belongs to the page.</summary>
    static Node Card() => Effects.Patch("Slot_112005_AlbumCard", "#00000000", 180, 192).Blocking().With(new Button())
        .With(
            Area("Back", Animals.Select((name, animal) => Image(name, $"{Feature}card-{Lower(animal)}").Hidden())),
            Image("Grey", Feature + "card-grey").Hidden(),
            Image("Locked", Feature + "card-locked").Hidden(),
            Area("collect",
                Image("Token", BadgeToken, 40).At(-44, PriceY),
                Text("collect_Num", "", Styles.White(28), width: 80).At(18, PriceY)),
            Text("Free", "FREE", Styles.Gold(30), width: 120).At(0, PriceY).Hidden(),
            Image("UI_jiangli", Feature + "card-coins").With(Text("win_Num", "", Styles.Gold(28), width: 122).At(0, PriceY)).Hidden(),
            Image("Double", Feature + "card-double").Hidden(),
            Image("Bonus", Feature + "card-bonus").Hidden(),
            Effects.Burst("Burst", radius: 170).Tinted(Sunlight).Hidden())
        .Plays(
            Once("Unlock"),
            Once("Lock", Hide("Back"), Hide("collect"), Show("Locked")),
            Once("Gray", Hide("Back"), Show("Grey")),
            Once("Unlock_Close", Hide("collect"), Show("Free"), Grow("Free", time: .4f)),
            Once("Unlock_Open", FadeIn("collect", time: .4f)),
            Flip("Click_Num", "UI_jiangli"),
            Flip("Click_Num1", "UI_jiangli", price: "Free"),
            Flip("Click_Bonus", "Bonus"),
            Flip("2XClick", "Double"),
            Loop("2Xloop", Hide("Back"), Hide("collect"), Show("Double"), Pulse("Double", to: 1.04f)));

    static AnimatorState Flip(string state, string face, string price = "collect")
    {
        // Narrowing the width to nothing looks like a card turning edge on, and the part is shown
        // only until that moment.
        Track[] Away(string path) =>
            [.. Show(path, until: HalfFlip), .. Move(path, Channel.ScaleX, new Key(0, 1), new Key(HalfFlip, 0, KeyCurve.In))];
        // The back and its price narrow until .33 seconds, then the face widens until .66, so the
        // swap happens while the card has no width. The burst starts at the swap and lasts until
        // 1.1. A card flipped from "Free" must also hide "collect", which is visible by default;
        // with the default price, Away already handles "collect" and a second set of tracks is
        // left out.
        return Once(state,
            Away("Back"),
            Away(price),
            price == "collect" ? [] : Hide("collect"),
            Show(face, from: HalfFlip),
            Move(face, Channel.ScaleX, new Key(HalfFlip, 0), new Key(2 * HalfFlip, 1, KeyCurve.Back)),
            Show("Burst", from: HalfFlip, until: ShowTime));
    }

    static Node Doubling() => Area("Slot_112005_DoubleFly",
        Image("Halo", Effects.Halo, 220).Tinted(Pink),
        Effects.Glitter("Sparks", 120, 120, rate: 30),
        Text("Times", "2X", Styles.Gold(84), width: 160));

    static Node DoublingHit() => Area("Slot_112005_DoubleHit",
            Image("Ring", Effects.Ring, 200).Tinted(Pink).Hidden(),
            Effects.Burst("Burst", radius: 190, count: 24).Tinted(Pink))
        .Plays(Once("Hit", Flare("Ring")));
}
