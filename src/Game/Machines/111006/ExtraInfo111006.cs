using System.Text.Json.Nodes;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>The machine's own part of an answer. What it leaves out is null.</summary>
public class ExtraInfo111006 : RespinExtraInfo
{
    /// <summary>The marks on the super bonus counter.</summary>
    public int freeSpinCount;

    /// <summary>The bet that won super free spins.</summary>
    public long triggerTotalBet;

    public List<FrameShowItem>? lockFrameShowList;
    public List<int>? freeInintLockFrameIndexes;
    public List<int>? newLockFrameIndexes;
    public List<int>? tipOutRubyPosIndexes;

    /// <summary>By total bet.</summary>
    public Dictionary<string, LockedGirdInfo>? lockRubyFrameState;
    public LockedGirdInfo? freeLockRubyFrameMap;
    public JackpotWinInfo? grandJackpotRewardInfo;

    public static Coordinate Index2Pos(int index) => new(index / Rows, index % Rows);

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        freeSpinCount = JsonHelper.Parse("freeSpinCount", 0, json);
        triggerTotalBet = JsonHelper.Parse("triggerTotalBet", 0L, json);
        lockFrameShowList = JsonHelper.ParseList<FrameShowItem>("lockFrameShowList", null!, json);
        freeInintLockFrameIndexes = JsonHelper.ParseList("freeInintLockFrameIndexes", 0, json);
        newLockFrameIndexes = JsonHelper.ParseList("newLockFrameIndexes", -1, json);
        tipOutRubyPosIndexes = JsonHelper.ParseList("tipOutRubyPosIndexes", -1, json);
        lockRubyFrameState = JsonHelper.ParseDict<LockedGirdInfo>("lockRubyFrameState", null!, json);
        freeLockRubyFrameMap = JsonHelper.Parse<LockedGirdInfo?>("freeLockRubyFrameMap", null, json);
        grandJackpotRewardInfo = JsonHelper.Parse<JackpotWinInfo?>("grandJackpotRewardInfo", null, json);
    }
}

/// <summary>A frame whose small wheel spins, and what it stops on.</summary>
public class FrameShowItem : IJsonParseable
{
    public int col;
    public int row;
    public int param;

    /// <summary>One of <see cref="PanelState111006.ReplaceRubyType"/>.</summary>
    public int replaceType;

    public int Index => CellIndex(col, row);
    public bool IsWild => replaceType == (int)PanelState111006.ReplaceRubyType.WILD;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", col, json);
        row = JsonHelper.Parse("row", row, json);
        param = JsonHelper.Parse("param", param, json);
        replaceType = JsonHelper.Parse("replaceType", replaceType, json);
    }
}

/// <summary>The cycle of one total bet, or of the free spins.</summary>
public class LockedGirdInfo : IJsonParseable
{
    /// <summary>1 to 10 while it runs; 0 once its frames have spun.</summary>
    public int spinCount;
    public List<int> lockFrameIndexes = [];

    public void Parse(JsonNode? json)
    {
        spinCount = JsonHelper.Parse("spinCount", spinCount, json);
        lockFrameIndexes = JsonHelper.ParseList("lockFrameIndexes", -1, json) ?? [];
    }
}
