using Parlune.Engine;

namespace Hotfix;

/// <summary>Copies of a template for use again and again. A copy is in use exactly while it is active.</summary>
public sealed class ObjectPool
{
    readonly Node objTemplate;
    readonly List<Node> objList = [];
    readonly int size;

    /// <summary>Makes so many copies now, and as many again whenever none is free.</summary>
    public ObjectPool(Node template, int initalSize)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(initalSize, 1);
        objTemplate = template;
        size = initalSize;
        LargePool();
    }

    public Node GetObject()
    {
        var free = objList.Find(static node => !node.Active);
        if (free == null)
        {
            LargePool();
            free = objList[^1];
        }
        free.Active = true;
        return free;
    }

    public void PutObject(Node obj) => obj.Active = false;

    /// <summary>Destroys all copies, those in use too.</summary>
    public void Release()
    {
        foreach (var node in objList)
            node.Destroy();
        objList.Clear();
    }

    void LargePool()
    {
        for (int i = 0; i < size; i++)
        {
            var copy = objTemplate.Copy();
            copy.Active = false;
            objList.Add(copy);
        }
    }
}
