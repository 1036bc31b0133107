using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

public class JackpotState111002(MachineState state) : JackpotState(state)
{
    /// <summary>-1 while only the mini is open, 2 when the grand is too.</summary>
    public int GetJackpotLevel() => machineState.Bet.GetFeatureUnlockLevel();
}

/// <summary>The children "effect_1" to "effect_3" of a view: one for each jackpot that a bet can unlock.</summary>
class UnlockEffects(Node view, ISlotLogicContext context, string template)
{
    public const int Lockable = 3;

    readonly Node[] effectNodes = [.. Enumerable.Range(1, Lockable).Select(number => view.Need($"effect_{number}"))];

    /// <summary>Lights the levels that have been reached, and puts out those that have been left.</summary>
    public void Move(int from, int to)
    {
        foreach (var (level, effect) in effectNodes.Index())
        {
            if (level > to)
            {
                effect.Active = false;
            }
            else if (level > from)
            {
                effect.DestroyChildren();
                effect.Active = true;
                // Left there, it would play again when the view comes back after a battle.
                context.AddToMachine(template, effect).Show("BGLight", effect.DestroyChildren);
            }
        }
    }
}

/// <summary>The four jackpots over the reels, with a mask on those that the bet is too low for.</summary>
public class JackpotView111002(Node node, ISlotLogicContext context) : JackpotView(node)
{
    readonly Node[] jackpotMask = [.. Enumerable.Range(1, UnlockEffects.Lockable).Select(number => node.Need($"mask_{number}"))];
    readonly UnlockEffects effects = new(node, context, "Slot_111002_JackpotUnlockParticle");
    int jackpotLevel;

    public void InitJackpotLevel(int level)
    {
        jackpotLevel = level;
        foreach (var (index, mask) in jackpotMask.Index())
            mask.Active = level < index;
    }

    public void UpdateJackpotLevel(int level)
    {
        if (level == jackpotLevel)
            return;
        if (level > jackpotLevel)
            PlaySound("Unlock");
        effects.Move(jackpotLevel, level);
        InitJackpotLevel(level);
    }

    public override void UpdateJackpotLockStatus(int jackpotLevel) => UpdateJackpotLevel(jackpotLevel);
}

/// <summary>Tells which jackpots the wheel can pay, from a bet that changes them until the next spin.</summary>
public class BetVsTitleView111002(Node node, ISlotLogicContext context) : SlotView(node)
{
    readonly Node[] betNodeArray = [.. Enumerable.Range(0, UnlockEffects.Lockable).Select(index => node.Need($"cat{index}"))];
    readonly UnlockEffects effects = new(node, context, "Slot_111002_BetVsTitleUnlockParticle");
    int jackpotLevel;

    public void InitBetTips(int level)
    {
        jackpotLevel = level;
        foreach (var (index, locked) in betNodeArray.Index())
            locked.Active = index > level;
    }

    public void UpdateBetTips(int level)
    {
        if (level == jackpotLevel)
            return;
        transform.Active = true;
        effects.Move(jackpotLevel, level);
        InitBetTips(level);
    }

    public void HideBetTips()
    {
        // An effect that stayed would play again when the tips come back.
        effects.Move(jackpotLevel, -1);
        transform.Active = false;
    }
}

public class JackpotDialog111002(Node node) : OneButtonDialog(node, "UI/CollectBtn")
{
    public void changeJackpotLevelPic(ISlotLogicContext context, int rewardValue)
    {
        string level = JackpotNames[WheelValues.JackpotLevel(rewardValue)];
        Transform.Need<Picture>("UI/jackpot_dialog_grand").Sprite =
            context.ResourceProvider.GetSpriteFromAtlas("SlotFeatureAtlas_111002", $"Slot_111002_feature_jackpot_dialog_{level}");
    }

    public void InitializeWith(long winNum, float delayTime, Action collectClickCallback)
    {
        CountUp(Transform.Find<Label>("UI/WinNumTxt"), winNum, delayTime);
        Await(collectClickCallback);
    }

    protected override void OnClicked()
    {
        if (Answer())
            Transform.Show("Close", Close);
    }
}
