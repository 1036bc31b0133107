namespace Parlune.Engine;

/// <summary>Alpha for a whole subtree.</summary>
public sealed class Fade : Component
{
    float alpha = 1;
    bool passive;

    public float Alpha { get => alpha; set => alpha = value; }

    /// <summary>The subtree takes no pointer.</summary>
    public bool Passive { get => passive; set => passive = value; }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref alpha);
        transfer.Value(ref passive);
    }
}
