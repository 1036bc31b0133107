/*
 * Builds JSON records of events, errors, device details and balance changes and hands them to
 * PackageRunTimeLog.FlushToServer. Each public method fills in its own fields and ends in Post,
 * the event methods by way of LogEvent. Post turns the fields into a full record, adds the app
 * version and device id, and adds the player's fields once the player is synced. The class holds
 * no state of its own; what varies comes from Client, Launch.Stage and the device helpers at the
 * moment of the call.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// Tells the statistics collector what happens in the game, one record at a time. Nothing is kept or sent again, and
/// nobody waits for it.
/// </summary>
public sealed class Log
{
    /// <summary>There is one for each run of the game; its making is the run's first record.</summary>
    public Log() => LogBenchmark("GameHotfixLogicStart");

    /// <summary>
    /// IsRestart lets the collector tell marks made after a restart of the game from those of a
    /// first start.
    /// </summary>
    public static void LogBenchmark(string markName) => Post(LogType.Benchmark, new JsonObject
    {
        ["BenchmarkName"] = markName,
        ["CurrentTime"] = (float)Launch.Stage.Clock.Time,
        ["IsRestart"] = ViewController.GameRestarted,
    });

    /// <summary>
    /// The step is written by the callback, after the extra arguments. A caller that names no step
    /// still has ID_INVALID passed to AddStep.
    /// </summary>
    public static void LogStateEvent(
        string eventName, Dictionary<string, object>? extraArgs = null, StepId stepId = StepId.ID_INVALID) =>
        LogEvent("StateEvent", eventName, extraArgs, data => StatisticsRecord.AddStep(data, stepId));

    public static void LogUiClickEvent(
        string uiName, Dictionary<string, object>? extraArgs = null, StepId stepId = StepId.ID_INVALID) =>
        LogEvent("UiClick", uiName, extraArgs, data => StatisticsRecord.AddStep(data, stepId));

    /// <summary>
    /// The enum member's name becomes part of the category, so renaming a member changes what the
    /// collector receives.
    /// </summary>
    public static void LogFeatureEvent(FeatureType feature, string eventName, Dictionary<string, object>? extraArgs = null) =>
        LogEvent($"Feature[{feature}]", eventName, extraArgs);

    /// <summary>
    /// The category is fixed text in the same shape that LogFeatureEvent builds, so no FeatureType
    /// is needed here.
    /// </summary>
    public static void LogSlotEvent(string eventName, Dictionary<string, object>? extraArgs = null) =>
        LogEvent("Feature[Slot]", eventName, extraArgs);

    /// <summary>Here the extra arguments keep their own names.</summary>
    public static void LogIapEvent(string eventName, Dictionary<string, object?>? extraArgs = null) =>
        LogEvent("Feature[Iap]", eventName, null, data =>
        {
            // A null dictionary counts as empty. Assigning by key means that an argument named
            // EventType or Category would replace the field LogEvent has set.
            foreach (var (key, value) in extraArgs ?? [])
                data[key] = StatisticsRecord.ToJson(value);
        });

    /// <summary>
    /// Common path of the event methods. The callback runs last before Post, so it sees the
    /// finished fields and may still replace them.
    /// </summary>
    public static void LogEvent(
        string category, string eventName, Dictionary<string, object>? extraArgs = null, Action<JsonObject>? callbackWrite = null)
    {
        var data = new JsonObject { ["EventType"] = eventName, ["Category"] = category };
        StatisticsRecord.AddArguments(data, extraArgs, ('[', ']'));
        callbackWrite?.Invoke(data);
        Post(LogType.Event, data);
    }

    public static void LogError(string errorDesc, string? errorMessage, Dictionary<string, object>? extraArgs = null)
    {
        // A null message stays in the record as a JSON null; the key isn't left out.
        var data = new JsonObject { ["ErrorDesc"] = errorDesc, ["ErrorMessage"] = errorMessage, ["ErrorType"] = "ClientError" };
        StatisticsRecord.AddArguments(data, extraArgs, ('[', ']'));
        Post(LogType.Error, data);
    }

    public static void LogServerError(long errorCode, string errorDesc, Dictionary<string, object>? extraArgs = null)
    {
        // Goes out under the same record type as LogError; ErrorType is what tells the two apart,
        // and only this one has an ErrorCode.
        var data = new JsonObject { ["ErrorCode"] = errorCode, ["ErrorDesc"] = errorDesc, ["ErrorType"] = "ServerError" };
        StatisticsRecord.AddArguments(data, extraArgs, ('[', ']'));
        Post(LogType.Error, data);
    }

    public static void LogDeviceDetailInfo()
    {
        var device = StatisticsRecord.DescribeDevice();
        device.AddBefore("DeviceMaxTextureSize", "ProcessorType", DeviceMiscSupport.Processor);
        // The interpolation makes the answer a JSON string, whatever type the method returns.
        device.AddBefore("DeviceMaxTextureSize", "SupportAstc", $"{MiscUtil.SupportAstcTexture()}");
        Post(LogType.DeviceInfo, device);
    }

    /// <summary>A reward has reached the player's balance.</summary>
    public static void LogChipsChange(long delta, long current, long serverCurrent, string source) =>
        Post(LogType.Balance, new JsonObject
        {
            ["Delta"] = delta,
            ["Current"] = current,
            ["ServerCurrent"] = serverCurrent,
            ["Source"] = source,
            ["UpdateType"] = "ChipsUpdate",
        });

    /// <summary>The player sees his balance change.</summary>
    public static void LogBalanceChange(long delta, long old, string source) => Post(LogType.Balance, new JsonObject
    {
        ["Delta"] = delta,
        ["OldBalance"] = old,
        ["Source"] = source,
        ["UpdateType"] = "BalanceUpdate",
    });

    static void Post(string logType, JsonObject data)
    {
        var record = StatisticsRecord.Create(data);
        record.AddBefore("Platform", "BundleVersion", GlobalSetting.bundleVersion);
        record["AndroidId"] = DeviceMiscSupport.GetAndroidId();
        // Comparing with true also covers a missing player. Records made before the player is
        // synced go out without Uid and the other player fields.
        if (Client.Player?.isRemotePlayerSynced == true)
            WriteUser(record, Client.Player);
        PackageRunTimeLog.FlushToServer(logType, record);
    }

    static void WriteUser(JsonObject record, ClientPlayer player)
    {
        record["Uid"] = player.id;
        record["FbId"] = player.FacebookId;
        record["Chips"] = player.chips;
        // Without a shop or a level object the key is left out, so the collector can tell "not
        // known yet" from zero.
        if (Client.Iap != null)
            record["Iap"] = Client.Iap.GetPurchaseTotal();
        if (Client.Level != null)
            record["Level"] = Client.Level.level;
        record["SubjectId"] = Client.Storage.GetItem("SubjectId", 0);
        record["Regitime"] = player.createTime;
        record["Country"] = "";
        record["Usertag"] = "";
    }
}
