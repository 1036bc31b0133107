using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Puts copies of the templates that a machine can't do without on its stage.</summary>
public static class MachineTemplates
{
    /// <summary>Puts a copy of a template on the machine's stage, or below another node.</summary>
    public static Node AddToMachine(this ISlotLogicContext context, string address, Node? parent = null) =>
        context.ResourceProvider.AddBelow(address, parent ?? context.GetTransform());

    /// <summary>Puts a copy of a template on the machine's stage, at this position.</summary>
    public static Node AddToMachine(this ISlotLogicContext context, string address, Vector3 position)
    {
        var node = context.AddToMachine(address);
        node.Position = position;
        return node;
    }

    public static Node AddBelow(this ISlotResourceProvider resources, string address, Node parent)
    {
        var node = resources.GetSlotPrefab(address) ?? throw new InvalidDataException($"The machine has no '{address}'.");
        node.SetParent(parent, keepWorld: false);
        return node;
    }

    /// <summary>Draws the node with all below it as one, at this order of a layer.</summary>
    public static void SortAt(this Node node, int layer, int order)
    {
        var group = node.GetOrAdd<SortingGroup>();
        (group.Layer, group.Order) = (layer, order);
    }
}
