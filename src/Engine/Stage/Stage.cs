using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Everything a game stands on: the tree of nodes, the clock, pointer and keys, sound, assets and preferences.
/// A host drives it, one <see cref="Step"/> and one <see cref="Draw"/> a frame. All game code runs on the host's
/// thread; others hand over through <see cref="Post"/>.
/// </summary>
public sealed class Stage : IDisposable
{
    // When more seconds than these are missing, the computer has slept.
    const double LongestHalt = 60;

    readonly Lock gate = new();
    readonly AutoResetEvent arrived = new(false);
    List<Action> posted = [];
    List<Action> running = [];
    CancellationTokenSource life = new();
    double fixedTime;
    int outstanding;
    int working;

    public Stage(StageOptions options)
    {
        Log = options.Log;
        DataFolder = options.DataFolder;
        Clock = options.Clock;
        Random = new Random(options.Seed);
        Root = new Node(this);
        Updates = new UpdateList(Log);
        Routines = new Routines(Clock, Log);
        Tweens = new Tweens(this);
        Screen = new Screen(this, options.Window);
        Picture = new DrawList(this);
        Pointer = new Pointer(this);
        Keys = new Keys();
        Sound = new Sound(options.Speaker);
        Preferences = new Preferences(options.DataFolder, Log);
        Assets = new Assets(this, options.ContentFolders, Path.Combine(options.DataFolder, "content"), options.DecodeAhead);
    }

    public Node Root { get; }
    public Clock Clock { get; }
    public Random Random { get; }
    public Routines Routines { get; }
    public Tweens Tweens { get; }
    public Screen Screen { get; }
    public Pointer Pointer { get; }
    public Keys Keys { get; }
    public Sound Sound { get; }
    public Preferences Preferences { get; }
    public Assets Assets { get; }
    public Log Log { get; }

    /// <summary>Where this player's files lie.</summary>
    public string DataFolder { get; }
    internal UpdateList Updates { get; }
    internal DrawList Picture { get; }

    /// <summary>For values on their way from a template to its copies; kept, so that nothing is allocated for it.</summary>
    internal Transfer Transfer { get; } = new();

    /// <summary>The window was minimised (true) or restored. A computer that has slept tells both when it wakes.</summary>
    public event Action<bool>? Paused;

    /// <summary>The window got (true) or lost the keyboard focus.</summary>
    public event Action<bool>? Focused;

    /// <summary>Tells the time now and then during a pause, when no frame is played and the clock stands still.</summary>
    public event Action<DateTimeOffset>? Lingering;

    /// <summary>The player closes the program.</summary>
    public event Action? Quitting;

    public bool QuitRequested { get; private set; }

    /// <summary>Requests that still await an answer; a host without a window holds the clock meanwhile.</summary>
    public int Outstanding => Volatile.Read(ref outstanding);

    /// <summary>A request goes out. Each one is ended once, after its answer was posted.</summary>
    public void BeginOutside() => Interlocked.Increment(ref outstanding);

    public void EndOutside()
    {
        Interlocked.Decrement(ref outstanding);
        arrived.Set();
    }

    /// <summary>Work of the engine's own that surely ends, like reading files: it is waited for however busy the machine is.</summary>
    internal int Working => Volatile.Read(ref working);

    internal void BeginWork() => Interlocked.Increment(ref working);

    internal void EndWork()
    {
        Interlocked.Decrement(ref working);
        arrived.Set();
    }

    /// <summary>
    /// Works off the main thread and hands the outcome over at the start of a frame. <see cref="Clear"/> cancels the
    /// work and silences it. Without <paramref name="failed"/> a failure goes to the log.
    /// </summary>
    public void Outside<T>(Func<CancellationToken, Task<T>> work, Action<T> done, Action<Exception>? failed = null)
    {
        var cut = life.Token;
        BeginOutside();
        Task.Run(async () =>
        {
            Action outcome;
            try
            {
                var result = await work(cut);
                outcome = () => done(result);
            }
            catch (Exception exception)
            {
                outcome = () => (failed ?? Log.Error)(exception);
            }
            Post(() =>
            {
                if (!cut.IsCancellationRequested)
                    outcome();
            });
            EndOutside();
        });
    }

