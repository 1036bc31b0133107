/*
 * Lends out symbol views, the longest idle first, and copies the template only when none is idle.
 * Each view knows its pool and comes back through SymbolView.Recycle.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The idle copies of one symbol template. They are never destroyed while the machine is open.</summary>
public class SymbolPool
{
    readonly Node containerTransform;
    readonly Node prefabTemplate;
    readonly SymbolConfig symbolConfig;
    readonly Queue<SymbolView> pool = [];

    public SymbolPool(Node container, Node template, SymbolConfig config, int initPoolSize)
    {
        containerTransform = container;
        prefabTemplate = template;
        symbolConfig = config;
        for (int i = 0; i < initPoolSize; i++)
            pool.Enqueue(MakeView());
    }

    public int symbolId => symbolConfig.SymbolId;

    public SymbolView GetSymbolView() => pool.TryDequeue(out var idle) ? idle : MakeView();

    SymbolView MakeView() => new(prefabTemplate.Copy(containerTransform), symbolConfig, this);

    /// <summary>
    /// Return a view only once per loan: queued twice, it would be given to two cells.
    /// </summary>
    public void Recycle(SymbolView view)
    {
        view.Reset();
        pool.Enqueue(view);
        view.Transform.SetParent(containerTransform, keepWorld: false);
    }

    /// <summary>
    /// Drops the references only; the nodes stay under the container.
    /// </summary>
    public void ClearPool() => pool.Clear();
}
