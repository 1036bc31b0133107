/*
 * Shows a DialogContent as a message with either a confirm button or a yes and no pair.
 * BindingViewVariable finds the controls, OnViewReady fills them in, and a press goes through
 * Answer, which runs the matching action and closes the dialog. If the template can't be loaded,
 * the same content goes to a built-in dialog instead.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>A message with one button or two.</summary>
[Popup(DialogId.COMMON_DIALOG, "CommonDialog", AllowMultiInstance = true)]
public class CommonDialog(string address) : BaseDialog(address)
{
    Label titleText = null!, contextText = null!, yesText = null!, noText = null!, confirmText = null!;
    Button yesButton = null!, noButton = null!, confirmButton = null!;
    Action? yesAction, noAction, confirmAction;

    public override bool OutlivesScene => true;

    public override void BindingViewVariable()
    {
        titleText = Get<Label>("Title");
        contextText = Get<Label>("Content");
        yesText = Get<Label>("Yes/Text");
        noText = Get<Label>("No/Text");
        confirmText = Get<Label>("Confirm/Text");
        // The lambda reads the field at the time of the press; passing yesAction itself would hand
        // over null, as OnViewReady sets it later.
        yesButton = BindClick("Yes", () => Answer(yesAction));
        noButton = BindClick("No", () => Answer(noAction));
        confirmButton = BindClick("Confirm", () => Answer(confirmAction));
    }

    public override void OnViewReady()
    {
        if (GetArgument<DialogContent>() is not { } content)
            return;
        titleText.Text = Capitals(content.title);
        contextText.Text = content.content ?? "";
        yesText.Text = Capitals(content.yesText);
        noText.Text = Capitals(content.noText);
        confirmText.Text = Capitals(content.confirmText);
        // The confirm text alone decides: "Ok" shows one button, while null or an empty text shows
        // yes and no.
        bool confirms = !string.IsNullOrEmpty(content.confirmText);
        yesButton.Node.Active = noButton.Node.Active = !confirms;
        confirmButton.Node.Active = confirms;
        (yesAction, noAction, confirmAction) = (content.yesAction, content.noAction, content.confirmAction);
    }

    /// <summary>As on all other ribbons and buttons.</summary>
    static string Capitals(string? text) => text?.ToUpperInvariant() ?? "";

    void Answer(Action? action)
    {
        // Runs before the close so that a dialog opened by the action already counts:
        // DialogManager then stays busy and doesn't announce the last close in between.
        action?.Invoke();
        OnCloseClicked();
    }

    /// <summary>The message must reach the player even where the content is damaged.</summary>
    protected override void OnLoadFailed()
    {
        if (GetArgument<DialogContent>() is { } content)
            MiscUtil.ShowBuildInDialog(content);
    }
}
