/*
 * Turns a tree of nodes into bytes and back. In both directions each part's own Transfer method
 * passes its fields, so their order is written down only there. Writer collects shared things in a
 * numbered table and refers to them by index; Reader rebuilds that table from front to back and
 * then the nodes. Format is a short hash over the sizes of all parts, by which a catalog for
 * another program is refused.
 */
using System.Security.Cryptography;
using System.Text;

namespace Parlune.Engine;

/// <summary>
/// A template as bytes: first everything its components share (texts, styles, clips), each once, then the nodes.
/// Sprites and sounds are kept by name and are found again in the atlases and sounds that were loaded before.
/// </summary>
public static class TemplateFile
{
    /// <summary>
    /// Stored as a byte, so the order of these names is part of the file format.
    /// </summary>
    enum Kind : byte { Text, Sprite, Sound, Record }

    static readonly Lazy<string> format = new(FindFormat);

    /// <summary>Changes when a component passes other fields than before: content of another format can't be read.</summary>
    public static string Format => format.Value;

    public static byte[] Write(Node template)
    {
        var writer = new Writer();
        writer.Write(template);
        return writer.ToArray();
    }

    /// <summary>The addresses of the atlases and sounds that a template names.</summary>
    public static IReadOnlyList<string> NeedsOf(Node template)
    {
        // A full write whose bytes are dropped: the needs are found on the way. Sorting makes the
        // list independent of the set's order.
        var writer = new Writer();
        writer.Write(template);
        return [.. writer.Needs.Order(StringComparer.Ordinal)];
    }

    internal static Node Read(byte[] bytes, Func<string, object?> find) => new Reader(bytes, find).Read();

