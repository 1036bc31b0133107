using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>The robots of the respins as the server last told them, and their icons on the reels.</summary>
public class LinkGameState111008(MachineState state) : LinkGameState(state)
{
    static readonly string[] icons = ["Slot_111008_BNminislot2x", "Slot_111008_BNminislot3x", "Slot_111008_BNminislot5x"];

    public List<NewLinkInfos111008>? newLinkInfos;
    public List<NewLinkInfos111008>? currentLinkInfos;
    public List<ParseSmallGameJson>? parseSmallGameJsons;
    public WinInfo? grandJackpotRewardInfos;

    /// <summary>The player has come back into the game, and no answer has come since.</summary>
    public bool isReConnect;

    /// <summary>The mini slots that have opened, in their order.</summary>
    public readonly List<MiniSlotView> linkWheelArray = [];

    /// <summary>The icons of the locked robots.</summary>
    public readonly Dictionary<(int Col, int Row), Node> linkReelArray = [];

    PanelView Panel => machineState.Context.ActivePanelView;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        isReConnect = HasLinkGame;
        Take(roomEnterInfo.GetExtraInfo() as ExtraInfo111008);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        isReConnect = false;
        Take(spinResult.GetExtraInfo() as ExtraInfo111008);
    }

    void Take(ExtraInfo111008? extraInfo)
    {
        newLinkInfos = extraInfo?.newLinkInfos;
        currentLinkInfos = extraInfo?.currentLinkInfos;
        parseSmallGameJsons = extraInfo?.parseSmallGameJsons;
        grandJackpotRewardInfos = extraInfo?.grandJackpotRewardInfo;
    }

    public override int RandomNextSymbolId() => NeedGenerateNextLinkSymbol()
        ? NewLinkInfos111008.FirstSymbolId + Launch.Stage.Random.Next(NewLinkInfos111008.Kinds)
        : SymbolId.SYMBOL_ID_INVALID;

    public override int GetLinkResultSymbol(int reel, int row) =>
        Landing.At(reel, row, static robot => (robot.col, robot.row))?.symbolId ?? SymbolId.SYMBOL_ID_INVALID;

    /// <summary>This respin lands a robot on the reel.</summary>
    public bool LandsOn(int reel) => Landing?.Exists(robot => robot.col == reel) == true;

    List<NewLinkInfos111008>? Landing => IsInLinkGame ? newLinkInfos : null;

    /// <summary>Covers a cell with its robot's icon; the cell spins no more.</summary>
    public Node AddLockLinkSymbol(NewLinkInfos111008 robot)
    {
        var layer = Panel.Transform.Need(Machine111008.LinkLayer);
        var icon = machineState.Context.AddIcon(icons[robot.Kind - 1], layer, robot.col, robot.row);
        icon.Name = $"SlotLinkCell_{robot.col}_{robot.row}";
        linkReelArray.Add((robot.col, robot.row), icon);
        Panel.SetLinkCellLocked(robot.col, robot.row, true);
        return icon;
    }

    /// <summary>Takes icons and mini slots off the reels, and forgets their robots.</summary>
    public void ClearBoard()
    {
        foreach (var ((col, row), icon) in linkReelArray)
        {
            icon.Destroy();
            Panel.SetLinkCellLocked(col, row, false);
        }
        Panel.ClearAllLinkCells();
        linkWheelArray.ForEach(miniSlot => miniSlot.Remove());
        linkReelArray.Clear();
        linkWheelArray.Clear();
        newLinkInfos = currentLinkInfos = null;
    }
}
