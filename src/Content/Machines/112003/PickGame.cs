/*
 * Builds the pick game's board: a stand with roof, title and note, a dark veil, and a grid of
 * cards. Slot works out the place of each position and puts a newly built Card there. The board's
 * states cover the entrance and the win, while each card has its own for turning, staying open and
 * fading. Tracks reach their nodes by path, so names such as "GameObject0" or "Node/Back" tie the
 * builders to the states.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>Twelve cards under a temple roof. The jackpots stay in sight above it.</summary>
static class PickGame
{
    /// <summary>
    /// Twelve cards in four columns make three rows.
    /// </summary>
    const int Columns = 4, Cards = 12;
    /// <summary>
    /// The stand and the cards have order 0 on the same layer, so the veil that "Win" fades in lies
    /// over both.
    /// </summary>
    const int ShadeOrder = 20;
    const float PitchX = 176, PitchY = 220, FirstRow = 746;
    const float TurnTime = .3f;

    static readonly Box Body = new(-14, 560, 796, 834);
    static readonly Box Head = new(24, 378, 720, 250);
    static readonly Box Note = new(54, 1298, 660, 44);

    /// <summary>
    /// On entering, the cards grow one after another: the first at .15 seconds, the last at .15 +
    /// 11 * .05 = .7.
    /// </summary>
    public static Node Board() => Spot("Slot_112003_PickGame",
            Area("Stand",
                Image("Body", Sprites.Panel + "board-green").Place(Body, portrait: true),
                Image("Head", Sprites.Feature + "head-purple").Place(Head, portrait: true),
                Image("Word", Sprites.Feature + "word-match-three").Place(Head.Resized(460, 74).Moved(down: 62), portrait: true),
                Text("Note", "FIND THREE ALIKE TO WIN THEIR JACKPOT", Styles.White(28)).Place(Note, portrait: true))
                .OnStage(0, Layers.LocalUI),
            Effects.PortraitVeil("blackLayer", "#90000000")
                .OnStage(ShadeOrder, Layers.LocalUI).Hidden(),
            Spot("UI", Enumerable.Range(0, Cards).Select(Slot)))
        .Plays(
            Once("Default", [FadeIn("Stand"), .. Enumerable.Range(0, Cards).Select(i => Grow($"UI/GameObject{i}", at: .15f + i * .05f))]),
            Once("Ready"),
            Once("Win", FadeIn("blackLayer", time: .3f)));

    static Node Slot(int position)
    {
        // Position 6 gives row 1 and column 2, so x is (2 - 1.5) * 176 = 88, right of the middle.
        var (row, column) = Math.DivRem(position, Columns);
        float x = (column - (Columns - 1) / 2f) * PitchX;
        // FirstRow counts down from the top of the screen, but a node's y counts up from the
        // middle, hence the subtraction. Each row lies 220 lower.
        float y = Box.Portrait.MiddleY - FirstRow - row * PitchY;
        return Spot($"GameObject{position}", Card()).At(Units(x), Units(y));
    }

    static Node Card()
    {
        var size = Sprite(Sprites.Feature + "card-back").Size;
        Node Sparks(string jackpot) => Area($"Particle{jackpot}", Effects.Glitter("Particle1", size.X, size.Y, rate: 8)).Hidden();
        // A card is built with its back showing, so the states that follow the turn set the open
        // side again.
        Track[] faceUp = [.. Hide("Node/Back"), .. Show("Node/Grand")];
        // The card narrows to nothing and widens again. The sides change at half time, .15
        // seconds, when its width is zero and the swap can't be seen.
        Track[] turn =
        [
            .. Through("Node", Channel.ScaleX, TurnTime, 1, 0, 1),
            .. Show("Node/Back", until: TurnTime / 2),
            .. Show("Node/Grand", from: TurnTime / 2),
        ];
        // The hit box is divided by PixelsPerUnit because it is measured in units, while the
        // sprite's size is in pixels.
        return Spot("Slot_112003_PickGameItem",
                Area("Node",
                    Image("Back", Sprites.Feature + "card-back").Shining(pause: 2.5f),
                    Image("Grand", Sprites.Feature + "card-grand").Hidden(),
                    Effects.Burst("Burst", radius: 150).Tinted(Effects.PaleGold).Hidden(),
                    Area("Node", Jackpots.Names.Select(Sparks)))
                    .OnStage(0, Layers.LocalUI))
            .With(new HitBox { Size = size / Screen.PixelsPerUnit })
            .Plays(
                Once("Normal"),
                Then("Selected", "SelectedLoop", turn, Show("Node/Burst", from: TurnTime / 2, until: TurnTime + Effects.BurstTime)),
                Once("SelectedLoop", faceUp),
                Loop("Highlighted", faceUp, Pulse("Node", 1.1f, time: .6f)),
                Once("Disabled", turn, Move("Node/Grand", Channel.Alpha, new Key(0, .6f))));
    }
}
