namespace Parlune.Engine;

/// <summary>A movement with a name. All copies of a template share it, so it never holds callbacks.</summary>
public sealed class Clip : ITransferable
{
    string name = "";
    float length;

    public string Name { get => name; init => name = value; }
    public float Length { get => length; init => length = value; }
    public List<Track> Tracks { get; init; } = [];

    public void Transfer(Transfer transfer)
    {
        string? text = name;
        transfer.Shared(ref text);
        name = text!;
        transfer.Value(ref length);
        transfer.Shared(Tracks);
    }
}
