using Hotfix.Slot;

namespace Hotfix;

/// <summary>What the piggy bank's button and dialogs have in common.</summary>
static class Piggy
{
    /// <summary>Null where the server has no piggy bank.</summary>
    public static PiggyBankShopHandler? Bank => Client.Iap?.GetHandler<PiggyBankShopHandler>();

    /// <param name="openSource">Where the player came from, for the statistics.</param>
    public static void Open(string openSource) => DialogManager.ShowDialog<PiggyMainDialog>(
        Client.ViewCtrl.IsPortrait ? "PiggyMainV" : "PiggyMain", openSource, isFullScreenDialog: true);

    public static void Record(string eventName, string openSource = "") =>
        Log.LogIapEvent(eventName, Bank?.GetLogParameter(openSource).ToDictionary(pair => pair.Key, object? (pair) => pair.Value));

    public static void SilenceMachine()
    {
        if (Client.ViewCtrl.InSlotSceneView())
            AudioUtil.Instance.PauseMusic();
    }

    /// <summary>Gives the lobby or the machine its music back.</summary>
    public static void RestoreMusic()
    {
        if (Client.ViewCtrl.InSlotSceneView())
        {
            SoundManager.Instance?.StopBgMusic();
            AudioUtil.Instance.UnPauseMusic();
        }
        else
        {
            SoundManager.Instance?.PlayBgMusic("Lobby_Bgm");
        }
    }
}

/// <summary>A dialog that the unlock guide may be waiting for: one that can't be shown must not hold the round up.</summary>
public abstract class PiggyDialog(string address) : BaseDialog(address)
{
    protected override void OnLoadFailed()
    {
        EventBus.Dispatch(new EventSetPiggyCanvas(0));
        EventBus.Dispatch(new EventPiggyGuideEnd());
    }
}
