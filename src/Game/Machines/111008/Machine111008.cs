using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>What the machine's states and handlers share.</summary>
static class Machine111008
{
    public const string LinkLayer = "PanelReelContainer/LinkLayer";
    public const string BlackLayer = "PanelReelContainer/blackLayer";

    public const int Rows = 3;

    const int MiddleCol = 2, MiddleRow = 1;

    // Icons further right and lower down lie on top.
    const int OrdersPerCol = 30, OrdersPerRow = 10, OrderOfFirstCell = 50;

    public static LinkGameState111008 Link(this MachineState state) => (LinkGameState111008)state.LinkGame;

    public static FreeSpinState111008 Free(this MachineState state) => (FreeSpinState111008)state.FreeSpin;

    public static ForemanView Foreman(this ISlotLogicContext context) => context.GetView<ForemanView>()!;

    /// <summary>Plays a state of the respin board's empty sockets on one reel.</summary>
    public static void PlaySockets(this PanelView panel, int reel, string state) =>
        AnimationUtil.PlayAnimation(panel.Transform.Need($"{BlackLayer}/Sockets{reel}"), state);

    /// <summary>Lays a copy of a template over a cell of the reels, in one of the panel's layers.</summary>
    public static Node AddIcon(this ISlotLogicContext context, string address, Node layer, int col, int row)
    {
        var icon = context.AddToMachine(address, layer);
        icon.Position = GetPanelCellPositionFloat(context.ActivePanelView, col, row);
        icon.SortAt(Layers.LocalUI, OrderOfFirstCell + col * OrdersPerCol - row * OrdersPerRow);
        return icon;
    }

    static Vector3 GetPanelCellPositionFloat(PanelView panel, int col, int row) =>
        new((col - MiddleCol) * panel.reelContentSize.X, (row - MiddleRow) * panel.reelContentSize.Y / Rows, 0);
}
