/*
 * Builds the big reels' cabinet, its lever and the frames that mark cells and reels, and hands the
 * finished templates out through All. The wheel stacks one look per mode in the same place, and
 * its clips choose which of them is seen. Look and Lamps draw on the shared Cabinet box, so lamps
 * and cabinet stay aligned when the look changes. Lever is public because SuperBonus puts the same
 * arm beside its turntable.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The big reels in their cabinet.</summary>
static class Reels
{
    static readonly Box Cabinet = new(261, 156, 858, 492);
    static readonly ReelWindow Window = new(new Box(295, 190, 790, 424), Box.Landscape, rows: [3, 3, 3, 3, 3]);
    /// <summary>
    /// Overlaps the cabinet, whose right edge is at 261 + 858 = 1119, by 11, so the arm seems to
    /// come out from behind it.
    /// </summary>
    static readonly Box LeverBox = new(1108, 262, 80, 260);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    /// <summary>The arm beside a machine; the game pulls it when the reels start.</summary>
    public static Node Lever(string name, Box box)
    {
        const float pullTime = .45f;
        Node Piece(string piece) => Image(piece, $"{Sprites.Panel}lever-{piece}").Place(box, within: box);
        // The Spin clip finds "rod" and "ball" by these names. The ball drops by the box's height,
        // 260 for the big reels, while the rod shrinks and flips to -.6; both are back at rest
        // after .45.
        return Area(name,
            Piece("foot"),
            Piece("rod"),
            Piece("ball"))
            .Place(box)
            .Plays(
                Once("Rest"),
                Once("Spin",
                    Through("rod", Channel.ScaleY, pullTime, 1, -.6f, 1),
                    Through("ball", Channel.Y, pullTime, 0, -box.Height, 0)));
    }

    /// <summary>
    /// Only EveningLook is visible at rest, so Free and SuperFree each hide that one and show their
    /// own.
    /// </summary>
    static Node Wheel() => Spot("Slot_111001_Wheel_0",
        Lever("Lever", LeverBox).OnStage(Orders.BehindCabinet),
        Look("EveningLook", "cabinet-red", "reel-normal"),
        Look("FreeLook", "cabinet-purple", "reel-free").Hidden(),
        Look("SuperLook", "cabinet-orange", "reel-super").Hidden(),
        Lamps(),
        Spot("StarJackpot"),
        Spot("RapidHitJackpot"))
        .With(Window.Nodes())
        .Plays(
            Once("Normal"),
            Once("Free", Hide("EveningLook"), Show("FreeLook")),
            Once("SuperFree", Hide("EveningLook"), Show("SuperLook")));

    static Node Look(string name, string cabinet, string reel) => Staged(name, Orders.Cabinet,
    [
        Image("Cabinet", Sprites.Panel + cabinet).Place(Cabinet),
        .. Window.EachReel(i => Image($"Reel{i}", Sprites.Panel + reel)),
    ]);

    /// <summary>
    /// Both clips swap the same two pictures; a win does it five times as fast (.12 against .6) and
    /// dims them further.
    /// </summary>
    static Node Lamps() => Staged("WheelEffects", Orders.Cabinet,
        Image("Lamps1", Sprites.Panel + "lamps-1").Place(Cabinet),
        Image("Lamps2", Sprites.Panel + "lamps-2").Place(Cabinet))
        .Plays(
            Loop("Normal", Scenery.Alternate("Lamps1", "Lamps2", time: .6f, dim: .35f)),
            Loop("Win", Scenery.Alternate("Lamps1", "Lamps2", time: .12f, dim: .1f)));

    /// <summary>Runs round a winning cell.</summary>
    static Node WinFrame() => Spot("Slot_111001_Frame",
        Image("Marquee", Sprites.Panel + "marquee-cell-1").OnStage(layer: Layers.SlotSymbol))
        .Plays(Loop("Run", Frames("Marquee", seconds: .1f, Sprites.Panel + "marquee-cell-1", Sprites.Panel + "marquee-cell-2")));

    /// <summary>Stands over a reel that may still complete the free spins.</summary>
    static Node AnticipationFrame() => Spot("Slot_111001_0_DrumMode",
        Image("Marquee", Sprites.Panel + "marquee-reel-1").Twinkling(time: .4f, dimmest: .55f).OnStage(layer: Layers.SlotSymbol));
}
