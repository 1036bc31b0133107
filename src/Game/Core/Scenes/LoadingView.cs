/*
 * Runs the loading phase from the first download to the switch to the login scene. Show starts two
 * downloads and the updates per frame; when both have arrived, the resident assets are loaded, and
 * only then is the completed flag set. Update polls that flag and the byte counts, moves the bar
 * by tweens, and on completion fills it and requests the login. A failure at either stage offers a
 * retry, which starts LoadCoreAssets anew.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The first screen: fetches what the game needs before it can begin, with a bar and changing tips, and then asks for
/// the login.
/// </summary>
public sealed class LoadingView(string address) : SceneView(address)
{
    const string CoreAssets = "AssetsNeedLoadingBeforeEnterGame";
    const string FirstMachineAssets = "Slot_111001";
    const float FollowTime = 2;
    const float FinishTime = .5f;
    const float CreepPerFrame = .0015f;
    const int LastProgressMark = 11;

    static readonly string[] loadingTips =
        ["Checking updates…", "Updating resources…", "Entering casino lobby…", "Welcome to Zorvala Casino!"];
    /// <summary>
    /// Upper bounds of all tips but the last: a fill of .5 is below .7 and gives tip 1, while .8 is
    /// below none and gives tip 3.
    /// </summary>
    static readonly float[] tipThresholds = [.15f, .7f, .8f];

    Node loadBar = null!;
    Picture barImage = null!;
    Label tipText = null!;
    AssetLoad? handle;
    AssetLoad? handleFirstSlot;
    int currentTipIndex;
    float lastAmount;
    bool loadAssetsCompleted;
    /// <summary>
    /// The next mark to log. A retry doesn't reset it, so no mark is logged twice by this view.
    /// </summary>
    int lastProgressMark = 1;
    double startLoadTime;

    public override void BindingViewVariable()
    {
        loadBar = Get("UI/LoadingBar");
        barImage = Get<Picture>("UI/LoadingBar/ProgressBar");
        tipText = Get<Label>("UI/LoadingBar/TipText");
        BindContactUs();
    }

    public override void OnViewReady()
    {
        barImage.Fill = 0;
        Log.LogBenchmark("LoadingAssetsDownloadFinished");
        Log.LogStateEvent("EnterLoadingScene", null, StepId.ID_ENTER_LOADING);
    }

    public override void Show()
    {
        base.Show();
        // Must come before EnableUpdate, because GetProgress reads both handles without a null
        // check.
        LoadCoreAssets();
        EnableUpdate();
        SoundManager.Instance?.PlayBgMusic("Lobby_Bgm");
        ViewController.HideBuildInCanvas();
    }

    /// <summary>
    /// Also the retry action, so it first releases the loads of the previous attempt. The bar keeps
    /// its fill and moves again only when the new progress passes it.
    /// </summary>
    void LoadCoreAssets()
    {
        handle?.Release();
        handleFirstSlot?.Release();
        loadAssetsCompleted = false;
        lastAmount = 0;
        Log.LogStateEvent("LoadCoreAssets", null, StepId.ID_START_LOADING_CORE_ASSETS);
        // Local to each attempt: a late arrival from an earlier one lowers its own counter, not
        // this one.
        int missing = 2;
        handle = Client.Assets.DownloadDependenciesAsync(CoreAssets, Arrived, OfferRetry);
        handleFirstSlot = Client.Assets.DownloadDependenciesAsync(FirstMachineAssets, Arrived, OfferRetry);
        startLoadTime = Launch.Stage.Clock.Time;

        void Arrived()
        {
            if (--missing == 0)
                Client.Assets.LoadResidentAssets(LoadAssetComplete, OfferRetry);
        }
    }

    void LoadAssetComplete()
    {
        loadAssetsCompleted = true;
        Log.LogStateEvent("LoadCoreAssetsSuccess", null, StepId.ID_DOWNLOAD_CORE_ASSETS_SUCCESS);
    }

    // Until these assets are here, no dialog of the game itself can be shown.
    void OfferRetry() => MiscUtil.ShowBuildInDialog(
        new DialogContent("Network Error", "Check your Internet connection and try again!", "RETRY")
        {
            confirmAction = LoadCoreAssets,
        });

    public override void Update()
    {
        // While the bar is hidden nothing advances here, not even the step to the login.
        if (!loadBar.Active)
            return;
        float progress = GetProgress();
        // The bar never runs backwards, though progress can drop after a retry or once the real
        // sizes are known.
        if (progress <= barImage.Fill && !loadAssetsCompleted)
            return;
        Launch.Stage.Tweens.Stop(barImage);
        if (loadAssetsCompleted)
        {
            // Without this the next frame would stop the closing tween and start it again.
            DisableUpdate();
            barImage.TweenFill(1, FinishTime).OnStep(ShowTip).OnEnd(OnInitAssetComplete);
        }
        else
            barImage.TweenFill(progress, FollowTime).OnStep(ShowTip);
    }

    float GetProgress()
    {
        long total = handle!.TotalBytes + handleFirstSlot!.TotalBytes;
        // With no sizes known yet, the bar creeps by .15% of what remains per call: 0, .0015,
        // about .003, and so on towards 1.
        if (total <= 0)
            return lastAmount += (1 - lastAmount) * CreepPerFrame;
        long downloaded = Downloaded(handle) + Downloaded(handleFirstSlot);
        lastAmount = (float)downloaded / total;
        // Logs at most one mark per call. At .35 three calls log marks 1, 2 and 3; mark 4 waits
        // for more than .4.
        if (lastAmount > lastProgressMark * .1f && lastProgressMark <= LastProgressMark)
            LogProgress(total, downloaded);
        return lastAmount;
    }

    /// <summary>
    /// A load that succeeded counts in full whatever its byte counter says; a failed one counts
    /// only what arrived.
    /// </summary>
    static long Downloaded(AssetLoad load) => load is { Done: true, Failed: false } ? load.TotalBytes : load.LoadedBytes;

    void LogProgress(long total, long downloaded)
    {
        Log.LogBenchmark($"LoadCoreAssetMark{lastProgressMark++}");
        Log.LogStateEvent("LoadingProgress", new()
        {
            ["totalBytes:"] = total,
            ["downloadBytes:"] = downloaded,
            ["loadedTime"] = (float)(Launch.Stage.Clock.Time - startLoadTime),
        });
    }

    /// <summary>
    /// Called on each tween step, so the label is written only when the tip changes.
    /// </summary>
    void ShowTip(float _)
    {
        int tip = GetTipIndex(barImage.Fill);
        if (tip == currentTipIndex)
            return;
        currentTipIndex = tip;
        tipText.Text = loadingTips[tip];
    }

    static int GetTipIndex(float fill)
    {
        int tip = Array.FindIndex(tipThresholds, threshold => fill < threshold);
        return tip < 0 ? loadingTips.Length - 1 : tip;
    }

    static void OnInitAssetComplete() => EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOGIN));
}
