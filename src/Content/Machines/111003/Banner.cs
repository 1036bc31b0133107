/*
 * Builds the banner node, in which three counters lie on the same board: suns, respins and picks.
 * The sun counter shows at first, and the two red ones start hidden. Boxes are written in one
 * common layout and placed within their parent's box, so a counter keeps its inner layout wherever
 * the board goes. Clips reach their pieces by child path, so a renamed node needs its tracks
 * renamed too.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The banner over the reels, with its three counters.</summary>
static class Banner
{
    /// <summary>
    /// The rules in PayTable speak of the tenth sun in plain words, so that text has to change with
    /// this number.
    /// </summary>
    const int Suns = 10;
    /// <summary>
    /// Ten suns just fit: the last is centred at 266 + 9 * 52 = 734 and ends at 758, while the goal
    /// text begins at 761.
    /// </summary>
    const float SunPitch = 52;
    const float LockTime = .35f;

    /// <summary>The game puts the banner's origin here.</summary>
    static readonly Box Origin = Box.Around(535, 112, 0, 0);

    /// <summary>
    /// Has to stay above the boxes that read its middle, because static fields are set in the order
    /// they are written.
    /// </summary>
    static readonly Box Board = new(195, 60, 760, 76);
    static readonly Box FirstSun = Box.Around(266, Board.MiddleY, 48, 48);
    static readonly Box Goal = Box.Around(836, Board.MiddleY, 150, 52);
    static readonly Box Padlock = Box.Around(326, Board.MiddleY, 52, 52);
    static readonly Box LockNote = Box.Around(602, Board.MiddleY, 480, 40);
    /// <summary>
    /// Spans 541 to 609, between the caption, which ends at 528, and the hint, which begins at 620.
    /// </summary>
    static readonly Box Count = Box.Around(Board.MiddleX, Board.MiddleY, 68, 68);
    static readonly Box Caption = Box.Around(418, Board.MiddleY, 220, 50);
    static readonly Box Hint = Box.Around(730, Board.MiddleY, 220, 40);

    static IEnumerable<int> EachSun => Enumerable.Range(0, Suns);

    public static Node Make() => Staged("Slot_111003_TopBanner", Orders.Sign,
        SunCounter(),
        Counter("Slot_111003_RespinCounter", "RESPINS LEFT", "NEW CHILIS RESET THEM")
            .Plays(Once("Normal"), Once("Finish", Move("", Channel.ScaleY, new Key(.2f, 1), new Key(.4f, 0, KeyCurve.In)))),
        Counter("Slot_111003_PickCounter", "PICKS LEFT", "TAP A POT TO BREAK IT")
            .Plays(Once("Rest"), Once("Start", Move("", Channel.ScaleY, new Key(0, 0), new Key(.3f, 1, KeyCurve.Back)))));

    /// <summary>
    /// Lock and UnLock fade out one half each, and have no track that shows the other half.
    /// LockNormal and UnLockNormal have no tracks at all.
    /// </summary>
    static Node SunCounter() => Area("Slot_111003_SuperBonusCounter",
        Image("Board", Sprites.Panel + "banner-purple"),
        Locked(),
        Unlocked().Hidden())
        .Place(Board, within: Origin)
        .Plays(
            Once("LockNormal"),
            Once("UnLockNormal"),
            Once("Lock", FadeOut("Unlock", time: LockTime)),
            Once("UnLock", FadeOut("Locked", time: LockTime), Bump("Locked/Padlock", to: 1.5f, LockTime)));

    static Node Locked() => Area("Locked",
        Image("Padlock", Sprites.Panel + "sun-lock").Place(Padlock, within: Board),
        Text("Note", $"BET {PayTable.SunBet} OR MORE TO COLLECT SUNS", Styles.White(28)).Place(LockNote, within: Board));

    /// <summary>
    /// A lit sun lies exactly over its unlit place, because both get their box from the same index.
    /// Names count from 1, so index 0 is Sun1, and Jump has to count in the same way.
    /// </summary>
    static Node Unlocked() => Area("Unlock",
        Area("Places", EachSun.Select(i => Sun($"Place{i + 1}", "sun-off", i))),
        Area("Suns", EachSun.Select(i => Sun($"Sun{i + 1}", "sun-on", i).Hidden()))
            .Plays(Once("Rest"), Once("SunFull", EachSun.Select(Jump))),
        Text("Goal", "SUPER FREE SPINS", Styles.Gold(23), wraps: true).Place(Goal, within: Board),
        Area("SunFX"));

    static Node Sun(string name, string sprite, int index) =>
        Image(name, Sprites.Panel + sprite).Place(FirstSun.Moved(right: index * SunPitch), within: Board);

    /// <summary>One after the other, like a wave.</summary>
    static Track[] Jump(int index)
    {
        // The first sun starts at 0 and the tenth at .81 s, so the whole wave ends at 1.31 s.
        float at = index * .09f;
        return Scale($"Sun{index + 1}", new Key(at, 1), new Key(at + .2f, 1.6f, KeyCurve.Out), new Key(at + .5f, 1, KeyCurve.InOut));
    }

    static Node Counter(string name, string caption, string hint) => Area(name,
        Image("Board", Sprites.Panel + "banner-red"),
        Text("Caption", caption, Styles.Gold(36)).Place(Caption, within: Board),
        Text("Hint", hint, Styles.White(22)).Place(Hint, within: Board),
        Area("UI",
            Image("Window", Sprites.Panel + "counter-window"),
            Text("num", "", Styles.White(42), width: 54).Plays(Once("Rest"), Once("Start", NumberChange())))
            .Place(Count, within: Board))
        .Place(Board, within: Origin)
        .Hidden();

    /// <summary>The game writes the new number when the old one is smallest.</summary>
    static Track[] NumberChange() => Scale("", new Key(.3f, 1), new Key(.5f, .3f, KeyCurve.In), new Key(.75f, 1, KeyCurve.Back));
}
