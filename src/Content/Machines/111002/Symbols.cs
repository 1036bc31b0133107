/*
 * Builds a template for each symbol of the reels, named by its id, with the move it makes on a
 * win. Make does this for them all, and Hero and Challenger add states of their own on top. Other
 * classes get a symbol's picture through SpriteOf.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The symbols of the reels by their ids in the machine file, and how each moves.</summary>
static class Symbols
{
    /// <summary>
    /// Enemies and challengers take four consecutive ids each. An enemy's id is FirstEnemy plus its
    /// index in Fighters.Enemies, so the commander at index 3 is 1004.
    /// </summary>
    public const int Wild = 1, Seal = 2, Cavalier = 1000, FirstEnemy = 1001, FirstChallenger = 1011;
    const int Goblet = 1021, Boot = 1022, Rose = 1023, Fish = 1024, Ace = 1025, Ranks = 5;

    /// <summary>The sprites of the plain symbols are numbered from this on.</summary>
    const int GobletSprite = 3;

    public static IEnumerable<Node> All =>
    [
        Make(Wild, WinMove.Gleam, shines: true),
        Make(Seal, WinMove.Flip, shines: true),
        Hero(),
        .. Enumerable.Range(FirstEnemy, Fighters.Enemies.Length).Select(id => Make(id, WinMove.Shake, shines: true)),
        .. Enumerable.Range(FirstChallenger, Fighters.Enemies.Length).Select(Challenger),
        Make(Goblet, WinMove.Gleam),
        Make(Boot, WinMove.Hop),
        Make(Rose, WinMove.Swing),
        Make(Fish, WinMove.Flip),
        .. Enumerable.Range(Ace, Ranks).Select(id => Make(id, WinMove.Pulse)),
    ];

    /// <summary>
    /// Below the goblet an id is its own sprite number. From 1021 on it is shifted, so the goblet
    /// is S3, the ace 1025 is S7 and the last rank, 1029, is S11.
    /// </summary>
    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{(id < Goblet ? id : id - Goblet + GobletSprite)}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_111002_S{id}", SpriteOf(id), move, shines);

    static Node Hero() => Make(Cavalier, WinMove.Hop, shines: true)
        .With(Image("Slash", Sprites.Feature + "slash", width: 260).Hidden().OnStage())
        .AlsoPlays(
            Excited("BaseVS"),
            Then("Attack", next: "Normal", Bump("Art", to: 1.35f, time: .8f), Flare("Light", time: .8f), Flare("Slash", to: 1.2f)));

    /// <summary>
    /// Appear loops until another state is played, whereas TriggerFeature runs once and goes back
    /// to Normal.
    /// </summary>
    static Node Challenger(int id) => Make(id, WinMove.Shake, shines: true).AlsoPlays(
        Loop("Appear", WinMove.Shake.Of("Art"), Show("Light")),
        Excited("TriggerFeature"));

    static AnimatorState Excited(string name)
    {
        // Both axes get the same values, so the art swells three times without being distorted.
        const float time = 1.7f;
        return Then(name, next: "Normal",
            Through("Art", Channel.ScaleX, time, 1, 1.25f, 1.05f, 1.25f, 1.05f, 1.25f, 1),
            Through("Art", Channel.ScaleY, time, 1, 1.25f, 1.05f, 1.25f, 1.05f, 1.25f, 1),
            Show("Light"),
            Show("Sparks"));
    }
}
