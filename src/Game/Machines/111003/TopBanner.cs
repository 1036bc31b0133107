/*
 * Drives the banner, which shows one counter at a time: suns, respins or picks. The logic handler
 * reads the machine state and hands plain values to the view, which owns the nodes, labels and
 * animations. InitUIByState picks the counter that fits the state; later calls change its number
 * or play a transition. Switching goes through ShowUI, which hides the other counters, and the
 * view's unlocked flag ties the lock animation to the resting look that follows it.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>Decides what the banner shows. No step runs it.</summary>
public class Slot111003TopBannerLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    readonly Slot111003TopBannerView view = context.Banner();

    int Suns => MachineState.Extra().FreeSpinCount;

    /// <summary>
    /// Outside the respins isRespin has no effect and the suns are shown. Inside them it chooses
    /// between the respin counter and the picks that are left.
    /// </summary>
    public void InitUIByState(bool isRespin)
    {
        if (!MachineState.LinkGame.IsInLinkGame)
            ShowSunCounter();
        else if (isRespin)
            view.ShowRespinUI();
        else
            view.ShowPickUI(MachineState.Extra().LeftPickTimes);
    }

    public void ShowSunCounter()
    {
        view.ShowBonusCounterUI(MachineState.IsSunCounterUnlocked());
        view.ShowAddSuns(Suns);
    }

    public void ShowUnLockAnime() => view.ShowUnLockAnime(MachineState.IsSunCounterUnlocked());

    public void AddSunAnime(int index)
    {
        // The effect comes before the count is shown: ShowAddSuns may light this very place, and
        // the view refuses an effect on a sun that is already lit.
        view.AddSunAnime(index);
        view.ShowAddSuns(Suns);
    }
}

/// <summary>The banner over the reels: it counts suns, respins or picks.</summary>
public class Slot111003TopBannerView(Node node, ISlotLogicContext context) : SlotView(node)
{
    /// <summary>
    /// The suns node needs at least this many children, since ShowAddSuns indexes them all.
    /// </summary>
    public const int SunPlaces = 10;

    const float SunLandingTime = .7f;
    /// <summary>
    /// Seconds from the start of the change animation until the new number is written.
    /// </summary>
    const float NumberChangeDelay = .5f;
    const float PickCounterEntryTime = .667f;
    const float PickFlightTime = .8f;

    readonly Animator superBonusCounter = node.Need<Animator>("Slot_111003_SuperBonusCounter");
    readonly Node bonusCounterLocked = node.Need("Slot_111003_SuperBonusCounter/Locked");
    readonly Node bonusCounterUnlock = node.Need("Slot_111003_SuperBonusCounter/Unlock");
    readonly Node suns = node.Need("Slot_111003_SuperBonusCounter/Unlock/Suns");
    readonly Node respinCounter = node.Need("Slot_111003_RespinCounter");
    readonly Node pickCounter = node.Need("Slot_111003_PickCounter");
    readonly Label textRespinNum = node.Need<Label>("Slot_111003_RespinCounter/UI/num");
    readonly Label textPickNum = node.Need<Label>("Slot_111003_PickCounter/UI/num");

    /// <summary>The sun counter is unlocked, or on its way there.</summary>
    bool unlocked;

    /// <summary>Counted from 1.</summary>
    public Node SunPlace(int number) => suns.Children[Math.Clamp(number, 1, SunPlaces) - 1];

    public void ShowBonusCounterUI(bool isUnlocked)
    {
        unlocked = isUnlocked;
        ShowUI(unlocked ? bonusCounterUnlock : bonusCounterLocked);
        // An unlock animation may still be running with a callback that would bring back the older
        // state, so it is dropped before the resting animation starts.
        superBonusCounter.DropCallback();
        superBonusCounter.Play(unlocked ? "UnLockNormal" : "LockNormal");
    }

    public void ShowUnLockAnime(bool isUnlocked)
    {
        // The flag is set when the animation starts, not when it ends, so a repeated call with the
        // same value does not start it again.
        if (isUnlocked == unlocked)
            return;

        unlocked = isUnlocked;
        superBonusCounter.Play(unlocked ? "UnLock" : "Lock", () => ShowBonusCounterUI(isUnlocked));
    }

    public void ShowAddSuns(int freeSpinCount)
    {
        // Lights the first places and darkens the rest: 3 lights children 0 to 2, zero or less
        // lights none, and more than 10 lights all ten.
        for (int i = 0; i < SunPlaces; i++)
            suns.Children[i].Active = i < freeSpinCount;
    }

    /// <summary>
    /// Takes a number from 1 to 10. A number out of range, or a place already lit, is logged and
    /// shows no effect. The range is checked first because SunPlace clamps: 12 would quietly become
    /// place 10.
    /// </summary>
    public void AddSunAnime(int index)
    {
        if (index is < 1 or > SunPlaces)
            GameDebugLog.LogError($"错误的太阳index：{index}");
        else if (SunPlace(index).Active)
            GameDebugLog.LogError($"位置为{index - 1}太阳已经被显示！");
        else
            context.Effects().ShowEffect("Slot_111003_Sun", SunPlace(index), SunLandingTime);
    }

    public void ShowSuperBonusEffect(float showTime)
    {
        AnimationUtil.PlayAnimation(suns, "SunFull");
        context.Effects().ShowEffect("Slot_111003_SunActiveFX", bonusCounterUnlock.Need("SunFX"), showTime);
    }

    public void ShowRespinUI()
    {
        ShowUI(respinCounter);
        AnimationUtil.PlayAnimation(respinCounter, "Normal");
    }

    public void SetRespinNum(int num) => textRespinNum.Write($"{num}");

    /// <summary>Counts off the respin that begins now.</summary>
    public void UpdateRespinNum(int num) => ChangeNumber(textRespinNum, num - 1);

    public void PlayRefreshSpinCountAnime() => Refresh(textRespinNum);

    /// <summary>
    /// Both delays count from this call: with a delayTime of 1 the pick counter replaces the respin
    /// counter after 1 second, and its number flashes after 1.667.
    /// </summary>
    public void ShowPickAnime(int count, float delayTime)
    {
        AnimationUtil.PlayAnimation(respinCounter, "Finish");
        context.DelayCall(delayTime, () =>
        {
            ShowPickUI(count);
            AnimationUtil.PlayAnimation(pickCounter, "Start");
        });
        context.DelayCall(delayTime + PickCounterEntryTime, () => Refresh(textPickNum));
    }

    public void ShowPickUI(int count)
    {
        ShowUI(pickCounter);
        textPickNum.Write($"{count}");
    }

    public void UpdatePickNum(int num) => ChangeNumber(textPickNum, num);

    /// <summary>A star brings more picks to the counter.</summary>
    public void AddPcikEffect(Node from, int num) =>
        context.Effects().ShowStarEffect("Slot_111003_EffectStar", from, textPickNum.Node, PickFlightTime, () => UpdatePickNum(num));

    void ShowUI(Node shown)
    {
        // The locked and unlocked looks are children of this node, so it has to be active for
        // either of them to be seen.
        superBonusCounter.Node.Active = shown == bonusCounterLocked || shown == bonusCounterUnlock;
        foreach (var counter in (Node[])[respinCounter, pickCounter, bonusCounterLocked, bonusCounterUnlock])
            counter.Active = counter == shown;
    }

    void Refresh(Label number)
    {
        context.Effects().ShowEffect("Slot_111003_RefreshNumberFX", number.Node);
        PlaySound("BonusSpinChange");
    }

    /// <summary>
    /// The label keeps its old number until the delay is over. UpdateRespinNum passes one less than
    /// it gets, so 3 respins left turn into a 2 half a second later.
    /// </summary>
    void ChangeNumber(Label number, int to)
    {
        AnimationUtil.PlayAnimation(number.Node, "Start");
        context.Effects().ShowEffect("Slot_111003_ChangeNumberFX", number.Node);
        context.DelayCall(NumberChangeDelay, () => number.Write($"{to}"));
    }
}
