using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The shapes and prizes that the server has told of, and the blocks that stand for them on the link layer.</summary>
public class LinkGameState111004(MachineState state) : LinkGameState(state)
{
    const int BlockSymbolSet = 1;
    const int MasksInTen = 2;
    const int OrderOfFirstCell = 50, OrdersPerCol = 30, OrdersPerRow = 10;

    public readonly List<LockedSymbolInfo> lockedSymbolNodes = [];
    public readonly List<Node> linkCoinsArray = [];
    public readonly List<PanelView> linkWheelArray = [];

    /// <summary>The cells in which a mask has landed, by column and row.</summary>
    public readonly bool[,] filledCells = new bool[Columns, Rows];

    /// <summary>The cells that a shape covers. A reel that is all covered rests.</summary>
    public readonly bool[,] panelReelLockState = new bool[Columns, Rows];

    public List<List<Coordinate>> currentLinkShapes = [], changeShapes = [];

    /// <summary>The masks that landed in the last spin.</summary>
    public List<LinkSymbolConfig> receivedExtraResult = [];

    /// <summary>The prizes in the order in which they are paid.</summary>
    public List<RewardInfo> respinRewards = [];

    /// <summary>The prize whose reel is spinning.</summary>
    public RewardInfo? nowConffinRewardInfo;
    public long linkTotalWinChips;

    /// <summary>The player has come back into running respins.</summary>
    public bool isReConnect;

    public Node LinkLayer => Panel.Transform.Need("PanelReelContainer/LinkLayer");

    PanelView Panel => machineState.Context.ActivePanelView;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        isReConnect = roomEnterInfo.linkBonusInfo != null;
        if (roomEnterInfo.GetExtraInfo() is ExtraInfo111004 extra)
            Take(extra, extra.currentLinkShapes);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        var extra = spinResult.GetExtraInfo() as ExtraInfo111004 ?? new ExtraInfo111004();
        Take(extra, extra.finalRespinLinkShapes);
        nowConffinRewardInfo = null;
        isReConnect = false;
    }

    void Take(ExtraInfo111004 extra, List<List<Coordinate>>? shapesToPay)
    {
        currentLinkShapes = extra.currentLinkShapes ?? [];
        receivedExtraResult = extra.newLinkInfos ?? [];
        changeShapes = extra.changeShapes ?? [];
        respinRewards = CalculateRewardResult(shapesToPay ?? [], extra.linkRewardInfos ?? []);
        linkTotalWinChips = extra.linkTotalWinChips;
    }

    /// <summary>The server lists the prizes for the shapes from the smallest up, then from the left, then from the top.</summary>
    public static List<RewardInfo> CalculateRewardResult(List<List<Coordinate>> shapes, List<RewardSymbolInfo> rewards) =>
    [
        .. shapes.OrderBy(shape => shape.Count).ThenBy(shape => shape[0].col).ThenByDescending(shape => shape[0].row)
            .Select(GridInfo.Of)
            .Zip(rewards, (grid, reward) => new RewardInfo(grid.physicsCol, grid.physicsRow, grid.Key, reward)),
    ];

    public LinkSymbolConfig? GetReceivedExtraSpinResult(int col, int row) =>
        receivedExtraResult.At(col, row, static mask => (mask.Col, mask.Row));

    public override bool NeedGenerateNextLinkSymbol() => Launch.Stage.Random.Next(10) < MasksInTen;

    public override int RandomNextSymbolId() => NeedGenerateNextLinkSymbol() && !IsLinkFinish ? MaskSymbol : SymbolId.SYMBOL_ID_INVALID;

    public override int GetLinkResultSymbol(int reel, int row) =>
        IsInLinkGame && GetReceivedExtraSpinResult(reel, row) != null ? MaskSymbol : SymbolId.SYMBOL_ID_INVALID;

    /// <summary>Puts a block on the link layer, with its centre at this place.</summary>
    public Node AddLockLinkSymbol(float col, float row, int symbolId)
    {
        var block = MakeSymbol(symbolId);
        PutOnLinkLayer(block, "Cell", col, row, lift: 0);
        lockedSymbolNodes.Add(new LockedSymbolInfo(block, col, row));
        return block;
    }

    public Node? FindBlock(float col, float row) => lockedSymbolNodes.Find(block => block.col == col && block.row == row).node;

    /// <summary>A block or a coin.</summary>
    public Node MakeSymbol(int symbolId)
    {
        var config = machineState.machineConfig.GetSymbolConfig(BlockSymbolSet).GetSymbol(symbolId)!;
        return machineState.Context.ResourceProvider.GetSlotPrefab(config.PrefabName) ?? new Node(config.PrefabName);
    }

    /// <summary>What lies further right or lower is drawn on top.</summary>
    public void PutOnLinkLayer(Node node, string what, float col, float row, int lift)
    {
        node.SetParent(LinkLayer, keepWorld: false);
        node.Name = Blocks.NameAt(what, col, row);
        node.Position = GetPanelCellPositionFloat(col, row);
        node.SortAt(Layers.LocalUI, OrderOfFirstCell + (int)(col * OrdersPerCol - row * OrdersPerRow) + lift);
    }

    public Vector3 GetPanelCellPositionFloat(float col, float row) =>
        new((col - Columns / 2) * Panel.reelContentSize.X, (row - Rows / 2) * Panel.reelContentSize.Y / Rows, 0);

    /// <summary>Takes everything of the finished respins off the panel.</summary>
    public void ResetLightingLinkData()
    {
        lockedSymbolNodes.ForEach(block => block.node.Destroy());
        linkCoinsArray.ForEach(coin => coin.Destroy());
        linkWheelArray.ForEach(machineState.Context.RemoveView);
        lockedSymbolNodes.Clear();
        linkCoinsArray.Clear();
        linkWheelArray.Clear();
        Array.Clear(filledCells);
        Array.Clear(panelReelLockState);
        for (int col = 0; col < Columns; col++)
            Panel.PanelState.SetColumnOverlapStatus(col, false);
    }
}
