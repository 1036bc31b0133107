using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Parlune.Server.Slots;

/// <summary>The random number generator of the rules. Not thread-safe.</summary>
public abstract class Chance
{
    protected abstract ulong Next();

    /// <summary>A whole number from 0 up to, not including, the limit; each is equally likely.</summary>
    public int Below(int limit)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(limit);
        // The high half of the product is the number. The few lowest products would favour some numbers: draw again.
        ulong product = (Next() >> 32) * (uint)limit;
        if ((uint)product < (uint)limit)
        {
            uint uneven = (uint)-limit % (uint)limit;
            while ((uint)product < uneven)
                product = (Next() >> 32) * (uint)limit;
        }
        return (int)(product >> 32);
    }

    /// <summary>A number from 0 up to, not including, 1.</summary>
    public double Unit() => (Next() >> 11) * (1d / (1ul << 53));

    public bool Happens(double probability) => Unit() < probability;

    /// <summary>An index, drawn in proportion to the weights.</summary>
    public int Pick(ReadOnlySpan<int> weights)
    {
        int sum = 0;
        foreach (int weight in weights)
            sum += weight;
        int left = Below(sum);
        int index = 0;
        while (left >= weights[index])
            left -= weights[index++];
        return index;
    }

    public T Pick<T>(Weighted<T>[] values)
    {
        int left = Below(values.Sum(value => value.Weight));
        int index = 0;
        while (left >= values[index].Weight)
            left -= values[index++].Weight;
        return values[index].Value;
    }

    public T OneOf<T>(IReadOnlyList<T> items) => items[Below(items.Count)];

    public T[] Shuffled<T>(IEnumerable<T> items) => Take(items, int.MaxValue);

    /// <summary>So many different items in random order; all of them where there are fewer.</summary>
    public T[] Take<T>(IEnumerable<T> items, int count)
    {
        T[] drawn = [.. items];
        count = Math.Min(count, drawn.Length);
        for (int i = 0; i < count; i++)
        {
            int other = i + Below(drawn.Length - i);
            (drawn[i], drawn[other]) = (drawn[other], drawn[i]);
        }
        return drawn[..count];
    }
}

/// <summary>An entry of a prize table in a machine's odds.</summary>
public readonly record struct Weighted<T>(T Value, int Weight);

/// <summary>Cryptographic random numbers: earlier results say nothing about later ones.</summary>
public sealed class SecureChance : Chance
{
    readonly ulong[] drawn = new ulong[512];
    int next = 512;

    protected override ulong Next()
    {
        if (next == drawn.Length)
        {
            RandomNumberGenerator.Fill(MemoryMarshal.AsBytes(drawn.AsSpan()));
            next = 0;
        }
        return drawn[next++];
    }
}

/// <summary>Repeatable random numbers: the same seed gives the same sequence (xoshiro256**).</summary>
public sealed class SeededChance : Chance
{
    ulong a, b, c, d;

    public SeededChance(long seed)
    {
        ulong state = (ulong)seed;
        a = Mix(ref state);
        b = Mix(ref state);
        c = Mix(ref state);
        d = Mix(ref state);
    }

    protected override ulong Next()
    {
        ulong result = BitOperations.RotateLeft(b * 5, 7) * 9;
        ulong shifted = b << 17;
        c ^= a;
        d ^= b;
        b ^= c;
        a ^= d;
        c ^= shifted;
        d = BitOperations.RotateLeft(d, 45);
        return result;
    }

    // Neighbouring seeds must start far apart (splitmix64).
    static ulong Mix(ref ulong state)
    {
        ulong value = state += 0x9E3779B97F4A7C15;
        value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
        value = (value ^ value >> 27) * 0x94D049BB133111EB;
        return value ^ value >> 31;
    }
}
