/*
 * Hands over the dialogs that ask the player for something, a lobby page leading to the social
 * one, and the button for the title bar. PromptDialogs builds the dialogs, and ShopEntrances the
 * page.
 */
using Parlune.Content.Activities.Shop;
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Activities.Prompts;

/// <summary>What asks the player for a rating, an e-mail address or a social account.</summary>
sealed class PromptsActivity() : Activity("Prompts")
{
    public override IEnumerable<string> Atlases => ["PromptsAtlas", "SocialAtlas"];

    /// <summary>
    /// Email and Social are each built twice, at 820 and at 700 for the name ending in "_v".
    /// </summary>
    public override IEnumerable<Node> Templates =>
    [
        PromptDialogs.RateUs(),
        PromptDialogs.RateUsYes(),
        PromptDialogs.RateUsNo(),
        PromptDialogs.Email("RemindBindEmailDialog", width: 820),
        PromptDialogs.Email("RemindBindEmailDialog_v", width: 700),
        PromptDialogs.Social("RemindBindFackbookDialog", width: 820),
        PromptDialogs.Social("RemindBindFackbookDialog_v", width: 700),
        ShopEntrances.Page("Ads_Social", "CONNECT", "SocialAtlas/friends", "Keep your progress safe", "CONNECT"),
    ];

    public override IEnumerable<Node> Fill(Entrance entrance) =>
        entrance.Kind == EntranceKind.TitleSocial ? SocialButton(entrance.Width) : [];

    /// <summary>
    /// The three nodes have the same size and place, and the avatar and its frame lie over the
    /// button, hidden at first.
    /// </summary>
    static Node[] SocialButton(float size) =>
    [
        IconButton("FbBtn", "SocialAtlas/connect", size),
        Image("FBHead", "SocialAtlas/avatar", size).Hidden(),
        Image("FBHeadFrame", "SocialAtlas/avatar-frame", size).Hidden(),
    ];
}
