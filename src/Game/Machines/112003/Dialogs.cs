/*
 * Holds the dialogs that close free spins, respins and jackpot wins, and the notice of further
 * free spins. The jackpot dialog inherits the collect behaviour of the free spin end and adds a
 * counted sum and pictures that depend on the jackpot level. Those pictures are found by atlas
 * names built from the level.
 */
using Parlune.Engine;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>Ends free spins and respins.</summary>
public class FreeSpinEndDialog112003(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing("collect_link_star", "Finish");
}

/// <summary>A jackpot, from the cards or from the pagoda.</summary>
public class EndDialog112003(Node node) : FreeSpinEndDialog112003(node)
{
    const int Grand = 3;
    const float CountTime = .5f;

    /// <summary>
    /// Indexed by level in step with Machine112003.Jackpots: 0 is Mini on green, 3 is Grand on red.
    /// A change of order in one needs the same in the other.
    /// </summary>
    static readonly string[] Boards = ["green", "blue", "purple", "red"];

    /// <summary>
    /// Without a jackpot the sum counts to 0 and the pictures are those of Grand.
    /// </summary>
    public static void ShowBonusEnd(ISlotLogicContext context, JackpotWinInfo? jackpot, Action callback)
    {
        var dialog = SlotDialogUtil.Instance.ShowDialog<EndDialog112003>("Slot_112003_PickGameEnd")!;
        dialog.CountUp(dialog.Transform.Need<Label>("UI/LinkEndDialog_js_bg/WinNumTxt"), jackpot?.winChips ?? 0, CountTime);
        dialog.Await(callback);
        dialog.ChangeJackpotLevelPic(context.ResourceProvider, jackpot?.jackpotLevel ?? Grand);
    }

    public static Sprite? Card(ISlotResourceProvider resources, int level) => OfLevel(resources, "card", level);

    /// <summary>
    /// Kind "card" with level 1 gives "card-minor". The level must lie from 0 to 3, or the array
    /// access throws.
    /// </summary>
    static Sprite? OfLevel(ISlotResourceProvider resources, string kind, int level) =>
        resources.GetSpriteFromAtlas("SlotFeatureAtlas_112003", $"{kind}-{Jackpots[level].ToLowerInvariant()}");

    void ChangeJackpotLevelPic(ISlotResourceProvider resources, int level)
    {
        Transform.Need<Picture>("UI/Body").Sprite = resources.GetSpriteFromAtlas("SlotPanelAtlas_112003", $"board-{Boards[level]}");
        Transform.Need<Picture>("UI/Grand").Sprite = Card(resources, level);
        var word = Transform.Need<Picture>("UI/GrandJackpot");
        word.Sprite = OfLevel(resources, "word", level);
        // The words differ in length, so the node takes the size of its new sprite instead of
        // stretching it. The sprite must exist in the atlas.
        word.Node.Layout!.Size = word.Sprite!.Size;
    }
}

/// <summary>Tells of further free spins; its step closes it.</summary>
public class ExtraSpinEndDialog112003(Node node) : FreeSpinBeginDialog(node);
