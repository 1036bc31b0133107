using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Extra data shown on a cell's symbol. Machines derive their own kinds; this one is a badge with a count.</summary>
public class SymbolExtraInfo(ISlotResourceProvider inProvider)
{
    const string BadgeName = "Slot_Collect_Symbol";
    static readonly Vector3 badgePlace = new(.15f, -.15f, 0);

    protected readonly ISlotResourceProvider resourceProvider = inProvider;

    public int collectItemCount;

    /// <summary>Called when a symbol comes into the cell.</summary>
    public virtual void UpdateExtraInfo(SymbolView symbolView)
    {
        if (collectItemCount < 1 || resourceProvider.GetOptionalPrefab(BadgeName) is not { } badge)
            return;
        badge.Name = BadgeName;
        if (badge.Find<Label>("collect_Num") is { } label)
            label.Text = collectItemCount.ToString(CultureInfo.InvariantCulture);
        badge.SetParent(symbolView.Transform, keepWorld: false);
        badge.Position = badgePlace;
    }
}
