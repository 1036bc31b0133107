/*
 * Builds the two jackpot plates with the album's button and badge counter, and three separate
 * effects: the breaking padlock, the burst of a badge and the greeting. Plates goes into the panel
 * through Reels.Panel, while the effects are templates of their own, listed in All. The button
 * exists twice on one spot, open and locked, and the locked one starts hidden.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The two jackpots, and the album's button with its effects.</summary>
static class Jackpots
{
    const float ButtonSize = 110;

    /// <summary>Seconds into the padlock's animation.</summary>
    const float Breaks = .45f;

    static readonly Box Grand = Box.Around(234, 128, 300, 93);
    static readonly Box Major = Box.Around(534, 128, 300, 93);
    static readonly Box AlbumButton = Box.Around(76, 262, ButtonSize, ButtonSize);
    static readonly Box Counter = Box.Around(76, 338, 136, 46);

    public static IEnumerable<Node> All => [Unlock(), BadgeBurst(), Greeting()];

    /// <summary>
    /// "collectBtn" has no picture, just a box that takes taps for button and counter together. The
    /// button's middle is at 262, so the box, 160 high and 20 lower, reaches from 202 to 362 and
    /// takes in the counter, which ends at 361.
    /// </summary>
    public static Node Plates() => Reels.Sheet("Slot_112005_Jackpot", Orders.Sign,
        Area("UI",
            Image("Grand", OnPanel + "jackpot-grand").Place(Grand, portrait: true).Shining(pause: 3),
            Image("Major", OnPanel + "jackpot-major").Place(Major, portrait: true).Shining(pause: 4),
            Sum("jackpotLevel4", Grand),
            Sum("jackpotLevel3", Major),
            OpenButton().Place(AlbumButton, portrait: true),
            Image("collectbg", OnPanel + "field", Counter.Width, Counter.Height).Place(Counter, portrait: true).With(
                Image("Token", BadgeToken, 42).At(-48, 0),
                Text("collect_Num", "0", Styles.White(26), width: 84).At(16, 0)),
            Area("collectBtn").Place(AlbumButton, portrait: true).With(new HitBox { Size = new(130, 160), Center = new(0, -20) })),
        LockedButton().Place(AlbumButton, portrait: true).Hidden());

    /// <summary>
    /// The plate's own box serves as the base, so the sum follows when a plate is moved.
    /// </summary>
    static Node Sum(string name, Box plate) =>
        Text(name, "", Styles.Gold(28)).Place(plate.Resized(212, 38).Moved(down: 12), portrait: true);

    static Node OpenButton() => Area("Collectlogo",
        Image("Slot_112005_Collectlogo_guang", "glow", 170).Twinkling(time: 1.8f, dimmest: .4f),
        Image("Book", OnPanel + "album-button").Swaying(degrees: 3, time: 2.2f));

    static Node LockedButton() => Area("Collectbg_mask",
        Image("Book", OnPanel + "album-button").Tinted("#909090"),
        Image("Padlock", OnPanel + "album-locked"));

    /// <summary>
    /// The padlock shakes up to 18 degrees either way while it grows to 1.4, then swells on to 2.4
    /// as it fades from 0.45 s to 0.75 s. The burst starts hidden and appears with the break.
    /// </summary>
    static Node Unlock() => Spot("Slot_112005_Collectlogo_Unlock",
            Image("Padlock", OnPanel + "album-locked").OnStage(0, Layers.LocalFx),
            Effects.Burst("Burst", radius: 130).Tinted(Sunlight).Hidden().OnStage(1, Layers.LocalFx))
        .Plays(Once("Break",
            Through("Padlock", Channel.Rotation, Breaks, 0, 18, -18, 18, -18, 0),
            Scale("Padlock", new Key(0, 1), new Key(Breaks, 1.4f), new Key(.8f, 2.4f)),
            FadeOut("Padlock", at: Breaks, time: .3f),
            Show("Burst", from: Breaks)));

    /// <summary>
    /// Unlike the one in Unlock, this burst isn't hidden first, so it needs no track in the clip.
    /// </summary>
    static Node BadgeBurst() => Spot("Slot_112005_BadgeBurst",
            Image("Ring", Effects.Ring, ButtonSize).Tinted(Sunlight).Hidden().OnStage(0, Layers.LocalFx),
            Effects.Burst("Burst", radius: 90, count: 10).Tinted(Sunlight).OnStage(1, Layers.LocalFx))
        .Plays(Once("Hit", Flare("Ring")));

    /// <summary>The game moves "Node" a little off the middle of the screen.</summary>
    static Node Greeting()
    {
        // The sign has its place inside "Node", so that moving "Node" keeps this offset. The path
        // given to Tip has to match the two names.
        var words = Album.Sign("Sign", "Collect badges to buy the cards of the SAFARI ALBUM!", width: 460).At(-4, 450);
        return Album.Tip(View("Slot_112005_Collect_Tips", Spot("Node", words)), "Node/Sign");
    }
}
