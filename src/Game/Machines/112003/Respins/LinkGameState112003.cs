using Parlune.Shell;
using static Hotfix.Slot.Machines.Jadelight.HighSymbolType;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The respins: what has landed, the figures of their board, and what rolls by in the empty cells.</summary>
public class LinkGameState112003(MachineState state) : LinkGameState(state)
{
    const int GoldTeaser = 1016, JadeTeaser = 1017;

    /// <summary>The link symbols of the last answer; for a player who has just come back, all that are held.</summary>
    public List<LinkItemInfo> newLinkInfos { get; private set; } = [];

    /// <summary>The held symbols whose turn is over: gold and jade can absorb them.</summary>
    public List<LinkItemInfo> Processed { get; } = [];

    /// <summary>No answer has come since the player entered the room.</summary>
    public bool IsRestored { get; private set; }

    /// <summary>The respins that the board shows. Those that an answer adds are held back until they have flown there.</summary>
    public int currentLeftCount { get; set; }

    /// <summary>What the next jade would be worth.</summary>
    public long jadeWin => Processed.Sum(item => item.Chips(machineState.Bet.TotalBet));

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        newLinkInfos = (roomEnterInfo.GetExtraInfo() as ExtraInfo112003)?.currentLinkInfos ?? [];
        currentLeftCount = LeftCount;
        IsRestored = true;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        newLinkInfos = (spinResult.GetExtraInfo() as ExtraInfo112003)?.newLinkInfos ?? [];
        if (IsLinkNotEnd)
            currentLeftCount = Math.Max(0, LeftCount - (TotalCount - LastTotalCount));
        IsRestored = false;
    }

    /// <summary>What a symbol absorbs, in the order of the flights: gold the bronze, jade all that has a value.</summary>
    public List<LinkItemInfo> AbsorbedBy(LinkItemInfo taker)
    {
        var absorbed = Processed.FindAll(item =>
            taker.symbolId == JADE_LINK ? HasValue(item.symbolId) : taker.symbolId == GOLD_LINK && item.symbolId == BRONZE_LINK);
        absorbed.Sort(LinkItemInfo.ByKind);
        return absorbed;
    }

    public override int RandomNextSymbolId() => Launch.Stage.Random.Next(100) switch
    {
        _ when IsLinkFinish => SymbolId.SYMBOL_ID_INVALID,
        0 => JadeTeaser,
        <= 2 => GoldTeaser,
        <= 5 => ADD_RESPIN,
        <= 9 => JADE_LINK,
        <= 17 => GOLD_LINK,
        _ => SymbolId.SYMBOL_ID_INVALID,
    };

    public override int GetLinkResultSymbol(int reel, int row) =>
        IsInLinkGame && LinkItemInfo.At(newLinkInfos, reel, row) is { } item ? item.symbolId : SymbolId.SYMBOL_ID_INVALID;

    public override SymbolExtraInfo? RandomNextSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        NoValue;

    public override SymbolExtraInfo? GetLinkResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        NoValue;

    SymbolExtraInfo112003 NoValue => field ??= new SymbolExtraInfo112003(machineState, 0);
}
