namespace Parlune.Shell;

/// <summary>Stands in for a help desk: it opens the page that the settings name, and never has an answer.</summary>
public sealed class HelpPage : HelpShiftAdaptor
{
    public override bool IsAvailable => Launch.Settings.HelpAddress.Length > 0;

    public override void ShowHelpShiftContactUs() => Launch.Stage.Screen.Window?.OpenAddress(Launch.Settings.HelpAddress);
}
