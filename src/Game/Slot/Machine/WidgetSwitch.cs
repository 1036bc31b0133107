using static Hotfix.Slot.ProcessType;

namespace Hotfix.Slot;

/// <summary>Hides the activities' widgets while a feature runs: it may need the whole screen.</summary>
public sealed class WidgetSwitch
{
    bool? shown;

    /// <param name="inFeature">The last answer said that the next request costs no bet.</param>
    public void OnStepEntered(ProcessType step, bool inFeature)
    {
        // The answer is known while the reels still spin, and the widgets must not give it away.
        bool show = step switch
        {
            TYPE_WAIT_FOR_SPIN or TYPE_ROUND_END => !inFeature,
            TYPE_BONUS_GAME or TYPE_SCATTER_GAME or TYPE_LINK_GAME or TYPE_FREE_SPIN_BEGIN or TYPE_FREE_SPIN_END when inFeature => false,
            _ => shown ?? true,
        };
        if (show == shown)
            return;
        shown = show;
        EventBus.Dispatch(new EventToggleWidget(show));
    }
}
