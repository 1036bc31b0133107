/*
 * Keeps an editable form of a slot machine's JSON configuration. SetMachineConfig splits the JSON
 * into typed records, UpdateConfig writes those records back into the same JsonObject, and
 * ApplyNewConfig sends that object as text through ModuleRuntimeHost. An edited record therefore
 * reaches the running machine only if UpdateConfig is called before ApplyNewConfig.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Shell;

/// <summary>Which entry of the easing list a panel uses in each kind of spin.</summary>
public sealed class PanelEasingConfig
{
    public int NormalEasingIndex;
    public int FreeEasingIndex;
    public int LinkEasingIndex;
    public int ExtraEasingIndex;
}

/// <summary>The sounds of one win level.</summary>
public sealed class WinEffectConfig
{
    public int winLevel = 1;
    public string? audioName = "win_effect_smallwin";

    /// <summary>Null plays the sound of the base game in free spins too.</summary>
    public string? freeAudioName;
    public string? stopAudioName;
    public string? freeStopAudioName;

    /// <summary>
    /// The two free spin names are left out when null, whereas audioName and stopAudioName are
    /// written even then, as a JSON null.
    /// </summary>
    public JsonObject ToJsonObject()
    {
        var json = new JsonObject { ["winLevel"] = winLevel, ["audioName"] = audioName };
        if (freeAudioName != null)
            json["freeAudioName"] = freeAudioName;
        json["stopAudioName"] = stopAudioName;
        if (freeStopAudioName != null)
            json["freeStopAudioName"] = freeStopAudioName;
        return json;
    }
}

/// <summary>Turns what can be tuned in a machine's file into records, writes them back, and hands the result to the running machine.</summary>
public sealed class SlotRunTimeTools
{
    internal const string Helper = "Hotfix.Slot.SlotEditorHotFixHelper";

    const int WinLevels = 4;

    /// <summary>
    /// The very object given to SetMachineConfig, not a copy, so UpdateConfig changes it for the
    /// caller as well.
    /// </summary>
    public JsonObject machineConfig { get; private set; } = [];
    /// <summary>
    /// Stays -1 until SetMachineConfig is called; IsMachineConfigLoaded counts only ids from 1 up.
    /// </summary>
    public int subjectId { get; private set; } = -1;
    public List<EasingConfig> easingConfig { get; private set; } = [];
    public List<PanelEasingConfig> panelEasingIndexList { get; private set; } = [];
    public List<WinEffectConfig> winEffectConfigs { get; private set; } = [];
    public Dictionary<string, bool> customBooleanProperty { get; private set; } = [];
    public Dictionary<string, double> customDoubleProperty { get; private set; } = [];
    public Dictionary<string, List<double>> customListDoubleProperty { get; private set; } = [];

    public static int GetMachineId() => (int?)ModuleRuntimeHost.Call(Helper, "GetSubjectId") ?? -1;

    public bool IsMachineConfigLoaded() => subjectId >= 1;

    /// <summary>
    /// Replaces the records wholesale, so edits that UpdateConfig has not yet written back are
    /// dropped.
    /// </summary>
    public void SetMachineConfig(int inSubjectId, JsonObject inMachineConfig)
    {
        (subjectId, machineConfig) = (inSubjectId, inMachineConfig);
        // Without an easingConfig array the list gets one default cubic easing. An array that is
        // there but empty gives an empty list.
        easingConfig = machineConfig["easingConfig"] is JsonArray easings ? [.. ParseEasings(easings)] : [new CubicEasingConfig()];
        panelEasingIndexList = Records<PanelEasingConfig>(machineConfig["panels"]);
        // The JSON kind decides which dictionary takes a custom property: true goes to the first,
        // 2 to the second and [1, 2.5] to the third. An empty array counts as a list of numbers;
        // strings, objects and mixed arrays go to none.
        customBooleanProperty = Custom<bool>(value => value.GetValueKind() is JsonValueKind.True or JsonValueKind.False);
        customDoubleProperty = Custom<double>(IsNumber);
        customListDoubleProperty = Custom<List<double>>(value => value is JsonArray list && list.All(IsNumber));
        winEffectConfigs = Records<WinEffectConfig>(machineConfig["audioConfig"]?["winAudioConfig"]);
        // A missing or empty list gets records for levels 1 to 4, with sound names that end in the
        // level.
        if (winEffectConfigs.Count == 0)
            winEffectConfigs.AddRange(Enumerable.Range(1, WinLevels).Select(DefaultWinEffect));
    }

    /// <summary>Writes all records back into <see cref="machineConfig"/>.</summary>
    public void UpdateConfig()
    {
        machineConfig["easingConfig"] = UnParseEasingConfig();
        UnParseCustomConfig();
        (machineConfig["audioConfig"] ??= new JsonObject())["winAudioConfig"] = UnParseWinEffectConfig();
        UpdatePanelEasingConfig();
    }

    public void ApplyNewConfig() => ModuleRuntimeHost.Call(Helper, "ApplyMachineConfig", machineConfig.ToJsonString());

    JsonArray UnParseEasingConfig() => [.. easingConfig.Select(easing => easing.ToJsonObject())];

    JsonArray UnParseWinEffectConfig() => [.. winEffectConfigs.Select(effect => effect.ToJsonObject())];

    void UnParseCustomConfig()
    {
        // Without a customProperty object nothing is created; loading such a file has left the
        // three dictionaries empty too.
        if (machineConfig["customProperty"] is not JsonObject custom)
            return;
        QuickPrase.Write(customBooleanProperty, custom);
        QuickPrase.Write(customDoubleProperty, custom);
        QuickPrase.Write(customListDoubleProperty, custom);
    }

    void UpdatePanelEasingConfig()
    {
        // Pairs by position and stops at the shorter side, so the records must keep the order in
        // which the panels were read.
        foreach (var (record, panel) in panelEasingIndexList.Zip(machineConfig["panels"] as JsonArray ?? []))
            QuickPrase.Write(record, panel!.AsObject());
    }

    /// <summary>
    /// Only entries whose type is CubicEasingConfig.Type are passed on, and UpdateRate runs on an
    /// entry before it is handed out.
    /// </summary>
    static IEnumerable<CubicEasingConfig> ParseEasings(JsonArray easings)
    {
        foreach (var easing in Records<CubicEasingConfig>(easings).Where(easing => easing.easingType == CubicEasingConfig.Type))
        {
            easing.UpdateRate();
            yield return easing;
        }
    }

    static WinEffectConfig DefaultWinEffect(int level) =>
        new() { winLevel = level, audioName = $"VedAzodeWin{level}", stopAudioName = "Term" };

    static bool IsNumber(JsonNode? value) => value?.GetValueKind() == JsonValueKind.Number;

    /// <summary>
    /// Anything but an array, null included, gives an empty list, so callers need not check whether
    /// the key exists.
    /// </summary>
    static List<T> Records<T>(JsonNode? array) => [.. (array as JsonArray ?? []).Select(QuickPrase.ResolveEntity<T>)];

    /// <summary>
    /// A JSON null appears as a null Value and is dropped here, before fits is asked.
    /// </summary>
    Dictionary<string, T> Custom<T>(Func<JsonNode, bool> fits) => (machineConfig["customProperty"] as JsonObject ?? [])
        .Where(property => property.Value != null && fits(property.Value))
        .ToDictionary(property => property.Key, property => property.Value.Deserialize<T>()!);
}
