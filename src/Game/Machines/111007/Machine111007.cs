/*
 * Gives the machine's handlers and views short ways to its state, views and cells, and the symbol
 * ids and board size they share. The lookups store nothing and ask the state or context on each
 * call. They expect the state and views to be registered: a missing one is not checked for here.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>What the machine's steps and views look up again and again.</summary>
static class Machine111007
{
    public const int GoldClock = 9, SilverClock = 10;
    public const int Columns = 5, Rows = 4;

    /// <summary>By jackpot level.</summary>
    public static readonly string[] LevelNames = ["Mini", "Minor", "Major", "Grand"];

    /// <summary>A level that has no name counts as the mini.</summary>
    public static int KnownLevel(int level) => level >= 0 && level < LevelNames.Length ? level : 0;

    public static ExtraInfoState111007 Extra(this MachineState state) => state.Get<ExtraInfoState111007>()!;
    /// <summary>
    /// Reads the first panel only, and the cast throws if that has another type.
    /// </summary>
    public static PanelState111007 Panel(this MachineState state) => (PanelState111007)state.Panels[0];

    public static SlipperCollectView Meter(this ISlotLogicContext context) => context.GetView<SlipperCollectView>()!;
    public static FeatureView111007 Map(this ISlotLogicContext context) => context.GetView<FeatureView111007>()!;
    public static SymbolLockView Locks(this ISlotLogicContext context) => context.GetView<SymbolLockView>()!;

    public static SymbolContainerView CellAt(this ISlotLogicContext context, Coordinate cell) =>
        context.ActivePanelView.GetSymbolContainerView(cell.col, cell.row);

    /// <summary>
    /// Finds the symbol in the panel's own set, so the id has to exist there. The result held in
    /// the panel state is not written.
    /// </summary>
    public static void ShowSymbol(this ISlotLogicContext context, Coordinate cell, int symbolId) => context.CellAt(cell)
        .UpdateSymbol(context.ResourceProvider.GetSlotSymbol(context.MachineState.Panel().GetSymbolConfigSet().GetSymbol(symbolId)!));

    /// <summary>
    /// Compares by value, so cells from two different lists match.
    /// </summary>
    public static bool IsAt(this Coordinate cell, Coordinate other) => cell.col == other.col && cell.row == other.row;

    /// <summary>Puts an effect below a node for so many seconds.</summary>
    public static Node Effect(this ISlotResourceProvider provider, string name, Node parent, float seconds)
    {
        var effect = provider.AddBelow($"Slot_111007_{name}", parent);
        // The delay belongs to the effect, so it lapses if the effect goes earlier, for instance
        // with its parent.
        effect.After(seconds, effect.Destroy);
        return effect;
    }

    /// <summary>A delay that ends with its node.</summary>
    public static Tween After(this Node node, float seconds, Action action) => Launch.Stage.Tweens.Call(node, seconds, action);

    public static void Play(this Node node, string state) => AnimationUtil.PlayAnimation(node, state);
}
