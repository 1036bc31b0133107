using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The symbols that stand still on a panel's link layer while the cells round them spin.</summary>
public class LockedSymbols(PanelView panel, ISlotResourceProvider resources)
{
    /// <summary>Over all link cells. Symbols further right and lower down lie on top.</summary>
    const int FirstOrder = 19000, OrdersPerReel = 30, OrdersPerRow = 10;

    readonly Dictionary<(int Col, int Row), SymbolView> symbols = [];

    /// <summary>Reel by reel from the left, each from the top down: the order in which they are collected.</summary>
    public IEnumerable<(int Col, int Row, SymbolView View)> All => symbols
        .OrderBy(entry => entry.Key.Col).ThenByDescending(entry => entry.Key.Row)
        .Select(entry => (entry.Key.Col, entry.Key.Row, entry.Value));

    public SymbolView this[int col, int row] => symbols[(col, row)];

    public bool Has(int col, int row) => symbols.ContainsKey((col, row));

    /// <summary>The lowest row of a reel without a symbol; null when the reel is full.</summary>
    public int? FirstEmptyRow(int col)
    {
        for (int row = 0; row < panel.ReelViews[col].RowCount; row++)
        {
            if (!Has(col, row))
                return row;
        }
        return null;
    }

    /// <summary>Puts a symbol on a free cell of a reel at rest; that cell spins no more.</summary>
    public SymbolView Lock(int col, int row, SymbolConfig config, SymbolExtraInfo? value)
    {
        var view = resources.GetSlotSymbol(config) ?? throw new InvalidDataException($"Symbol {config.SymbolId} has no template.");
        var holder = new Node($"Locked_Symbol_{col}_{row}", panel.Transform.Need("PanelReelContainer/LinkLayer"));
        holder.WorldPosition = panel.GetPanelCellPosition(col, row);
        int topRow = panel.PanelState.panelConfig.RowNum.Max() - 1;
        holder.SortAt(Layers.CellSymbol, FirstOrder + OrdersPerReel * col + OrdersPerRow * (topRow - row));
        view.Rolling = false;
        view.UpdateParent(holder);
        view.UpdateMaskInteraction(Masking.None);
        view.UpdateSymbolExtraData(value);
        view.transformDirty = true;
        panel.SetLinkCellLocked(col, row, true);
        // The cell has stopped on the same symbol, which would be drawn twice.
        panel.ReelViews[col].LinkLayerView?.LinkCellViews.ElementAtOrDefault(row)?.ClearSymbolView();
        symbols.Add((col, row), view);
        return view;
    }

    /// <summary>Full reels take no part in further respins.</summary>
    public void LockFullReels()
    {
        foreach (var reel in panel.ReelViews)
            reel.IsLocked = FirstEmptyRow(reel.ReelIndex) == null;
    }

    /// <summary>Takes a symbol away; its cell spins again.</summary>
    public void Unlock(int col, int row)
    {
        var view = this[col, row];
        var holder = view.Transform.Parent!;
        view.Recycle();
        holder.Destroy();
        panel.SetLinkCellLocked(col, row, false);
        symbols.Remove((col, row));
    }

    /// <summary>Takes all symbols away and frees their cells and reels.</summary>
    public void Clear()
    {
        foreach (var (col, row) in symbols.Keys.ToList())
            Unlock(col, row);
        LockFullReels();
        panel.ClearAllLinkCells();
    }
}
