/*
 * Builds the node trees for reaching a new level: a dialog with the rewards and a smaller popup
 * about extra coins. The portrait dialog starts from the same tree as the landscape one, so a
 * change to LevelUpDialog reaches both. Reward and Coin make the pieces that repeat. Animations
 * find their targets by node name, so a renamed node needs the same change in the clips at the end
 * of the tree.
 */
using Parlune.Content.Machines;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Motion;

namespace Parlune.Content.Progress;

/// <summary>
/// In "Open" the parts start one after another, from the ribbon at .06 to the button at .5, which
/// is done at .7. In "Close" the shrinking and the fading both end at .14, so neither outlasts the
/// other.
/// </summary>
static class LevelDialogs
{
    /// <summary>The game shows those rewards that there are, 160 apart.</summary>
    public static Node LevelUpDialog(string name) => View(name,
        TurningRays(1000).At(0, 54).Tinted("#c0ffffff"),
        Panel("Panel", 700, 424).At(0, -64),
        View("StarNode",
            Image("Star", "ProgressAtlas/star").At(0, 172),
            Text("LevelText", "1", Styles.White(112), 190).Written(690, 256)),
        Ribbon("Ribbon", Paint.Red, 540, 116).At(0, 4),
        Text("Title", "LEVEL UP!", Styles.Gold(48), 380).Written(690, 390),
        Area("CoinsNode",
            Image("Coins", "ProgressAtlas/pile").At(-226, 0),
            Text("CoinsText", "", Styles.Gold(54), 440).At(40, 0)).At(0, -104),
        Area("Node",
            Reward("Vip", "VipPointsText", "vip-3", "VIP", Styles.Pink(23)),
            Reward("MaxBet", "MaxBetText", "ProgressAtlas/bet-up", "MAX BET", Styles.White(23)),
            Reward("FreeCoins", "FreeCoinsText", "icon-gift", "FREE COINS", Styles.White(23)),
            Reward("WonderSlot", "WonderSlotText", "icon-slot", "BONUS SLOT", Styles.White(23))).At(0, -192),
        Button("CollectBtn", "COLLECT", Paint.Green, 320, 100).At(0, -280),
        Coin("Coin1", -390, 154, 96, -20), Coin("Coin2", 405, 189, 84, 18), Coin("Coin3", 445, -101, 104, 12), Coin("Coin4", -425, -131, 84, 30),
        CoinBurst.Sparks("Sparks", rate: 6).At(0, 190))
        .Plays(
            Once("Open", Grow("Panel", from: .8f, time: .28f), FadeIn(time: .12f), Grow("Ribbon", at: .06f), Grow("Title", at: .14f),
                Grow("StarNode", at: .1f, time: .45f), Grow("CoinsNode", at: .34f, time: .2f), Grow("Node", at: .42f, time: .2f),
                Grow("CollectBtn", at: .5f, time: .2f)),
            Once("Close", Scale("", new Key(0, 1), new Key(.14f, .92f, KeyCurve.In)), FadeOut(time: .14f)));

    /// <summary>The game shows it smaller in portrait. The board fits as it is, so only the coins around it move in.</summary>
    public static Node LevelUpDialogPortrait()
    {
        const float gameScale = .8f;
        var dialog = LevelUpDialog("LevelUpDialogV");
        foreach (var piece in dialog.Children.Where(piece => piece.Name is not ("Coin1" or "Coin2" or "Coin3" or "Coin4")))
            piece.Within(1 / gameScale);
        return dialog;
    }

    /// <summary>The caption has the whole width, above the icon and the amount.</summary>
    static Node Reward(string name, string label, string icon, string title, TextStyle style)
    {
        // Less than the 160 between two rewards, which leaves a gap of 8.
        const float width = 152;
        const float inner = width - 24;
        const float iconSize = 36;
        const float lineY = 15;
        // Offsets count from the middle, y upwards. With inner = 128 the icon sits at (36 - 128) /
        // 2 = -46 and covers -64 to -28; the amount is 92 wide around 18 and covers -28 to 64.
        // Together they fill the inner width exactly, so a larger icon takes its room from the
        // amount.
        return Area($"{name}Node00", Image($"{name}Node", "field", width, height: 78).With(
            Text("Caption", title, Styles.Lilac(Styles.SmallestInPortrait), inner).At(0, lineY),
            Image("Icon", icon, iconSize).At((iconSize - inner) / 2, -lineY),
            Text(label, "", style, inner - iconSize).At(iconSize / 2, -lineY)));
    }

    /// <summary>
    /// The size also sets the pace, so that the coins don't all bob in step: 96 % 7 = 5 gives 2.1,
    /// 104 gives 2.2, and both coins of 84 give 1.6.
    /// </summary>
    static Node Coin(string name, float x, float y, float size, float turn) =>
        Image(name, "coin", size).At(x, y).Turned(turn).Plays(Loop("Bob", Bob(height: 14, time: 1.6f + size % 7 / 10)));

    /// <summary>
    /// The two upper texts are 320 wide around x = 100, so they reach from -60 to 260 and stay
    /// inside the right edge at 310.
    /// </summary>
    public static Node LevelUpPopup(string name) => Dialog(name, "MORE COINS!", 620, 470, Paint.Red, children:
    [
        Image("Treasure", "ProgressAtlas/treasure").At(-170, 20),
        Text("Extra", "EXTRA COINS", Styles.White(32), 320).At(100, 92),
        Text("AdditionText", "", Styles.Gold(92), 320).At(100, 16),
        Text("Where", "in every coin pack from now on", Styles.Lilac(24), 240, wraps: true).Sized(240, 70).At(100, -64),
        Button("CheckBtn", "SHOW ME", Paint.Green, 300).At(0, -158),
    ]);
}
