/*
 * Keeps the jackpot values, draws them on a ladder of rungs and sends stars to it. In the link
 * game, new recorded values wait in a cache; UpdateJackPotValue raises StartChangeValue, the view
 * then swaps its rungs one by one from the current to the cached values, and a delayed call
 * commits the cache. Stars, swap and commit run on separate timers, so their constants have to be
 * changed together.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>Holds multiplied jackpots back until the ladder has shown the multiplier at work.</summary>
public class Slot111003JackPotState(MachineState state) : JackpotState(state)
{
    /// <summary>
    /// Longer than the view's swap, which ends after .3 + 5.4 = 5.7 seconds, so rungs that still
    /// wait for their turn go on reading the old values.
    /// </summary>
    const float CommitDelay = 7;

    Dictionary<string, double>? cachedJackpotValues;

    /// <summary>The ladder changes, or has changed, to the multiplied values.</summary>
    public bool StartChangeValue { get; private set; }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is not { } extraInfo)
            return;

        // In the link game the new values are parked, since recording them at once could show the
        // multiplied jackpots before the stars fly. An answer without values keeps what was there.
        if (machineState.LinkGame.IsInLinkGame)
            cachedJackpotValues = extraInfo.recordJackpotValues ?? cachedJackpotValues;
        else
            recordJackpotValues = extraInfo.recordJackpotValues ?? recordJackpotValues;

        if (extraInfo.refreshJackpotValues == null)
            return;

        // Fresh values end the swap mode: the view goes back to its base drawing, and the next
        // multiplier can start a new swap.
        StartChangeValue = false;
        refreshJackpotValues = extraInfo.refreshJackpotValues;
    }

    public void UpdateJackPotValue()
    {
        StartChangeValue = true;
        // The cache is read when the delay ends, not now; if it is null then, the recorded values
        // stay.
        machineState.Context.DelayCall(CommitDelay, () => recordJackpotValues = cachedJackpotValues ?? recordJackpotValues);
    }

    /// <summary>
    /// Falls back to the current value when there is no cache or it has no entry for this jackpot.
    /// </summary>
    public long GetCachedJackPotValue(string jackpotId) =>
        cachedJackpotValues?.TryGetValue(jackpotId, out double value) == true
            ? GetJackpotValue(jackpotId, value)
            : GetJackpotValue(jackpotId);
}

/// <summary>The ladder of eight jackpots. Its rungs are called by their chili counts, 7 to 14.</summary>
public class Slot111003JackPotView(Node node) : JackpotView(node)
{
    public const int LowestRung = 7;
    public const int Rungs = 8;

    const float SwapDelay = .3f;
    /// <summary>
    /// The count runs from 0 to 9 in this time, so a step takes .6 seconds, the same pace as
    /// StarInterval.
    /// </summary>
    const float SwapTime = 5.4f;

    readonly Animator jackPotSelectedAnimator = node.Need<Animator>("PointRoot");
    readonly Animator jackPotBkAnimator = node.Need<Animator>("Content/tmp_switch");

    bool startSwap;

    /// <summary>So many rungs, from the lowest, show their multiplied value.</summary>
    int swapIndex;

    /// <summary>The light round the marked rung.</summary>
    public Node Selection { get; } = node.Need("PointRoot/Slot_111003_JackPotColumnFX");

    /// <summary>
    /// Turns rung numbers into levels from 1: rung 7 is level 1, rung 10 is level 4 and rung 14 is
    /// level 8.
    /// </summary>
    public override void InitializeView() => jackpotLevelTextDict = Enumerable.Range(LowestRung, Rungs)
        .ToDictionary(rung => rung - LowestRung + 1, rung => transform.Need<Label>($"Content/{rung}-Text"));

    public override void UpdateJackpotValue()
    {
        var state = (Slot111003JackPotState)provider;
        if (!state.StartChangeValue)
        {
            startSwap = false;
            base.UpdateJackpotValue();
            return;
        }

        // startSwap makes the tween start once for a raised flag, however often this method is
        // called while the flag is up.
        if (!startSwap)
            StartSwap();
        foreach (var (level, label) in jackpotLevelTextDict)
        {
            // With swapIndex at 3, levels 1 to 3 (rungs 7 to 9) show the cached value and levels 4
            // to 8 the current one.
            long value = level <= swapIndex ? state.GetCachedJackPotValue(jackpotId) : state.GetJackpotValue(jackpotId);
            label.Write($"{ShareOf(value, level - 1):N0}");
        }
    }

    public Node Rung(int rung) => transform.Need($"Content/lajiao/lajiao_{rung}");

    public void PlayMoveUpZoom(int rung) => AnimationUtil.PlayAnimation(Rung(rung), "NumZoom");

    /// <summary>
    /// The state is named for a single step, such as 8To9 for rung 9, so the mark should stand one
    /// rung below.
    /// </summary>
    public void PlayMoveUpUpgrade(int rung) => jackPotSelectedAnimator.Play($"{rung - 1}To{rung}");

    public void PlayEnterLinkAnime(int rung)
    {
        PlaySound("JackpotDown");
        Selection.Active = true;
        jackPotSelectedAnimator.Play($"BeginTo{rung}");
        jackPotBkAnimator.Play("Switch_Link");
    }

    public void HideEffectPos()
    {
        jackPotSelectedAnimator.Play("14ToBegin");
        jackPotBkAnimator.Play("Switch_Normal");
        Selection.Active = false;
    }

    public void ShowFocus(float showTime)
    {
        const string sound = "JackpotWin";
        var focus = Selection.Need("Focus");
        PlaySound(sound);
        focus.Active = true;
        machineState.Context.DelayCall(showTime, () =>
        {
            StopSound(sound);
            focus.Active = false;
        });
    }

    /// <summary>Lets the whole ladder sparkle for so many seconds.</summary>
    public void PlayJackPotMultAnime(float time)
    {
        var sparkle = transform.Need("ReFreshFX");
        sparkle.Show("JackPotRefresh");
        machineState.Context.DelayCall(time, () => sparkle.Active = false);
    }

    /// <summary>Seconds that the mark takes from the top down to this rung.</summary>
    public float GetJackPotDownTimeDurning(int rung) => jackPotSelectedAnimator.Find($"BeginTo{rung}")?.Clip.Length ?? 0;

    void StartSwap()
    {
        (startSwap, swapIndex) = (true, 0);
        // The cast cuts fractions, so a level swaps when the count reaches its number: level 1 at
        // .3 + .6 = .9 seconds, level 8 at .3 + 4.8 = 5.1. Ending at 9 leaves the last rung a full
        // step of its own.
        Launch.Stage.Tweens.Number(transform, 0, Rungs + 1, SwapTime, value => swapIndex = (int)value)
            .Along(Curves.Linear)
            .After(SwapDelay);
    }
}

/// <summary>Sends stars from a pot to the ladder. No step runs it.</summary>
public class Slot111003JakcPotLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const string Star = "Slot_111003_EffectStar";
    const float StarInterval = .6f;

    readonly Slot111003JackPotView view = context.Ladder();

    /// <param name="rung">The new one; the star hits the one below it.</param>
    public void ShowMoveUpAnime(Node from, int rung)
    {
        PlaySound("JackpotUp");
        context.Effects().ShowStarEffect(Star, from, view.Rung(rung - 1), MachineState.Seconds("starEffectFlyTime"),
            () => view.PlayMoveUpZoom(rung - 1));
        // Counted from the star's launch, not its landing, so the two times in the machine file
        // decide whether the mark moves after the hit.
        context.DelayCall(MachineState.Seconds("moveUpAnimeDelay"), () => view.PlayMoveUpUpgrade(rung));
    }

    public void ShowMultAnime(Node from)
    {
        for (int i = 0; i < Slot111003JackPotView.Rungs; i++)
        {
            // A copy for each pass, because the delayed lambda would otherwise read the loop
            // variable after the loop has ended. Stars leave at 0, .6 and so on up to 4.2 seconds,
            // and each flies for .6, landing as the next one leaves.
            int rung = Slot111003JackPotView.LowestRung + i;
            context.DelayCall(i * StarInterval,
                () => context.Effects().ShowStarEffect(Star, from, view.Rung(rung), StarInterval, () => Hit(rung)));
        }
    }

    void Hit(int rung)
    {
        view.PlayMoveUpZoom(rung);
        context.Effects().ShowEffect("Slot_111003_ChangeNumberFX", view.Rung(rung));
    }
}
