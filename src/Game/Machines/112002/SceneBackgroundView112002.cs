/*
 * Animates the mermaid and the whirl of the background. Update counts the time since her last
 * animation and picks an idle one when it runs out; touches and wins go through the same
 * PlayMermaid, which restarts that time. The move methods take her away for the respins and bring
 * her back, with a swim or at once.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>The lagoon: its mermaid, and the whirl behind which the panels change.</summary>
public class SceneBackgroundView112002 : SceneBackgroundView
{
    const float IdleChangeTime = 8;

    // She leans to the left before she darts off to the right, and comes back the same way.
    const float LeanTime = .3f, DartTime = .5f;
    const float LeanScale = 1.1f, AwayScale = .6f;
    static readonly Vector3 Leaning = new(-1.5f, 0, 0);
    static readonly Vector3 Away = new(6.32f, -1.63f, 0);
    static readonly string[] sIdleState = ["Idle2", "Idle3"];

    readonly Animator animatorMermaid;
    readonly Node transTransition;
    float tIdlePass;

    public SceneBackgroundView112002(Node node) : base(node)
    {
        animatorMermaid = node.Need<Animator>("Root/BGMermaid/Slot_112002_Mermaid");
        Mermaid.GetOrAdd<PointerEventCustomHandler>().BindingPointerDown(_ => PlayTouchAnim());
        transTransition = node.Need("Root/Transition/Slot_112002_WheelT");
        transTransition.Active = false;
    }

    Node Mermaid => animatorMermaid.Node;

    public override void Update()
    {
        tIdlePass += Launch.Stage.Clock.Delta;
        if (tIdlePass > IdleChangeTime)
            PlayMermaid(sIdleState[Launch.Stage.Random.Next(sIdleState.Length)]);
    }

    public void PlayTouchAnim()
    {
        // Asked before the new state is played; a press while she is still in Touch makes no
        // second sound.
        if (animatorMermaid.State != "Touch")
            MachineAudio.PlaySound("Touch");
        PlayMermaid("Touch");
    }

    public void PlayWinAnim() => PlayMermaid("Win");

    /// <summary>
    /// The whirl hides itself when its animation ends, in both directions.
    /// </summary>
    public void PlayTransition(bool isReverse) =>
        transTransition.Replay(isReverse ? "DisAppear" : "Appear", () => transTransition.Active = false);

    public void PlayMermaildMoveOut(bool needAnim)
    {
        if (needAnim)
        {
            // The inner call comes first: she leans for .3 seconds, darts for .5, and is hidden
            // after .8.
            Swim(Swim(NewSequence(), Leaning, LeanScale, LeanTime), Away, AwayScale, DartTime).Do(() => Mermaid.Active = false);
            return;
        }
        // Puts her where the swim would have ended, so that a later move in starts from the right
        // place.
        Mermaid.Active = false;
        (Mermaid.Position, Mermaid.Scale) = (Away, new Vector3(AwayScale));
    }

    public void PlayMerMaidMoveIn(bool needAnim)
    {
        // Shown first, as both ways of moving out leave her hidden.
        Mermaid.Active = true;
        // The times are swapped against the way out: the long stretch from Away to Leaning takes
        // .5 seconds, the short one home .3.
        if (needAnim)
            Swim(Swim(NewSequence(), Leaning, LeanScale, DartTime), Vector3.Zero, 1, LeanTime);
        else
            (Mermaid.Position, Mermaid.Scale) = (Vector3.Zero, Vector3.One);
    }

    void PlayMermaid(string state)
    {
        ResetTrigger();
        animatorMermaid.Play(state);
    }

    void ResetTrigger() => tIdlePass = 0;

    Sequence NewSequence() => Launch.Stage.Tweens.Sequence(transform);

    /// <summary>
    /// Adds one stretch after those before it, with position and scale changing together.
    /// </summary>
    Sequence Swim(Sequence before, Vector3 to, float scale, float time) =>
        before.Then(Mermaid.TweenPosition(to, time)).With(Mermaid.TweenScale(scale, time));
}
