using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Hornwind.ScatterGameState112005;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The lights of the wheel; one is on at a time. Each is named like its node.</summary>
public enum WheelEffect { None, Loop, Frame, Spin, Up, Rotation }

/// <summary>The prize wheel. It idles behind the reels until scatters bring it forward.</summary>
public class CircleWheelView112005 : SlotView
{
    const int Sectors = 12;
    const int CoinSectors = 4;
    const int FreeGamesOverlays = 9;
    const float ResultAngle = 45;
    const int SlowingTurns = 3;

    // Seconds, and degrees a second.
    const float IdleSpeedUpTime = 1, IdleSpeed = 5;
    const float SpeedUpTime = 2.2f, FullSpeedTime = 2, WindUpSpeed = -20, SpeedGain = 330;

    const float CentreFadeTime = 1;
    const float CentreChangeTime = 1.1f;

    /// <summary>In degrees: how far a sector's edge pushes the pointer, from how far off, and how soon it springs back.</summary>
    const float PointerLean = 20, PushWay = 8, ReleaseWay = 3;

    public readonly WheelController wheelController = new() { adjustResultAngle = ResultAngle };

    readonly Node disc;
    readonly Node pointer;

    public CircleWheelView112005(Node node) : base(node)
    {
        disc = node.Need("wheel/wheel_inside");
        pointer = node.Need("wheel/Pointer");
        wheelController.SetData(Sectors, disc);
    }

    /// <summary>Where a prize starts its flight.</summary>
    public Node PrizePoint => transform.Need("wheel/particleStartPosition");

    /// <summary>Each stage pays one bet more on its coin sectors than the one before; the last gives free spins on every sector.</summary>
    public void ShowStage(int stage, long totalBet)
    {
        for (int i = 0; i < FreeGamesOverlays; i++)
            disc.Need(i == 0 ? "freegames" : $"freegames{i}").Active = stage == MostRolls - 1;
        for (int i = 0; i < MostRolls; i++)
            disc.Need($"niutou{i + 1}").Active = i == stage;
        for (int i = 1; i <= CoinSectors; i++)
            disc.Write($"win_Num{i}", ((stage + i) * totalBet).GetAbbreviationFormat(1));
    }

    public void BeginSlowRollWheel()
    {
        wheelController.accTime = IdleSpeedUpTime;
        wheelController.SetAccelate(IdleSpeed, 0);
        Start(WheelEffect.Loop);
    }

    public void BeginFastRollWheel()
    {
        (wheelController.accTime, wheelController.uniformTime) = (SpeedUpTime, FullSpeedTime);
        wheelController.SetAccelate(WindUpSpeed, SpeedGain);
        Start(WheelEffect.Rotation);
    }

    public void HandlerRollWheelResult(int index)
    {
        (wheelController.isDontStop, wheelController.targetIndex) = (false, index);
        wheelController.SetDeceTurnNum(SlowingTurns);
    }

    /// <summary>Stops after one more turn.</summary>
    public void StartQuickDecelerate()
    {
        wheelController.isDontStop = false;
        wheelController.StartQuickDecelerate();
    }

    public void StopSlowRollWheel()
    {
        HideAllWheelEffect();
        SetState(WheelState.STOPED);
    }

    public void SetState(WheelState state) => wheelController.state = state;

    public void HideAllWheelEffect() => SetCircleWheelAnimationState(WheelEffect.None);

    public void EndSpinHandler() => SetCircleWheelAnimationState(WheelEffect.Frame);

    /// <summary>The light and sound of a tap (Spin) or of the next stage (Up).</summary>
    public void ClickEffect(WheelEffect effect)
    {
        PlaySound(effect == WheelEffect.Spin ? "WheelStart" : "WheelRefresh");
        SetCircleWheelAnimationState(effect);
    }

    public void SetCircleWheelAnimationState(WheelEffect shown)
    {
        for (var effect = WheelEffect.Loop; effect <= WheelEffect.Rotation; effect++)
            transform.Need($"wheel/Slot_112005_CircleWheel_{effect}").Active = effect == shown;
    }

    /// <summary>Shows the spin button or the plain hub in the middle.</summary>
    public void SetPanelSpinState(bool isSpinState, bool isNeedAnimation)
    {
        var hub = transform.Need<Picture>("wheel/common");
        var button = transform.Need<Picture>("wheel/btn_spin");
        void Settle() => (hub.Node.Active, button.Node.Active, hub.Alpha) = (!isSpinState, isSpinState, 1);
        Launch.Stage.Tweens.Stop(hub);
        Launch.Stage.Tweens.Stop(hub.Node);
        if (!isNeedAnimation)
        {
            Settle();
            return;
        }
        hub.Node.Active = button.Node.Active = true;
        button.Alpha = 0;
        button.TweenAlpha(1, CentreFadeTime);
        hub.TweenAlpha(0, CentreFadeTime);
        hub.Node.TweenScale(1, CentreChangeTime).OnEnd(Settle);
    }

    public void PlayAnimation(string aniName) => AnimationUtil.PlayAnimation(transform, aniName);

    /// <summary>Each sector's edge flicks the pointer.</summary>
    public override void Update()
    {
        const float sector = 360f / Sectors;
        float toEdge = disc.Rotation - sector * MathF.Floor(disc.Rotation / sector);
        float push = Math.Max(1 - toEdge / PushWay, 1 - (sector - toEdge) / ReleaseWay);
        pointer.Rotation = PointerLean * Math.Max(0, push);
    }

    public override void OnDestroy()
    {
        SetState(WheelState.STOPED);
        wheelController.Destroy();
    }

    void Start(WheelEffect effect)
    {
        wheelController.isDontStop = true;
        SetCircleWheelAnimationState(effect);
        wheelController.StartSpin();
    }
}
