using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// For those who build machines: a machine's file that is saved while the game runs takes effect with the next spin.
/// </summary>
sealed class MachineTuner(string folder) : Component, IUpdate
{
    const double Pace = .5;

    static readonly JsonDocumentOptions withComments = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    // What was saved before the start is in the content already.
    readonly DateTime started = TimeProvider.System.GetUtcNow().UtcDateTime;

    object? machine;
    DateTime taken;
    double next;

    void IUpdate.Update()
    {
        // A machine that was just entered has read its file from the content, whatever was tuned before.
        object? running = ModuleRuntimeHost.Call(SlotRunTimeTools.Helper, "GetRunningMachine");
        if (running != machine)
            (machine, taken, next) = (running, started, 0);
        if (machine == null || Stage.Clock.Time < next)
            return;
        next = Stage.Clock.Time + Pace;
        int id = SlotRunTimeTools.GetMachineId();
        string file = Path.Combine(folder, $"{id}", $"SlotConfig_{id}.json");
        var saved = File.GetLastWriteTimeUtc(file);
        if (saved <= taken)
            return;
        taken = saved;
        Apply(id, file);
    }

    void Apply(int id, string file)
    {
        try
        {
            var tools = new SlotRunTimeTools();
            tools.SetMachineConfig(id, JsonNode.Parse(File.ReadAllText(file), documentOptions: withComments)!.AsObject());
            tools.UpdateConfig();
            tools.ApplyNewConfig();
            Stage.Log.Info($"'{file}' has changed and is played from now on.");
        }
        catch (Exception exception)
        {
            Stage.Log.Warning($"'{file}' is not taken: {exception.Message}");
        }
    }
}
