/*
 * Keeps ready-made messages in a table and hands them out by key through GetDialogContent. The
 * caller gets a copy that has the texts but no actions, binds its own, and can pass it on as the
 * argument of a CommonDialog. The table's own entries stay private, so an action bound for one
 * message can't turn up in the next one with the same key.
 */
namespace Hotfix;

/// <summary>The messages that the game brings along.</summary>
public static class DialogContentConfig
{
    /// <summary>
    /// The number of strings picks the constructor and with it the buttons of CommonDialog. Three
    /// end in a confirm text, so UI_CONNECTION_LOST shows one button, RECONNECT. Four end in a yes
    /// and a no text, so UI_QUIT_GAME shows QUIT and CANCEL, put in capitals by the dialog. Keys
    /// must be unique: with this initializer a repeated key silently replaces the earlier entry.
    /// </summary>
    static readonly Dictionary<string, DialogContent> dialogContentDict = new()
    {
        ["UI_UPDATE_NEW_VER"] = new("New Update", "There is a new version of this game available to you now!", "Update", "Cancel"),
        ["UI_WARNING_CONNECT_TO_FB_FAILED"] = new("Warning", "Failed to connect to Facebook.", "Ok"),
        ["UI_IAP_PENDING"] = new("Notice", "Almost there!", "Go complete your purchase now.", "Okay"),
        ["UI_IAP_IS_PENDING"] = new(
            "Notice", "Oops! You've already selected the item, go complete your purchase now.", "Okay"),
        ["UI_SERVER_ERROR_10001"] = new("Notice", "Login failed, please try again later.", "Ok"),
        ["UI_SERVER_ERROR_10002"] = new("Notice", "Failed to connect to Facebook.", "Ok"),
        ["UI_SERVER_ERROR_10004"] = new(
            "Notice", "Sorry! We're under maintenance at the moment. Please try again soon!\n", "Okay"),
        ["UI_CONNECTION_LOST"] = new(
            "Notice", "Your connection has been lost! Check your Internet connection and try again!", "RECONNECT"),
        ["UI_NOTICE_IAP_NOT_READY"] = new("SORRY!", "Sorry, the coin pack is not ready. Please try again later.", "OK"),
        ["UI_NOTICE_IAP_NOT_VERIFIED"] = new(
            "SORRY!", "Your purchase could not be confirmed yet. It will be checked again the next time you start the game.", "OK"),
        ["UI_NOTICE_IAP_NOT_COLLECTED"] = new("SORRY!", "Your coins could not be collected. They are kept for you, please try again.", "OK"),
        ["UI_NOTICE_BONUS_NOT_READY"] = new("SORRY!", "This bonus is not ready yet. Please try again later.", "OK"),
        ["UI_FB_LOGOUT_WARNING"] = new(
            "Notice",
            "If you log out, you may lose your account. For the security of your account, we recommend that you don't do this. "
            + "Are you sure to continue?",
            "YES", "NO"),
        ["UI_QUIT_GAME"] = new("Warning", "Are you sure you want to exit the game?", "Quit", "Cancel"),
    };

    /// <summary>A copy to bind actions to; null for an unknown key.</summary>
    public static DialogContent? GetDialogContent(string contentKey) =>
        dialogContentDict.GetValueOrDefault(contentKey)?.CloneContent();
}
