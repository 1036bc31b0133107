using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// For those who build machines: a machine's file that is saved while the game runs takes effect with the next spin.
/// </summary>
sealed class MachineTuner(string folder) : Component, IUpdate
{
    const string Module = "Hotfix.Slot.SlotEditorHotFixHelper";
    const double Pace = .5;

    double next;

    // What was saved before the start is in the content already.
    DateTime taken = TimeProvider.System.GetUtcNow().UtcDateTime;

    void IUpdate.Update()
    {
        if (Stage.Clock.Time < next)
            return;
        next = Stage.Clock.Time + Pace;
        string id = $"{ModuleRuntimeHost.Call(Module, "GetSubjectId")}";
        string file = Path.Combine(folder, id, $"SlotConfig_{id}.json");
        var saved = File.GetLastWriteTimeUtc(file);
        if (saved > taken && Apply(file))
            taken = saved;
    }

    /// <summary>False while no machine runs that could take it.</summary>
    bool Apply(string file)
    {
        try
        {
            if (ModuleRuntimeHost.Call(Module, "ApplyMachineConfig", File.ReadAllText(file)) is false)
                return false;
            Stage.Log.Info($"'{file}' has changed and is played from now on.");
        }
        catch (Exception exception)
        {
            Stage.Log.Warning($"'{file}' is not taken: {exception.Message}");
        }
        return true;
    }
}
