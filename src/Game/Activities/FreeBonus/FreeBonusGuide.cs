namespace Hotfix;

/// <summary>The hints that a new player gets once about the free bonuses.</summary>
static class FreeBonusGuide
{
    public const string SpinWheel = "GuideSpinWheel";
    public const string WonderSlot1 = "GuideWonderSlot1";
    public const string WonderSlot2 = "GuideWonderSlot2";

    public static bool IsDue(string step) => Client.Get<FeatureGuide>()?.GetGuideStepValue(step, false) == false;

    public static void Finish(string step) => Client.Get<FeatureGuide>()?.UpdateGuideStepMap(step, true, syncToServer: true);

    /// <summary>Asks the entrance for its tip, unless the player has seen it.</summary>
    public static void Offer(string step)
    {
        if (IsDue(step))
            EventBus.Dispatch(new EventGuideUserStep(step));
    }
}
