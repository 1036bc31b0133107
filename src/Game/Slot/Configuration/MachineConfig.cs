using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>What a machine is made of: panels, symbols, paylines, timing, sounds and tuning values, from its own file.</summary>
public class MachineConfig : IJsonParseable
{
    /// <summary>Seconds in which a win of each level is counted up. A machine that changes it puts it back.</summary>
    public static readonly float[] winNumAnimationDurations = [0, 1, 2, 4, 6, 10, 15, 20, 25];

    public int SubjectId { get; set; }
    public string Name { get; set; } = "Slot";
    public bool IsPortrait { get; set; }
    public bool HasVideoRes { get; set; }
    public string? SpinViewAddress { get; set; }
    public string TitleViewAddress { get; set; } = "";
    public string PayTableButtonPath { get; set; } = "";

    /// <summary>The pages of the pay table.</summary>
    public List<string>? payTableConfig { get; set; }
    public List<SpecialPayTableConfig>? SpecialPayTables { get; set; }

    public List<SpinPanelConfig> panels = [];
    public List<SymbolConfigSet> symbols = [];
    public List<List<WinLineConfig>> winLines = [];
    public List<ISpinningEasingConfig> easingConfig = [];
    public List<DrumAnimationConfig>? drumConfig;
    public readonly Dictionary<string, JsonNode?> customProperty = [];
    public readonly Dictionary<string, JsonNode?> collectParams = [];
    public AudioConfig? audioConfig;

    /// <summary>Reel strips by group, set (normal, free spins, link game), reel and position.</summary>
    public List<List<List<List<int>>>> reelSymbolSeq = [];

    /// <summary>What the reels show when the player comes back into a running feature.</summary>
    public List<List<int>> reconnectSymbolSequence = [];

    /// <summary>A machine is in portrait when the thousands digit of its id is 2.</summary>
    public static bool IsPortraitSubject(int subjectId) => subjectId / 1000 % 10 == 2;

    /// <summary>Reads a machine's file; throws an exception that lists its problems.</summary>
    public static MachineConfig Read(string file)
    {
        var config = new MachineConfig();
        config.Parse(JsonNode.Parse(file));
        MachineConfigCheck.Validate(config);
        return config;
    }

    public void Parse(JsonNode? json)
    {
        var root = json as JsonObject ?? throw new InvalidOperationException("A machine's configuration must be a JSON object.");
        if (root["basicProperty"] is JsonObject basic)
            ParseBasicProperty(basic);
        panels = JsonHelper.ParseList<SpinPanelConfig>("panels", null!, root) ?? [];
        symbols = JsonHelper.ParseList<SymbolConfigSet>("symbols", null!, root) ?? [];
        winLines = (JsonHelper.ParseListList<WinLineConfig>("winLines", null!, root) ?? [])!;
        drumConfig = JsonHelper.ParseList<DrumAnimationConfig>("drumConfig", null!, root);
        ParseShared(root);
    }

    void ParseBasicProperty(JsonObject basic)
    {
        Name = JsonHelper.Parse("Name", "", basic);
        SubjectId = JsonHelper.Parse("SubjectId", 0, basic);
        IsPortrait = IsPortraitSubject(SubjectId);
        HasVideoRes = JsonHelper.Parse("HasVideoRes", false, basic);
        SpinViewAddress = JsonHelper.Parse("SpinViewAddress", IsPortrait ? "SlotSpinUIVertical" : "SlotSpinUI", basic);
        TitleViewAddress = JsonHelper.Parse("TitleViewAddress", "", basic);
        SpecialPayTables = JsonHelper.ParseList<SpecialPayTableConfig>("SpecialPayTables", null!, basic);
        PayTableButtonPath = JsonHelper.Parse("PayTableButtonPath", "", basic);
        payTableConfig = JsonHelper.ParseList("payTableConfig", "", basic);
    }

    /// <summary>What can also be changed while the machine runs.</summary>
    void ParseShared(JsonObject root)
    {
        if (root.ContainsKey("reelSymbolSeq"))
            reelSymbolSeq = JsonHelper.ResolveEntityList<List<List<List<int>>>>("reelSymbolSeq", root) ?? [];
        if (root.ContainsKey("reconnectSymbolSequence"))
            reconnectSymbolSequence = JsonHelper.ResolveEntityList<List<int>>("reconnectSymbolSequence", root) ?? [];
        if (root.ContainsKey("audioConfig"))
            audioConfig = JsonHelper.ResolveEntity<AudioConfig>("audioConfig", root);
        if (root["easingConfig"] is JsonArray easings)
            ParseEasingConfig(easings);
        Store(root["customProperty"], customProperty);
        Store(root["collectParams"], collectParams);
    }

