/*
 * Offers the choice of free spins and reports the chosen index through the callback. The buttons
 * all go through Select, which locks the dialog and waits for a delay; a fixed offer is then
 * picked at once, while the random one first rolls its pictures, driven by a tween through Roll
 * and Enter. SetDelayTime and InitCallBack must both be called before the first press.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>Four fixed offers, and a fifth that rolls and stops on what the server has drawn. Only the first press counts.</summary>
public class FreeSpinBeginDialog112006(Node node) : FreeSpinBeginDialog(node)
{
    const int RandomOffer = 4;
    const int FirstSymbol = 1001, LastSymbol = 1004, FewestSpins = 5, MostSpins = 12;

    /// <summary>Two pictures roll through a window in turn. The way is counted in heights of the window.</summary>
    const float WindowHeight = 120, RollWay = 10, RollTime = 3, RestTime = 1;

    readonly Node maskItem = node.Need("UI/Mask/MaskItem");
    readonly Node maskDefault = node.Need("UI/Mask/MaskDefault");
    readonly Label txtRandomCount = node.Need<Label>("UI/Slot_112006_FreeSpinBeginDialog_5_Num");
    ISlotResourceProvider provider = null!;
    FreeSpinState112006 state = null!;
    Action<int> clickCallBack = null!;
    /// <summary>
    /// Both are zero until SetDelayTime, so without that call the choice would follow the press
    /// with no wait.
    /// </summary>
    float normalDelay, randomDelay;
    bool selected;

    /// <summary>The pictures that have begun to roll in.</summary>
    int entered;

    public void SetDelayTime(float delay1, float delay2) => (normalDelay, randomDelay) = (delay1, delay2);

    public void InitCallBack(ISlotResourceProvider resourceProvider, Action<int> callback, FreeSpinState112006 freeSpinState)
    {
        (provider, clickCallBack, state) = (resourceProvider, callback, freeSpinState);
        foreach (int index in Enumerable.Range(0, RandomOffer))
            Transform.Need<Button>($"UI/BtnIndex_{index}").Clicked = () => Select(index, normalDelay, () => Pick(index));
        Transform.Need<Button>($"UI/BtnIndex_{RandomOffer}").Clicked = RandomItemClick;
    }

    public void RandomItemClick() => Select(RandomOffer, randomDelay, RandomItem);

    public Sprite? GetSpriteById(int id) => provider.GetSpriteFromAtlas("Slot_112006_Atlas_Free", $"Slot_112006_LoopSymbol_{id}");

    void Select(int index, float delay, Action then)
    {
        if (selected)
            return;
        // Not set back afterwards: one dialog takes one choice.
        selected = true;
        PlaySound("Chosen");
        AnimationUtil.PlayAnimation(Transform.Need("UI"), $"Index{index}_Click");
        Launch.Stage.Tweens.Call(Transform, delay, then);
    }

    void Pick(int index)
    {
        clickCallBack(index);
        AnimationUtil.PlayAnimation(Transform, "Disappear");
    }

    void RandomItem() => Launch.Stage.Tweens.Number(Transform, 0, RollWay, RollTime, way => Roll((float)way))
        .OnEnd(() => Launch.Stage.Tweens.Call(Transform, RestTime, () => Pick(RandomOffer)));

    void Roll(float way)
    {
        // A loop, since a long frame can pass several pictures: if 2 have entered and the way
        // jumps to 4.2, numbers 3, 4 and 5 enter now.
        while (entered < way)
            Enter(++entered);
        // The two pictures repeat every two heights. At a way of 0.25 maskItem stands at 90 and
        // maskDefault at -30; at 1.25 they have changed places. At the end, 10, the turn is 0 and
        // maskDefault fills the window.
        float turn = way % 2;
        maskItem.Layout!.Anchored = new Vector2(0, WindowHeight * (1 - turn));
        maskDefault.Layout!.Anchored = new Vector2(0, WindowHeight * (turn < 1 ? -turn : 2 - turn));
    }

    void Enter(int number)
    {
        var random = Launch.Stage.Random;
        // Next leaves out its upper bound, so the + 1 lets the last symbol and the highest count
        // come up too.
        var (symbol, spins) = (random.Next(FirstSymbol, LastSymbol + 1), random.Next(FewestSpins, MostSpins + 1));
        // The tenth picture is the one that comes to rest, so it shows the server's draw. Without
        // a draw it keeps its random values.
        if (number >= RollWay && state.freeSpinRandomChoose is { } drawn)
        {
            (symbol, spins) = (drawn.symbolId, drawn.spinCount);
            txtRandomCount.Node.Need("Effect").Active = true;
        }
        (number % 2 == 1 ? maskItem : maskDefault).Need<Picture>("Image").Sprite = GetSpriteById(symbol);
        txtRandomCount.Text = Number(spins);
        PlaySound("ChoiceRoll");
    }
}
