/*
 * Gathers what the piggy bank adds to the game: its atlases, dialogs, sounds and entrance buttons.
 * The trees come from PiggyDialogs, PiggyBreaking and PiggyButtons, and the music from Music.
 */
using Parlune.Content.Audio;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Activities.Piggy;

sealed class PiggyActivity() : Activity("Piggy")
{
    public override IEnumerable<string> Atlases => ["PiggyAtlas", "FreePiggyAtlas", "PiggyEntranceAtlas", "VaultAtlas", "PortraitVaultAtlas"];

    /// <summary>
    /// Bank and Guide choose their names and places by the portrait flag. Popup and Free build the
    /// same tree under two names, so a change to either shows in both of its templates.
    /// </summary>
    public override IEnumerable<Node> Templates =>
    [
        PiggyDialogs.Bank(portrait: false),
        PiggyDialogs.Bank(portrait: true),
        PiggyDialogs.Confirm(),
        PiggyDialogs.Advert(),
        PiggyDialogs.Popup("PiggyPopup"),
        PiggyDialogs.Popup("PiggyPopupV"),
        PiggyDialogs.Guide(portrait: false),
        PiggyDialogs.Guide(portrait: true),
        PiggyBreaking.Bought(),
        PiggyBreaking.Free("FreePiggyBreaking"),
        PiggyBreaking.Free("FreePiggyBreakingV"),
    ];

    /// <summary>
    /// The values are functions, so listing the polka here does not compose it yet.
    /// </summary>
    public override Recipes Sounds => new()
    {
        { "PiggyFlying_sfx", () => Sparkle() },
        { "PiggyHit_sfx", () => Clank() },
        { "PiggyCoin_sfx", () => Win(4) },
        { "Piggy_Bgm", Music.Polka },
    };

    public override IEnumerable<Node> Fill(Entrance entrance) => entrance.Kind switch
    {
        EntranceKind.TitlePiggy => [PiggyButtons.Title(entrance)],
        EntranceKind.BottomPiggy => [PiggyButtons.Bottom()],
        _ => [],
    };
}
