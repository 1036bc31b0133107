using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public enum WheelState
{
    NONE = 0,
    ACCELERATE = 1,
    UNIFORM = 2,
    DECELERATE = 3,
    STOPED = 4,
}

/// <summary>
/// Turns a prize wheel: it gathers speed, waits for the result, and slows down so that it rests exactly on the target
/// sector. Set <see cref="isDontStop"/> until the result is in. Angles are in degrees, times in seconds.
/// </summary>
public sealed class WheelController : UIView
{
    Node? rotateObj;
    bool spinFlag;
    float vt;
    float accelate = -20;
    float accelate2 = 80;
    float decelate;
    float passTime;
    float eachAngle = 60;
    float startAngle;
    float angle;
    int defaultDeceTurnNum = 5;

    public WheelController() => EnableUpdate();

    /// <summary>Between a sector's own angle and the one at which it rests.</summary>
    public float adjustResultAngle { get; set; }

    public float accTime { get; set; } = 2;

    /// <summary>Length of the phase at even speed; from its beginning on, its end on the spin's own clock.</summary>
    public float uniformTime { get; set; } = 3;

    /// <summary>The sector to stop on; negative while there is none.</summary>
    public int targetIndex { get; set; } = -1;

    /// <summary>Keeps the even speed up.</summary>
    public bool isDontStop { get; set; }

    public WheelState state { get; set; }
    public int totalNum { get; private set; } = 14;
    public Action? beginSpinHandler { get; set; }
    public Action? endSpinHandler { get; set; }
    public Action<WheelState>? statusSpinHandler { get; set; }

    public void SetData(int num, Node rotateObj)
    {
        this.rotateObj = rotateObj;
        totalNum = num;
        eachAngle = 360f / num;
    }

    public void SetDeceTurnNum(int num) => defaultDeceTurnNum = Math.Max(1, num);

    public void SetTargetIndex(int index) => targetIndex = index;

    public void SetConstantDontStop(bool dontStop) => isDontStop = dontStop;

    public void SetState(WheelState value) => state = value;

    public void SetAccelateTime(float time) => accTime = time;

    public void SetUniformTime(float time) => uniformTime = time;

    public void SetResultAdjustAngle(float value) => adjustResultAngle = value;

    /// <summary>How fast it starts, and how much faster that gets; negative values stand for the usual ones.</summary>
    public void SetAccelate(float accelate, float accelate2)
    {
        this.accelate = accelate < 0 ? -20 : accelate;
        this.accelate2 = accelate2 < 0 ? 90 : accelate2;
    }

    public void SetInitRotation(int index) => rotateObj!.Rotation = eachAngle * index;

    public void StartSpin()
    {
        spinFlag = true;
        startAngle = rotateObj!.Rotation;
        passTime = vt = angle = 0;
        state = WheelState.ACCELERATE;
        beginSpinHandler?.Invoke();
        statusSpinHandler?.Invoke(state);
    }

    public void StartDecelerate() => SlowDown(defaultDeceTurnNum);

    public void StartQuickDecelerate() => SlowDown(1);

    public override void Update()
    {
        if (!spinFlag || rotateObj is not { Gone: false })
            return;
        float delta = Launch.Stage.Clock.Delta;
        switch (state)
        {
            case WheelState.ACCELERATE: Accelerate(delta); break;
            case WheelState.UNIFORM: KeepSpeed(delta); break;
        }
        passTime += delta;
        // Also in the frame in which it begins to slow down, or it would stand still for that long at full speed.
        if (state == WheelState.DECELERATE)
            Decelerate();
    }

    void Accelerate(float delta)
    {
        if (passTime >= accTime)
        {
            state = WheelState.UNIFORM;
            uniformTime += passTime;
            statusSpinHandler?.Invoke(state);
            KeepSpeed(delta);
            return;
        }
        vt += accelate * delta;
        accelate += accelate2 * delta * (float)Math.Sin(Math.PI * passTime / accTime);
        Turn(angle + vt * delta);
    }

    void KeepSpeed(float delta)
    {
        if ((passTime >= uniformTime || targetIndex < 0) && !isDontStop)
            StartDecelerate();
        else
            Turn(angle + vt * delta);
    }

    /// <summary>Chooses the deceleration that ends on the target after so many full turns.</summary>
    void SlowDown(int turns)
    {
        if (state == WheelState.DECELERATE)
            return;
        state = WheelState.DECELERATE;
        startAngle = rotateObj!.Rotation;
        passTime = 0;
        float way = adjustResultAngle + startAngle + turns * 360 - eachAngle * targetIndex;
        statusSpinHandler?.Invoke(state);
        // A wheel at rest can't slow down: it is put on its target.
        if (vt <= 0 || way <= 0)
        {
            Stop(way);
            return;
        }
        decelate = vt * vt / (2 * way);
    }

    void Decelerate()
    {
        float end = vt / decelate;
        float time = Math.Min(passTime, end);
        float way = vt * time - decelate * time * time / 2;
        if (passTime < end)
            Turn(way);
        else
            Stop(way);
    }

    void Stop(float way)
    {
        Turn(way);
        state = WheelState.STOPED;
        spinFlag = false;
        endSpinHandler?.Invoke();
    }

    void Turn(float way)
    {
        angle = way;
        rotateObj!.Rotation = startAngle - way;
    }
}
