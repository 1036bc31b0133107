/*
 * Builds the two dialogs that pay out a reward: a mission's, with coins and points side by side,
 * and a milestone's, with one heap of coins. Both share the size, the height of the prize and the
 * button from Collect. They are made with closes: false, and the amounts are empty texts to be
 * filled by name.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;

namespace Parlune.Content.Activities.Missions;

/// <summary>The dialogs in which a mission's and a milestone's reward is collected.</summary>
static class MissionRewards
{
    const string Atlas = "MissionsAtlas/";
    const float Width = 880;
    const float Height = 600;
    /// <summary>
    /// The rays behind each prize are 380 wide, so at 195 to either side they stay 10 apart.
    /// </summary>
    const float PrizeX = 195;
    const float PrizeY = 66;

    public static Node OfMission() => Dialog("DailyMissionRewardDialog", "MISSION DONE!", Width, Height, Paint.Red, closes: false, children:
    [
        Area("UI",
            Prize("JinBi", "coins-3", Text("Jinbi_Txt", "", Styles.Gold(62), width: 380)).At(-PrizeX, PrizeY),
            Prize("Jiangbei", "points", Text("Jiangbei_Txt", "", Styles.White(62))).At(PrizeX, PrizeY),
            Collect()),
        Image("UIParticle3", Atlas + "points", 100).At(PrizeX, PrizeY).Hidden().With(CoinBurst.Sparks("Sparks", rate: 30)),
    ]);

    public static Node OfMilestone() => Dialog("MilestoneRewardDialog", "MILESTONE!", Width, Height, Paint.Red, closes: false, children:
    [
        Area("UI",
            Rays(480).At(0, PrizeY),
            CoinBurst.Heap("Heap", 640).At(0, PrizeY + 4),
            Image("RewardDialog_Jinbi", Atlas + "treasure", 260).At(0, PrizeY + 14),
            Text("Jinbi_Txt", "", Styles.Gold(76), width: 680).At(0, -102),
            Collect(),
            CoinBurst.Coins("Coins", count: 20).At(0, PrizeY)),
    ]);

    /// <summary>
    /// The amount is placed here, so the caller passes it without a position. It ends up at 66 -
    /// 156 = -90, between the icon and the button.
    /// </summary>
    static Node Prize(string name, string sprite, Node amount) => Area(name,
        Rays(380),
        Image("Icon", Atlas + sprite, 220),
        amount.At(0, -156));

    /// <summary>
    /// The button's upper edge is at -208 + 52 = -156, which is the lower limit for the amounts
    /// above it.
    /// </summary>
    static Node Collect() => Area("ClaimBtnAll", Button("ClaimBtn", "COLLECT", Paint.Green, 350, 104).Shining(2)).At(0, -208);
}
