/*
 * Builds the jackpot sign: four plates with their sums, a sheen that crosses each, and sparks for
 * unlocking. The index of a name is its level, which also picks the box in Plates and the number
 * in the text's name, so both arrays must keep the same order.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The four plates at the mermaid's sides. The game greys those that the bet is too low for.</summary>
static class Jackpots
{
    /// <summary>By level.</summary>
    public static readonly string[] Names = ["Mini", "Minor", "Major", "Grand"];

    /// <summary>
    /// Levels 0 and 2 stand at the right, 1 and 3 at the left, with the higher two above.
    /// </summary>
    static readonly Box[] Plates = [new(516, 250, 248, 84), new(4, 250, 248, 84), new(516, 176, 248, 84), new(4, 176, 248, 84)];

    const float SumY = -10, SumWidth = 196;
    const float SheenWay = 170;

    public static Node Title() => Staged("Slot_112002_Title", Orders.Sign,
    [
        .. Names.Select(Plate),
        Area("SheenLight", Names.Select(Sheen)),
        Area("UnlockEffect", Names.Select(UnlockSparks)),
    ])
    .Plays([Once("Normal"), .. Names.Select(name => Loop($"{name}Win", Pulse(name, 1.12f, time: .5f), Show($"{name}/Sparks")))]);

    static Node Plate(string name, int level) => Area(name,
        Image("Plate", $"{Sprites.Panel}plate-{name.ToLowerInvariant()}"),
        Text($"jackpotLevel{level + 1}", "", Styles.Gold(28), SumWidth).At(0, SumY),
        Image("Padlock", Sprites.Panel + "padlock").At(-86, 24).Hidden(),
        Effects.Glitter("Sparks", Plates[level].Width, Plates[level].Height, rate: 12).Hidden())
        .Place(Plates[level], portrait: true);

    /// <summary>
    /// Moves from 85 left of the plate's middle to 85 right of it. Being 44 wide it reaches 107,
    /// inside the plate's half width of 124. The pauses of 3, 3.7, 4.4 and 5.1 s keep the four out
    /// of step.
    /// </summary>
    static Node Sheen(string name, int level) => Image($"{name}SheenLight", Sprites.Panel + "sheen")
        .Place(Plates[level].Resized(44, 44).Moved(right: -SheenWay / 2, down: -SumY), portrait: true)
        .Crossing(right: SheenWay, down: 0, time: .8f, pause: 3 + level * .7f);

    static Node UnlockSparks(string name, int level) => Area(name,
        Effects.Burst($"Slot_112002_TitleUnlockParticle_{name}", radius: 150, count: 24).Tinted(Effects.PaleGold).Hidden())
        .Place(Plates[level], portrait: true);
}
