/*
 * Keeps the lobby button in step with Client.Mission. Mission events redraw the whole button
 * through UpdateContent, while the regular Update rewrites just the time left. UpdateContent ends
 * with Update, so the time doesn't wait for the next tick.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The missions' button in the lobby, with the time left and the number of missions still to claim.</summary>
[Entrance("DailyMissionEntranceView")]
public sealed class DailyMissionEntranceView(Node node) : LockedEntranceView(node)
{
    protected override LevelLockedFeature? Feature => Client.Mission;

    public override void BindingViewVariable() => BindButtons("DailyMissionBtn", DailyMissionDialog.Popup);

    public override void OnViewReady()
    {
        SubscribeEvent<EventDailyMissionRefresh>(_ => UpdateContent());
        SubscribeEvent<EventDailyMissionClaimSuccess>(_ => UpdateContent());
        EnableUpdate(2);
        UpdateContent();
    }

    public override void Update()
    {
        if (IsOpen)
            Get<Label>("NormalObj/LeftTimeObj/LeftTime_Txt").Text = Utils.SecToTime(Client.Mission.GetLeftTime());
    }

    protected override void UpdateContent()
    {
        base.UpdateContent();
        // Counts the tasks that aren't claimed, locked ones included: three tasks with one claimed
        // show 2. Without a mission feature the count is 0, which hides the badge.
        int unclaimed = Client.Mission?.GetUnFinishedTaskCount() ?? 0;
        Get("NormalObj/NumObj").Active = unclaimed > 0;
        Get<Label>("NormalObj/NumObj/Text").Text = $"{unclaimed}";
        Update();
    }
}
