/*
 * Declares the atlases, templates and sounds that are bundled under the label
 * AssetsNeedLoadingBeforeEnterGame. The build creates the group through its parameterless
 * constructor, and Part.Of reads these lists to make an asset of each entry.
 */
using Parlune.Content.Audio;
using Parlune.Content.Dialogs;
using Parlune.Content.Loading;
using Parlune.Content.Lobby;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content;

/// <summary>What the game needs before it can show the lobby.</summary>
sealed class CoreGroup() : Group("AssetsNeedLoadingBeforeEnterGame")
{
    /// <summary>
    /// Each machine's loading view brings its own atlas: "MachineLoadingView" in the view's name
    /// becomes "Loading". A view added to MachineLoading.All therefore needs an atlas list of the
    /// matching name.
    /// </summary>
    public override IEnumerable<string> Atlases =>
    [
        "MainUIAtlas", "SplashAtlas", "LobbyAtlas", "FlagStoneAtlas",
        .. MachineLoading.All.Select(view => view.Name.Replace("MachineLoadingView", "Loading")),
    ];

    public override IEnumerable<Node> Templates =>
    [
        LoadingScreens.LoadingView(), LoadingScreens.ScreenLoadingView(), LoadingScreens.LoginView(), .. MachineLoading.All,
        CommonDialogs.CommonDialog(), CommonDialogs.HighPriorityDialog(), CommonDialogs.SelectDialog(), CommonDialogs.SystemTextTips(),
        CommonDialogs.ImportantNotice(), CoinBurst.Coins("CoinFlyParticles").With(CoinBurst.Sparks("Sparks")),
        LobbyScreens.LobbyView(), SelectBet.Dialog(), SettingScreens.Landscape(), SettingScreens.Portrait(),
        .. FlagStones.All, LobbyList.FloatedAds(112005), LobbyList.FloatedAds(111007), Gallery.View(),
    ];

    public override Recipes Sounds => new()
    {
        { "Slot_Click01", () => Button() },
        { "Slot_Pop", () => Dialog() },
        { "Slot_CoinFly03", () => CoinFlight() },
        { "Lobby_Bgm", Lounge.Bgm },
    };
}
