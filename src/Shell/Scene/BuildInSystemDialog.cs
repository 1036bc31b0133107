using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>The shell's own message, for the time when no content can be shown.</summary>
public sealed class BuildInSystemDialog : Component
{
    public static BuildInSystemDialog? instance { get; private set; }

    public required Label titleText { get; init; }
    public required Label contextText { get; init; }
    public required Button confirmButton { get; init; }
    public required Button yesButton { get; init; }
    public required Button noButton { get; init; }

    /// <summary>A button runs what is here when it is pressed.</summary>
    public Action? confirmAction { get; set; }
    public Action? yesAction { get; set; }
    public Action? noAction { get; set; }

    /// <summary>With a confirm text it has that one button, otherwise yes and no. Every button closes it.</summary>
    public void ShowDialog(
        string inContentText, string inConfirmText, Action? inConfirmAction, string inTitleText,
        string inYesText = "", Action? inYesAction = null, string inNoText = "", Action? inNoAction = null)
    {
        Node.Index = int.MaxValue;
        titleText.Text = inTitleText.ToUpperInvariant();
        contextText.Text = inContentText;
        bool confirms = inConfirmText.Length > 0;
        Offer(confirmButton, confirms, inConfirmText, OnConfirmButtonClicked);
        Offer(yesButton, !confirms, inYesText, OnYesButtonClicked);
        Offer(noButton, !confirms, inNoText, OnNoButtonClicked);
        (confirmAction, yesAction, noAction) = (inConfirmAction, inYesAction, inNoAction);
        Toggle(true);
    }

    /// <summary>Shows a message that no later one replaces.</summary>
    internal void ShowLast(string text, Action confirmed, string title)
    {
        ShowDialog(text, "ok", confirmed, title);
        instance = null;
    }

    static void Offer(Button button, bool shown, string text, Action clicked)
    {
        button.Node.Active = shown;
        button.Node.Find<Label>("Text")!.Text = text.ToUpperInvariant();
        button.Clicked = clicked;
    }

    void OnConfirmButtonClicked() => Answer(confirmAction);

    void OnYesButtonClicked() => Answer(yesAction);

    void OnNoButtonClicked() => Answer(noAction);

    // Closed first, as the action may show the next message.
    void Answer(Action? action)
    {
        Toggle(false);
        action?.Invoke();
    }

    void Toggle(bool shown)
    {
        Node.Parent!.Find("AlphaBlack")!.Active = shown;
        Node.Active = shown;
    }

    protected override void OnCreated() => instance = this;
}
