namespace Hotfix.Slot;

/// <summary>What jackpots pay at the bet that is set.</summary>
public interface IJackpotValueProvider
{
    long GetJackpotValue(string jackpotId, int jackpotLevel);
    long GetJackpotValue(string jackpotId);
    List<double>? GetJackpotLevelRatios(string jackpotId);
}
