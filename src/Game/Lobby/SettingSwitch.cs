using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// A setting as two buttons in one place: "On" is shown while it is on and turns it off, "Off" the other way round.
/// </summary>
public sealed class SettingSwitch
{
    readonly Button on;
    readonly Button off;
    readonly Func<bool> read;

    public SettingSwitch(Node panel, string name, Func<bool> read, Action<bool> write, string logName)
    {
        this.read = read;
        on = Bind("On", false);
        off = Bind("Off", true);
        on.Node.Whole = off.Node.Whole = panel;
        Refresh();

        Button Bind(string state, bool turnsTo)
        {
            var button = panel.Need<Button>($"{name}{state}Btn");
            button.Clicked = () =>
            {
                write(turnsTo);
                Refresh();
                // The pressed button is gone; without its twin in focus the menu would take this for a press elsewhere.
                Launch.Stage.Pointer.Select((turnsTo ? on : off)!.Node);
                Log.LogUiClickEvent(logName + state);
                SoundManager.PlaySlotClickSound();
            };
            return button;
        }
    }

    public bool Interactable { set => on.Interactable = off.Interactable = value; }

    public void Refresh()
    {
        on.Node.Active = read();
        off.Node.Active = !read();
    }
}
