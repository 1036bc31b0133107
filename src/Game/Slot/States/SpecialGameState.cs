namespace Hotfix.Slot;

/// <summary>The place for a machine's own feature.</summary>
public class SpecialGameState(MachineState state) : SemiState(state)
{
    public virtual bool HasSpecialGame() => false;
}
