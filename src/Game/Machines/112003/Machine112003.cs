/*
 * Gives the rest of the machine short, typed access to its states, views and shared constants. The
 * extension methods cast the general state objects to this machine's own classes, so handlers can
 * read their fields without casting. They hold no state and look the object up on each call. A
 * state of another class makes the cast throw, so the machine must be set up with its own state
 * classes.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The ids of the symbols that carry a value or play in respins.</summary>
static class HighSymbolType
{
    /// <summary>
    /// The order of the numbers matters: LinkItemInfo.ByKind sorts by id, so 1000 comes first and
    /// 1015 last. All of them lie outside 1001 to 1008, the range from which PanelState112003 draws
    /// ordinary symbols.
    /// </summary>
    public const int BRONZE_LINK = 1000, GOLD_LINK = 1012, JADE_LINK = 1013, GRAND = 1014, ADD_RESPIN = 1015;

    /// <summary>
    /// GRAND and ADD_RESPIN are left out, so the panel generates no chip label for them while
    /// rolling.
    /// </summary>
    public static bool HasValue(int symbolId) => symbolId is BRONZE_LINK or GOLD_LINK or JADE_LINK;
}

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine112003
{
    public const string ValueFlight = "Slot_112003_LinkWinFly", StarFlight = "Slot_112003_FreeLinkFly";

    /// <summary>By level.</summary>
    public static readonly string[] Jackpots = ["Mini", "Minor", "Major", "Grand"];

    public static LinkGameState112003 Link(this MachineState state) => (LinkGameState112003)state.LinkGame;

    public static BonusGameState112003 Picks(this MachineState state) => (BonusGameState112003)state.BonusGame;

    public static ScatterGameState112003 Choice(this MachineState state) => (ScatterGameState112003)state.ScatterGame;

    public static FreeSpinState112003 Free(this MachineState state) => (FreeSpinState112003)state.FreeSpin;

    public static SpecialGameState112003 Special(this MachineState state) => (SpecialGameState112003)state.SpecialGame;

    public static StepSpinState112003 Step(this MachineState state) => (StepSpinState112003)state.StepSpin;

    public static TitleView112003 Title(this ISlotLogicContext context) => context.GetView<TitleView112003>()!;

    /// <summary>
    /// Relies on the cut scene being the first of the animation views; another order would make the
    /// cast throw.
    /// </summary>
    public static CutSceneAnimationView112003 Gate(this ISlotLogicContext context) =>
        (CutSceneAnimationView112003)context.AnimationViews[0];

    /// <summary>
    /// For display only: sums are kept in long, as a double is exact only up to 2^53.
    /// </summary>
    public static string Abbreviated(long chips) => ((double)chips).GetAbbreviationFormat(2, false);

    /// <summary>Lets a light fly from a link symbol's cell to a node.</summary>
    public static void Fly(this ISlotLogicContext context, string address, LinkItemInfo from, Node to, float time, Action arrived) =>
        Flight.Play(context, address, context.ActivePanelView.GetPanelCellPosition(from.col, from.row), to.WorldPosition, time,
            arrived: arrived);
}
