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

    /// <summary>Entering a machine has failed: returns to the lobby with a message, unless the player has left already.</summary>
    public static void ReturnToLobby(int switchActionId)
    {
        if (switchActionId != SceneDirector.SwitchActionId || Client.ViewCtrl.GetSpecialView<SceneSwitchView>() is not { } view)
            return;
        // The loading view would cover the message, so it is shown in the lobby.
        view.OnBackClicked();
        ShowFailure(null);
    }

    public static void ShowFailure(Action? confirmed) =>
        MiscUtil.ShowCommonDialog("Something went wrong. Please try again.", confirmed, "Notice", "Okay");
}
