/*
 * Shows how full the meter is and lets slippers fly to it. An arriving slipper may call
 * ShowCollectAnime, which moves the bar to the level in the machine state and, when the animation
 * is over, releases the step waiting in callBack. The field collecting marks that this is under
 * way, so further slippers only lift the bar and leave the wait alone. ShowCollectEmptyAnime
 * breaks all of this off when the feature starts. UpdateInitShow has to run before the first
 * flight, as it supplies the speed.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The meter beside the reels, with the button that opens the map.</summary>
public class SlipperCollectView : SlotView
{
    const float ZoomBigTime = .2f, LandingScale = .5f;
    const float BarDelay = .5f, BarTime = .5f;
    const float CollectAnimeDurning = 3, FullTime = 2, EmptyTime = 2;
    const float ButtonFadeTime = .2f;

    readonly ISlotLogicContext context;
    readonly Action clickCallBack;
    readonly Node slipperLayer, shoe, bar;
    readonly Picture pressedLook;
    readonly HitBox mapButton;

    /// <summary>A step that waits until the bar has risen.</summary>
    public Action? callBack;

    /// <summary>
    /// Either flag makes ShowCollectAnime hand over at once. powelFull lasts until the meter is
    /// emptied, forceEmpty only for EmptyTime after that.
    /// </summary>
    bool powelFull, forceEmpty;
    /// <summary>What comes next while the bar rises or is shown full.</summary>
    Tween? collecting;
    float zoomSize, flySpeed;
    /// <summary>The level that the bar was last sent to.</summary>
    float lastValue;

    public SlipperCollectView(Node node, ISlotLogicContext context, Action clickCallBack) : base(node)
    {
        this.context = context;
        this.clickCallBack = clickCallBack;
        slipperLayer = node.Need("CollectslipperLayer");
        shoe = node.Need("CollectShoe_All/Shoe_All/CollectShoe");
        bar = node.Need("CollectShoe_All/JinDuTiao/JinDuTiao Mask");
        pressedLook = node.Need<Picture>("MapBtnClicked");
        mapButton = node.Need<HitBox>("MapBtn");

        var pointer = mapButton.Node.GetOrAdd<PointerEventCustomHandler>();
        pointer.BindingPointerDown(_ => OnClickDown());
        pointer.BindingPointerUp(_ => OnClickUp());
        ClickEnable(false);
    }

    float FillLevel => context.MachineState.Extra().LinkInfo.FillLevel;

    public void UpdateInitShow(float zoomSize, float speed)
    {
        (this.zoomSize, flySpeed) = (zoomSize, speed);
        bar.Scale = new Vector3(1, FillLevel, 1);
    }

    public void ClickEnable(bool value)
    {
        mapButton.Enabled = value;
        // A fade still running would overwrite the alpha set on the next line.
        Launch.Stage.Tweens.Stop(pressedLook);
        pressedLook.Alpha = value ? 0 : 1;
    }

    /// <summary>No slippers are collected in free spins: a heart takes the slipper's place on the meter.</summary>
    public void FreeMask(bool value)
    {
        transform.Need("YellowHeart").Active = value;
        shoe.Active = !value;
    }

    /// <param name="showUp">Whether this slipper's arrival raises the bar.</param>
    public void PlayFlyAnime(Vector3 startPos, bool showUp)
    {
        var slipper = context.AddToMachine("Slot_111007_SlipperFly", slipperLayer);
        slipper.WorldPosition = startPos;
        // Flight time is distance over speed, so 10 units at a speed of 20 take .5 s.
        float during = Vector3.Distance(startPos, shoe.WorldPosition) / flySpeed;
        Launch.Stage.Tweens.Sequence(transform)
            .Then(slipper.TweenScale(zoomSize, ZoomBigTime).Along(Curves.InCubic))
            .Then(slipper.TweenWorldPosition(shoe.WorldPosition, during).Along(Curves.InCubic))
            .With(slipper.TweenScale(LandingScale, during).Along(Curves.InCubic))
            .Do(() =>
            {
                slipper.Scale = Vector3.One;
                AnimationUtil.PlayAnimation(slipper, "Land", slipper.Destroy);
                // The bar waits for the flight time less the zoom time, but never less than 0: a
                // flight of .5 s gives .3 s, one of .1 s gives none.
                if (showUp)
                    transform.After(Math.Max(0, during - ZoomBigTime), ShowCollectAnime);
            });
    }

    public void ShowCollectEmptyAnime()
    {
        // Stopped first, so that the old timer cannot hand over later. A waiting callBack is
        // dropped without being called.
        collecting?.Stop();
        (collecting, powelFull, forceEmpty, callBack) = (null, false, true, null);
        transform.Play("Normal");
        Launch.Stage.Tweens.Stop(bar);
        bar.TweenScaleY(0, BarTime);
        // Slippers that land in this time do not lift the bar again.
        transform.After(EmptyTime, () => forceEmpty = false);
    }

    public void ShowCollectAnime()
    {
        if (collecting != null)
        {
            // Finishes the earlier rise within BarDelay, just when the new rise begins. The timer
            // already running still does the handing over.
            Launch.Stage.Tweens.Stop(bar);
            bar.TweenScaleY(lastValue, BarDelay);
            RaiseBar();
            return;
        }
        // No animation starts, so none would end a step's wait.
        if (powelFull || forceEmpty)
        {
            HandOver();
            return;
        }
        RaiseBar();
        // Decides how long a step waits: 3 s for an ordinary rise, 5 s when the bar is full,
        // because ShowFull comes in between.
        powelFull = FillLevel >= 1;
        transform.Play("ShoeCollectFX");
        PlaySound("Up");
        collecting = transform.After(CollectAnimeDurning, powelFull ? ShowFull : HandOver);
    }

    void ShowFull()
    {
        PlaySound("PickFull");
        transform.Play("ShoeCollectFullFX");
        collecting = transform.After(FullTime, HandOver);
    }

    void HandOver()
    {
        var waiting = callBack;
        (callBack, collecting) = (null, null);
        waiting?.Invoke();
    }

    void RaiseBar()
    {
        // Remembered so that a slipper arriving in mid-rise can complete this rise before it
        // starts its own.
        lastValue = FillLevel;
        bar.TweenScaleY(lastValue, BarTime).After(BarDelay);
    }

    void OnClickDown()
    {
        pressedLook.TweenAlpha(1, ButtonFadeTime);
        clickCallBack();
    }

    void OnClickUp()
    {
        // If the button was switched off during the press, the pressed look stays, since it also
        // marks the disabled state.
        if (!mapButton.Enabled)
            return;
        Launch.Stage.Tweens.Stop(pressedLook);
        pressedLook.TweenAlpha(0, ButtonFadeTime);
    }
}
