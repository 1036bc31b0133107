namespace Hotfix.Slot;

/// <summary>The scatters that have won something with the last spin.</summary>
public class ScatterGameState(MachineState state) : SemiState(state)
{
    public List<Coordinate>? scatters { get; protected set; }

    public bool HasScatterGame() => scatters is { Count: > 0 };

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is { } extraInfo)
            scatters = extraInfo.scatters;
    }
}

/// <summary>The lines of a bonus that the last spin has won. An empty list is a bonus too.</summary>
public class BonusGameState(MachineState state) : SemiState(state)
{
    public List<Coordinate>? bonusLines { get; protected set; }

    public virtual bool HasBonusGame() => bonusLines != null;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is { } extraInfo)
            bonusLines = extraInfo.bonusLines;
    }
}

/// <summary>The place for a machine's own feature.</summary>
public class SpecialGameState(MachineState state) : SemiState(state)
{
    public virtual bool HasSpecialGame() => false;
}
