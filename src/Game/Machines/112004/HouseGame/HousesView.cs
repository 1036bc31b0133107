using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

public sealed record HouseCell(int Col, int Row, int Type, Node Node);

/// <summary>The layer over the reels on which the houses stand.</summary>
public class HousesView(Node node, ISlotLogicContext context) : SlotView(node)
{
    const int MiddleCol = 2;
    const int MiddleRow = 1;
    const int Rows = 3;

    // Better houses lie over plainer ones, and among equals those to the right and below.
    const int FirstOrder = 50;
    const int RowOrders = 10;
    const int ColOrders = 30;
    const int TypeOrders = 150;
    const int FrontOrder = 999;

    const float CoinTime = 1.2f;
    const float ChangeTime = 1;

    readonly List<HouseCell> cells = [];

    public IReadOnlyList<HouseCell> Cells => cells;

    /// <summary>The reels go dark behind the houses.</summary>
    public bool Dark { set => transform.Parent!.Need("blackLayer").Active = value; }

    public static string Amount(long chips) => chips.GetAbbreviationFormat(2);

    /// <summary>Locks a house on a cell. False where the house that it grows from is missing, unless the board is being rebuilt.</summary>
    public bool AddLockLinkSymbol(int col, int row, int type, bool isBack = false)
    {
        if (type > ChangeHouses112004.Brick || (!ClearLastCell(col, row, type) && !isBack))
            return false;
        int order = FirstOrder - row * RowOrders + col * ColOrders + (type - ChangeHouses112004.Straw) * TypeOrders;
        var cell = new HouseCell(col, row, type, Put($"Slot_112004_House{type}", col, row, order));
        cell.Node.Name = $"SlotLinkCell_{col}_{row}_{type}";
        cells.Add(cell);
        Change(cell, "Lock", "LockNormal");
        return true;
    }

    /// <summary>The frame on a cell becomes a whole house.</summary>
    public void Raise(HouseCell cell)
    {
        PlaySound($"respin_change{cell.Type}");
        Change(cell, "House", "HouseNormal");
    }

    /// <summary>Over its neighbours and the wolf's wind.</summary>
    public static void BringToFront(HouseCell cell) => cell.Node.GetOrAdd<SortingGroup>().Order = FrontOrder;

    public void AddScatterWinCoin(int col, int row, long winChips)
    {
        var coin = Put("Slot_112004_SClogo", col, row, FrontOrder);
        coin.Need<Label>("CCNode/Node/CoinText").Text = Amount(winChips);
        AnimationUtil.PlayAnimation(coin, "Coin");
        context.DelayCall(CoinTime, coin.Destroy);
    }

    public void Clear()
    {
        foreach (var cell in cells)
            cell.Node.Destroy();
        cells.Clear();
    }

    bool ClearLastCell(int col, int row, int type)
    {
        if (type == ChangeHouses112004.Straw)
            return true;
        if (cells.Find(cell => (cell.Col, cell.Row, cell.Type) == (col, row, type - 1)) is not { } last)
            return false;
        cells.Remove(last);
        last.Node.Destroy();
        return true;
    }

    void Change(HouseCell cell, string state, string rest)
    {
        AnimationUtil.PlayAnimation(cell.Node, state);
        context.DelayCall(ChangeTime, () =>
        {
            if (!cell.Node.Gone)
                AnimationUtil.PlayAnimation(cell.Node, rest);
        });
    }

    Node Put(string address, int col, int row, int order)
    {
        var piece = context.AddToMachine(address, transform);
        piece.Position = GetPanelCellPositionFloat(col, row);
        piece.SortAt(Layers.LocalUI, order);
        return piece;
    }

    Vector3 GetPanelCellPositionFloat(int col, int row)
    {
        var reel = context.ActivePanelView.reelContentSize;
        return new Vector3((col - MiddleCol) * reel.X, (row - MiddleRow) * reel.Y / Rows, 0);
    }
}
