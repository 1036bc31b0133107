using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// For those who build machines: a machine's file that is saved while the machine runs takes effect with the next spin.
/// </summary>
sealed class MachineTuner(string folder) : Component, IUpdate
{
    const string Module = "Hotfix.Slot.SlotEditorHotFixHelper";
    const double Pace = .5;

    double next;
    string? file;
    DateTime saved;

    void IUpdate.Update()
    {
        if (Stage.Clock.Time < next)
            return;
        next = Stage.Clock.Time + Pace;
        string id = $"{ModuleRuntimeHost.Call(Module, "GetSubjectId")}";
        string wanted = Path.Combine(folder, id, $"SlotConfig_{id}.json");
        var time = File.GetLastWriteTimeUtc(wanted);
        bool changed = file == wanted && time != saved;
        (file, saved) = (wanted, time);
        if (changed)
            Apply(wanted);
    }

    void Apply(string changed)
    {
        try
        {
            ModuleRuntimeHost.Call(Module, "ApplyMachineConfig", File.ReadAllText(changed));
            Stage.Log.Info($"'{changed}' has changed and is played from now on.");
        }
        catch (Exception exception)
        {
            Stage.Log.Warning($"'{changed}' can't be played: {exception.Message}");
        }
    }
}
