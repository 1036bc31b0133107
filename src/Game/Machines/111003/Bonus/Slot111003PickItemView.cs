/*
 * Shows a single pot from offer to opened value. PlayPickOneLoop makes it tappable, Open breaks it
 * and stores its coins, and the Play method called right after Open schedules the extra show, the
 * number and the end callback. ShowPickedValue and ShowStatic skip the animation, for restored and
 * unpicked pots. All steps are delayed calls counted from the same moment and don't wait for one
 * another, so moving one constant can upset the order of the rest.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.PepperNoon.Slot111003PickLinkInfo;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>One pot of the pick phase, and how it shows each thing that it can hold.</summary>
public class Slot111003PickItemView
{
    const float AnimeTime = 1;
    const float BoomDelay = .2f;
    const float BoomDuration = .4f;
    const float SpecialBoomDuration = .533f;
    const float HighEffectTime = 1.5f;

    readonly ISlotLogicContext context;
    readonly Node root, bk, bowl, halves, mask, pickOne, addPicks, jackPotMult, moveUp, prizeBoost, normalExplosion, specialExplosion;
    readonly Label text;
    readonly HitBox hitBox;

    /// <summary>
    /// Set by Open and read by ShowNumberText when its delay is over, so Open has to come before a
    /// Play method.
    /// </summary>
    long coins;
    bool showMoneyBigWinEffect;

    public Slot111003PickItemView(Node node, (int Col, int Row) cell, ISlotLogicContext inContext, Action tapped)
    {
        (Transform, context) = (node, inContext);
        node.Name = $"PickItem_{cell.Col}_{cell.Row}";
        root = node.Need("Root");
        bk = root.Need("Bg");
        bowl = root.Need("Bowl");
        halves = root.Need("FxRoot/Halves");
        mask = root.Need("Mask");
        text = root.Need<Label>("Text");
        pickOne = root.Need("PickItem");
        addPicks = root.Need("EffectRoot/AddPicks");
        jackPotMult = root.Need("EffectRoot/JackPotMult");
        moveUp = root.Need("EffectRoot/MoveUp");
        prizeBoost = root.Need("EffectRoot/PrizeBoost");
        normalExplosion = root.Need("FxRoot/NormalExplosion");
        specialExplosion = root.Need("FxRoot/SpecialExplosion");
        // The root node has to carry a HitBox, since the later calls use it without a check.
        hitBox = root.Get<HitBox>()!;
        root.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => tapped());
    }

    public Node Transform { get; }

    public void Refresh()
    {
        // Leaves the node ready for another bonus, in which a new view is built on it.
        Hide(root, pickOne, text.Node, bowl, halves, mask, addPicks, jackPotMult, moveUp, prizeBoost, normalExplosion, specialExplosion);
        Transform.Name = "PickItem";
    }

    public void PlayPickOneLoop()
    {
        // The root and the hit box are switched on together, as the pot must be both visible and
        // open to taps.
        root.Active = hitBox.Enabled = true;
        pickOne.Show("Appear");
    }

    public void ShowPickedValue(long value)
    {
        RemovePot();
        Write(value);
    }

    /// <summary>What a pot held that was not picked.</summary>
    public void ShowStatic(Slot111003PickLinkInfo info, long value)
    {
        RemovePot();
        mask.Active = true;
        // Coins are written as a number and the other kinds show a still picture; an unlisted kind
        // leaves just the mask.
        switch (info.type)
        {
            case PickType.Coin: Write(value); break;
            case PickType.JackPotMult: jackPotMult.Show("Static"); break;
            case PickType.MoveUp: moveUp.Show("Static"); break;
            case PickType.PrizeBoost: prizeBoost.Show("Static"); break;
            case PickType.AddPicks: addPicks.Show(info.param == 1 ? "Pick_Static" : "Picks_Static"); break;
        }
    }

    /// <summary>Breaks the pot. One of the Play methods goes with it, and shows these coins when their time has come.</summary>
    public void Open(long value, bool isHigh)
    {
        (coins, showMoneyBigWinEffect) = (value, isHigh);
        hitBox.Enabled = false;
        Burst();
        // The pot goes .2 seconds into the explosion of .4, so the swap to the halves is hidden by
        // it.
        At(BoomDelay, RemovePot, () => halves.Show("Break"));
    }

    public void PlayPickMoney(Action end)
    {
        // Falls at the same moment as the removal of the pot, which Open scheduled earlier.
        At(BoomDelay, ShowNumberText);
        At(AnimeTime, end);
    }

    public void PlayAddPicks(int count, Action sendStar, Action end)
    {
        // The extra shows at .2 and leaves at 1.2 as the star flies; the second burst comes at
        // 2.2, the number at 2.4 and the end at 3.
        const float coinsDelay = 1, total = 3;
        Present(addPicks, count == 1 ? "Pick" : "Picks");
        At(BoomDelay + AnimeTime, () => Hide(addPicks, bk), sendStar);
        At(BoomDelay + AnimeTime + coinsDelay, Burst);
        At(BoomDuration + AnimeTime + coinsDelay, ShowNumberText);
        At(total, end);
    }

    public void PlayPrizeBoost(Action upgrade, Action end)
    {
        const float coinsDelay = .6f;
        Present(prizeBoost, "Show");
        At(BoomDelay, () => PlaySound("BonusWin"));
        At(AnimeTime, upgrade);
        At(BoomDelay + AnimeTime, () => Hide(prizeBoost, bk));
        // The second burst also brings back bk, which was hidden with the extra at 1.2 seconds. It
        // starts at 1.8, the number follows at 2, and the end comes at 3.
        At(BoomDelay + AnimeTime + coinsDelay, Burst);
        At(BoomDuration + AnimeTime + coinsDelay, ShowNumberText);
        At(BoomDuration + 2 * AnimeTime + coinsDelay, end);
    }

    public void PlayMoveUp(Action sendStar, float total, Action end)
    {
        const float coinsDelay = .8f;
        Present(moveUp, "Show");
        At(BoomDelay + AnimeTime, () => Hide(moveUp, bk), sendStar);
        // Burst at 2.2 seconds, number at 2.6. The caller's total has to be longer, or the next
        // tap is let in before the coins show.
        At(BoomDuration + AnimeTime + coinsDelay, Burst);
        At(2 * BoomDuration + AnimeTime + coinsDelay, ShowNumberText);
        At(total, end);
    }

    public void PlayJackPotMult(Action shoot, float total, Action end)
    {
        // Makes spent 6.2 seconds. The shot goes off at 1.2, and the last star lands 4.8 later, at
        // 6, just before the special explosion. The number follows at about 6.73, so total has to
        // be longer than that.
        const float shootingTime = 4.8f, spent = AnimeTime + BoomDuration + shootingTime;
        Present(jackPotMult, "JackPotMult");
        At(BoomDelay + AnimeTime, () => jackPotMult.Show("Shoot"), shoot);
        At(spent, () => specialExplosion.Show("Boom"), () => Hide(jackPotMult));
        At(spent + SpecialBoomDuration, () => Hide(specialExplosion), ShowNumberText);
        At(total, end);
    }

    /// <summary>
    /// Waits for the upgrade effect to cover the old number before it writes the new one.
    /// </summary>
    public void MoneyUpgrade(long value) => At(BoomDelay, () => Write(value), PlayReward);

    public void MoneyUpgradePlayAudio() => At(BoomDelay, () => PlaySound("HighReward"));

    public void PlayReward() => text.Node.Show("NumberShow");

    void Present(Node extra, string state)
    {
        PlaySound("PickFinish");
        At(BoomDelay, () => extra.Show(state));
    }

    void Burst()
    {
        bk.Active = true;
        normalExplosion.Show("Boom");
        // Hides the explosion after its run, so that a second burst can show it afresh.
        At(BoomDuration, () => Hide(normalExplosion));
    }

    void ShowNumberText()
    {
        Write(coins);
        PlayReward();
        PlaySound(showMoneyBigWinEffect ? "HighReward" : "Pick");
        // An ordinary pot ends here; a high one also gets the large effect and the cheer.
        if (!showMoneyBigWinEffect)
            return;

        context.Effects().ShowEffect("Slot_111003_PickItemNumShowFX", Transform, HighEffectTime);
        context.Panel().Cheer();
    }

    /// <summary>
    /// The hit box goes with the pot, so an opened or restored cell takes no more taps.
    /// </summary>
    void RemovePot() => pickOne.Active = hitBox.Enabled = false;

    void Write(long value)
    {
        text.Text = value.GetAbbreviationFormat();
        text.Node.Active = bowl.Active = true;
    }

    /// <summary>
    /// The actions share one delayed call and run in the order given.
    /// </summary>
    void At(float time, params Action[] actions) => context.DelayCall(time, () => Array.ForEach(actions, action => action()));

    static void Hide(params Node[] nodes) => Array.ForEach(nodes, node => node.Active = false);
}
