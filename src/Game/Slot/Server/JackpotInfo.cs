using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// A jackpot that grows while the player looks at it: from the value of the last answer, so much a second, and from its
/// base again when it has reached its end. Values count for one chip of total bet.
/// </summary>
public class JackpotInfo
{
    public int jackpotId;
    public int jackpotType;

    /// <summary>The value of the last answer.</summary>
    public double jackpotValue;
    public double baseValue;
    public double maxValue;
    public double incPerSec;

    /// <summary>The part of the value that each level pays.</summary>
    public List<double>? jackpotLevelRatios;

    /// <summary>When the last answer came.</summary>
    public double syncJackpotTime = Launch.Stage.Clock.RealTime;

    public void SyncJackpotValue(double newJackpotValue)
    {
        jackpotValue = newJackpotValue;
        syncJackpotTime = Launch.Stage.Clock.RealTime;
    }

    public double GetCurrentJackpotValue()
    {
        double value = jackpotValue + (Launch.Stage.Clock.RealTime - syncJackpotTime) * incPerSec;
        if (baseValue <= 0 || maxValue <= 0 || value <= maxValue)
            return value;
        double span = maxValue - baseValue + 1;
        return span > 0 ? baseValue + (value - baseValue) % span : baseValue;
    }

    /// <summary>What a level pays at a bet; 0 for a level that there isn't.</summary>
    public double GetCurrentJackpotValue(int jackpotLevel, long totalBet) =>
        jackpotLevel < GetNumberOfJackpotLevel() ? GetCurrentJackpotValue() * jackpotLevelRatios![jackpotLevel] * totalBet : 0;

    public int GetNumberOfJackpotLevel() => jackpotLevelRatios?.Count ?? 0;
}
