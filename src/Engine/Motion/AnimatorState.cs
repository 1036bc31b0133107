namespace Parlune.Engine;

/// <summary>A clip under the name by which the game plays it.</summary>
public sealed class AnimatorState : ITransferable
{
    string name = "";
    Clip? clip;
    bool loop;
    string? next;

    public string Name { get => name; init => name = value; }
    public Clip Clip { get => clip!; init => clip = value; }
    public bool Loop { get => loop; init => loop = value; }

    /// <summary>What plays by itself after the clip's end.</summary>
    public string? Next { get => next; init => next = value; }

    public void Transfer(Transfer transfer)
    {
        string? text = name;
        transfer.Shared(ref text);
        name = text!;
        transfer.Shared(ref clip);
        transfer.Value(ref loop);
        transfer.Shared(ref next);
    }
}
