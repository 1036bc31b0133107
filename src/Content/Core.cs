using Parlune.Content.Audio;
using Parlune.Content.Audio.Music;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content;

sealed class CoreGroup() : Group("AssetsNeedLoadingBeforeEnterGame")
{
    public override IEnumerable<string> Atlases => ["MainUIAtlas"];

    public override Recipes Sounds => new()
    {
        { "Slot_Click01", () => Button() },
        { "Lobby_Bgm", Lobby.Bgm },
    };
}
