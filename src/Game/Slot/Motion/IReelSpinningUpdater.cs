namespace Hotfix.Slot;

/// <summary>Moves one reel through a spin.</summary>
public interface IReelSpinningUpdater
{
    /// <summary>The reel's place in the order in which the reels stop.</summary>
    int UpdaterIndex { get; set; }
    SpinningEasingType EasingType { get; }
    int PanelIndex { get; }
    int ReelIndex { get; }

    void StartSpinning(ISpinningEasingConfig config, ReelSpinningEventsCallback eventCallback);

    /// <summary>Advances by one frame; the time is in seconds.</summary>
    void Update(double frameTime);

    /// <summary>Starts anticipation: the reel runs faster and further before it stops.</summary>
    void EnterDrumMode();

    /// <summary>The result is in; the reel may stop on it unless it has to wait for the reels before it.</summary>
    void OnSpinResultReceived(bool needWaitDrum);
    void OnTriggerEarlyStop();
    void OnWaitDrumEnd();

    /// <summary>Takes over another reel of the same panel.</summary>
    void UpdateViewToControl(int updaterIndex, ReelView reelView);
    bool IsActive();
}

/// <summary>Callbacks for the phases of a reel's spin. Each comes once a spin, in this order.</summary>
public readonly record struct ReelSpinningEventsCallback(
    Action<IReelSpinningUpdater>? easingInEnd,
    Action<IReelSpinningUpdater>? enterEaseOutMode,
    Action<IReelSpinningUpdater>? startBounce,
    Action<IReelSpinningUpdater>? spinningEndCallback);
