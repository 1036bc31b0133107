/*
 * Puts the machine together: its step handlers, its state, and the views with their places on the
 * screen. The background has to be added before the panels and the titles, because both take their
 * positions from anchors inside it. The handlers later find these views through the context, and
 * the link panel and the respin sign stay hidden until the respins show them.
 */
using System.Numerics;
using Hotfix.Slot.Machines.Pearldeep;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Pearldeep: free spins, and respins on a second panel whose full reels win jackpots.</summary>
public class SlotContextInitializer112002(int inSubjectId) : SlotContextInitializer(inSubjectId)
{
    /// <summary>On screens that the design doesn't fit, the reels move up and the titles shrink.</summary>
    const float ShortScreen = .93f;
    /// <summary>
    /// Compared as a double: the float .9f is about .89999998 there and so already counts as very
    /// short.
    /// </summary>
    const double VeryShortScreen = .9;

    /// <summary>How far things move up, in units, on a short screen and on a very short one.</summary>
    static readonly (float Short, float VeryShort) ReelsRaise = (.7f, 1), TitleRaise = (0, -.2f), RespinTitleRaise = (.4f, .2f);

    /// <summary>
    /// In world units, a fixed place that isn't adapted to the screen's scale.
    /// </summary>
    static readonly Vector3 CutScenePlace = new(-31.62f, 1.75f, 0);

    static float ScreenScale => ViewController.GetViewAdaptScale();

    public override Dictionary<LogicHandlerType, Func<ISlotLogicContext, IProcessLogicHandler>> GetLogicHandlerConstructor()
    {
        // Starts from the base's table; a step that isn't replaced below keeps the handler it has
        // there.
        var handlers = base.GetLogicHandlerConstructor();
        handlers[LogicHandlerType.TYPE_ENTER_ROOM] = context => new EnterRoomLogicHandler112002(context);
        handlers[LogicHandlerType.TYPE_SUB_ROUND_START] = context => new SubRoundStartLogicHandler112002(context);
        handlers[LogicHandlerType.TYPE_SPIN] = context => new MultiPanelSpinningLogicHandler(context);
        handlers[LogicHandlerType.TYPE_REEL_ANIMATION] = context => new ReelAnimationLogicHandler112002(context);
        handlers[LogicHandlerType.TYPE_SCATTER_GAME] = context => new ScatterGameLogicHandler112002(context);
        handlers[LogicHandlerType.TYPE_LINK_GAME] = context => new LinkGameLogicHandler112002(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_BEGIN] = context => new FreeSpinBeginLogicHandler112002(context);
        handlers[LogicHandlerType.TYPE_FREE_SPIN_END] = context => new FreeSpinEndLogicHandler112002(context);
        return handlers;
    }

    public override void InitializeMachineState(MachineState state)
    {
        base.InitializeMachineState(state);
        state.Add(new PanelsRunningState(state));
        // Has to be this type, since Machine112002.Link casts to it.
        state.Replace<LinkGameState>(new LinkGameState112002(state));
        // The panels come last: they ask the link state about the new result.
        state.Panels.Clear();
        // Made in the order of the panel ids, as LinkPanelState takes the panel at index 1.
        for (int i = 0; i < state.machineConfig.GetPanelCount(); i++)
            state.Replace<PanelState>(new PanelState112002(state, i));
    }

    /// <summary>
    /// The rounds go on as long as a respin game is open.
    /// </summary>
    public override bool IsSubRoundLoopFinish(MachineState state) => !state.LinkGame.HasLinkGame;

    /// <summary>
    /// The same extra info type is used here and in GetSpinResult, so that respins can be read both
    /// on entering and after a spin.
    /// </summary>
    public override RoomEnterInfo GetRoomEnterInfo() => new RoomEnterInfo<RespinExtraInfo>();

    public override SpinResult GetSpinResult() => new SpinResult<RespinExtraInfo>();

    public override void InitializeSceneBackground(SlotContext context) =>
        context.AddView(new SceneBackgroundView112002(context.AddToMachine("Slot_112002_BackGround")));

    /// <summary>
    /// Panel 0, the base panel, is the one without a link layer.
    /// </summary>
    protected override PanelView MakePanelView(Node node, int panelId) => new PanelView112002(node, hasLinkLayer: panelId != 0);

    public override void InitializePanelView(SlotContext context)
    {
        var root = context.Lagoon().Transform.Need("Root");
        // Raised before the anchors are read below, so that the panels move up with the
        // background.
        if (ScreenScale < ShortScreen)
            root.WorldPosition += Raise(ReelsRaise);
        base.InitializePanelView(context);
        // Panel 0 goes to the anchor Reel0, panel 1 to Reel1.
        foreach (var panel in context.PanelViews)
            panel.Transform.WorldPosition = root.Need($"Reel{panel.panelId}").WorldPosition;
        var linkPanel = context.PanelViews[Machine112002.LinkPanel];
        linkPanel.SetEnableLinkLayer(true);
        // Stays hidden until SetPanelActive shows it for the respins.
        linkPanel.SetActive(false);
    }

    public override void InitializeJackpotView(SlotContext context)
    {
        var title = new TitleJackpotView112002(LoadAt(context, "Slot_112002_Title", anchor: "TrsTitle"));
        AddJackpotView(context, title);

        var respinTitle = new LinkTitleView112002(LoadAt(context, "Slot_112002_RespinTitle", anchor: "TrsRespinTitle"));
        respinTitle.SetActive(false);
        context.AddView(respinTitle);

        // From a scale of .93 up, both titles keep their size and the place of their anchors.
        if (ScreenScale >= ShortScreen)
            return;
        title.Transform.Scale = respinTitle.Transform.Scale = new Vector3(ScreenScale);
        // At a scale of .92 the title stays at its height and the respin sign goes up by .4; at
        // .85 the title goes down by .2 and the sign up by .2.
        title.Transform.WorldPosition += Raise(TitleRaise);
        respinTitle.Transform.WorldPosition += Raise(RespinTitleRaise);
    }

    public override void InitializeAnimationView(SlotContext context)
    {
        var cutScene = context.AddToMachine("Slot_112002_Mermaid_T", CutScenePlace);
        // Hidden until Wave plays it.
        cutScene.Active = false;
        context.AddView(new AnimationView(cutScene));
    }

    /// <summary>
    /// For the reels, a scale of .92 gives .7 units up and .85 gives 1. Callers check first that
    /// the screen is short at all.
    /// </summary>
    static Vector3 Raise((float Short, float VeryShort) by) => Vector3.UnitY * (ScreenScale < VeryShortScreen ? by.VeryShort : by.Short);

    static Node LoadAt(SlotContext context, string address, string anchor)
    {
        var node = context.AddToMachine(address);
        // The anchor's position is read once, so moving the background afterwards doesn't move the
        // node along through this line.
        node.WorldPosition = context.Lagoon().Transform.Need(anchor).WorldPosition;
        return node;
    }
}
