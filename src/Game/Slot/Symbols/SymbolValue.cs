using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>Chips written on a symbol in short form, such as 1.5K. One value may stand on many symbols.</summary>
/// <param name="labelPath">Where the symbol's template has its label; a symbol without one shows nothing.</param>
public class SymbolValue(ISlotResourceProvider provider, string labelPath, double chips) : SymbolExtraInfo(provider)
{
    readonly string text = chips.GetAbbreviationFormat();

    public double totalWinChips { get; } = chips;

    public override void UpdateExtraInfo(SymbolView symbolView)
    {
        if (symbolView.Transform.Find<Label>(labelPath) is not { } label)
            return;
        label.Node.Active = true;
        label.Text = text;
    }
}
