/*
 * Drives the stars: which are open at the current bet, how they win, and what their tips say about
 * spins. Methods take a star's index from 0, while node names and the jackpot texts count from 1.
 * A change of bet reaches UpdateJackpotLockStatus through the base class. Everywhere a star is
 * locked when the unlock level is below its index.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The five stars over the reels, from mini to grand.</summary>
public class Slot111001StarJackpotView : Slot111001JackpotView
{
    const int Stars = 5;

    /// <summary>
    /// The position in the list is the star's index. Numbered leaves out missing nodes, so a gap
    /// would move the later stars down by one.
    /// </summary>
    readonly List<Node> starTransforms;
    readonly List<Label> betTexts;

    /// <summary>
    /// With a first ratio of 1, levels 1 to 5 take the list's entries 1, 3, 5, 7 and 9; the rapid
    /// hits have the even ones.
    /// </summary>
    public Slot111001StarJackpotView(Node node, ISlotLogicContext context) : base(node, firstRatio: 1)
    {
        starTransforms = Numbered(1, Stars, n => node.Find($"Slot_111001_Up{n}"));
        betTexts = Numbered(1, Stars, n => node.Find<Label>($"Slot_111001_Up{n}/text_bet"));
        for (int i = 0; i < starTransforms.Count; i++)
        {
            if (starTransforms[i].Find<Picture>("Tips/Awarded/BgSprite") is { } board)
                board.Sprite = context.ResourceProvider.GetSpriteFromAtlas("SlotPanelAtlas_111001", $"Slot_111001_up_d_0{i + 1}");
        }
    }

    /// <summary>
    /// Ends at the first level without a label, so the numbering in the scene must have no gaps.
    /// </summary>
    public override void InitializeView()
    {
        jackpotLevelTextDict = [];
        for (int level = 1; transform.Find<Label>($"Slot_111001_Up{level}/text") is { } label; level++)
            jackpotLevelTextDict.Add(level, label);
    }

    public void UpdateUnlockBet() => ShowUnlockBets(betTexts, decimals: 0);

    public override void UpdateJackpotLockStatus(int jackpotLevel)
    {
        UpdateUnlockBet();
        for (int i = 0; i < starTransforms.Count; i++)
        {
            // Has to be read before Play changes the state, since only a star that was locked
            // plays "Unlock". From level 1 to 3, stars 2 and 3 unlock, 0 and 1 stay "Normal" and 4
            // stays "Dis".
            bool wasLocked = starTransforms[i].Get<Animator>()?.State == "Dis";
            Play(i, jackpotLevel < i ? "Dis" : wasLocked ? "Unlock" : "Normal");
        }
    }

    /// <summary>
    /// A star can win while the bet keeps it locked; "Win2" is for that case.
    /// </summary>
    public void PlayStarJackpotAnimation(int index) => Play(index, UnlockLevel < index ? "Win2" : "Win");

    public void ShowBonusWinLoopState(int index) => Play(index, UnlockLevel < index ? "Win2Loop" : "WinLoop");

    public void RestoreNormalState(int index) => Play(index, UnlockLevel < index ? "Dis" : "Normal");

    void Play(int index, string stateName) => starTransforms[index].Get<Animator>()?.Play(stateName);

    /// <summary>
    /// The tips have an Animator of their own, so the star's state stays untouched.
    /// </summary>
    public void PlayStarTipsAnimation(int index, string aniName) => starTransforms[index].Find<Animator>("Tips")?.Play(aniName);

    /// <summary>How many spins the star has won.</summary>
    public void InitTitleTips(int index, int count)
    {
        var awarded = ShowTip(index, playing: false);
        awarded.Find<Label>("AwardedText")!.Text = count.GetCommaFormat();
        // One of the two words shows: "Spin" for 1, "Spins" for any other count, 0 included.
        awarded.Find("Spins")!.Active = count != 1;
        awarded.Find("Spin")!.Active = count == 1;
    }

    /// <summary>Which of the star's spins is being played.</summary>
    public void InitTitlePlaying(int index, int count1, int count2)
    {
        var playing = ShowTip(index, playing: true);
        playing.Find<Label>("Text1")!.Text = count1.GetCommaFormat();
        playing.Find<Label>("Text2")!.Text = count2.GetCommaFormat();
    }

    /// <summary>
    /// Both texts share one board, so showing one hides the other. The shown part is returned for
    /// its labels to be filled.
    /// </summary>
    Node ShowTip(int index, bool playing)
    {
        var tips = starTransforms[index].Find("Tips/Awarded")!;
        var (awardedObject, playingObject) = (tips.Find("AwardedObject")!, tips.Find("PlayingObject")!);
        awardedObject.Active = !playing;
        playingObject.Active = playing;
        return playing ? playingObject : awardedObject;
    }

    /// <summary>Where flying stars go.</summary>
    public Vector3 GetStarJackpotPosition(int index) => starTransforms[index].Find("Anchor")!.WorldPosition;
}
