using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.Machines.SevensAglow.Slot111001SpecialGameState;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The board of the rapid hits, with the marks on the way to the super free spins.</summary>
public class Slot111001RapidHitJackpotView(Node node) : Slot111001JackpotView(node, firstRatio: 0)
{
    const int Marks = 10;

    readonly List<Label> betTexts = Numbered(FewestHits, MostHits, n => node.Find<Label>($"Bet{n}/text_bet"));
    readonly List<Animator> upLights = Numbered(1, Marks, n => node.Find<Animator>($"UpLightObject/UpLight{n}"));
    int lit;

    /// <summary>A board that was away shows its rows and marks again.</summary>
    public override void SetActive(bool active)
    {
        base.SetActive(active);
        if (!active)
            return;
        UpdateJackpotLockStatus(UnlockLevel);
        UpdateSignNode(lit);
    }

    public void UpdateUnlockBet() => ShowUnlockBets(betTexts, decimals: 2);

    public override void UpdateJackpotLockStatus(int jackpotLevel)
    {
        UpdateUnlockBet();
        transform.Get<Animator>()?.Play($"Win{jackpotLevel + 1}");
    }

    /// <summary>Lights so many marks.</summary>
    public void UpdateSignNode(int freeCount)
    {
        lit = freeCount;
        for (int i = 0; i < upLights.Count; i++)
            upLights[i].Play(i < freeCount ? "Normal" : "Default");
    }

    /// <summary>Where a mark lies, counted from 1; null for one that the board doesn't have.</summary>
    public Vector3? GetSignPosition(int mark) => upLights.ElementAtOrDefault(mark - 1)?.Node.WorldPosition;

    /// <summary>A new mark lights up.</summary>
    public void IncreaseSignNode(int freeCount)
    {
        if (freeCount <= 0 || freeCount > upLights.Count)
            return;
        lit = freeCount;
        upLights[freeCount - 1].Play("Open");
    }

    public void PlayJackpotEffect(int count, Action callback)
    {
        if (transform.Find("JackpotEffect") is { } effect)
            AnimationUtil.PlayAnimation(effect, $"Jackpot_{count}", callback);
        else
            callback();
    }
}