    void ParseEasingConfig(JsonArray easings)
    {
        easingConfig = [];
        foreach (var entry in easings)
        {
            if (entry is not JsonObject || JsonHelper.Parse("easingType", "", entry) != "Cubic")
                continue;
            var easing = CreateEasingConfig(SpinningEasingType.TYPE_CUBIC_BEZIER)!;
            easing.Parse(entry);
            easingConfig.Add(easing);
        }
    }

    static void Store(JsonNode? values, Dictionary<string, JsonNode?> into)
    {
        if (values is not JsonObject properties)
            return;
        foreach (var (name, value) in properties)
            into[name] = value;
    }

    /// <summary>Takes timing, sounds, strips and tuning values of a changed file into the running machine.</summary>
    public void UpdateConfig(string newConfig)
    {
        if (JsonNode.Parse(newConfig) is not JsonObject root)
            return;
        ParseShared(root);
        if (root["panels"] is not JsonArray changed)
            return;
        for (int i = 0; i < Math.Min(panels.Count, changed.Count); i++)
            panels[i].ParseEasing(changed[i]);
    }

    public SymbolConfigSet GetSymbolConfig(int symbolSetIndex) => symbols[symbolSetIndex];

    public List<SymbolConfig> GetSymbolsConfigs() => [.. symbols.SelectMany(set => set.GetSymbolConfigs())];

    public DrumAnimationConfig? GetDrumGroupConfig(int drumConfigIndex) => drumConfig?.ElementAtOrDefault(drumConfigIndex);

    public AudioConfig? GetAudioConfig() => audioConfig;

    public List<List<List<List<int>>>> GetReelSymbolSeqConfig() => reelSymbolSeq;

    public List<List<int>> GetReconnectSymbolSeqConfig() => reconnectSymbolSequence;

    public SpinPanelConfig GetPanelConfig(int panelId) => panels[panelId];

    public int GetPanelCount() => panels.Count;

    public List<WinLineConfig>? GetPanelWinLine(int winLineIndex) => winLines.ElementAtOrDefault(winLineIndex);

    public ISpinningEasingConfig? GetSpinningEasingConfig(int index) => easingConfig.ElementAtOrDefault(index);

    public ISpinningEasingConfig? CreateEasingConfig(SpinningEasingType easingType) =>
        easingType == SpinningEasingType.TYPE_CUBIC_BEZIER ? new CubicBezierSpinningEasingConfig() : null;

    /// <summary>The sound of a win, or the one that ends it; null when the machine has none for the level.</summary>
    public string? GetWinAudioConfig(int winLevel, bool isFree, bool isStop)
    {
        if (audioConfig?.winAudioConfig?.ElementAtOrDefault(winLevel - 1) is not { } sounds)
            return null;
        // Machines have sounds of their own for free spins when they name the one that ends them.
        bool free = isFree && !string.IsNullOrEmpty(sounds.freeStopAudioName);
        if (isStop)
            return free ? sounds.freeStopAudioName : sounds.stopAudioName;
        return free ? sounds.freeAudioName : sounds.audioName;
    }

    /// <summary>A tuning value. It has no default: a machine whose file lacks it is broken and must say so.</summary>
    public T Get<T>(string propertyName) => Read<T>(customProperty, "customProperty", propertyName);

    public T GetCollectParams<T>(string paramsName) => Read<T>(collectParams, "collectParams", paramsName);

    T Read<T>(Dictionary<string, JsonNode?> values, string group, string name)
    {
        if (!values.TryGetValue(name, out var value))
            throw new InvalidOperationException($"SlotConfig_{SubjectId} has no \"{name}\" in \"{group}\".");
        try
        {
            return value != null ? JsonHelper.ParseValue<T>(default!, value) : throw new InvalidCastException("It is null.");
        }
        catch (Exception exception) when (exception is JsonBindingException or InvalidCastException)
        {
            throw new InvalidCastException($"\"{name}\" of SlotConfig_{SubjectId} is no {typeof(T).Name}: {exception.Message}", exception);
        }
    }
}
