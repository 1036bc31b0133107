using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// For those who build machines: a machine's file that is saved while the game runs takes effect with the next spin.
/// </summary>
sealed class MachineTuner(string folder) : Component, IUpdate
{
    const string Module = "Hotfix.Slot.SlotEditorHotFixHelper";
    const double Pace = .5;

    // What was saved before the start is in the content already.
    readonly DateTime started = TimeProvider.System.GetUtcNow().UtcDateTime;

    object? machine;
    DateTime taken;
    double next;

    void IUpdate.Update()
    {
        // A machine that was just entered has read its file from the content, whatever was tuned before.
        object? running = ModuleRuntimeHost.Call(Module, "GetRunningMachine");
        if (running != machine)
            (machine, taken, next) = (running, started, 0);
        if (machine == null || Stage.Clock.Time < next)
            return;
        next = Stage.Clock.Time + Pace;
        string id = $"{ModuleRuntimeHost.Call(Module, "GetSubjectId")}";
        string file = Path.Combine(folder, id, $"SlotConfig_{id}.json");
        var saved = File.GetLastWriteTimeUtc(file);
        if (saved <= taken)
            return;
        taken = saved;
        Apply(file);
    }

    void Apply(string file)
    {
        try
        {
            ModuleRuntimeHost.Call(Module, "ApplyMachineConfig", File.ReadAllText(file));
            Stage.Log.Info($"'{file}' has changed and is played from now on.");
        }
        catch (Exception exception)
        {
            Stage.Log.Warning($"'{file}' is not taken: {exception.Message}");
        }
    }
}
