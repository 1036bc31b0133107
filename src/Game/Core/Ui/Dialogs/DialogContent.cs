namespace Hotfix;

/// <summary>Texts and actions of a <see cref="CommonDialog"/>: one button with a confirm text, else a yes and a no.</summary>
public sealed class DialogContent
{
    public string? title, content, yesText, noText, confirmText;
    public Action? yesAction, noAction, confirmAction;

    public DialogContent(string? title, string? content, string? yesText, string? noText)
    {
        this.title = title;
        this.content = content;
        this.yesText = yesText;
        this.noText = noText;
    }

    public DialogContent(string? title, string? content, string? confirmText)
    {
        this.title = title;
        this.content = content;
        this.confirmText = confirmText;
    }

    /// <summary>The other's texts without its actions.</summary>
    public DialogContent(DialogContent other) : this(other.title, other.content, other.yesText, other.noText) =>
        confirmText = other.confirmText;

    public DialogContent CloneContent() => new(this);

    public void BindAction(Action? yesAction, Action? noAction)
    {
        this.yesAction = yesAction;
        this.noAction = noAction;
    }

    public void BindAction(Action? confirmAction) => this.confirmAction = confirmAction;
}
