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

/// <summary>Sound and music, as the settings and the title bar's menu have them. Without sound there is no music to switch.</summary>
public sealed class SoundSwitches
{
    readonly SettingSwitch sound;
    readonly SettingSwitch music;

    public SoundSwitches(Node panel, string logPrefix)
    {
        music = new SettingSwitch(panel, "Music", static () => Client.Player.musicEnabled, static enabled =>
        {
            Client.Player.SetMusicEnabled(enabled);
            EventBus.Dispatch(new EventMusicEnabled(enabled));
        }, $"{logPrefix}Music");
        sound = new SettingSwitch(panel, "Sound", static () => Client.Player.soundEnabled, enabled =>
        {
            Client.Player.SetSoundEnabled(enabled);
            ViewController.EnableAudio(enabled);
            music.Interactable = enabled;
        }, $"{logPrefix}Sound");
        music.Interactable = Client.Player.soundEnabled;
    }

    public void Refresh()
    {
        sound.Refresh();
        music.Refresh();
        music.Interactable = Client.Player.soundEnabled;
    }
}
