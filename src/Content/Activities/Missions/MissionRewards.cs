using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;

namespace Parlune.Content.Activities.Missions;

/// <summary>The dialogs in which a mission's and a milestone's reward is collected.</summary>
static class MissionRewards
{
    const string Atlas = "MissionsAtlas/";
    const float Width = 720;
    const float Height = 500;
    const float PrizeX = 165;
    const float PrizeY = 50;

    public static Node OfMission() => Dialog("DailyMissionRewardDialog", "MISSION DONE!", Width, Height, Paint.Red, closes: false, children:
    [
        Area("UI",
            Prize("JinBi", "coins-3", Text("Jinbi_Txt", "", Styles.Gold(46), width: 310)).At(-PrizeX, PrizeY),
            Prize("Jiangbei", "points", Text("Jiangbei_Txt", "", Styles.White(46))).At(PrizeX, PrizeY),
            Collect()),
        Image("UIParticle3", Atlas + "points", 100).At(PrizeX, PrizeY).Hidden().With(CoinBurst.Sparks("Sparks", rate: 30)),
    ]);

    public static Node OfMilestone() => Dialog("MilestoneRewardDialog", "MILESTONE!", Width, Height, Paint.Red, closes: false, children:
    [
        Area("UI",
            Rays(400).At(0, PrizeY),
            Image("RewardDialog_Jinbi", Atlas + "treasure", 220).At(0, PrizeY + 14),
            Text("Jinbi_Txt", "", Styles.Gold(58), width: 560).At(0, -78),
            Collect(),
            CoinBurst.Coins("Coins", count: 20).At(0, PrizeY)),
    ]);

    static Node Prize(string name, string sprite, Node amount) => Area(name,
        Rays(300),
        Image("Icon", Atlas + sprite, 170),
        amount.At(0, -122));

    static Node Collect() => Area("ClaimBtnAll", Button("ClaimBtn", "COLLECT", Paint.Green, width: 280)).At(0, -174);
}
