namespace Parlune.Engine;

/// <summary>Work that is done once and not frame after frame.</summary>
[Flags]
public enum OneOff
{
    None = 0,

    /// <summary>Something is sent, or has come in from another thread or from the pointer.</summary>
    Message = 1,

    /// <summary>The game moves on: a reel starts or stops, a prize of the answer comes into sight.</summary>
    Step = 2,

    /// <summary>A tween is made or begins, or an animation or a delay calls back.</summary>
    Animation = 4,

    /// <summary>A pool, a list or a cache of images has to take in something new, or make room for it.</summary>
    FirstUse = 8,
}

/// <summary>While reels spin, only a frame that does one-off work may allocate. Such work is noted here, for the bench to tell.</summary>
public static class OneOffWork
{
    [ThreadStatic]
    static OneOff noted;

    public static void Note(OneOff work) => noted |= work;

    /// <summary>Notes it if the list has to grow for so many more items.</summary>
    public static void NoteGrowth<T>(List<T> list, int more = 1)
    {
        if (list.Count + more > list.Capacity)
            Note(OneOff.FirstUse);
    }

    /// <summary>What this thread has done since it asked last.</summary>
    public static OneOff Take()
    {
        var work = noted;
        noted = OneOff.None;
        return work;
    }
}
