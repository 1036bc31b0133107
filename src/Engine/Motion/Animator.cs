namespace Parlune.Engine;

/// <summary>
/// Plays a node's states. The game's flow depends on it: a played state is readable at once, and a callback
/// comes once, at the next clip end, never inside the call and never after the node was hidden.
/// </summary>
public sealed class Animator : Component, IAnimate
{
    readonly List<AnimatorState> states = [];
    readonly List<TimedCall> calls = [];
    readonly List<TimedCall> due = [];
    readonly List<Binding> bindings = [];
    AnimatorState? current;
    string? asked;
    float askedFrom;
    string? missing;
    Action? pending;
    float time;
    bool over;
    int plays;
    bool fresh = true;

    /// <summary>The first one plays whenever the node is shown, unless the animator <see cref="KeepsState"/>.</summary>
    public List<AnimatorState> States => states;

    /// <summary>
    /// Its state says something that outlasts hiding the node, such as a padlock or a night look: it goes on where it was.
    /// </summary>
    public bool KeepsState { get; set; }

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
    }

    public AnimatorState? Find(string state)
    {
        foreach (var item in states)
        {
            if (item.Name == state)
                return item;
        }
        return null;
    }

    /// <summary>Is there a clip whose name contains this text, in any case?</summary>
    public bool HasClip(string part) => ClipLike(part) != null;

    /// <summary>Length of the clip with this name; else of the first whose name contains it; else 0.</summary>
    public float Length(string name)
    {
        Clip? like = null;
        foreach (var state in states)
        {
            if (state.Clip.Name == name)
                return state.Clip.Length;
            if (like == null && state.Clip.Name.Contains(name))
                like = state.Clip;
        }
        return like?.Length ?? 0;
    }

    Clip? ClipLike(string part) =>
        states.Find(item => item.Clip.Name.Contains(part, StringComparison.OrdinalIgnoreCase))?.Clip;

    /// <summary>
    /// Starts a state from its beginning, or from a point in clip lengths. A state that is missing leaves the old one
    /// running and counts as a clip of no length.
    /// </summary>
    public void Play(string state, Action? ended = null, float from = 0)
    {
        if (ended != null)
            pending = ended;
        if (Node.ActiveInTree)
            Start(state, from);
        else
            (asked, askedFrom, fresh) = (state, from, true);
    }

    /// <summary>Forgets the callback that waits for the next clip end.</summary>
    public void DropCallback() => pending = null;

    /// <summary>
    /// Calls at a time of a state's clip, once or in each run; a time past the end means at the end. Without such a
    /// state the first clip counts whose name contains the text. Calling again with the same clip and time replaces.
    /// </summary>
    public void CallAt(string state, float at, Action action, bool once = true)
    {
        var clip = Find(state)?.Clip ?? ClipLike(state);
        if (clip == null)
        {
            Node.Stage?.Log.Error($"'{Node.Path}' has no clip '{state}' for a call at {at} s.");
            return;
        }
        at = Math.Clamp(at, 0, clip.Length);
        calls.RemoveAll(call => call.Clip == clip && call.Time == at);
        int place = calls.FindIndex(call => call.Time > at);
        calls.Insert(place < 0 ? calls.Count : place, new TimedCall(clip, at, action, once));
    }

    void Start(string name, float from)
    {
        fresh = false;
        plays++;
        if (Find(name) is not { } state)
        {
            asked = missing = name;
            if (name.Length > 0)
                Node.Stage?.Log.Error($"'{Node.Path}' has no state '{name}'.");
            return;
        }
        asked = missing = null;
        over = false;
        current = state;
        time = state.Clip.Length * (state.Loop ? from % 1 : Math.Min(from, 1));
        Bind(state.Clip);
        Pose();
    }

    protected override void OnEnabled()
    {
        if (!fresh)
            return;
        if (asked != null)
            Start(asked, askedFrom);
        else if (states.Count > 0)
            Start(states[0].Name, 0);
    }

    // A disabled animator pauses and resumes later; a hidden one loses its callbacks, and mostly its state.
    protected override void OnDisabled()
    {
        if (Node.ActiveInTree)
            return;
        fresh = !KeepsState;
        asked = missing = null;
        pending = null;
        calls.RemoveAll(static call => call.Once);
    }

    void IAnimate.Animate()
    {
        if (missing is { } name)
        {
            missing = null;
            End(name);
        }
        float left = Stage.Clock.Delta;
        while (left > 0 && Running && !over && current != null)
            left = Move(current, left);
    }

    /// <summary>Moves on up to the clip's end, and returns the seconds that are left for what comes after it.</summary>
    float Move(AnimatorState state, float seconds)
    {
        var clip = state.Clip;
        int play = plays;
        float from = time;
        float left = from + seconds - clip.Length;
        bool ends = left >= 0;
        time = ends ? clip.Length : from + seconds;
        Pose();
        if (calls.Count > 0)
            RunCalls(clip, from, ends);
        if (!ends || play != plays || !Running)
            return 0;
        if (state.Loop && clip.Length > 0)
            time = 0;
        else
            over = true;
        End(clip.Name);
        if (play != plays || !Running)
            return 0;
        if (over && state.Next != null)
            Start(state.Next, 0);
        // States without a length follow each other frame by frame, so that a ring of them ends the loop.
        return clip.Length > 0 ? left : 0;
    }

    void End(string clip)
    {
        var callback = pending;
        pending = null;
        try
        {
            ClipEnded?.Invoke(clip);
        }
        catch (Exception exception)
        {
            Stage.Log.Error(exception);
        }
        if (callback != null && Node.ActiveInTree)
            Stage.Guard(callback);
    }

    void RunCalls(Clip clip, float from, bool ends)
    {
        int play = plays;
        due.Clear();
        foreach (var call in calls)
        {
            if (call.Clip == clip && call.Time >= from && (call.Time < time || ends))
                due.Add(call);
        }
        foreach (var call in due)
        {
            if (play != plays || !Running)
                return;
            if (call.Once ? calls.Remove(call) : calls.Contains(call))
                Stage.Guard(call.Action);
        }
    }

    /// <summary>Finds what the clip moves, and puts back to rest what only the clip before had moved.</summary>
    void Bind(Clip clip)
    {
        foreach (var binding in bindings)
            binding.Track = null;
        foreach (var track in clip.Tracks)
        {
            if (BindingOf(track, clip) is { } binding)
                binding.Track = track;
        }
        for (int i = 0; i < bindings.Count; i++)
        {
            if (bindings[i].Track == null)
                bindings[i].Rest();
        }
    }

    Binding? BindingOf(Track track, Clip clip)
    {
        foreach (var binding in bindings)
        {
            if (binding.IsFor(track))
                return binding;
        }
        if (Binding.Find(Node, track) is { } found)
        {
            bindings.Add(found);
            return found;
        }
        Node.Stage?.Log.Warning($"Clip '{clip.Name}' of '{Node.Path}' moves '{track.Path}', which is not there.");
        return null;
    }

    // By index, as showing a child can run game code that plays another state.
    void Pose()
    {
        for (int i = 0; i < bindings.Count; i++)
            bindings[i].Apply(time);
    }

    sealed record TimedCall(Clip Clip, float Time, Action Action, bool Once);
}
