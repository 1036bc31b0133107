using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>The shell's own message, for the time when no content can be shown.</summary>
public sealed class BuildInSystemDialog : Component
{
    public static BuildInSystemDialog? instance { get; private set; }

    /// <summary>With a confirm text it has that one button, otherwise yes and no.</summary>
    public void ShowDialog(
        string inContentText, string inConfirmText, Action? inConfirmAction, string inTitleText,
        string inYesText = "", Action? inYesAction = null, string inNoText = "", Action? inNoAction = null)
    {
    }

    protected override void OnCreated() => instance = this;
}
