using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>The state that all mini slots run on, one after the other.</summary>
public class PanelConffinState111008(MachineState state, int inPanelIndex) : MultiActivePanelState(state, inPanelIndex)
{
    const int FirstWild = 2005;
    const int LastTwoReels = 0b110;

    public void SetPanelData(List<List<int>> panelList) => panel = panelList;

    /// <summary>Each kind of mini slot has a wild of its own; the others must not roll by.</summary>
    public void UseWildOf(int kind)
    {
        for (int other = 1; other <= NewLinkInfos111008.Kinds; other++)
            GetSymbolConfigSet().GetSymbol(FirstWild + other - 1)!.LinkMask = other == kind ? LastTwoReels : 0;
    }
}

/// <summary>A robot that has opened: three classic reels in its cell.</summary>
public class MiniSlotView : PanelView
{
    const int Star = 2000, PaylineRow = 1;

    // Over all icons; those further right and lower down lie on top.
    const int OrdersPerCol = 300, OrdersPerRow = 100, OrderOfFirstCell = 497;

    /// <summary>Over all other mini slots.</summary>
    const int EnlargedOrder = 2000;
    const float EnlargedScale = 1.9f, ZoomTime = .3f;

    readonly ISlotLogicContext context;
    readonly Vector3 cellPosition;
    readonly int cellOrder;

    /// <summary>Builds it over the robot's icon, ready to spin and to stop on this grid.</summary>
    public MiniSlotView(ISlotLogicContext context, NewLinkInfos111008 robot, Node icon, List<List<int>> result)
        : base(context.AddToMachine($"Slot_111008_Wheel_{robot.Kind}", icon.Parent), hasLinkLayer: false)
    {
        this.context = context;
        transform.Name = $"SlotLinkWheel_{robot.col}_{robot.row}";
        transform.Position = cellPosition = icon.Position;
        cellOrder = OrderOfFirstCell + robot.col * OrdersPerCol - robot.row * OrdersPerRow;
        transform.SortAt(Layers.LocalUI, cellOrder);

        var state = context.MachineState.Get<PanelConffinState111008>()!;
        state.SetPanelData(result);
        state.UseWildOf(robot.Kind);
        var provider = new ClassicSymbolSequenceProvider(context.SubjectId, state, context.ResourceProvider)
        {
            NoEmptySymbolInMiddleLine = true,
        };
        BuildPanel<ClassicReelView>(state, provider, new PanelAnimationPlayController(context, "SlotSymbol"));
        UpdateSymbolSequence(null);
        context.AddView(this);
    }

    /// <summary>It has stopped on three stars.</summary>
    public bool ShowsJackpot => Payline.All(cell => cell.symbolView?.SymbolId == Star);

    IEnumerable<SymbolContainerView> Payline => reelViews.Select(reel => reel.GetContainerByLogicIndex(PaylineRow));

    /// <summary>Grows out of its cell, where its reels are too small to follow. It stays within the large reels' window.</summary>
    public void Enlarge()
    {
        var reels = context.ActivePanelView;
        var size = new Vector2(reels.reelContentSize.X, reels.PanelHeight / Machine111008.Rows) * EnlargedScale;
        var room = new Vector3((reels.panelRegion - size) / 2, 0);
        transform.SortAt(Layers.LocalUI, EnlargedOrder);
        Zoom(Vector3.Clamp(cellPosition, -room, room), EnlargedScale, spotlight: true);
    }

    public void ReturnToCell()
    {
        transform.SortAt(Layers.LocalUI, EnlargedOrder - 1);
        Zoom(cellPosition, scale: 1, spotlight: false).OnEnd(() => transform.SortAt(Layers.LocalUI, cellOrder));
    }

    Tween Zoom(Vector3 position, float scale, bool spotlight)
    {
        transform.Need("Spotlight").Active = spotlight;
        transform.TweenPosition(position, ZoomTime);
        return transform.TweenScale(scale, ZoomTime);
    }

    public void ShowWin(long chips)
    {
        transform.Need<Label>("GameObject_Text").Text = chips.GetAbbreviationFormat();
        PlayPanelBackgroundAnimation(ShowsJackpot ? "Jackpot" : "Win");
        foreach (var cell in Payline)
            cell.PlayAnimation("Win", visibleOutside: false);
    }

    public void Remove()
    {
        ReleaseSymbols();
        context.RemoveView(this);
    }
}
