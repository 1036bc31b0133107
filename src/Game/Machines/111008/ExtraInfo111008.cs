using System.Text.Json;
using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>What the small machine of one robot stops on, and what that pays.</summary>
public record MiniSpin(int Col, int Row, int Kind, int[] Symbols, long WinChips, bool IsJackpot);

/// <summary>This machine's own part of the server's answers.</summary>
public class ExtraInfo111008 : RespinExtraInfo
{
    public List<Coordinate>? LockWildPositions { get; private set; }
    public MiniSpin[] MiniSpins { get; private set; } = [];
    public long GrandChips { get; private set; }

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        LockWildPositions = JsonHelper.ParseList<Coordinate>("lockWildPositions", null!, json);
        MiniSpins = json?["smallGameSpinResult"]?.Deserialize<MiniSpin[]>(JsonSerializerOptions.Web) ?? [];
        GrandChips = (long?)json?["grandJackpotRewardInfo"]?["winChips"] ?? 0;
    }
}
