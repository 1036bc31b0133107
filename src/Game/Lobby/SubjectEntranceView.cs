using System.Globalization;
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// A picture in the lobby that shows a machine's highest jackpot and leads into it. It fetches the machine first when this
/// device lacks it; all pictures of one machine follow the same download.
/// </summary>
public abstract class SubjectEntranceView(Node node) : UIView(node)
{
    const int FramesBetweenValues = 10;

    Node container = null!;
    Node? jackpotObj;
    Label? jackpotTxt;
    long maxBet;
    Picture progressMaskImage = null!;
    Node? art;
    AssetLoadingTask? assetTask;
    AssetLoad? downloadHandle;

    /// <summary>The machine shown; -1 before the first.</summary>
    public int subjectId { get; protected set; } = -1;

    protected string SubjectKey => subjectId.ToString(CultureInfo.InvariantCulture);

    protected int DownloadStatus => Client.Slot.GetDownloadSubjectInLobbyStatus(SubjectKey);

    JackpotInfo? Jackpot => Client.Slot.GetJackpotInfo(subjectId, 0);

    public override void BindingViewVariable()
    {
        container = Get("Container");
        jackpotObj = transform.Find("JackpotObj");
        jackpotTxt = transform.Find<Label>("JackpotObj/JackpotTxt");
        progressMaskImage = Get<Picture>("Mask");
        progressMaskImage.Node.Active = false;
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventStartLoadSubjectInLobby>(SyncLoadingStatus);
        EnableUpdate();
    }

    /// <summary>Replaces the picture. One that comes too late, or not at all, is never shown.</summary>
    protected void LoadArt(string address)
    {
        ClearArt();
        assetTask = Client.Assets.LoadAsset(address, task =>
        {
            art = task.InstantiateAsset();
            if (art == null)
                return;
            art.SetParent(container, keepWorld: false);
            FollowDownload();
            maxBet = Client.Slot.GetAvailableBetList(subjectId).LastOrDefault();
            jackpotObj?.Active = Jackpot != null;
            ShowJackpot();
            OnArtReady(art);
        });
    }

    void ShowJackpot()
    {
        if (jackpotTxt is { Node.ActiveInTree: true } && Jackpot is { } jackpot)
            jackpotTxt.Text = Math.Round(jackpot.GetCurrentJackpotValue(jackpot.GetNumberOfJackpotLevel() - 1, maxBet)).GetCommaFormat();
    }

    protected abstract void OnArtReady(Node art);

    protected void ClearArt()
    {
        art?.Destroy();
        art = null;
        assetTask?.Release();
        assetTask = null;
        downloadHandle = null;
        progressMaskImage.Node.Active = false;
        jackpotObj?.Active = false;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        assetTask?.Release();
    }

    /// <summary>Something other than a missing download keeps the player out; the view tells him.</summary>
    protected virtual bool IsClosed() => false;

    protected void ClickSelf()
    {
        if (Client.Get<SceneDirector>()?.GetSwitchSceneType() == SceneType.TYPE_SLOT)
            return;
        SoundManager.PlaySlotClickSound();
        if (IsClosed())
            return;
        switch (DownloadStatus)
        {
            case FeatureSlot.Downloaded:
                Client.Slot.PrepareEnterRoom(subjectId, (int)FeatureSlotEnterType.UNDEFINED);
                break;
            case FeatureSlot.NotDownloaded:
                Client.Slot.LoadSlotResourceInLobby(SubjectKey, null, null);
                EventBus.Dispatch(new EventStartLoadSubjectInLobby(SubjectKey));
                break;
            default:
                FollowDownload();
                break;
        }
    }

    protected virtual void OnDownloadChanged() { }

    void SyncLoadingStatus(EventStartLoadSubjectInLobby e)
    {
        if (subjectId >= 0 && e.subjectId == SubjectKey)
            FollowDownload();
    }

    /// <summary>Shows a running download. One that the last run of the game has left behind begins anew with the next tap.</summary>
    void FollowDownload()
    {
        if (subjectId >= 0 && DownloadStatus == FeatureSlot.Downloading)
        {
            downloadHandle = Client.Slot.GetSubjectHandleInLobby(SubjectKey);
            if (downloadHandle == null)
                Client.Slot.InitDownloadSubjectInLobbyStatus(SubjectKey);
            progressMaskImage.Fill = 1;
            progressMaskImage.Node.Active = downloadHandle != null;
        }
        OnDownloadChanged();
    }

    public override void Update()
    {
        // The machines take turns, so that no frame has to draw all numbers anew.
        if ((Launch.Stage.Clock.Frame + subjectId) % FramesBetweenValues == 0)
            ShowJackpot();
        if (downloadHandle is not { } download)
            return;
        progressMaskImage.Fill = 1 - download.Progress;
        if (!download.Done)
            return;
        downloadHandle = null;
        progressMaskImage.Node.Active = false;
        OnDownloadChanged();
    }
}
