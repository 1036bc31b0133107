namespace Hotfix;

/// <summary>A request to show a dialog when its turn comes.</summary>
public sealed class DialogArgs(int id, object? extraArgs = null, Action? closeAction = null)
{
    public DialogArgs(int id, Action closeAction) : this(id, null, closeAction) { }

    public int id { get; } = id;

    /// <summary>Runs when the dialog is gone; for a fence, when its turn has come.</summary>
    public Action? dialogCloseAction { get; set; } = closeAction;

    public DialogInfo? dialogInfo { get; set; }

    /// <summary>The dialog's own argument.</summary>
    public object? extraArgs { get; set; } = extraArgs;

    /// <summary>The trigger that asked for it.</summary>
    public string? source { get; set; }

    public int poolId { get; set; }
}
