/*
 * Keeps what the server said about suns, locked chilis and picks, and turns it into what the reels
 * show. Slot111003ExtraInfoState holds the last answer and gathers locks and opened pots across
 * answers, until a new link game starts or the room is entered again. The bonus state holds the
 * chilis of one answer, and the link state reads them to choose the symbol for each cell.
 */
using static Hotfix.Slot.Machines.PepperNoon.Slot111003PickLinkInfo;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>The suns, and the chilis, picks and wins of the bonus.</summary>
public class Slot111003ExtraInfoState(MachineState state) : SemiState(state)
{
    /// <summary>
    /// The number of locked chilis at which every cell is taken.
    /// </summary>
    const int FullBoard = 20;

    /// <summary>
    /// Never null, so the properties below give zeros and empty lists before the first answer.
    /// </summary>
    Slot111003ExtraInfo info = new();

    /// <summary>The locked chilis, in the order in which they landed.</summary>
    public List<(int Col, int Row)> BonusLines { get; } = [];

    /// <summary>
    /// Keyed by cell, so a second result for the same pot replaces the first.
    /// </summary>
    public Dictionary<(int Col, int Row), Slot111003PickLinkInfo> PickedSlots { get; } = [];

    /// <summary>The cell of the last tap; the next pick result belongs to it.</summary>
    public (int Col, int Row)? LastPick { get; set; }

    public int FreeSpinCount => info.freeSpinCount;
    public int JackpotCount => info.jackpotCount;
    public int LeftPickTimes => info.leftPickTimes;
    public PickType PickType => info.pickLinkInfo?.type ?? PickType.Undefine;
    public double PickParam => info.pickLinkInfo?.param ?? 0;
    public double PickCoinMult => info.pickLinkInfo?.coinMulti ?? 0;

    /// <summary>No pot has been opened yet.</summary>
    public bool PickEnter => PickType == PickType.Undefine;

    /// <summary>
    /// Without a list in the answer each call returns a new empty one, so adding to it stores
    /// nothing.
    /// </summary>
    public List<Slot111003PickLinkInfo> UnpickedList => info.unPickedList ?? [];
    public List<Slot111003HasPickSymbolInfo> HasPickSymbolInfo => info.hasPickSymbolInfo ?? [];
    public long JackPotWinChips => info.jackPotWinChips;
    public long TotalWinChips => info.totalWinChips;
    /// <summary>
    /// The total includes the jackpot: 500 in all with a jackpot of 200 leaves 300 for the picks.
    /// </summary>
    public long PickWinChips => TotalWinChips - JackPotWinChips;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        info = roomEnterInfo.GetExtraInfo() as Slot111003ExtraInfo ?? new();
        Forget();
        Lock(info.linkSymbolInfos);
        // The answer gives only a cell and its coins here, so a restored pot counts as plain
        // coins, whatever else it held when opened.
        foreach (var cell in HasPickSymbolInfo)
            PickedSlots[(cell.col, cell.row)] = new() { type = PickType.Coin, param = cell.coinMulti, coinMulti = cell.coinMulti };
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is not Slot111003ExtraInfo answer)
            return;

        info = answer;
        if (info.linkBonusInfo is { } link)
        {
            // A new link game clears the old chilis and pots first; the other way round, its first
            // chilis would be lost.
            if (link.IsStartStatus())
                Forget();
            // With any other status new chilis are locked only if they fill the board: 18 locked
            // and 2 new make 20 and are added, 17 and 2 are not. A missing list makes the sum
            // null, which never equals 20.
            if (link.IsStartStatus() || link.IsReSpinStatus() || BonusLines.Count + info.bonusLines?.Count == FullBoard)
                Lock(info.bonusLines);
        }

        // LastPick must be set before the answer arrives, and it stays set afterwards.
        if (info.pickLinkInfo is { } result && LastPick is { } cell)
            PickedSlots[cell] = result;
    }

    void Forget()
    {
        BonusLines.Clear();
        PickedSlots.Clear();
    }

    /// <summary>
    /// A null list adds nothing; cells are appended without a check for duplicates.
    /// </summary>
    void Lock(List<Coordinate>? cells) => BonusLines.AddRange(cells?.Select(cell => (cell.col, cell.row)) ?? []);
}

/// <summary>The chilis of the last answer; for a player who comes back, all that are locked.</summary>
public class Slot111003BonusGameState(MachineState state) : BonusGameState(state)
{
    /// <summary>
    /// Without a list of locked chilis the earlier value is kept.
    /// </summary>
    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) =>
        bonusLines = (roomEnterInfo.GetExtraInfo() as Slot111003ExtraInfo)?.linkSymbolInfos ?? bonusLines;
}

public class Slot111003LinkGameState(MachineState state) : LinkGameState(state)
{
    public const int SymbolBonus = 1000;

    /// <summary>The last answer has set the respins back.</summary>
    public bool bShowUpdateAnime => LeftCount >= LastLeftCount && !IsLinkStart;

    public override int RandomNextSymbolId() => NeedGenerateNextLinkSymbol() ? SymbolBonus : SymbolId.SYMBOL_ID_INVALID;

    /// <summary>
    /// A cell is a chili only if the last answer lists it; otherwise it stops blank.
    /// </summary>
    public override int GetLinkResultSymbol(int reel, int row) =>
        machineState.BonusGame.bonusLines.At(reel, row, static cell => (cell.col, cell.row)) != null
            ? SymbolBonus
            : SymbolId.SYMBOL_ID_INVALID;

    public override SymbolExtraInfo? RandomNextSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        machineState.Panels[0].GenerateSymbolExtraData(reelView, symbolConfig, leftRollingStep);

    /// <summary>
    /// Stopped link chilis are treated like rolling ones and carry no number.
    /// </summary>
    public override SymbolExtraInfo? GetLinkResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        RandomNextSymbolExtraData(reelView, symbolConfig, leftRollingStep);
}
