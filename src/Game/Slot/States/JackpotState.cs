namespace Hotfix.Slot;

/// <summary>
/// The machine's jackpots in chips. While one is being presented it is frozen at the value that was won; the tickers
/// go on behind it.
/// </summary>
public class JackpotState(MachineState state) : SemiState(state), IJackpotValueProvider
{
    protected readonly Dictionary<string, JackpotInfo>? jackpotInfos =
        state.Context.ServiceProvider.GetJackpotInfo(state.Context.SubjectId);

    protected Dictionary<string, double>? recordJackpotValues;
    protected Dictionary<string, double>? refreshJackpotValues;
    protected bool isJackpotLock;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) => Take(roomEnterInfo.GetExtraInfo());

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult) => Take(spinResult.GetExtraInfo());

    void Take(ExtraInfo? extraInfo)
    {
        recordJackpotValues = extraInfo?.recordJackpotValues ?? recordJackpotValues;
        refreshJackpotValues = extraInfo?.refreshJackpotValues ?? refreshJackpotValues;
    }

    public override void UpdateStateOnSubRoundEnd()
    {
        if (refreshJackpotValues != null)
            recordJackpotValues = refreshJackpotValues = null;
    }

    /// <summary>Holds the values that the server recorded with the last win; false when it has recorded none.</summary>
    public bool LockJackpot(bool lockJackpot)
    {
        isJackpotLock = lockJackpot && recordJackpotValues != null;
        return recordJackpotValues != null;
    }

    /// <summary>The value that was won and is held, else 0.</summary>
    double HeldValue(string jackpotId) => isJackpotLock ? recordJackpotValues?.GetValueOrDefault(jackpotId) ?? 0 : 0;

    public virtual long GetJackpotValue(string jackpotId, int jackpotLevel) =>
        GetJackpotValue(jackpotId, jackpotLevel, HeldValue(jackpotId));

    public virtual long GetJackpotValue(string jackpotId) => GetJackpotValue(jackpotId, HeldValue(jackpotId));

    public virtual List<double>? GetJackpotLevelRatios(string jackpotId) => Find(jackpotId)?.jackpotLevelRatios;

    /// <summary>The whole jackpot in chips for a ticker value; 0 means the current value.</summary>
    public long GetJackpotValue(string jackpotId, double jackpotValue)
    {
        if (Find(jackpotId) is not { } jackpot)
            return 0;
        double value = jackpotValue > 0 ? jackpotValue : jackpot.GetCurrentJackpotValue();
        return (long)Math.Round(value * machineState.Bet.TotalBet);
    }

    /// <summary>One level in chips for a ticker value; 0 means the current value.</summary>
    public long GetJackpotValue(string jackpotId, int jackpotLevel, double jackpotValue)
    {
        if (Find(jackpotId) is not { } jackpot || jackpotLevel >= jackpot.GetNumberOfJackpotLevel())
            return 0;
        long totalBet = machineState.Bet.TotalBet;
        return jackpotValue > 0
            ? (long)Math.Round(jackpot.jackpotLevelRatios![jackpotLevel] * jackpotValue * totalBet)
            : (long)jackpot.GetCurrentJackpotValue(jackpotLevel, totalBet);
    }

    JackpotInfo? Find(string jackpotId) => jackpotInfos?.GetValueOrDefault(jackpotId);
}
