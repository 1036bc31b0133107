using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>The machines that this game module can play.</summary>
public static class SlotMachines
{
    /// <summary>The machine's initializer; null for a machine that is newer than this module.</summary>
    public static Type? FindInitializer(int subjectId) =>
        typeof(SlotMachines).Assembly.GetType($"Hotfix.Slot.SlotContextInitializer{subjectId}");

    /// <summary>The lobby shows what can be played, and announces what has a tile already.</summary>
    public static bool IsKnown(int subjectId) =>
        FindInitializer(subjectId) != null || Launch.Stage.Assets.Has($"FlagStone_{subjectId}");

    /// <summary>A machine can't be entered: the player goes back and reads why, unless he has gone elsewhere by now.</summary>
    public static void ReturnToLobby(int switchActionId)
    {
        if (switchActionId != SceneDirector.SwitchActionId || Client.ViewCtrl.GetSpecialView<SceneSwitchView>() is not { } view)
            return;
        // The view covers all dialogs, so the message is seen in the lobby.
        view.OnBackClicked();
        ShowFailure(null);
    }

    public static void ShowFailure(Action? confirmed) =>
        MiscUtil.ShowCommonDialog("Something went wrong. Please try again.", confirmed, "Notice", "Okay");
}