    /// <summary>
    /// Lets a new instance of each part pass its fields and notes how much came. A part with 12
    /// bytes and 2 shared things adds its name and "12 2," to the text that is hashed.
    /// </summary>
    static string FindFormat()
    {
        var transfer = new Transfer();
        var shape = new StringBuilder();
        var node = new Node("");
        node.AddLayout();
        // Sorted, because reflection promises no order and the hash must be the same on each run.
        var parts = typeof(TemplateFile).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(ITransferable)) && type.GetConstructor([]) != null)
            .OrderBy(type => type.Name, StringComparer.Ordinal).Select(type => (ITransferable)Activator.CreateInstance(type)!);
        foreach (var part in parts.Append(node))
        {
            transfer.Rewind(writing: true);
            part.Transfer(transfer);
            shape.Append($"{part.GetType().Name} {transfer.Bytes.Length} {transfer.Objects.Count},");
        }
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(shape.ToString())))[..8];
    }

    static Type? Named(string name) => typeof(TemplateFile).Assembly.GetType($"{typeof(TemplateFile).Namespace}.{name}");

    sealed class Writer
    {
        readonly Transfer transfer = new();
        readonly MemoryStream records = new();
        readonly MemoryStream nodes = new();
        /// <summary>
        /// Index by thing, from 1 on; 0 stands for null. Equal texts share one index.
        /// </summary>
        readonly Dictionary<object, int> known = [];
        readonly BinaryWriter record;
        readonly BinaryWriter node;

        public Writer()
        {
            record = new BinaryWriter(records);
            node = new BinaryWriter(nodes);
        }

        public HashSet<string> Needs { get; } = [];

        public void Write(Node from)
        {
            node.Write(IndexOf(from.Name));
            Write(node, from);
            node.Write(from.Components.Count);
            foreach (var component in from.Components)
            {
                node.Write(IndexOf(NameOf(component)));
                Write(node, component);
            }
            node.Write(from.Children.Count);
            foreach (var child in from.Children)
                Write(child);
        }

        public byte[] ToArray()
        {
            // The count comes first because nothing else marks where the records end and the nodes
            // begin.
            var whole = new MemoryStream();
            whole.Write(BitConverter.GetBytes(known.Count));
            records.WriteTo(whole);
            nodes.WriteTo(whole);
            return whole.ToArray();
        }

        /// <summary>Numbers first, then the shared things by index. Those are written before, into their own part.</summary>
        void Write(BinaryWriter to, ITransferable part)
        {
            transfer.Rewind(writing: true);
            part.Transfer(transfer);
            // Both lists are copied before anything else happens: IndexOf may come back to this
            // method for a nested record, which rewinds the same transfer.
            var bytes = transfer.Bytes.ToArray();
            int[] shared = [.. transfer.Objects.ToArray().Select(IndexOf)];
            // With 8 bytes of numbers and 2 shared things this makes 4 + 8 + 4 + 2 × 4 = 24 bytes.
            to.Write(bytes.Length);
            to.Write(bytes);
            to.Write(shared.Length);
            foreach (int index in shared)
                to.Write(index);
        }

        int IndexOf(object? shared)
        {
            if (shared == null)
                return 0;
            if (known.TryGetValue(shared, out int index))
                return index;
            switch (shared)
            {
                case string text:
                    record.Write((byte)Kind.Text);
                    record.Write(text);
                    break;
                case Sprite sprite:
                    Needs.Add(sprite.Atlas);
                    record.Write((byte)Kind.Sprite);
                    record.Write(sprite.Atlas);
                    record.Write(sprite.Name);
                    break;
                case SoundClip sound:
                    Needs.Add(sound.Name);
                    record.Write((byte)Kind.Sound);
                    record.Write(sound.Name);
                    break;
                case ITransferable part:
                    // The record gets a stream of its own, as writing it may add other records to
                    // the table, which would land in its middle.
                    var own = new MemoryStream();
                    Write(new BinaryWriter(own), part);
                    record.Write((byte)Kind.Record);
                    record.Write(NameOf(part));
                    record.Write(own.ToArray());
                    break;
                default:
                    throw new InvalidDataException($"A template can't hold a {shared.GetType().Name}.");
            }
            // Numbered only after all that it holds: a style with a new text gets 2 when the text
            // got 1. The reader therefore meets only indexes it knows already. Records that hold
            // each other in a circle would never get here.
            known.Add(shared, known.Count + 1);
            return known.Count;
        }

        static string NameOf(ITransferable part)
        {
            // Only the short name is stored, so it is checked now that the reader will find the
            // same type by it.
            string name = part.GetType().Name;
            return Named(name) == part.GetType()
                ? name
                : throw new InvalidDataException($"A template can't hold a {name}: it is no part of the engine.");
        }
    }

    sealed class Reader(byte[] bytes, Func<string, object?> find)
    {
        readonly BinaryReader reader = new(new MemoryStream(bytes));
        readonly Transfer transfer = new();
        /// <summary>
        /// Starts with null, so that index 0 needs no special case.
        /// </summary>
        readonly List<object?> known = [null];

        public Node Read()
        {
            for (int count = reader.ReadInt32(); count > 0; count--)
                known.Add(ReadShared());
            return ReadNode();
        }

        /// <summary>
        /// Reads in exactly the order of Writer.Write: name, own fields, components, children.
        /// </summary>
        Node ReadNode()
        {
            var node = new Node(ReadKnown<string>());
            Pass(node);
            for (int count = reader.ReadInt32(); count > 0; count--)
            {
                var component = (Component)New(ReadKnown<string>());
                Pass(component);
                node.Add(component);
            }
            for (int count = reader.ReadInt32(); count > 0; count--)
                ReadNode().SetParent(node, keepWorld: false);
            return node;
        }

        object ReadShared()
        {
            var kind = (Kind)reader.ReadByte();
            // Each kind begins with a text: the text itself, the atlas, the sound or the type of a
            // record.
            string name = reader.ReadString();
            switch (kind)
            {
                case Kind.Text:
                    return name;
                case Kind.Sprite:
                    string sprite = reader.ReadString();
                    // An atlas that wasn't loaded, or a name that belongs to something else, ends
                    // here too.
                    return (find(name) as Atlas)?[sprite] ?? throw new InvalidDataException($"the sprite '{name}/{sprite}' is missing");
                case Kind.Sound:
                    return find(name) as SoundClip ?? throw new InvalidDataException($"the sound '{name}' is missing");
                default:
                    var record = New(name);
                    Pass(record);
                    return record;
            }
        }

        void Pass(ITransferable part)
        {
            // The part takes its fields from the stored ones; a rest means that it passes fewer
            // than when it was written.
            part.Transfer(Filled());
            if (!transfer.AtEnd)
                throw new InvalidDataException($"its {part.GetType().Name} was made for another version of the program");
        }

        Transfer Filled()
        {
            var values = reader.ReadBytes(reader.ReadInt32());
            var shared = new object?[reader.ReadInt32()];
            // Shared things were made earlier, so filling never nests and one transfer is enough.
            for (int i = 0; i < shared.Length; i++)
                shared[i] = known[reader.ReadInt32()];
            transfer.Fill(values, shared);
            return transfer;
        }

        T ReadKnown<T>() => (T)known[reader.ReadInt32()]!;

        /// <summary>
        /// The name comes from the file, so the type is checked before an instance is made.
        /// </summary>
        static ITransferable New(string type) => Named(type) is { } found && found.IsAssignableTo(typeof(ITransferable))
            ? (ITransferable)Activator.CreateInstance(found)!
            : throw new InvalidDataException($"there is no component {type}");
    }
}
