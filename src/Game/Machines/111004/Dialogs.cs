/*
 * Holds the dialogs that close a feature: the sum of free spins or respins, and a single jackpot.
 * The caller opens one, sets its picture for the case at hand and starts it with the amount. Each
 * plays its closing animation before it really closes.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The sum of the free spins or of the respins.</summary>
public class EndDialog111004(Node node) : FreeSpinEndDialog(node)
{
    public const string Address = "Slot_111004_LinkEndDialog";

    public void ChangeDialogContent(ISlotLogicContext context, bool isFree)
    {
        if (Transform.Find<Picture>("UI/word_in_free_games") is { } word)
        {
            word.Sprite = context.ResourceProvider.GetSpriteFromAtlas("SlotPanelAtlas_111004",
                isFree ? "Slot_111004_LinkEndDialog_word_in_free_games" : "Slot_111004_LinkEndDialog_word_LinkRespin");
        }
        // The number of free spins means nothing after respins, so it is hidden there.
        freeNumText?.Node.Active = isFree;
    }

    public override void OnClose() => AnimationUtil.PlayAnimation(Transform, "Close", Close);
}

/// <summary>A jackpot from a prize reel. It has no button: the payout closes it.</summary>
public class JackpotDialog111004(Node node) : SlotDialog(node)
{
    /// <summary>
    /// Indexed by -rewardValue - 1: -1 gives 0, mini, and -4 gives 3, grand. Any other value falls
    /// outside the array.
    /// </summary>
    static readonly string[] levels = ["mini", "minor", "major", "grand"];

    Action? collectClickCallback;

    public void InitializeWith(long winNum, float delayTime, Action inCollectClickCallback)
    {
        collectClickCallback = inCollectClickCallback;
        Celebration.Play(Transform, winNum, SlotDialogUtil.Instance.TotalBet);
        var label = Transform.Need<Label>("UI/WinNumTxt");
        Launch.Stage.Tweens.Chips(Transform, 0, winNum, delayTime, value => label.Write($"{value:N0}"));
    }

    /// <param name="rewardValue">-1 to -4, from mini to grand.</param>
    public void ChangeJackpotLevelPic(ISlotLogicContext context, int rewardValue) =>
        Transform.Need<Picture>("UI/JackPotDialog_grand").Sprite = context.ResourceProvider.GetSpriteFromAtlas(
            "SlotPanelAtlas_111004", $"Slot_111004_JackPotDialog_{levels[-rewardValue - 1]}");

    public void CloseDialog()
    {
        AnimationUtil.PlayAnimation(Transform, "Close", Close);
        // Taken out of the field before it is called, so a second close cannot run it again. It
        // does not wait for the closing animation.
        var callback = collectClickCallback;
        collectClickCallback = null;
        callback?.Invoke();
    }
}
