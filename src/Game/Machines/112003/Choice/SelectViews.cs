/*
 * Shows the two offers, free spins or respins, and reports which one the player pressed.
 * SelectUIView112003 owns the canvas under which the panel's node is placed, and
 * SelectPanelUIView112003 fills in the labels and wires the buttons. A press plays its animation
 * first and then runs the callback given to InitializeWith, which must be called before the
 * buttons do anything here.
 */
using System.Globalization;
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>Holds the choice on a canvas of its own, between the machine and its panels.</summary>
public class SelectUIView112003(Node node) : SlotView(node)
{
    public Node Canvas { get; } = node.Need("SelectCanvas");

    public void InitSelectContext()
    {
        var screen = ViewController.deviceReferenceResolution;
        // Width and height change places: a reference of 1920 by 1080 becomes 1080 by 1920.
        Canvas.Get<Canvas>()!.Resolution = new Vector2(screen.Y, screen.X);
    }
}

/// <summary>The two offers. Only the first press counts.</summary>
public class SelectPanelUIView112003(Node node, ISlotLogicContext context) : SlotView(node)
{
    const int UsualFreeSpins = 8;
    const float ChosenTime = 1.5f;

    readonly Button collectBtnFree = node.Need<Button>("UI/freeButton");
    readonly Button collectBtnLink = node.Need<Button>("UI/linkButton");

    public void InitializeWith(int freeNum, long linkChipsNum, Action choseFree, Action choseLink)
    {
        // A count of 0 or less shows the usual 8, so the offer never reads as no spins.
        transform.Need<Label>("UI/CCNode1/WinLabel").Text = (freeNum > 0 ? freeNum : UsualFreeSpins).ToString(CultureInfo.InvariantCulture);
        transform.Need<Label>("UI/CCNode3/WinLabel").Text = Abbreviated(linkChipsNum);
        collectBtnFree.Clicked = () => Choose("Free", choseFree);
        collectBtnLink.Clicked = () => Choose("Bonus", choseLink);
    }

    public override void DestroyView() => transform.FadeAway();

    void Choose(string animation, Action chosen)
    {
        // Both buttons are locked before the delay starts; otherwise a second press within 1.5
        // seconds would send a second choice.
        collectBtnFree.Interactable = collectBtnLink.Interactable = false;
        PlaySound("bonus_choose");
        AnimationUtil.PlayAnimation(transform, animation);
        context.DelayCall(ChosenTime, chosen);
    }
}
