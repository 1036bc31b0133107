/*
 * Builds the dialog in which the player picks one of three envelopes for extra respins. The dialog
 * has clips for opening, for the time after the pick and for closing, while each envelope carries
 * its own for waiting, being picked and being passed over. Both outcomes go through TurnOver,
 * which swaps the closed envelope for its hidden faces halfway through a turn. The time constants
 * at the top tie the clips of the envelopes to those of the dialog.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The pick of extra respins: three envelopes that turn over.</summary>
static class Envelopes
{
    /// <summary>
    /// Envelopes stand at (i - 1) * Pitch, that is at -215, 0 and 215. The 1 centres a row of
    /// three, so another number of places needs another offset.
    /// </summary>
    const float Pitch = 215, EnvelopeY = -50;
    const float CrestY = 385, TitleY = 272;
    /// <summary>
    /// The picked envelope turns from 0 to .4 seconds and the others from .8 to 1.2, so the
    /// player's own result is seen first. The Win clip keeps the hint faded out up to 2.6, well
    /// after both turns.
    /// </summary>
    const float TurnTime = .4f, OthersTurn = .8f, ShownTime = 2.6f;

    static readonly string[] Places = ["GameObject", "GameObject (1)", "GameObject (2)"];

    public static Node Dialog() => View("Slot_112001_Bonus",
        View("UI",
        [
            Effects.Rays("Rays"),
            Image("Board", Sprites.Panel + "board-green", 730, 500).Blocking(),
            Image("Inlay", Sprites.Feature + "inlay", 670, 440),
            Image("Crest", Sprites.Feature + "crest-green").At(0, CrestY),
            Text("Title", "EXTRA RESPINS", Styles.Gold(64), width: 560).At(0, TitleY),
            Text("Hint", "PICK AN ENVELOPE", Styles.White(38), width: 560).At(0, 145),
            .. Places.Select((place, i) => Area(place, Envelope(sway: 1.3f + i * .2f)).At((i - 1) * Pitch, EnvelopeY)),
        ]))
        .Plays(
            Once("Open", Grow("UI", from: .8f, time: .35f), FadeIn(time: .12f)),
            Once("Win", Move("UI/Hint", Channel.Alpha, new Key(0, 1), new Key(.2f, 0), new Key(ShownTime, 0))),
            Once("Close", Hide("UI/Hint"), FadeOut(time: .25f)));

    /// <summary>
    /// Burst lies outside Node because the turn squeezes Node to no width, and the burst would be
    /// squeezed with it. The faces come in two sets: Opened, 1 and freespin for the pick, Missed,
    /// 1_1 and freespin2 for the rest.
    /// </summary>
    static Node Envelope(float sway) => Area("Slot_111003_Button",
        Area("Node",
            IconButton("Button", Sprites.Feature + "envelope"),
            Part("Opened", "envelope-open", y: 0),
            Part("Missed", "envelope-missed", y: 0),
            Part("1", "Slot_112001_bouns_respin_1", y: 55),
            Part("1_1", "Slot_112001_bouns_respin_1an", y: 55),
            Part("freespin", "Slot_112001_bonus_respin_freespins", y: -15),
            Part("freespin2", "Slot_112001_bonus_respin_freespins_an", y: -15)),
        Effects.Burst("Burst", radius: 220, count: 24).Tinted(Effects.PaleGold).Hidden())
        .Plays(
            Loop("Waiting", Swing("Node", 3, sway)),
            Once("Selected", TurnOver(at: 0, "Opened", "1", "freespin"), Grow(from: .85f), Show("Burst", from: TurnTime / 2)),
            Once("Disabled", TurnOver(at: OthersTurn, "Missed", "1_1", "freespin2")));

    static Track[] TurnOver(float at, params string[] shown)
    {
        // The moment at which the envelope has no width, so button and faces can change places
        // unseen. With at = .8 it narrows until 1.0, swaps there, and is wide again at 1.2.
        float edgeOn = at + TurnTime / 2;
        return
        [
            .. Move("Node", Channel.ScaleX, new Key(at, 1), new Key(edgeOn, 0, KeyCurve.In), new Key(at + TurnTime, 1, KeyCurve.Out)),
            .. Show("Node/Button", until: edgeOn),
            .. shown.SelectMany(part => Show($"Node/{part}", from: edgeOn)),
        ];
    }

    /// <summary>
    /// The faces start hidden, and TurnOver reveals those it is given.
    /// </summary>
    static Node Part(string name, string sprite, float y) => Image(name, Sprites.Feature + sprite).At(0, y).Hidden();
}
