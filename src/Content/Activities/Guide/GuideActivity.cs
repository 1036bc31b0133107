/*
 * Brings together the steps that lead a new player: a gift dialog, a pointing hand for the lobby,
 * the level dash in two layouts and a closing dialog. The dialogs and the hand are built here,
 * while LevelDash builds its own widget. Clips run inside these nodes, and their paths follow the
 * names of the children, so a renamed child needs its paths changed as well.
 */
using Parlune.Content.Audio;
using Parlune.Content.Audio.Effects;
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using Key = Parlune.Engine.Key;

namespace Parlune.Content.Activities.Guide;

/// <summary>What leads a new player: the welcome gift, the hand in the lobby, the level dash and its end.</summary>
sealed class GuideActivity() : Activity("Guide")
{
    /// <summary>The game claims the gift at this moment of the clip.</summary>
    const float BoxOpensAt = 1.5f;

    public override IEnumerable<string> Atlases => ["GuideAtlas", "WelcomeAtlas"];
    public override IEnumerable<Node> Templates => [WelcomeBonus(), EnterGuide(), LevelDash.Landscape(), LevelDash.Portrait(), Complete()];

    public override Recipes Sounds => new()
    {
        { "Guide_Gift", () => Effect.Curtain() },
        { "Guide_Goal", () => Effect.Sparkle() },
        { "Guide_Complete", () => Effect.LevelUp() },
    };

    /// <summary>
    /// "Open" leads into "Idle", where the box rattles for .46 seconds and rests until 1.8, the
    /// time of the host's bob, so both loop together. In "Box" the closed gift swells to 1.15 with
    /// ever wider swings, up to 14 degrees. All its tracks hang on BoxOpensAt, so the closed
    /// picture goes just as the open one and the coins come. "BoxTxt" lies beside the pictures, not
    /// inside them, and so neither shakes nor swells.
    /// </summary>
    static Node WelcomeBonus() => Dialog("WelcomeBonusDialog", "WELCOME!", 860, 560, Paint.Red, closes: false, children:
        [
            Image("Host", "WelcomeAtlas/host", 300).At(-225, -4),
            Text("Note", "Here is a gift to get you started", Styles.White(32), width: 700).At(0, 176),
            Rays(440).At(150, 15),
            Area("Box",
                Image("Closed", "WelcomeAtlas/gift", 250),
                Image("Opened", "WelcomeAtlas/gift-open", 250).Hidden(),
                Text("BoxTxt", "", Styles.Gold(64), width: 420).At(0, -130)).At(150, 25),
            Area("Box_huan", CoinBurst.Coins("Coins", count: 24), CoinBurst.Sparks("Sparks")).At(150, 60).Hidden(),
            Button("CollectButton", "OPEN", Paint.Green, width: 300, height: 92).At(0, -205),
        ])
        .AlsoPlays(
            Then("Open", "Idle", Grow(from: .8f, time: .28f), FadeIn(time: .12f)),
            Loop("Idle", Rattle("Box/Closed", time: 1.8f), Bob("Host", height: 8, time: 1.8f)),
            Once("Box",
                Through("Box/Closed", Channel.Rotation, BoxOpensAt, 0, 4, -4, 6, -6, 9, -9, 12, -12, 14, -14, 0),
                Scale("Box/Closed", new Key(0, 1), new Key(BoxOpensAt, 1.15f, KeyCurve.In)),
                Show("Box/Closed", until: BoxOpensAt),
                Show("Box/Opened", from: BoxOpensAt),
                Grow("Box/Opened", at: BoxOpensAt, from: .8f),
                Show("Box_huan", from: BoxOpensAt)));

    /// <summary>Nothing in it takes the pointer, so that a tap reaches the raised tile.</summary>
    static Node EnterGuide() => View("SlotEnterGuide",
        View("Canvas",
            Area("TouchPoint",
                    Image("Ring", "tap"),
                    Image("Hand", "hand", 130).At(0, -152),
                    SideBubble("Tip", "Tap here to play your first machine!", width: 300, height: 96, toRight: true).At(112, 30))
                .Plays(Loop("Idle", Pulse("Hand", to: .88f), Flare("Ring", time: .9f))))
            .With(new Canvas()));

    /// <summary>
    /// Adds to the usual dialog a clear layer that takes the pointer around the panel as well.
    /// </summary>
    static Node Complete()
    {
        var dialog = Dialog("GuideCompleteDialog", "WELL DONE!", 760, 560, Paint.Red, closes: false, children:
        [
            Rays(420).At(0, 60),
            Image("Host", "WelcomeAtlas/host", 260).At(-130, 60),
            Image("Treasure", "WelcomeAtlas/treasure").At(130, 50),
            Text("Note", "You have finished the level dash!", Styles.White(34), width: 660).At(0, -110),
            Button("GreatBtn", "GREAT!", Paint.Green, width: 280).At(0, -200),
            CoinBurst.Coins("Coins", count: 24).At(0, 60),
        ]);
        // The colour has no opacity, so the layer is unseen but still blocks. The negative margin
        // carries it 200 past each edge of the dialog.
        Shade("Anywhere", "#00000000").Blocking().Stretched(margin: -200).SetParent(dialog, keepWorld: false);
        // The layer was added last and would lie over the button and take its presses. At index 0
        // it goes behind the rest. This must follow SetParent, since Find looks among the dialog's
        // children.
        dialog.Find("Anywhere")!.Index = 0;
        return dialog;
    }
}
