/*
 * Builds JSON records about the start and posts them to the statistics collector. State events,
 * other events, errors and the device description each become a data object; EnqueueCommonAndFlush
 * wraps it in the facts of the device, and FlushToServer adds the envelope and posts it. Nothing
 * is queued here: each call posts one record. The stage must be set in Launch first, as the
 * address comes from its preferences.
 */
using System.Text.Json.Nodes;

namespace Parlune.Shell;

/// <summary>The steps of the start, as the statistics know them. The game's own steps go on from 400.</summary>
public enum PackgeStepId
{
    /// <summary>
    /// Below 0, so AddStep writes no step fields at all.
    /// </summary>
    ID_INVALID = -1,
    ID_LAUNCH = 100,
    ID_INIT_ADDRESSABLE_SUCCESS = 200,
    ID_LOAD_HOT_FIX_SUCCESS = 300,
}

/// <summary>Tells the statistics collector how the start goes, until the game can do so itself.</summary>
public static class PackageRunTimeLog
{
    const string ProjectName = "Parlune";
    const string AddressKey = "ServerUrl_Production";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(90);

    public static void LogDeviceDetailInfo() => EnqueueCommonAndFlush("DeviceInfo", StatisticsRecord.DescribeDevice());

    /// <summary>Here the extra arguments keep their own names.</summary>
    public static void LogStateEvent(string eventName, Dictionary<string, string?>? extraArgs, PackgeStepId stepId) =>
        LogEvent("StateEvent", eventName, null, data =>
        {
            // The arguments come after the step and the event's own fields, so one with the key
            // "StepId" or "EventType" would replace that field.
            StatisticsRecord.AddStep(data, stepId);
            foreach (var (key, value) in extraArgs ?? [])
                data[key] = value;
        });

    public static void LogEvent(
        string category, string eventName, IReadOnlyDictionary<string, object>? extraArgs = null, Action<JsonObject>? callbackWrite = null)
    {
        var data = new JsonObject { ["EventType"] = eventName, ["Category"] = category };
        ExtractExtraArgs(data, extraArgs);
        callbackWrite?.Invoke(data);
        EnqueueCommonAndFlush("Event", data);
    }

    public static void LogError(string errorDesc, string errorMessage, IReadOnlyDictionary<string, object>? extraArgs = null)
    {
        var data = new JsonObject { ["ErrorDesc"] = errorDesc, ["ErrorMessage"] = errorMessage, ["ErrorType"] = "ClientError" };
        ExtractExtraArgs(data, extraArgs);
        EnqueueCommonAndFlush("AppError", data);
    }

    /// <summary>
    /// A first argument "level" with the int 3 becomes "ArgKey1": "level" and "ArgValue(Int32):1":
    /// 3.
    /// </summary>
    static void ExtractExtraArgs(JsonObject data, IReadOnlyDictionary<string, object>? extraArgs) =>
        StatisticsRecord.AddArguments(data, extraArgs, ('(', ')'));

    static void EnqueueCommonAndFlush(string logType, JsonObject data)
    {
        var value = StatisticsRecord.Create(data);
        value.AddBefore("DeviceModel", "ProcessorType", DeviceMiscSupport.Processor);
        FlushToServer(logType, value);
    }

    /// <summary>Gives a record its id and sends it in the collector's envelope.</summary>
    public static void FlushToServer(string logType, JsonObject record)
    {
        // The record becomes a child of the envelope below, and a JsonNode can have only one
        // parent, so each call needs a record that is in no other tree.
        record["logId"] = Guid.NewGuid().ToString();
        var action = new JsonObject { ["type"] = logType, ["value"] = record };
        var envelope = new JsonObject
        {
            ["content"] = new JsonObject { ["projName"] = ProjectName, ["actions"] = new JsonArray(action) },
        };
        // A stored preference wins over the address in the settings.
        string address = Launch.Stage.Preferences.Get(AddressKey, Launch.Settings.CollectorAddress);
        Web.Post(address, envelope, patience);
    }
}
