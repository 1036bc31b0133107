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
