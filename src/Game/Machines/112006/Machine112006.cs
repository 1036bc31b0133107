using System.Numerics;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine112006
{
    public const int BasePanel = 0, LinkPanel = 1;
    public const int FirstGem = 1101, NoGem = 1106;

    /// <summary>By level, which is also the reel and the tower of the jackpot.</summary>
    public static readonly string[] Jackpots = ["Mini", "Minor", "Major", "Grand", "Mega"];

    public static LinkGameState112006 Link(this MachineState state) => (LinkGameState112006)state.LinkGame;

    public static FreeSpinState112006 Free(this MachineState state) => (FreeSpinState112006)state.FreeSpin;

    /// <summary>The middle of neighbouring reels.</summary>
    public static Vector3 Middle(IReadOnlyList<Vector3> reels, int startIndex, int length) =>
        (reels[startIndex] + reels[startIndex + length - 1]) / 2;

    /// <summary>The gorgon's gaze turns the screen to stone, and the machine changes behind it.</summary>
    public static void PlayGaze(this ISlotLogicContext context, Action callback)
    {
        PlaySound("Gaze");
        CutScene.Play(context, "Slot_112006_Transition", callback);
    }
}
