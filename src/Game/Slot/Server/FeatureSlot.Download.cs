/*
 * Downloads the content of single machines for the lobby and keeps the outcome for each. The
 * status lies in client storage under a key made from the subject id, while handleDic holds a load
 * only as long as it runs. LoadSlotResourceInLobby sets both, and its local End updates both when
 * the load succeeds or fails, before the caller hears of it.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

// The lobby fetches a machine's content before the player enters it.
public partial class FeatureSlot
{
    public const int NotDownloaded = 0;
    public const int Downloaded = 1;
    public const int Downloading = 2;

    readonly Dictionary<string, AssetLoad> handleDic = [];

    static string DownloadKey(string subjectId) => $"Subject_{subjectId}_downloaded";

    public static void SetDownloaded(string subjectId) => Client.Storage.SetItem(DownloadKey(subjectId), Downloaded);

    public void LoadSlotResourceInLobby(string subjectId, Action? callBack, Action? failedCallBack)
    {
        // A second call during a running load ends here, and its callbacks are not invoked.
        if (HaveSubjectHandler(subjectId))
            return;
        Client.Storage.SetItem(DownloadKey(subjectId), Downloading);
        handleDic[subjectId] = Client.Assets.DownloadDependenciesAsync($"Slot_{subjectId}",
            () => End(Downloaded, callBack), () => End(NotDownloaded, failedCallBack));

        void End(int status, Action? then)
        {
            Client.Storage.SetItem(DownloadKey(subjectId), status);
            // Removed before the callback, so that a callback can start the same machine's load
            // again without being turned away above.
            handleDic.Remove(subjectId);
            then?.Invoke();
        }
    }

    /// <summary>A machine that came with the program counts as downloaded from the start.</summary>
    public int GetDownloadSubjectInLobbyStatus(string subjectId) =>
        Client.Storage.GetItem(DownloadKey(subjectId), Launch.Stage.Assets.IsAtHand($"Slot_{subjectId}") ? Downloaded : NotDownloaded);

    public void InitDownloadSubjectInLobbyStatus(string subjectId) => Client.Storage.SetItem(DownloadKey(subjectId), NotDownloaded);

    /// <summary>The running download; null when there is none.</summary>
    public AssetLoad? GetSubjectHandleInLobby(string subjectId) => handleDic.GetValueOrDefault(subjectId);

    public bool HaveSubjectHandler(string subjectId) => handleDic.ContainsKey(subjectId);
}
