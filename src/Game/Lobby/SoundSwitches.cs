using Parlune.Engine;

namespace Hotfix;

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
