using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The jackpot wheel. The server says the level; the wheel slows down evenly onto any sector of it.</summary>
public class WheelView111007 : SlotView
{
    // Degrees, clockwise below 0.
    const float DefaultPos = -12.5f, SectorAngle = 22.5f, FullTurn = 360, Speed = 360;
    const float ViewShowTime = 1, LeastSpinTime = 3, SettleTime = 2.5f, HideTime = 1;

    /// <summary>By jackpot level.</summary>
    static readonly int[][] Sectors = [[2, 5, 7, 9, 11, 14], [1, 3, 6, 10, 13, 15], [4, 8, 12], [0]];

    readonly ISlotLogicContext context;
    readonly Node wheel, disc, effects;
    readonly HitBox button;

    Action? settled;
    int? endIndex;
    bool enableStop;

    WheelView111007(ISlotLogicContext context) : base(context.AddToMachine("Slot_111007_Pick_Wheel"))
    {
        this.context = context;
        wheel = transform.Need("Stage/Wheel");
        disc = wheel.Need("Wheel");
        effects = wheel.Need("Wheel_SpinFX");
        button = wheel.Need<HitBox>("Btn_All/SpinBtn");
        button.Enabled = false;
    }

    public static WheelView111007 CreateWheel(ISlotLogicContext context)
    {
        var view = new WheelView111007(context);
        context.AddView(view);
        return view;
    }

    public void ShowWheel(Action spun, Action settled)
    {
        this.settled = settled;
        foreach (var (level, name) in LevelNames.Index())
            transform.Need<Label>($"Stage/Jackpot/Num_{name}").Text =
                context.MachineState.Jackpot.GetJackpotValue("111007", level).GetCommaFormat();
        PlaySound("JackpotSpin");
        button.Node.GetOrAdd<PointerEventCustomHandler>().BindingPointerDown(_ => OnClick(spun));
        transform.After(ViewShowTime, () => button.Enabled = true);
    }

    public void OnReciveResult(int jackPotLevel)
    {
        int[] sectors = Sectors.ElementAtOrDefault(jackPotLevel) ?? Sectors[0];
        endIndex = sectors[Launch.Stage.Random.Next(sectors.Length)];
        ShowResult();
    }

    void OnClick(Action spun)
    {
        button.Enabled = false;
        effects.Active = true;
        wheel.Need("Btn_All").Play("SpinResult");
        wheel.Play("SpinClick");
        PlaySound("JackpotRun");
        spun();
        transform.After(LeastSpinTime, () =>
        {
            enableStop = true;
            ShowResult();
        });
    }

    /// <summary>The wheel begins to stop when the answer is in and it has spun long enough.</summary>
    void ShowResult()
    {
        if (!enableStop || endIndex is not { } sector)
            return;
        float startPos = (disc.Rotation % FullTurn + FullTurn) % FullTurn;
        float way = startPos - (DefaultPos - SectorAngle * sector - FullTurn);
        wheel.Get<Animator>()!.Enabled = false;
        disc.Rotation = startPos;

        var fade = effects.Get<Fade>()!;
        Launch.Stage.Tweens.Number(transform, 1, 0, 2 * way / Speed, speed =>
        {
            disc.Rotation = startPos - way * (float)(1 - speed * speed);
            fade.Alpha = (float)speed;
        }).Along(Curves.Linear).OnEnd(Settle);
    }

    void Settle()
    {
        PlaySound("JackpotEnd");
        effects.Active = false;
        wheel.Need("Wheel_DarkGround").Active = true;
        transform.After(SettleTime, () =>
        {
            settled?.Invoke();
            transform.Play("Hide");
            transform.After(HideTime, () => context.RemoveView(this));
        });
    }
}
