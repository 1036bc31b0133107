using Parlune.Engine;

namespace Hotfix.Slot.Machines.Driftbloom;

[Flags]
enum SakuraFlag
{
    SPECIAL = 1,
    TYPE_SMALL = 2,
    TYPE_BIG = 4,
    BURST = 8,
    JACKPOT = 16,
}

/// <summary>A bubble over the reels, or the wild that one leaves on a cell. A big bubble counts from its lower left cell.</summary>
sealed class SakuraItem(SymbolView view)
{
    public SakuraItem(SymbolView view, PaoPaoItem item, bool hasJackpot) : this(view)
    {
        (Col, Row) = (item.col, item.row);
        Flag = item.IsBig ? SakuraFlag.TYPE_BIG : SakuraFlag.TYPE_SMALL;
        Flag |= (item.special ? SakuraFlag.SPECIAL : 0) | (item.bursted ? SakuraFlag.BURST : 0) | (hasJackpot ? SakuraFlag.JACKPOT : 0);
    }

    public SymbolView View => view;
    public Node Node => view.Transform;
    public int Col { get; set; }
    public int Row { get; set; }
    public SakuraFlag Flag { get; set; }

    /// <summary>The tree has sent it.</summary>
    public bool IsSpeical => Flag.HasFlag(SakuraFlag.SPECIAL);
    public bool IsSmall => Flag.HasFlag(SakuraFlag.TYPE_SMALL);
    public bool IsBig => Flag.HasFlag(SakuraFlag.TYPE_BIG);
    public bool HasJackpot => Flag.HasFlag(SakuraFlag.JACKPOT);

    string Look => IsBig ? "Big" : IsSmall ? "Small" : HasJackpot ? "Jackpot" : "Wild";

    /// <summary>Plays the state of this name for its look, such as "BigFly" or "WildOpen".</summary>
    public void Play(string state) => view.PlayAnimation(Look + state, visibleOutside: true);
}
