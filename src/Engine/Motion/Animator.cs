namespace Parlune.Engine;

/// <summary>
/// Plays a node's states. The flow of the game hangs on it: a played state is readable at once, and a callback
/// comes once, at the next clip end, never inside the call and never after the node was hidden.
/// </summary>
public sealed class Animator : Component, IAnimate
{
    readonly List<AnimatorState> states = [];
    readonly List<TimedCall> calls = [];
    readonly List<Binding> bindings = [];
    string? initial;
    AnimatorState? current;
    string? asked;
    Action? pending;
    float time;
    bool over;
    bool missing;
    bool fresh = true;

    public List<AnimatorState> States => states;

    /// <summary>What plays when the node is shown; the first state unless said otherwise.</summary>
    public string? Initial { get => initial; set => initial = value; }

    /// <summary>The state that was played last, "" before the first.</summary>
    public string State => asked ?? current?.Name ?? "";

    /// <summary>Seconds into the current clip.</summary>
    public float Time => time;

    /// <summary>Hears the name of every clip that ends.</summary>
    public Action<string>? ClipEnded { get; set; }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(states);
        transfer.Shared(ref initial);
    }

    // ---- clips ----

    public AnimatorState? Find(string state) => states.Find(item => item.Name == state);

    /// <summary>Is there a clip whose name contains this text, in any case?</summary>
    public bool HasClip(string part) => states.Exists(item => item.Clip.Name.Contains(part, StringComparison.OrdinalIgnoreCase));

    /// <summary>Length of the clip with this name; else of the first whose name contains it; else 0.</summary>
    public float Length(string name)
    {
        var state = states.Find(item => item.Clip.Name == name) ?? states.Find(item => item.Clip.Name.Contains(name));
        return state?.Clip.Length ?? 0;
    }

    // ---- playing ----

    /// <summary>Starts a state from its beginning, or from a point in clip lengths.</summary>
    public void Play(string state, Action? ended = null, float from = 0)
    {
        if (ended != null)
            pending = ended;
        if (!Node.ActiveInTree)
        {
            asked = state;
            return;
        }
        Start(state, from);
    }

    /// <summary>Forgets the callback that waits for the next clip end.</summary>
    public void DropCallback() => pending = null;

    /// <summary>
    /// Calls at a time of a state's clip, once or in each run; a time past the end means at the end. Without such a
    /// state the first clip counts whose name contains the text. Calling again with the same clip and time replaces.
    /// </summary>
    public void CallAt(string state, float at, Action action, bool once = true)
    {
        var clip = (Find(state) ?? states.Find(item => item.Clip.Name.Contains(state, StringComparison.OrdinalIgnoreCase)))?.Clip;
        if (clip == null)
        {
            Stage.Log.Warning($"'{Node.Path}' has no clip '{state}' for a call at {at} s.");
            return;
        }
        at = Math.Clamp(at, 0, clip.Length);
        calls.RemoveAll(call => call.Clip == clip && call.Time == at);
        calls.Add(new TimedCall(clip, at, action, once));
    }

    public void DropCalls() => calls.Clear();

    void Start(string name, float from)
    {
        asked = null;
        var state = Find(name);
        missing = state == null;
        over = false;
        if (state == null)
        {
            asked = name;
            if (name.Length > 0)
                Stage.Log.Warning($"'{Node.Path}' has no state '{name}'.");
            return;
        }
        current = state;
        time = state.Clip.Length * (state.Loop ? from % 1 : Math.Min(from, 1));
        Bind(state.Clip);
        Pose();
    }

    protected override void OnEnabled()
    {
        if (!fresh)
            return;
        fresh = false;
        if ((asked ?? initial ?? (states.Count > 0 ? states[0].Name : null)) is { } state)
            Start(state, 0);
    }

    // Switched off, an animator stands still and goes on later; hidden, it forgets.
    protected override void OnDisabled()
    {
        if (Node.ActiveInTree)
            return;
        fresh = true;
        asked = null;
        pending = null;
        calls.Clear();
    }

    void IAnimate.Animate()
    {
        if (missing)
        {
            missing = false;
            End(State);
            return;
        }
        if (current is not { } state || over)
            return;
        var clip = state.Clip;
        float before = time;
        time += Stage.Clock.Delta;
        bool ends = time >= clip.Length;
        if (calls.Count > 0 && !RunCalls(state, before, ends ? clip.Length : time, ends))
            return;
        if (!ends)
        {
            Pose();
            return;
        }
        if (state.Loop && clip.Length > 0)
            time %= clip.Length;
        else
        {
            time = clip.Length;
            over = true;
        }
        Pose();
        End(clip.Name);
        if (current == state && over && !missing && Running && state.Next != null)
            Start(state.Next, 0);
    }

    void End(string clip)
    {
        var callback = pending;
        pending = null;
        ClipEnded?.Invoke(clip);
        callback?.Invoke();
    }

    /// <summary>Runs what is due between two times; false when a call has changed the state.</summary>
    bool RunCalls(AnimatorState state, float from, float to, bool ends)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            var call = calls[i];
            if (call.Clip != state.Clip || call.Time < from || call.Time > to || (call.Time == to && !ends))
                continue;
            if (call.Once)
                calls.RemoveAt(i--);
            float was = time;
            call.Action();
            if (current != state || time != was || !Running)
                return false;
        }
        return true;
    }

    // ---- pose ----

    /// <summary>Finds what the clip moves, and puts back to rest what only the clip before had moved.</summary>
    void Bind(Clip clip)
    {
        foreach (var binding in bindings)
            binding.Track = null;
        foreach (var track in clip.Tracks)
        {
            var binding = bindings.Find(item => item.Path == track.Path && item.Channel == track.Channel);
            if (binding == null)
            {
                if (Binding.Find(Node, track) is not { } found)
                {
                    Stage.Log.Warning($"Clip '{clip.Name}' of '{Node.Path}' moves '{track.Path}', which is not there.");
                    continue;
                }
                bindings.Add(binding = found);
            }
            binding.Track = track;
        }
        foreach (var binding in bindings)
        {
            if (binding.Track == null)
                binding.Rest();
        }
    }

    void Pose()
    {
        foreach (var binding in bindings)
            binding.Apply(time);
    }

    readonly record struct TimedCall(Clip Clip, float Time, Action Action, bool Once);
}
