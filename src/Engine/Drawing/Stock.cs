using System.Runtime.InteropServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>An image for a surface in memory, pixel for pixel, and where its corner lies. Blanks have none.</summary>
sealed record Stamp(SKImage? Image, int Left = 0, int Top = 0)
{
    public long Bytes => Image?.Info.BytesSize64 ?? 0;
}

/// <summary>A cache of stamps. Unused ones expire once it is half full; while it is full, nothing is added.</summary>
sealed class Stock<TKey>(long mostBytes, Func<TKey, Stamp> make) where TKey : notnull
{
    const int LongestIdle = 600;

    struct Slot
    {
        public Stamp? Stamp;
        public long FirstAsked;
        public long LastAsked;
    }

    readonly Dictionary<TKey, Slot> slots = [];
    long bytes;
    long swept;

    /// <summary>The stamp, made if need be; one that can wait is only made when it is asked for in a second frame.</summary>
    public Stamp? Find(TKey key, long frame, bool canWait)
    {
        if (frame - swept > LongestIdle)
            Sweep(frame);
        ref var slot = ref CollectionsMarshal.GetValueRefOrAddDefault(slots, key, out bool known);
        slot.LastAsked = frame;
        if (!known)
            slot.FirstAsked = frame;
        if (slot.Stamp == null && bytes < mostBytes && (!canWait || frame > slot.FirstAsked))
        {
            slot.Stamp = make(key);
            bytes += slot.Stamp.Bytes;
        }
        return slot.Stamp;
    }

    public void Clear()
    {
        foreach (var slot in slots.Values)
            slot.Stamp?.Image?.Dispose();
        slots.Clear();
        bytes = 0;
    }

    void Sweep(long frame)
    {
        swept = frame;
        foreach (var (key, slot) in slots)
        {
            // A rare symbol or digit would otherwise be painted anew in every few spins.
            if (frame - slot.LastAsked < LongestIdle || (slot.Stamp != null && bytes < mostBytes / 2))
                continue;
            slots.Remove(key);
            if (slot.Stamp is not { } stamp)
                continue;
            bytes -= stamp.Bytes;
            stamp.Image?.Dispose();
        }
    }
}
