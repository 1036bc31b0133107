using Parlune.Engine;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>A link reel with a jackpot: the title over it, the frame round its last empty cell, the light when it is full.</summary>
sealed class JackpotReel(ISlotLogicContext context, PanelView panel, int index, string name)
{
    const int DrumOrder = 400;

    readonly Node title = panel.Transform.Need($"{name}Point/Slot_BonusTitle_{name}");
    readonly Node light = panel.Transform.Need($"JackpotLight/{name}/Slot_112002_JackpotLight_{name}");
    Node? drum;

    public int Index => index;
    public bool IsLocked => context.MachineState.Link().IsReelJackpotLocked(index);
    public bool IsWon => light.Active;

    PanelState112002 State => context.MachineState.LinkPanelState();

    /// <summary>Hides all of it, and greys the title if the bet is too low for its jackpot.</summary>
    public void Reset()
    {
        title.Active = light.Active = false;
        JackpotPlatesView.Grey(title, IsLocked);
        title.Need($"All/Slot_112002_Wheel_1_{name}Light").Active = !IsLocked;
        title.Need("All/Padlock").Active = IsLocked;
    }

    public void ShowTitle() => title.Replay(IsWon ? "Win" : "Appear");

    public void CloseTitle() => AnimationUtil.PlayAnimation(title, "Close");

    /// <summary>Lights the reel if it has won its jackpot; true only the first time.</summary>
    public bool ShowJackpot()
    {
        if (IsWon || IsLocked || !State.IsTriggerJackpot(index))
            return false;
        HideDrumMode();
        light.Replay("Appear");
        ShowTitle();
        return true;
    }

    public void CheckAndShowDrumMode(LockedSymbols pearls)
    {
        if (!State.CheckColHasDrum(index) || pearls.FirstEmptyRow(index) is not { } row || (drum ??= MakeDrum()) is not { } frame)
            return;
        frame.WorldPosition = panel.GetPanelCellPosition(index, row);
        frame.Active = true;
    }

    public void HideDrumMode() => drum?.Active = false;

    Node? MakeDrum()
    {
        if (context.ResourceProvider.GetSlotPrefab(State.GetDrumPrefabName()) is not { } node)
            return null;
        node.SetParent(panel.Transform.Need("PanelReelContainer"), keepWorld: false);
        node.SortAt(Layers.CellSymbol, DrumOrder);
        return node;
    }
}