    /// <summary>Runs an action at the start of the next frame. Any thread may call, as it may begin and end work outside.</summary>
    public void Post(Action action)
    {
        lock (gate)
            posted.Add(action);
        arrived.Set();
    }

    /// <summary>Waits in real time until another thread posts something, and runs it.</summary>
    internal void AwaitPosted(TimeSpan atMost)
    {
        arrived.WaitOne(atMost);
        RunPosted();
    }

    /// <summary>One frame of the game.</summary>
    public void Step(double seconds)
    {
        Clock.Advance(seconds);
        RunPosted();
        Pointer.Update();
        for (fixedTime += seconds; fixedTime >= Clock.FixedStep; fixedTime -= Clock.FixedStep)
            Updates.FixedUpdate();
        Updates.Update();
        Routines.Run(endOfFrame: false);
        Updates.Animate();
        Tweens.Run();
        Updates.LateUpdate();
        Routines.Run(endOfFrame: true);
        Keys.EndFrame();
        Sound.Update();
    }

    /// <summary>Hands over what other threads have posted, without letting time pass.</summary>
    internal void RunPosted()
    {
        lock (gate)
            (posted, running) = (running, posted);
        // By index, as a restart among them drops the rest.
        for (int i = 0; i < running.Count; i++)
            Guard(running[i]);
        running.Clear();
    }

    /// <summary>Draws the stage into a surface of so many pixels.</summary>
    public void Draw(SKCanvas canvas, int width, int height) => Picture.Draw(canvas, width, height);

    /// <summary>Gives what a large scene has left behind back to the system. It takes a few frames' time.</summary>
    public void TrimMemory()
    {
        Picture.DropCaches();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        ImageMemory.Trim();
    }

    /// <summary>Runs a callback whose failure must not stop the frame.</summary>
    public void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    /// <summary>The first node in tree order with this name or path ending, hidden ones included.</summary>
    public Node? Find(string tail) => Root.FindDeep(tail);

    internal bool IsPaused { get; private set; }

    public void Pause(bool paused)
    {
        IsPaused = paused;
        Guard(() => Paused?.Invoke(paused));
    }

    /// <summary>
    /// Lets the clock follow the computer's. Nothing tells of a sleep before it begins, so the pause that it was is made up
    /// for here.
    /// </summary>
    internal void FollowClock(DateTimeOffset now)
    {
        bool slept = !IsPaused && Clock.Missed(now) > LongestHalt;
        if (slept)
            Pause(true);
        Clock.Follow(now);
        if (slept)
            Pause(false);
    }

    public void Focus(bool focused)
    {
        if (!focused)
        {
            Pointer.Cancel();
            Keys.Lose();
        }
        Guard(() => Focused?.Invoke(focused));
    }

    public void Linger(DateTimeOffset now) => Guard(() => Lingering?.Invoke(now));

    public void Quit()
    {
        if (QuitRequested)
            return;
        QuitRequested = true;
        Guard(() => Quitting?.Invoke());
    }

    /// <summary>
    /// Drops all that the game module has left: nodes, tweens, routines, work outside, pending loads, sounds and
    /// listeners. The preferences that it has set are on the disk then. The start scene is built anew by its owner.
    /// </summary>
    public void Clear()
    {
        life.Cancel();
        life = new CancellationTokenSource();
        Root.DestroyChildren();
        Tweens.Clear();
        Routines.Clear();
        Pointer.Clear();
        Sound.Clear();
        Assets.Clear();
        Paused = null;
        Focused = null;
        Lingering = null;
        Quitting = null;
        lock (gate)
            posted.Clear();
        running.Clear();
        Preferences.Flush();
    }

    internal void TreeChanged() => Picture.TreeChanged();

    public void Dispose()
    {
        Clear();
        Assets.Dispose();
        Sound.Dispose();
        Picture.Dispose();
    }
}
