/*
 * Builds the dialogs in which the pig is smashed, one for the bought bank and one for the free
 * piggy. Make lays out a single tree for both and gives it a chain of states: "Open" leads to
 * "Rest_0", each "Break" plays a blow and leads to the next rest, and the third leads to "Broken".
 * Blow, Resting and Broken supply the tracks of those states, and Prize the reward that takes the
 * pig's place. The tracks address nodes by path, and the two dialogs differ in name, title, atlas
 * and the bought flag.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Activities.Piggy.PiggyDialogs;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Piggy;

/// <summary>Three blows of the hammer. The game takes no tap during a "Break" state, so each leads on to a resting one.</summary>
static class PiggyBreaking
{
    /// <summary>
    /// These paths start at the view's root and must match the names given in Make and Prize.
    /// </summary>
    const string Pig = "UI/HitBtn/Pig";
    const string Hammer = "UI/Hammer";
    const string Hint = "UI/Hint";
    const string Reward = "UI/CollectObj2";
    const float PigY = 24;
    const float SumY = -220;

    // When the hammer lands, and when it is back.
    const float Hit = .3f;
    /// <summary>
    /// This leaves .35 after the landing for the hammer to return and the pig to spring back.
    /// </summary>
    const float BlowTime = .65f;

    /// <summary>
    /// The index is the number of blows already landed. The names are also sprite names, so both
    /// atlases need all three, besides "broken" and the two shards. The hammer comes from
    /// PiggyAtlas in either case.
    /// </summary>
    static readonly string[] looks = ["happy", "crack1", "crack2"];

    /// <summary>The game shows it at 0.7 of its size in portrait, so its small texts are larger than elsewhere.</summary>
    public static Node Bought() => Make("PiggyBreaking", "PIGGY BANK", "PiggyAtlas/", bought: true);

    public static Node Free(string name) => Make(name, "A FREE PIGGY!", "FreePiggyAtlas/", bought: false);

    /// <summary>
    /// The looks start hidden, so each state has to show the one it needs. In "Break_1" Blow(0)
    /// shows "happy" until Hit and the extra track shows "crack1" from Hit, so the pig changes just
    /// as the hammer lands. "Break_3" has no further look: the reward with the broken pig appears
    /// at Hit instead.
    /// </summary>
    static Node Make(string name, string title, string atlas, bool bought) => View(name,
            Area("UI",
                TurningRays(900).At(0, PigY),
                Heading(title).At(0, 297),
                HitArea("HitBtn", 520, 460).With(new Button()).At(0, PigY)
                    .With(Area("Pig", looks.Select(look => Image(look, atlas + look).Hidden()))),
                Image("Hammer", "PiggyAtlas/hammer").At(330, 50).Turned(-10),
                Area("Hint",
                    Text("Text", "TAP TO BREAK IT!", Styles.White(48), 520).Plays(Loop("Pulse", Pulse())),
                    PointingHand("Hand", size: 120).At(130, 140)).At(0, -246),
                Shards("Chips", atlas, count: 6).At(50, 110).Hidden(),
                Prize(atlas, bought).Hidden()),
            CloseButton().At(320, 310).Hidden())
        .Plays(
            Then("Open", "Rest_0", Grow(from: .8f), FadeIn(time: .12f), Show($"{Pig}/{looks[0]}")),
            Resting(0),
            Then("Break_1", "Rest_1", [.. Blow(0), Show($"{Pig}/{looks[1]}", from: Hit)]),
            Resting(1),
            Then("Break_2", "Rest_2", [.. Blow(1), Show($"{Pig}/{looks[2]}", from: Hit)]),
            Resting(2),
            Then("Break_3", "Broken", [.. Blow(2), Hide(Hint), FadeOut(Hammer, at: Hit), Show(Reward, from: Hit)]),
            Once("Broken", Broken()),
            Once("Close", [.. Broken(), FadeOut()]));

    /// <summary>
    /// The look is shown again here because the tracks of the "Break" before it have ended. The
    /// hammer's swing starts and ends at 0, so the loop closes without a jump.
    /// </summary>
    static AnimatorState Resting(int blows) => Loop($"Rest_{blows}",
        Show($"{Pig}/{looks[blows]}"),
        Through(Hammer, Channel.Rotation, 1.2f, 0, -8, 0),
        Pulse(Pig, to: 1.02f, time: 1.2f));

    /// <summary>
    /// The hammer draws back to -35 by .18, strikes to 45 at .3 and is at 0 again by .65, where the
    /// resting swing begins. The pig holds its shape until the hit, is squashed to .86 high and 1.1
    /// wide at .36, then springs back to 1. The argument is the number of blows landed before this
    /// one.
    /// </summary>
    static Track[][] Blow(int before) =>
    [
        Show($"{Pig}/{looks[before]}", until: Hit),
        Show("UI/Chips", from: Hit),
        Move(Hammer, Channel.Rotation,
            new Key(0, 0), new Key(Hit * .6f, -35, KeyCurve.Out), new Key(Hit, 45, KeyCurve.In), new Key(BlowTime, 0, KeyCurve.InOut)),
        Move(Hammer, Channel.X, new Key(Hit * .6f, 0), new Key(Hit, -50, KeyCurve.In), new Key(BlowTime, 0, KeyCurve.InOut)),
        Move(Pig, Channel.ScaleY, new Key(0, 1), new Key(Hit, 1), new Key(Hit + .06f, .86f), new Key(BlowTime, 1, KeyCurve.Back)),
        Move(Pig, Channel.ScaleX, new Key(0, 1), new Key(Hit, 1), new Key(Hit + .06f, 1.1f), new Key(BlowTime, 1, KeyCurve.Back)),
    ];

    /// <summary>
    /// Shared by "Broken" and "Close", so that the hint and the hammer stay away while the dialog
    /// fades out.
    /// </summary>
    static Track[][] Broken() => [Hide(Hint), Hide(Hammer), Show(Reward)];

    /// <summary>
    /// The name of the returned node must agree with the Reward path. The broken pig lies at PigY,
    /// exactly where the whole one was, so the swap shows no shift.
    /// </summary>
    static Node Prize(string atlas, bool bought)
    {
        var vipPoints = Field("VipPoints", 200, 76).At(340, SumY).With(
            Image("Icon", "vip-3", 66).At(-58, 0),
            Text("vipnumber", "", Styles.Pink(36), 110).At(30, 0));
        var collect = BuyButton("COLLECT").At(0, -326);
        // The free piggy keeps both nodes but inactive, so the paths in "Burst" exist in either
        // dialog.
        vipPoints.Active = collect.Active = bought;
        return Area("CollectObj2",
                Area("BrokenQuarnel",
                    Image("Pig", atlas + "broken"),
                    Shards("Shards", atlas, count: 16),
                    CoinBurst.Coins("Coins", count: 40).Scaled(1.4f),
                    CoinBurst.Sparks("Sparks", rate: 10).At(0, 60)).At(0, PigY),
                Plate("PiggyMainDibanAll", "PiggyTxt").At(0, SumY).With(Image("PiggyMainJinbi", "coin", 100).At(-230, 0)),
                vipPoints,
                collect)
            .Plays(Once("Burst",
                Bump("BrokenQuarnel/Pig"),
                Grow("PiggyMainDibanAll", at: .3f),
                Grow("VipPoints", at: .5f),
                Grow("BreakBtnAll", at: .7f)));
    }

    /// <summary>
    /// With a rate of 0 and a burst of count the shards come out at once instead of streaming.
    /// Callers keep the node, or the reward around it, hidden until Hit, which ties the burst to
    /// the blow.
    /// </summary>
    static Node Shards(string name, string atlas, int count) => new Node(name).Sized(10, 10).With(new Particles
    {
        Style = new ParticleStyle
        {
            Sprites = [Sprite(atlas + "shard-1"), Sprite(atlas + "shard-2")],
            Rate = 0,
            Burst = count,
            Duration = .1f,
            Life = new(.35f, .9f),
            Speed = new(400, 900),
            Angle = new(10, 170),
            Size = new(26, 60),
            Spin = new(-400, 400),
            Gravity = 1800,
            FadeIn = 0,
            FadeOut = .2f,
        },
    });
}
