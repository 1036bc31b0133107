/*
 * Builds the dialog for a new VIP level, with the old and the new sign stacked in the same place.
 * Both hold the badges and names of all levels, hidden, so one of each must be shown before the
 * dialog makes sense. The clips are meant to run in the order "Open", "Huan", "Close", and each
 * starts from the scales that the one before leaves behind. The notice with the buttons has its
 * own clip, "Appear", and so can come independently of them.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Progress;

/// <summary>
/// A new VIP level. "Open" shows the old sign, while the game fills the bar; "Huan" turns the old sign into the new one.
/// </summary>
static class VipLevelUp
{
    // When the old sign has turned away, and the new one is there.
    const float Away = .7f;
    /// <summary>
    /// Must stay greater than Away: the new sign unfolds in the .5 between the two.
    /// </summary>
    const float There = 1.2f;

    /// <summary>
    /// "Open" sets the new sign to scale 0, since it would otherwise cover the old one. In "Huan"
    /// only the width goes to 0 while the height stays at 1.12, which looks like a turn about the
    /// upright axis. The new sign takes over at Away with width 0 and the same height 1.12, so the
    /// change doesn't show, and settles at 1. Changing 1.12 in one track means changing it in the
    /// others.
    /// </summary>
    public static Node Dialog(string name) => View(name,
        TurningRays(1100).At(0, 60).Tinted("#c0ffffff"),
        Panel("Panel", 700, 500).At(0, -14),
        TurningRays(440, name: "Light").At(0, 56),
        Area("Heaps", CoinBurst.Heap("Left", 250).At(-196, 0), CoinBurst.Heap("Right", 250).At(196, 0)).At(0, -10),
        Ribbon("Ribbon", Paint.Purple, 580, 128).At(0, 236),
        Text("Title", "NEW VIP LEVEL", Styles.Gold(46), 400).At(0, 249),
        Area("CurrentLevel", VipLevels.Badges("Logo", "ProgressAtlas/badge-", 260)).At(0, 66),
        Area("NextLevel", VipLevels.Badges("Logo", "ProgressAtlas/badge-", 260)).At(0, 66),
        Area("CurrentLevelName", VipLevels.Names(46, 500)).At(0, -94),
        Area("NextLevelName", VipLevels.Names(46, 500)).At(0, -94),
        Area("Progress",
            Image("Frame", "bar-frame", 440, 48),
            Filled("ProgressBar", "bar-cyan", 416, 28),
            Text("ProgressTxt", "", Styles.White(24), 200)).At(0, -158),
        Area("VipLevelUpNotice", Area("Content",
            Area("SpinBtnObj", Button("SpinBtn", "KEEP PLAYING", Paint.Green, 300, 92)).At(158, 0),
            Button("CheckButton", "MY BENEFITS", Paint.Purple, 300, 92).At(-158, 0)))
            .At(0, -264).Plays(Once("Appear", Grow("Content", at: .4f))),
        CoinBurst.Sparks("Sparks", rate: 8).At(0, 66))
        .Plays(
            Once("Open", Grow("Panel", from: .8f, time: .28f), FadeIn(time: .12f), Grow("Ribbon", at: .06f), Grow("Title", at: .14f),
                Grow("CurrentLevel", at: .2f, time: .5f), Grow("CurrentLevelName", at: .4f), Grow("Heaps", at: .3f),
                Scale("NextLevel", new Key(0, 0)), Scale("NextLevelName", new Key(0, 0))),
            Once("Huan",
                Move("CurrentLevel", Channel.ScaleX, new Key(0, 1), new Key(.3f, 1.12f, KeyCurve.InOut), new Key(Away, 0, KeyCurve.In)),
                Move("CurrentLevel", Channel.ScaleY, new Key(0, 1), new Key(.3f, 1.12f, KeyCurve.InOut), new Key(Away, 1.12f)),
                Move("NextLevel", Channel.ScaleX, new Key(0, 0), new Key(Away, 0), new Key(There, 1, KeyCurve.Back)),
                Move("NextLevel", Channel.ScaleY, new Key(0, 1.12f), new Key(Away, 1.12f), new Key(There, 1, KeyCurve.InOut)),
                Scale("CurrentLevelName", new Key(0, 1), new Key(Away, 0, KeyCurve.In)),
                Scale("NextLevelName", new Key(0, 0), new Key(Away, 0), new Key(There, 1, KeyCurve.Back))),
            Once("Close", Scale("", new Key(0, 1), new Key(.14f, .92f, KeyCurve.In)), FadeOut(time: .14f),
                Scale("CurrentLevel", new Key(0, 0)), Scale("CurrentLevelName", new Key(0, 0))));
}
