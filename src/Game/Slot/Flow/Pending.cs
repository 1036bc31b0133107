/*
 * Moves symbol views between pools and the containers that show them, and declares the types
 * through which a machine is set up, animated and heard. A pool hands out an idle view or copies
 * its template; a container takes the view in UpdateSymbol and sends the former one back through
 * Recycle. Each view remembers its pool, so a container needs to know nothing about pools.
 * SlotContextInitializer lists what each machine has to supply, while the remaining types are
 * mostly small bases and entry points.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

// The surface that the machine model needs of the flow's views and handlers until they land, each in a file of its own.

public class SymbolView(Node node, SymbolConfig inSymbolConfig, SymbolPool inPool) : SlotView(node)
{
    public SymbolConfig SymbolConfig { get; private set; } = inSymbolConfig;
    public int SymbolId => SymbolConfig.SymbolId;
    public int ZOffset => SymbolConfig.ZOffset;
    /// <summary>
    /// Changes the config only; Recycle still returns the view to the pool it was made for.
    /// </summary>
    public void UpdateConfig(SymbolConfig config) => SymbolConfig = config;
    public void UpdateSymbolExtraData(SymbolExtraInfo? info) => info?.UpdateExtraInfo(this);
    public void Recycle() => inPool.Recycle(this);
}

public class SymbolContainerView : SlotView
{
    readonly SortingGroup sortingGroup;

    public SymbolContainerView(Node node) : base(node) => sortingGroup = node.GetOrAdd<SortingGroup>();

    public SymbolView? symbolView { get; private set; }
    public SymbolContainerView? ReferenceContainerView { get; set; }
    public bool DoneActionTag { get; set; }
    public bool IsEmpty => symbolView == null;
    public Node? GetSymbolGameObject() => symbolView?.Transform;
    public void UpdateSortingLayer(string layerName) => sortingGroup.Layer = Layers.Named(layerName);
    /// <summary>
    /// Adds the offset of the symbol held now, 0 when empty: order 10 with offset 3 gives 13.
    /// UpdateSymbol doesn't repeat this, so call it again after a change.
    /// </summary>
    public void UpdateSortingOrder(int order) => sortingGroup.Order = order + (symbolView?.ZOffset ?? 0);

    /// <summary>
    /// The former symbol goes back to its pool before the new one moves in; null just empties the
    /// container.
    /// </summary>
    public void UpdateSymbol(SymbolView? view)
    {
        symbolView?.Recycle();
        symbolView = view;
        // Dropped with each change of symbol, so a caller that needs a reference sets it
        // afterwards.
        ReferenceContainerView = null;
        view?.Transform.SetParent(transform, keepWorld: false);
    }
}

public class SymbolPool(Node container, Node template, SymbolConfig config, int initPoolSize)
{
    /// <summary>
    /// The size only reserves room in the queue; views are made when first asked for.
    /// </summary>
    readonly Queue<SymbolView> pool = new(initPoolSize);

    /// <summary>
    /// An idle view comes back with the config and extra data it last had, as nothing is reset
    /// here.
    /// </summary>
    public SymbolView GetSymbolView() => pool.TryDequeue(out var idle) ? idle : new SymbolView(template.Copy(), config, this);

    /// <summary>
    /// Call it once per use: a view queued twice would be handed to two containers.
    /// </summary>
    public void Recycle(SymbolView view)
    {
        pool.Enqueue(view);
        view.Transform.SetParent(container, keepWorld: false);
    }

    /// <summary>
    /// Forgets the idle views; their nodes stay under the container.
    /// </summary>
    public void ClearPool() => pool.Clear();
}

public class SpinUiView(Node node) : SlotView(node);

public class JackpotView(Node node) : SlotView(node);

public class SlotTitleView(Node node) : SlotView(node);

public interface IPanelAnimationPlayController
{
    void BindPanelView(PanelView panelView);
}

public abstract class ReelAnimationLogicHandler
{
    public bool EarlyStopTriggered { get; set; }
    public virtual void OnAllReelSpinningEnd(PanelView panelView) { }
    /// <summary>
    /// The default goes on at once. An override has to call the continuation when its own show is
    /// over, while the other methods here are plain notices.
    /// </summary>
    public virtual void OnReelStop(PanelView panelView, ReelView reelView, Action continuation) => continuation();
    public virtual void OnReelStartBounce(PanelView panelView, ReelView reelView) { }
    public virtual void ShowDrum(PanelView panelView, ReelView reelView) { }
}

public abstract class SlotContextInitializer(int inSubjectId)
{
    public int SubjectId { get; } = inSubjectId;
    public abstract MachineConfig InitializeMachineConfig(ISlotResourceProvider resourceProvider);
    public abstract void AddBasicMachineState(MachineState state);
    public abstract void InitializeMachineState(MachineState state);
    public abstract void PrepareResource(SlotContext context);
    public abstract void InitializeSlotView(SlotContext context);
    public abstract void AdaptSlotContextView(SlotContext context);
    public abstract Dictionary<LogicHandlerType, IProcessLogicHandler> RegisterLogicHandler(SlotContext context);
    public abstract SequenceProcessController BuildProcessStructure(IProcessContext context);
    /// <summary>
    /// A null value stands for a step without a handler.
    /// </summary>
    public abstract Dictionary<ProcessType, IProcessLogicHandler?> BindingLogicAndProcess(SlotContext context);
    public abstract bool IsSubRoundLoopFinish(MachineState state);
    public abstract RoomEnterInfo GetRoomEnterInfo();
    public abstract SpinResult GetSpinResult();
}

public class AudioUtil
{
    public static AudioUtil Instance { get; private set; } = new();
    /// <summary>
    /// Replaces the instance, so read Instance at each use instead of keeping it.
    /// </summary>
    public static void Initialization(ISlotLogicContext context) => Instance = new AudioUtil();
    public void PauseMusic() { }
    public void UnPauseMusic() { }
    public void OnMusicEnabled(bool enabled) { }
    public void StopAudioFx(string clipName) { }
    public void OnDestroy() { }
}

public class SlotDialog(Node node)
{
    public Node Transform => node;
}

public class GameRuleDialog(Node node) : SlotDialog(node)
{
    public void InitializeWith(SlotContext slotContext, Action closeCallback) { }
}

public class SlotDialogUtil
{
    /// <summary>
    /// Made once and, unlike the one of AudioUtil, never replaced.
    /// </summary>
    public static SlotDialogUtil Instance { get; } = new();
    public void BindingContext(ISlotLogicContext context) { }
    public T? ShowDialog<T>(string address) where T : SlotDialog => null;
    public void OnDestroy() { }
}
