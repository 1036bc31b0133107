/*
 * Stands in for everything that slot code asks of its surroundings: one object is the logic
 * context, the service provider and the resource provider. The constructor parses the
 * configuration and sets up the states; after that a test feeds answers through Spin or Enter,
 * closes rounds with EndRound and reads the states or the reels from BuildPanel. Start instead
 * runs a real SlotContext, for which this object provides services and resources only. What slot
 * code asks for is recorded in Delayed, Answer, Fail and Requests, so that the test decides when,
 * and whether, something happens.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Parlune.Game.Tests.Slot;

/// <summary>
/// A machine without the game around it: its states, and reels with real cells and symbols on a bare stage. Classes
/// that use it belong to the collection of TestGame, as there is one stage at a time.
/// </summary>
sealed class TestMachine : ISlotLogicContext, ISlotServiceProvider, ISlotResourceProvider, IDisposable
{
    /// <summary>
    /// Five columns of three rows. The four symbols share one prefab, so that GetSlotSymbol serves
    /// them all from a single pool.
    /// </summary>
    public const string OnePanel = """
        {"basicProperty":{"SubjectId":111001},
        "panels":[{"ColNum":5,"RowNum":[3],"WinLineIndex":0}],
        "symbols":[[{"SymbolId":1,"PrefabName":"S"},{"SymbolId":2,"PrefabName":"S"},{"SymbolId":1000,"PrefabName":"S"},{"SymbolId":1001,"PrefabName":"S"}]]}
        """;

    readonly SlotContextInitializer initializer;
    readonly string folder = Directory.CreateTempSubdirectory("parlune").FullName;
    /// <summary>
    /// Null when the stage was passed in. Whoever owns that stage then moves its time, as Run and
    /// Step work on this host alone.
    /// </summary>
    readonly HeadlessHost? host;
    readonly Dictionary<string, SymbolPool> pools = [];

    /// <summary>On a stage of its own, or on the one of a running game; a plain machine unless given another one's.</summary>
    public TestMachine(string config = OnePanel, Stage? stage = null, SlotContextInitializer? initializer = null)
    {
        this.initializer = initializer ??= new SlotContextInitializer(SubjectId);
        if (stage == null)
        {
            host = new HeadlessHost(new StageOptions { DataFolder = folder, Seed = 1 });
            Launch.Prepare(host.Stage, new Settings());
        }
        Stage = stage ?? host!.Stage;
        Config = new MachineConfig();
        Config.Parse(JsonNode.Parse(config));
        // The state receives this object before the constructor is done, so Stage and Config have
        // to be set by now.
        MachineState = new MachineState(this, Config);
        initializer.AddBasicMachineState(MachineState);
        initializer.InitializeMachineState(MachineState);
    }

    public MachineConfig Config { get; }
    public MachineState MachineState { get; }
    /// <summary>
    /// The first panel of the configuration, which must therefore have at least one.
    /// </summary>
    public PanelState Panel => MachineState.Panels[0];
    public Stage Stage { get; }

    /// <summary>Receives the events of the spinning reels.</summary>
    public ReelAnimationLogicHandler? Effects { get; set; }

    public List<long> Bets { get; set; } = [100, 200, 500];
    public int RecommendedLevel { get; set; }
    public Dictionary<string, JackpotInfo> Jackpots { get; } = [];

    /// <summary>By address; each can be loaded once.</summary>
    public Dictionary<string, Node> Templates { get; } = [];

    /// <summary>Under every name.</summary>
    public SoundClip? Sound { get; set; }

    public int Requests { get; private set; }

    /// <summary>Takes a spin's answer; single quotes stand for double ones.</summary>
    public void Spin(string spinPanel)
    {
        // The initializer makes the result object, so a test that passes another machine's
        // initializer has the answer parsed by that machine's own type.
        var result = initializer.GetSpinResult();
        result.Parse(Json(spinPanel));
        MachineState.UpdateMachineStateOnSpinResultReceived(result);
    }

    public void Enter(string answer)
    {
        var info = initializer.GetRoomEnterInfo();
        info.Parse(Json(answer));
        MachineState.UpdateStateOnEnterRoom(info);
    }

    public void Run(double seconds) => host!.Run(seconds);

    public void Step(double seconds) => host!.Step(seconds);

    /// <summary>
    /// Closes a round from the inside outwards, the sub-round first. Tests call it themselves
    /// because EnterProcess does nothing here, so no process would do it.
    /// </summary>
    public void EndRound()
    {
        MachineState.UpdateStateOnSubRoundEnd();
        MachineState.UpdateStateBeforeCallRoundEnd();
        MachineState.UpdateStateOnRoundEnd();
    }

    /// <summary>
    /// Turns {'a':1} into {"a":1}. As every apostrophe is replaced, no text inside an answer can
    /// contain one.
    /// </summary>
    static JsonNode? Json(string text) => JsonNode.Parse(text.Replace('\'', '"'));

    /// <summary>Enters a machine with steps and views of its own, in these surroundings.</summary>
    public SlotContext Start(SlotContextInitializer running)
    {
        // The new context has its own states and views. It shares this machine's configuration,
        // bets and templates, since this object is passed as both of its providers.
        var scene = new Node("SlotSceneView", Stage.Root);
        _ = new Node("MachineContext", scene);
        var context = new SlotContext(scene);
        context.InitializeContext(running, this, this);
        return context;
    }

    public static void AddSpinPanel(SlotContext context)
    {
        var canvas = TestContent.Canvas("UICanvas");
        canvas.SetParent(context.GetTransform(), keepWorld: false);
        var node = TestContent.SpinPanel();
        node.SetParent(canvas, keepWorld: false);
        var panel = new SpinUiView(node);
        panel.InitializedView(context);
        context.AddView(panel);
    }

    /// <summary>A panel with real reels, one unit a cell; the first one unless said otherwise.</summary>
    public PanelView BuildPanel<T>(IReelSymbolSequenceProvider provider, PanelState? panel = null, bool linkLayer = false) where T : ReelView
    {
        // The nodes have the names and nesting that PanelView and the reels search for, so a
        // renamed node breaks the build of the panel. Templates are inactive, as they are there to
        // be copied and not seen.
        panel ??= Panel;
        var node = new Node($"Slot_Wheel_{panel.panelConfig.PanelId}", Stage.Root);
        // With one unit a cell, the mask of OnePanel measures 5 by 3. The height comes from the
        // first entry of RowNum.
        new Node("Mask", node).Add(new Mask { Size = new Vector2(panel.panelConfig.ColNum, panel.panelConfig.RowNum[0]) });
        new Node("Dim", node) { Active = false }.Add(new Fade { Alpha = 0 });
        var container = new Node("PanelReelContainer", node);
        var reel = new Node("ReelTemplate", new Node("ReelLayer", container)) { Active = false };
        // This kind of reel needs a template for its cells too. The comparison is exact, so a
        // class derived from it gets none.
        if (typeof(T) == typeof(CellUnrelatedReelView))
            _ = new Node("CellTemplate", reel) { Active = false };
        if (linkLayer)
            new Node("CellMask", new Node("CellTemplate", new Node("LinkLayer", container)) { Active = false }).Add(new Mask());
        var view = new PanelView(node, linkLayer);
        view.BuildPanel<T>(panel, provider, new PanelAnimationPlayController(this, "SlotSymbol"));
        // Fills the reels before the view is listed in PanelViews, so that whoever finds it there
        // sees symbols.
        view.UpdateSymbolSequence(null);
        PanelViews.Add(view);
        return view;
    }

    /// <summary>What a reel shows, from the lowest row up: cells under a tall symbol show it too, empty ones -1.</summary>
    public static int[] Shown(ReelView reel)
    {
        // Brings the links from covered cells to the tall symbol above them up to date; the next
        // lines read these links where a cell has no symbol of its own.
        reel.UpdateSymbolContainerReferenceView();
        // When symbol 7 covers the two lower cells of three and the upper one is empty, the result
        // is [7, 7, -1].
        return [.. Enumerable.Range(0, reel.RowCount).Select(reel.GetContainerByLogicIndex)
            .Select(cell => (cell.symbolView ?? cell.ReferenceContainerView?.symbolView)?.SymbolId ?? -1)];
    }

    public void Dispose()
    {
        // The host goes before the folder that it keeps its data in. A stage that was passed in is
        // left to its owner.
        host?.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    public int SubjectId => 111001;
    ISlotServiceProvider ISlotLogicContext.ServiceProvider => this;
    ISlotResourceProvider ISlotLogicContext.ResourceProvider => this;
    public List<PanelView> PanelViews { get; } = [];
    PanelView ISlotLogicContext.ActivePanelView { get; set; } = null!;
    /// <summary>
    /// Built at the first request and then kept, so tests that do not touch it spend nothing on it.
    /// </summary>
    SpinUiView ISlotLogicContext.SpinUiView => field ??= new SpinUiView(TestContent.SpinPanel());
    /// <summary>
    /// Every read makes a new empty list here, and so do the next lines of this kind: what is added
    /// to one is gone at the next read.
    /// </summary>
    List<JackpotView> ISlotLogicContext.JackpotViews => [];
    List<AnimationView> ISlotLogicContext.AnimationViews => [];
    SceneBackgroundView? ISlotLogicContext.BackgroundView => null;
    List<Node> ISlotLogicContext.UICanvas => [];
    public Node? DialogCanvas { get; set; }
    bool ISlotLogicContext.ContextPaused => false;
    bool ISlotLogicContext.IsWithinReach => true;
    T? ISlotLogicContext.GetView<T>() where T : class => null;
    void ISlotLogicContext.EnterProcess(ProcessType processType, IProcessArgs? args) { }
    bool ISlotLogicContext.IsSubRoundLoopFinish() => true;

    /// <summary>Delayed calls wait here until the test makes them.</summary>
    public Queue<Action> Delayed { get; } = [];

    Routine ISlotLogicContext.DelayCall(float delay, Action callBack)
    {
        // The delay is ignored and there is no handle to return. CancelDelayCall therefore removes
        // nothing, and a cancelled call still waits in the queue.
        Delayed.Enqueue(callBack);
        return null!;
    }

    void ISlotLogicContext.CancelDelayCall(Routine? handle) { }
    /// <summary>
    /// Code that needs coroutines has to run in the context from Start; here it fails at once
    /// instead of waiting for a routine that nobody moves.
    /// </summary>
    Routine ISlotLogicContext.StartCoroutine(IEnumerator<Wait> routine) => throw new NotSupportedException();
    void ISlotLogicContext.StopCoroutine(Routine? routine) { }
    void ISlotLogicContext.GetSpinFromServer(Action? callback, JsonObject? extraArgs) { }
    RoomEnterInfo ISlotLogicContext.GetRoomEnterInfo() => throw new NotSupportedException();
    Node ISlotLogicContext.GetTransform() => Stage.Root;
    /// <summary>
    /// The same handler for every type, or null until a test sets Effects.
    /// </summary>
    IProcessLogicHandler? ISlotLogicContext.GetLogicHandler(LogicHandlerType handlerType) => Effects;
    void ISlotLogicContext.AddBlocker(ProcessBlockType blockType) { }
    void ISlotLogicContext.ClearAllBlocker() { }
    bool ISlotLogicContext.HasBlockers(List<ProcessBlockType> blockTypes) => false;
    void ISlotLogicContext.RemoveBlocker(ProcessBlockType blockType) { }
    void ISlotLogicContext.AddView(SlotView? view) { }
    void ISlotLogicContext.RemoveView(SlotView? view) { }

    JsonObject? ISlotServiceProvider.GetRoomEnterInfo() => null;

    /// <summary>How the server answers the last spin, or that it doesn't.</summary>
    public Action<JsonObject?> Answer { get; private set; } = _ => { };
    public Action Fail { get; private set; } = () => { };

    /// <summary>
    /// A new request replaces the callbacks of the one before, so a test has to keep Answer itself
    /// if it wants to answer late.
    /// </summary>
    void ISlotServiceProvider.GetSpinResult(int subjectId, long totalBet, Action<JsonObject?> callback, Action failed, JsonObject? extraArgs) =>
        (Answer, Fail, Requests) = (callback, failed, Requests + 1);

    Dictionary<string, JackpotInfo> ISlotServiceProvider.GetJackpotInfo(int subjectId) => Jackpots;
    int ISlotServiceProvider.GetCurrentSubjectId() => SubjectId;
    List<long> ISlotServiceProvider.GetAvailableBetList(long subjectId) => Bets;
    bool ISlotServiceProvider.IsBetEnough(long currentTotalBet) => true;
    int ISlotServiceProvider.GetNextUnlockBetLevel() => 0;
    bool ISlotServiceProvider.IsBetListNeedUpdate() => false;
    List<int> ISlotServiceProvider.GetWinLevelRange() => [1, 3, 5, 8, 15, 30, 60, 100];
    /// <summary>
    /// The stored level is dropped: the recommended one stays what the test has set.
    /// </summary>
    void ISlotServiceProvider.StoreRecommendBetLevel(long totalBet) { }
    int ISlotServiceProvider.GetRecommendBetLevel() => RecommendedLevel;

    MachineConfig ISlotResourceProvider.GetMachineConfig() => Config;
    /// <summary>
    /// True even for names without a template, for which GetSlotPrefab then returns null.
    /// </summary>
    bool ISlotResourceProvider.Has(string name) => true;
    Node? ISlotResourceProvider.GetSpinPanel(int panelId) => null;
    Node? ISlotResourceProvider.GetSpinUI(string viewAddress) => null;
    /// <summary>
    /// Drum nodes are made anew at each call. Other addresses hand out the very node that the test
    /// put into Templates.
    /// </summary>
    Node? ISlotResourceProvider.GetSlotPrefab(string address) =>
        address.EndsWith("_DrumMode") ? new Node(address) : Templates.GetValueOrDefault(address);
    SoundClip? ISlotResourceProvider.GetAudioClip(string audioName) => Sound;
    Node? ISlotResourceProvider.GetVideoClip(string videoName) => null;
    Sprite? ISlotResourceProvider.GetSpriteFromAtlas(string atlasName, string spriteName) => null;
    void ISlotResourceProvider.ReleaseResources() { }
    void ISlotResourceProvider.PrepareResource(List<SymbolConfig> symbols) { }

    public SymbolView GetSlotSymbol(SymbolConfig config)
    {
        if (!pools.TryGetValue(config.PrefabName, out var pool))
            pools.Add(config.PrefabName, pool = new SymbolPool(new Node("Pool", Stage.Root) { Active = false }, new Node("Symbol"), config, 1));
        var view = pool.GetSymbolView();
        // A pooled view may last have shown another symbol of the same prefab, such as 1 before 2
        // in OnePanel, so it is told its symbol each time.
        view.UpdateConfig(config);
        return view;
    }
}
