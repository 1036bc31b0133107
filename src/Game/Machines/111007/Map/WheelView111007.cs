using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The jackpot wheel. The server says the level; the wheel slows down evenly onto any sector of it.</summary>
public class WheelView111007 : SlotView
{
    const string JackpotId = "111007";
    // Degrees, clockwise below 0.
    const float DefaultPos = -12.5f, SectorAngle = 22.5f, FullTurn = 360, Speed = 360;
    const float ViewShowTime = 1, LeastSpinTime = 3, SettleTime = 2.5f, HideTime = 1;
    // Particles a second at full speed.
    const float EmissionWheelSpark = 50, EmissionWheelSoft = 1000;

    /// <summary>By jackpot level.</summary>
    static readonly int[][] Sectors = [[2, 5, 7, 9, 11, 14], [1, 3, 6, 10, 13, 15], [4, 8, 12], [0]];

    readonly ISlotLogicContext context;
    readonly Node wheel, disc, effects, hub;
    readonly HitBox button;
    readonly Particles[] wheelSparks;
    readonly Particles wheelSoft;
    readonly Picture[] wheelSpeedRings;

    Action<SettleAnimeEnum111007>? callBack;
    int? wonLevel;
    bool enableStop;

    WheelView111007(ISlotLogicContext context) : base(context.AddToMachine("Slot_111007_Pick_Wheel"))
    {
        this.context = context;
        wheel = transform.Need("Wheel");
        disc = wheel.Need("Wheel");
        effects = wheel.Need("Wheel_SpinFX");
        wheelSoft = effects.Need<Particles>("WheelSoft");
        wheelSparks = [.. effects.GetAllBelow<Particles>(hidden: true).Where(emitter => emitter != wheelSoft)];
        wheelSpeedRings = [effects.Need<Picture>("Wheel_SpeedRing"), effects.Need<Picture>("Wheel_SpeedRing2")];
        hub = wheel.Need("Btn_All");
        button = hub.Need<HitBox>("SpinBtn");
        button.Enabled = false;
        button.Node.GetOrAdd<PointerEventCustomHandler>().BindingPointerDown(_ => OnClick());
    }

    public static WheelView111007 CreateWheel(ISlotLogicContext context)
    {
        var view = new WheelView111007(context);
        context.AddView(view);
        return view;
    }

    /// <param name="level">2, 3 and 4 show the title of minor, major and grand; 1 shows none.</param>
    public void ShowWheel(int level, JackpotState state, Action<SettleAnimeEnum111007> callBack)
    {
        this.callBack = callBack;
        // Rounded as the server pays them; the state's value of a single level can be a chip or two off.
        double jackpot = state.GetJackpotValue(JackpotId);
        var ratios = state.GetJackpotLevelRatios(JackpotId)!;
        foreach (var (index, name) in LevelNames.Index())
        {
            transform.Find($"Top Root/Top_{name}")?.Active = index + 1 == level;
            transform.Need<Label>($"Jackpot/Num_{name}").Text = ((long)Math.Round(ratios[index] * jackpot)).GetCommaFormat();
        }
        PlaySound("JackpotSpin");
        transform.After(ViewShowTime, () => button.Enabled = true);
    }

    public void OnReciveResult(int jackPotLevel)
    {
        wonLevel = KnownLevel(jackPotLevel);
        ShowResult();
    }

    void OnClick()
    {
        button.Enabled = false;
        hub.Play("Pressed");
        effects.Active = true;
        UpdateWheelFx(1);
        wheel.Play("SpinClick");
        PlaySound("JackpotRun");
        callBack?.Invoke(SettleAnimeEnum111007.RequestJackpot);
        transform.After(LeastSpinTime, () =>
        {
            enableStop = true;
            ShowResult();
        });
    }

    /// <summary>The wheel begins to stop when the answer is in and it has spun long enough.</summary>
    void ShowResult()
    {
        if (!enableStop || wonLevel is not { } level)
            return;
        int endIndex = Sectors[level][Launch.Stage.Random.Next(Sectors[level].Length)];
        float startPos = (disc.Rotation % FullTurn + FullTurn) % FullTurn;
        float way = startPos - (DefaultPos - SectorAngle * endIndex - FullTurn);
        // Not switched off: a message would switch it on again, and the wheel would never stop.
        wheel.Play("Rest");
        effects.Rotation = disc.Rotation = startPos;

        // The share of the full speed falls evenly from 1 to 0, so the way takes twice as long as at full speed.
        Launch.Stage.Tweens.Number(transform, 1, 0, 2 * way / Speed, share =>
        {
            effects.Rotation = disc.Rotation = startPos - way * (float)(1 - share * share);
            UpdateWheelFx((float)share);
        }).Along(Curves.Linear).OnEnd(() => Settle(level));
    }

    void UpdateWheelFx(float value)
    {
        wheelSoft.Rate = value * EmissionWheelSoft;
        foreach (var sparks in wheelSparks)
            sparks.Rate = value * EmissionWheelSpark;
        foreach (var ring in wheelSpeedRings)
            ring.Alpha = value;
    }

    void Settle(int level)
    {
        PlaySound("JackpotEnd");
        hub.Play("SpinResult");
        effects.Active = false;
        wheel.Need("Wheel_DarkGround").Active = true;
        transform.Need("Jackpot").Play(LevelNames[level]);
        transform.After(SettleTime, () =>
        {
            callBack?.Invoke(SettleAnimeEnum111007.ShowWheelResultDialog);
            HideWheel();
        });
    }

    void HideWheel()
    {
        transform.Play("Hide");
        transform.After(HideTime, () => context.RemoveView(this));
    }
}
