using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Shell;

/// <summary>What the shell's and the game's records for the statistics collector have in common.</summary>
public static class StatisticsRecord
{
    // How the collector counts graphics interfaces.
    const int NoGraphics = 4;
    const int OpenGl = 11;

    /// <summary>A record with the facts of this device.</summary>
    public static JsonObject Create(JsonObject data) => new()
    {
        ["data"] = data,
        ["RandomId"] = DeviceMiscSupport.InstallationId,
        ["Udid"] = DeviceMiscSupport.InstallationId,
        ["Adid"] = SdkManager.instance.adjustAdaptor.GetAdid(),
        ["OsVersion"] = DeviceMiscSupport.OsVersion,
        ["ClientTime"] = Launch.Stage.Clock.UtcMilliseconds,
        ["DeviceModel"] = DeviceMiscSupport.Model,
        ["PackageVersion"] = PackageSetting.packageVersion,
        ["Platform"] = "Android",
    };

    /// <summary>Adds a field in the place where the collector expects it.</summary>
    public static void AddBefore(this JsonObject record, string next, string key, JsonNode? value) =>
        record.Insert(record.IndexOf(next), key, value);

    public static JsonObject DescribeDevice()
    {
        var screen = DeviceMiscSupport.Screen;
        var graphics = DeviceMiscSupport.Graphics;
        return new JsonObject
        {
            ["DeviceResolution"] = $"{screen.Width} x {screen.Height} @ {screen.RefreshRate}Hz",
            ["MemorySize"] = DeviceMiscSupport.MemorySize,
            ["GraphicsMemorySize"] = graphics?.Megabytes ?? 0,
            ["GraphicsDeviceType"] = graphics == null ? NoGraphics : OpenGl,
            ["GraphicsDeviceName"] = graphics?.Name ?? "",
            ["DeviceMaxTextureSize"] = graphics?.LongestSide ?? 0,
        };
    }

    /// <summary>Names the step that the player has reached; one below 0 is none.</summary>
    public static void AddStep(JsonObject data, Enum step)
    {
        int number = Convert.ToInt32(step);
        if (number < 0)
            return;
        data["StepIdName"] = step.ToString();
        data["StepId"] = number;
    }

    /// <summary>Adds numbered arguments. A value's key has its type between the brackets.</summary>
    public static void AddArguments(JsonObject data, IReadOnlyDictionary<string, object>? arguments, (char Open, char Close) brackets)
    {
        if (arguments == null)
            return;
        int number = 0;
        foreach (var (key, value) in arguments)
        {
            data[$"ArgKey{++number}"] = key;
            data[$"ArgValue{brackets.Open}{value.GetType().Name}{brackets.Close}:{number}"] = ToJson(value);
        }
    }

    /// <summary>Numbers and flags stay what they are; all else is a text.</summary>
    public static JsonNode? ToJson(object? value) =>
        value is bool or int or long or float or double ? JsonSerializer.SerializeToNode(value) : value?.ToString();
}
