/*
 * Lists what the content build takes from this folder: one atlas, the level and VIP templates, and
 * two sounds.
 */
using Parlune.Content.Audio;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Progress;

/// <summary>What a player sees of his level and VIP status, beyond the title bar.</summary>
sealed class ProgressGroup() : Group("Progress")
{
    public override IEnumerable<string> Atlases => ["ProgressAtlas"];

    /// <summary>
    /// Landscape and portrait need separate names, even where both come from the same call, as with
    /// LevelUpPopup and VipLevelUp.
    /// </summary>
    public override IEnumerable<Node> Templates =>
    [
        LevelDialogs.LevelUpDialog("LevelUpDialog"), LevelDialogs.LevelUpDialogPortrait(),
        LevelDialogs.LevelUpPopup("LevelUpPopup"), LevelDialogs.LevelUpPopup("LevelUpPopupV"),
        VipLevelUp.Dialog("VipLevelUp"), VipLevelUp.Dialog("VipLevelUpV"),
        VipClub.Landscape(), VipClub.Portrait(),
    ];

    /// <summary>
    /// Each recipe is a lambda, so listing the sounds doesn't yet make them.
    /// </summary>
    public override Recipes Sounds => new()
    {
        { "VipLevelUp01", () => LevelUp() },
        { "VipLevelUp02", () => Sparkle() },
    };
}
