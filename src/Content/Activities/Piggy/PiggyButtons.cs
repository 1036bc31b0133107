/*
 * Builds the piggy bank's entrance buttons, one for the title bar and one for the foot of the
 * lobby. Title and Bottom each prepare a button and a tip, and Make adds the padlock, the FULL
 * sign and the falling coin, along with the states they share. Make's tracks expect the button to
 * be called "PiggyBtn" and to hold a child "Icon".
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Piggy;

/// <summary>The piggy bank's buttons in the title bars and at the foot of the lobby.</summary>
static class PiggyButtons
{
    const string Pig = "PiggyEntranceAtlas/pig";
    const string Icon = "PiggyBtn/Icon";
    const string Tip = "PiggyTipsLock";
    const float TipWidth = 220;
    const float TipHeight = 66;

    public static Node Title(Entrance place)
    {
        // The button is an invisible rectangle of the entrance's full size, while the picture
        // follows its width only.
        var button = HitArea("PiggyBtn", place.Width, place.Height).With(new Button())
            .With(Image("Icon", Pig, place.Width));
        // In portrait the game moves the tip 26 to the left, which is not yet enough to keep it on the screen.
        var tip = place.Portrait ? LockTip("up", bubbleX: -44, pointX: 12) : LockTip("up");
        return Make("PiggyTitleView", button, place.Width, iconY: 0, tip.At(0, -place.Height / 2 - 62)).With(new Canvas());
    }

    /// <summary>The tip lies above the hint at the free coins beside it.</summary>
    public static Node Bottom() => Make("PiggyBottomEntranceView", Entrances.BottomButton("PiggyBtn", Pig, "PIGGY BANK"),
        Entrances.BottomIconSize, Entrances.BottomIconY, LockTip("down").At(0, 112).With(new Canvas { Order = 1 }));

    /// <summary>
    /// The direction picks both the sprite and the side: the point lies 66 / 2 + 12 = 45 from the
    /// middle, above for "up" and below otherwise. Text and bubble share bubbleX. In portrait, with
    /// the game's own shift of 26, they end at -70 and the point at -14, still near the button.
    /// </summary>
    static Node LockTip(string points, float bubbleX = 0, float pointX = 0) => Area(Tip,
        Image("Bubble", "bubble-light", TipWidth, TipHeight).At(bubbleX, 0),
        Image("Point", $"bubble-tip-light-{points}", 64).At(pointX, (points == "up" ? 1 : -1) * (TipHeight / 2 + 12)),
        Text("UnlockText", "", Styles.Ink(24), TipWidth - 30).At(bubbleX, 0));

    /// <summary>
    /// Offsets are shares of size, so the marks keep their places on buttons of any size: at 100
    /// the padlock is 52 wide and lies 30 right of and 20 below iconY. "Collect" returns to "Shine"
    /// by itself. "LockTxt" names no next state, and "Lock" fades the tip before settling in
    /// "ShineLock", which shows the padlock alone.
    /// </summary>
    static Node Make(string name, Node button, float size, float iconY, Node tip) => Area(name,
            button,
            Image("Unlock", "padlock", size * .52f).At(size * .3f, iconY - size * .2f).Hidden(),
            Image("Full", "btn-red", 74, 30).BordersScaled(.33f).At(0, iconY - size * .3f)
                .With(Text("Text", "FULL", Styles.White(Styles.SmallestInPortrait), 58)).Hidden(),
            Area("UIParticle", DroppingCoin(size).Hidden()).At(size * .1f, iconY + size * .25f),
            tip.Hidden())
        .Plays(
            Loop("Shine", Wiggle(pause: 5)),
            Once("ShineLock", Show("Unlock")),
            Loop("Full", Show("Full"), Pulse("Full", to: 1.12f, time: 1.2f), Wiggle(pause: .6f)),
            Then("Collect", "Shine",
                Show("UIParticle/Particle System", until: .7f),
                Move("UIParticle/Particle System/Coin", Channel.Y, new Key(0, size * .3f), new Key(.3f, 0, KeyCurve.In)),
                FadeOut("UIParticle/Particle System/Coin", at: .25f, time: .1f),
                Bump(Icon, time: .7f)),
            Once("LockTxt", Show("Unlock"), Show(Tip), Grow(Tip), Bump("Unlock")),
            Then("Lock", "ShineLock", Show("Unlock"), Show(Tip), FadeOut(Tip, time: .12f)));

    /// <summary>
    /// The "Collect" tracks reach the coin by these names.
    /// </summary>
    static Node DroppingCoin(float size) => Area("Particle System",
        Image("Coin", "coin", size * .4f),
        CoinBurst.Sparks("Sparks", count: 8).Scaled(.4f));

    /// <summary>
    /// The swing takes .6 and the last key holds 0 for the pause. "Shine" thus repeats every 5.6,
    /// and "Full" every .6 + .6 = 1.2, the same as its pulse, which keeps the two in step.
    /// </summary>
    static Track[] Wiggle(float pause) => Move(Icon, Channel.Rotation, new Key(0, 0), new Key(.15f, 9, KeyCurve.InOut),
        new Key(.4f, -9, KeyCurve.InOut), new Key(.6f, 0, KeyCurve.InOut), new Key(.6f + pause, 0));
}
