namespace Hotfix.Slot;

/// <summary>The base for the state of a machine's own feature.</summary>
public class SpecialGameState(MachineState state) : SemiState(state)
{
    public virtual bool HasSpecialGame() => false;
}
