using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>This machine's own part of the server's answers.</summary>
public class ExtraInfo111008 : ExtraInfo
{
    public List<Coordinate>? LockWildPositions { get; private set; }

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        LockWildPositions = JsonHelper.ParseList<Coordinate>("lockWildPositions", null!, json);
    }
}
