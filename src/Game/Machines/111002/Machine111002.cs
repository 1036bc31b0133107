/*
 * Holds the ids and sprite names that the machine's classes share, and short ways to its states
 * and views. The lookups rely on what SlotContextInitializer111002 has registered, by type and by
 * place, so they work only after that setup. ShowFrame and ShowScene change the look between base
 * game and battle.
 */
using Parlune.Engine;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine111002
{
    public const int Cavalier = 1000;
    public const int FirstEnemy = 1001, LastEnemy = 1004;
    /// <summary>
    /// The offset from the first id picks the name in EnemyNames and the figure of the duel, so the
    /// four ids must stay in a row.
    /// </summary>
    public const int FirstChallenger = 1011, LastChallenger = 1014;

    public const string NormalScene = "Slot_111002_background", FreeScene = "Slot_111002_background_free";
    public const string NormalFrame = "Slot_111002_wheel", FreeFrame = "Slot_111002_wheel_free1", ClashFrame = "Slot_111002_wheel_free";

    public const string PanelAtlas = "SlotPanelAtlas_111002";

    /// <summary>The names of the four enemies and of the four jackpots, as their sprites have them.</summary>
    public static readonly string[] EnemyNames = ["cardinal", "king", "noble", "commander"];
    /// <summary>
    /// Indexed by WheelValues.JackpotLevel: -3 and -310 both give 2, "major". A new order here
    /// would show the wrong jackpot.
    /// </summary>
    public static readonly string[] JackpotNames = ["mini", "minor", "major", "grand"];

    public static bool IsEnemy(int symbolId) => symbolId is >= FirstEnemy and <= LastEnemy;

    public static bool IsChallenger(int symbolId) => symbolId is >= FirstChallenger and <= LastChallenger;

    /// <summary>
    /// The cast holds because InitializeMachineState adds the bonus state of this type.
    /// </summary>
    public static BonusGameState111002 Duel(this MachineState state) => (BonusGameState111002)state.BonusGame;

    public static SpecialGameState111002 Battle(this MachineState state) => (SpecialGameState111002)state.SpecialGame;

    public static PanelView Reels(this ISlotLogicContext context) => context.PanelViews[0];

    public static JackpotView111002 Jackpots(this ISlotLogicContext context) => (JackpotView111002)context.JackpotViews[0];

    public static BetVsTitleView111002 BetTips(this ISlotLogicContext context) => context.GetView<BetVsTitleView111002>()!;

    /// <summary>
    /// The curtains must be the first animation view that is added, or this cast fails.
    /// </summary>
    public static CutSceneAnimationView111002 Curtains(this ISlotLogicContext context) =>
        (CutSceneAnimationView111002)context.AnimationViews[0];

    public static Node BattleOrigin(this ISlotLogicContext context) => context.Reels().Transform.Need("battle_origin");

    public static Sprite? PanelSprite(this ISlotLogicContext context, string name) =>
        context.ResourceProvider.GetSpriteFromAtlas(PanelAtlas, name);

    public static void ShowFrame(this ISlotLogicContext context, string sprite) =>
        context.Reels().Transform.Need<Picture>("bg").Sprite = context.PanelSprite(sprite);

    /// <summary>Replaces the background. One that is there already stays, or its clouds would jump back with every free spin.</summary>
    public static void ShowScene(this ISlotLogicContext context, string address)
    {
        if (context.BackgroundView?.Transform.Name == address)
            return;
        context.RemoveView(context.BackgroundView);
        var scene = context.AddToMachine(address);
        // The check at the top compares this name with the address. Without it the scene would be
        // rebuilt at each call.
        scene.Name = address;
        context.AddView(new SceneBackgroundView(scene));
    }
}
