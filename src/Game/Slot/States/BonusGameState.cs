namespace Hotfix.Slot;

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
