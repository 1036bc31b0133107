using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

/// <summary>What slides or folds out from under a title bar to tell of the player's level.</summary>
static class LevelNotices
{
    public const float NextLevelWidth = 330;

    /// <summary>A bubble whose tip points up to (0, 0).</summary>
    public static Node NextLevel()
    {
        const float height = 140;
        const float tipY = -24;
        const float top = tipY - 12;
        const float middle = top - height / 2;
        const float lineStep = 34;
        const float textWidth = NextLevelWidth - 40;
        return Area("NextLevel", Area("Content",
                Image("Bubble", "bubble-dark", NextLevelWidth, height).At(0, middle),
                Image("Tip", "bubble-tip-dark-up", width: 64).At(0, tipY),
                Text("ExpNum", "", Styles.White(30), textWidth).At(0, middle + lineStep),
                Text("More", "points to the next level", Styles.Lilac(22), textWidth).At(0, middle),
                Text("NextLevelRewardNum", "", Styles.Gold(28), textWidth).At(0, middle - lineStep)))
            .With(new Canvas());
    }

    /// <summary>It waits above the screen.</summary>
    public static Node LevelUpTips()
    {
        const float waitingY = 270;
        const float levelX = -170;
        const float coinsX = 10;
        const float pointsX = 186;
        return Area("LevelUpTips", Area("Content",
                Image("Board", "row-best", width: 560, height: 96).Blocking(),
                Text("LevelNum", "", Styles.Gold(34), width: 170).At(levelX, 0),
                Reward("CoinsNode", Image("Icon", "coin", width: 54), Text("CoinsNum", "", Styles.White(30), width: 110)).At(coinsX, 0),
                Reward("VipNode", Image("Icon", "vip-3", width: 46), Text("VipPointsNum", "", Styles.Pink(30), width: 80)).At(pointsX, 0))
            .At(0, waitingY).Hidden());
    }

    /// <summary>An icon and its amount, side by side.</summary>
    static Node Reward(string name, Node icon, Node amount) => Area(name,
        icon.At(-amount.Layout!.Width / 2, 0),
        amount.At(icon.Layout!.Width / 2, 0));

    /// <summary>Its origin is its left edge; the game slides it in from the right. It is flat, to stay above the reels.</summary>
    public static Node NewMachine()
    {
        const float width = 470;
        const float tileX = -172;
        const float textX = -22;
        const float textWidth = 190;
        const float lineY = 17;
        const float buttonX = 144;
        return Area("LevelUpNewMachine", Area("Content",
                Image("Board", "row-popular", width, height: 96).Blocking(),
                Area("FlagstoneNode").At(tileX, 0).Scaled(.42f),
                Text("Title", "NEW MACHINE!", Styles.White(24), textWidth).At(textX, lineY),
                Text("Name", "", Styles.Gold(28), textWidth).At(textX, -lineY),
                Button("PlayBtn", "PLAY", Paint.Green, width: 130, height: 64).At(buttonX, 0))
            .At(width / 2, 0));
    }
}
