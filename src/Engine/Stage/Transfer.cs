using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Parlune.Engine;

/// <summary>Something that can pass its fields through a <see cref="Transfer"/>.</summary>
public interface ITransferable
{
    void Transfer(Transfer transfer);
}

/// <summary>
/// Passes fields one way or the other: the same method of a component writes them, reads them, copies them to
/// another instance and puts them back to the template's values.
/// </summary>
public sealed class Transfer
{
    byte[] bytes = new byte[256];
    readonly List<object?> objects = [];
    int byteAt;
    int objectAt;

    public bool Writing { get; private set; } = true;

    internal ReadOnlySpan<byte> Bytes => bytes.AsSpan(0, Length);
    internal IReadOnlyList<object?> Objects => objects;
    internal bool AtEnd => byteAt == Length && objectAt == objects.Count;
    int Length { get; set; }

    /// <summary>Starts over: empty for writing, or at the first value for reading.</summary>
    internal void Rewind(bool writing)
    {
        Writing = writing;
        byteAt = objectAt = 0;
        if (!writing)
            return;
        Length = 0;
        objects.Clear();
    }

    /// <summary>Gives something the values of another of its kind.</summary>
    internal void Pass(ITransferable from, ITransferable to)
    {
        Rewind(writing: true);
        from.Transfer(this);
        Rewind(writing: false);
        to.Transfer(this);
    }

    /// <summary>Takes in what was written elsewhere, to be read from the start.</summary>
    internal void Fill(ReadOnlySpan<byte> values, ReadOnlySpan<object?> shared)
    {
        Rewind(writing: true);
        Reserve(values.Length);
        values.CopyTo(bytes);
        Length = values.Length;
        objects.AddRange(shared);
        Rewind(writing: false);
    }

    /// <summary>Numbers, flags, enumerations, points and colours.</summary>
    public void Value<T>(ref T value) where T : unmanaged
    {
        int size = Unsafe.SizeOf<T>();
        if (Writing)
        {
            Reserve(byteAt + size);
            MemoryMarshal.Write(bytes.AsSpan(byteAt), in value);
            Length = byteAt + size;
        }
        else
        {
            if (byteAt + size > Length)
                throw new InvalidDataException("The template ends in the middle of a component.");
            value = MemoryMarshal.Read<T>(bytes.AsSpan(byteAt));
        }
        byteAt += size;
    }

    /// <summary>Texts, sprites, and records that are shared by all copies and never changed.</summary>
    public void Shared<T>(ref T? value) where T : class
    {
        if (Writing)
            objects.Add(value);
        else if (objectAt >= objects.Count)
            throw new InvalidDataException("The template ends in the middle of a component.");
        else
            value = (T?)objects[objectAt++];
    }

    /// <summary>A list whose entries are shared; the list itself belongs to each copy.</summary>
    public void Shared<T>(List<T> list) where T : class
    {
        int count = list.Count;
        Value(ref count);
        if (!Writing)
            list.Clear();
        for (int i = 0; i < count; i++)
        {
            T? item = Writing ? list[i] : null;
            Shared(ref item);
            if (!Writing)
                list.Add(item!);
        }
    }

    void Reserve(int length)
    {
        if (length > bytes.Length)
            Array.Resize(ref bytes, Math.Max(bytes.Length * 2, length));
    }
}
