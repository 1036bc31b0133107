using System.Globalization;
using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>Which symbols cause anticipation ("drum"): a reel that may still complete a feature spins longer.</summary>
public class DrumAnimationConfig : IJsonParseable
{
    public List<DrumAnimationGroupConfig>? drumGroupConfig;
    public string? drumAnimationAddress;

    public void Parse(JsonNode? json)
    {
        drumGroupConfig = JsonHelper.ParseList<DrumAnimationGroupConfig>("drumGroupConfig", null!, json);
        drumAnimationAddress = JsonHelper.Parse<string?>("drumAnimationAddress", null, json);
    }
}

/// <summary>Symbols that win a feature together.</summary>
public class DrumAnimationGroupConfig : IJsonParseable
{
    public List<int>? symbolIds;

    /// <summary>The number of symbols that wins the feature.</summary>
    public int leastCount;

    /// <summary>For each symbol id, as text, the reels on which it counts, one bit each.</summary>
    public Dictionary<string, int>? validColumnMaskDict;

    /// <summary>A reel has at most one of them.</summary>
    public bool columnAppearOnce = true;
    public bool validInFreeSpin;
    public bool validInNormalSpin;

    /// <summary>Only reels without a gap from the left count.</summary>
    public bool needConsecutive;
    public bool needOnWinLine;

    /// <summary>Reels that can still win the feature spin longer.</summary>
    public bool showDrumAnimation;

    /// <summary>The symbols play their appear animation when their reel stops.</summary>
    public bool showAppearAnimation;
    public string appearAnimationSoundName = "scatter_appear";

    /// <summary>The most of them on one reel; 0 means its number of rows.</summary>
    public int maxScNumsInOneReel;

    /// <summary>Each reel has its own appear sound, with the reel's number at the end of its name.</summary>
    public bool playAppearSoundByCount;

    public int MaskOf(int symbolId) => validColumnMaskDict![symbolId.ToString(CultureInfo.InvariantCulture)];

    public void Parse(JsonNode? json)
    {
        symbolIds = JsonHelper.ParseList("symbolIds", 0, json);
        leastCount = JsonHelper.Parse("leastCount", 0, json);
        validColumnMaskDict = JsonHelper.ParseDict("validColumnMaskDict", 0, json);
        columnAppearOnce = JsonHelper.Parse("columnAppearOnce", true, json);
        validInFreeSpin = JsonHelper.Parse("validInFreeSpin", false, json);
        validInNormalSpin = JsonHelper.Parse("validInNormalSpin", false, json);
        needConsecutive = JsonHelper.Parse("needConsecutive", false, json);
        needOnWinLine = JsonHelper.Parse("needOnWinLine", false, json);
        showDrumAnimation = JsonHelper.Parse("showDrumAnimation", false, json);
        showAppearAnimation = JsonHelper.Parse("showAppearAnimation", false, json);
        appearAnimationSoundName = JsonHelper.Parse("appearAnimationSoundName", "scatter_appear", json);
        maxScNumsInOneReel = JsonHelper.Parse("maxScNumsInOneReel", 0, json);
        playAppearSoundByCount = JsonHelper.Parse("playAppearSoundByCount", false, json);
    }
}
