using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>A pool of copies of one template. A copy finds its way back by its name.</summary>
public sealed class PrefabPool
{
    static readonly Dictionary<string, PrefabPool> prefabPools = [];

    readonly string address;
    readonly Node prefabTemplate;
    readonly Node poolContainer;
    readonly Queue<Node> pool = [];

    public PrefabPool(Node template, int initPoolSize)
    {
        address = $"{template.Name}(Clone)";
        prefabTemplate = template;
        poolContainer = new Node(template.Name, Launch.Stage.Root) { Active = false };
        prefabPools[address] = this;
        for (int i = 0; i < initPoolSize; i++)
            Recycle(Create());
    }

    /// <summary>Gives a copy back to its pool; without one it is destroyed.</summary>
    public static void RecyclePrefab(Node copy)
    {
        if (prefabPools.TryGetValue(copy.Name, out var pool))
            pool.Recycle(copy);
        else
            copy.Destroy();
    }

    public Node GetPrefab() => pool.TryDequeue(out var copy) ? copy : Create();

    public void Recycle(Node copy)
    {
        pool.Enqueue(copy);
        copy.SetParent(poolContainer, keepWorld: false);
    }

    /// <summary>Destroys the waiting copies; those in use stay where they are.</summary>
    public void ClearPool()
    {
        prefabPools.Remove(address);
        pool.Clear();
        poolContainer.Destroy();
    }

    Node Create()
    {
        var copy = prefabTemplate.Copy();
        copy.GetOrAdd<MonoCustomDataProxy>().SetCustomData(this);
        return copy;
    }
}
