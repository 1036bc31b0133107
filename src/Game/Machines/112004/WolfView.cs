using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>The wolf above the reels: he idles, answers a tap, warns of a special spin and blows the houses away.</summary>
public class WolfView : SlotView
{
    const string RestState = "Normal1";
    const string AlarmSound = "Slot_112004_Audio_drummode";
    const float TapTime = 1.067f;
    const float HowlSoundDelay = 1;
    const float HowlTime = 4.1f;
    const float AlarmFadeTime = 1;
    const float AlarmStopDelay = 1.2f;
    const float LurkTime = 5.8f;
    const float OpenTime = 5;
    const float BlowTime = 3;

    /// <summary>His idle states in turn. Each antic is followed by a rest, and only there can the loop stop.</summary>
    static readonly string[] titleLangArr = [RestState, "Normal5", RestState, "Normal3", RestState, "Normal4", RestState, "Normal2"];

    readonly ISlotLogicContext context;
    readonly Animator animator;
    readonly Animator frame;
    int aniId;
    bool langIsLoop;
    bool isClickLang;
    Action? langCallBack;

    /// <summary>The one wait that drives the loop: for the end of an idle state or of a tap.</summary>
    Routine? fadeAction;

    public WolfView(Node node, ISlotLogicContext context) : base(node)
    {
        this.context = context;
        animator = node.Get<Animator>()!;
        frame = node.Parent!.Get<Animator>()!;
        node.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => OnTap());
    }

    /// <summary>During a house game he neither idles nor answers taps.</summary>
    public bool isBonus { get; set; }

    /// <summary>Starts the idle loop from its beginning.</summary>
    public void TitleLangAnimPlay()
    {
        (aniId, isBonus) = (0, false);
        TitleLangLoopStart(true);
    }

    /// <summary>Resumes the idle loop, or stops it and calls back once the antic that is playing has ended.</summary>
    public void TitleLangLoopStart(bool loop, Action? callback = null)
    {
        if (loop && isBonus)
        {
            Watch();
            return;
        }
        (langIsLoop, langCallBack) = (loop, callback);
        if (loop || titleLangArr[aniId] == RestState)
            StartLoopPlay();
    }

    void StartLoopPlay()
    {
        context.CancelDelayCall(fadeAction);
        isClickLang = false;
        if (langIsLoop)
        {
            fadeAction = context.StartCoroutine(Idle());
            return;
        }
        langCallBack?.Invoke();
    }

    // One routine for all his antics, as he goes on while the reels spin and nothing may be allocated.
    IEnumerator<Wait> Idle()
    {
        while (langIsLoop)
        {
            animator.Play(titleLangArr[aniId]);
            float left = animator.Length(titleLangArr[aniId]);
            do
            {
                if (!context.ContextPaused)
                    left -= Launch.Stage.Clock.Delta;
                yield return Wait.Frame;
            }
            while (left > 0 || context.ContextPaused);
            aniId = (aniId + 1) % titleLangArr.Length;
        }
        StartLoopPlay();
    }

    void OnTap()
    {
        if (!langIsLoop || isClickLang || titleLangArr[aniId] != RestState)
            return;
        isClickLang = true;
        context.CancelDelayCall(fadeAction);
        animator.Play("Click");
        PlaySound("wolf_tap");
        fadeAction = context.DelayCall(TapTime, StartLoopPlay);
    }

    /// <summary>The red frame round the reels, with its drums.</summary>
    public void StartAlarm()
    {
        frame.Play("Drommder");
        AudioUtil.Instance.PlayAudioFx(AlarmSound, loop: true);
    }

    public void EndAlarm()
    {
        frame.Play("DrommderOut");
        AudioUtil.Instance.FadeOutAudio(AlarmSound, AlarmFadeTime, FromCurrentVolume);
        context.DelayCall(AlarmStopDelay, () => AudioUtil.Instance.StopAudioFx(AlarmSound));
    }

    public void Howl(Action callback)
    {
        animator.Play("Drummder");
        context.DelayCall(HowlSoundDelay, () => PlaySound("drummodewolf"));
        context.DelayCall(HowlTime, callback);
    }

    /// <summary>He rests while the reels stop on a house game. Once he has sprung up, he doesn't go back to it.</summary>
    public void Lurk()
    {
        animator.Play(RestState);
        context.DelayCall(LurkTime, () =>
        {
            if (animator.State == RestState)
                animator.Play(RestState);
        });
    }

    public void SpringUp()
    {
        animator.Play("Open");
        context.DelayCall(OpenTime, Watch);
    }

    public void Watch() => animator.Play("LinkLoop");

    public void Blow()
    {
        PlaySound("respin_wind");
        animator.Play("Link");
        context.DelayCall(BlowTime, Watch);
    }
}
