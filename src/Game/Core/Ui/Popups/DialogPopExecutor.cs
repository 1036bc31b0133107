using System.Globalization;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Opens the requests of the pop-up queue, one at a time, and counts them.</summary>
public static class DialogPopExecutor
{
    static readonly Dictionary<int, int> sessionPopupCountDict = [];

    /// <summary>Closed from the moment a request is opened until its dialog is gone.</summary>
    public static bool CanPopNextDialog { get; set; } = true;

    /// <summary>Opens a request; false when there is no such dialog.</summary>
    public static bool PopupDialog(DialogArgs dialogArgs)
    {
        if (dialogArgs.dialogInfo is not { } info)
            return false;
        string address = Client.ViewCtrl.IsPortrait && info.portraitAddress is { Length: > 0 } portrait ? portrait : info.address;
        if (DialogManager.ShowDialog(info.type, address, dialogArgs) is not { } dialog)
            return false;
        CanPopNextDialog = false;
        UpdateSessionPopupCount(dialogArgs.id);
        UpdateTodayPopCount(dialogArgs.id);
        UpdateLastPopTime(dialogArgs.id);
        dialog.SetDialogExecutorInspectDestroyEventAction(() =>
        {
            CanPopNextDialog = true;
            if (DialogManager.CanSpreadDialogCloseEvent)
                dialogArgs.dialogCloseAction?.Invoke();
        });
        return true;
    }

    /// <summary>How often a dialog has popped up since the game started.</summary>
    public static int GetSessionPopupCount(int dialogId) => sessionPopupCountDict.GetValueOrDefault(dialogId);

    public static void UpdateSessionPopupCount(int dialogId) => sessionPopupCountDict[dialogId] = GetSessionPopupCount(dialogId) + 1;

    public static void UpdateTodayPopCount(int dialogId) =>
        Client.Storage.SetItem(GetTodayPopCountKey(dialogId), GetTodayPopCount(dialogId) + 1);

    public static void UpdateLastPopTime(int dialogId) =>
        Client.Storage.SetItem(GetLastPopTimeKey(dialogId),
            Launch.Stage.Clock.UtcMilliseconds.ToString(CultureInfo.InvariantCulture));

    /// <summary>The stored count, as long as the last pop was today.</summary>
    public static int GetTodayPopCount(int dialogId)
    {
        var clock = Launch.Stage.Clock;
        var last = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(GetLastPopTime(dialogId)), clock.LocalTimeZone);
        return last.Date == clock.LocalNow.Date
            ? Client.Storage.GetItem(GetTodayPopCountKey(dialogId), 0)
            : 0;
    }

    public static long GetLastPopTime(int dialogId) =>
        long.TryParse(Client.Storage.GetItem(GetLastPopTimeKey(dialogId), "0"), CultureInfo.InvariantCulture, out long time)
            ? Math.Clamp(time, 0, Launch.Stage.Clock.UtcMilliseconds)
            : 0;

    public static string GetTodayPopCountKey(int dialogId) => $"PopUpType[{dialogId}]TodayPopCount";
    public static string GetLastPopTimeKey(int dialogId) => $"PopUpType[{dialogId}]LastPopTime";
}
