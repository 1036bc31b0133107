namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>One of the two small machines; a result names only the one that spins.</summary>
public class Slot111001ClassicPanelState(MachineState state, int inPanelIndex) : ClassicPanelState(state, inPanelIndex)
{
    protected override PanelInfo? FindInfo(List<PanelInfo>? infos) => base.FindInfo(infos) ?? infos?.LastOrDefault();
}

/// <summary>On the small machines the won line gets a frame, and so does the prize that it pays.</summary>
public class Slot111001ClassicAnimationPlayController(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    public override void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        base.PlayAllWinLineAnimation(onPlayEnd);
        ShowPrize(panelView.PanelState.winLines?.FirstOrDefault());
    }

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        ShowPrize(null);
    }

    void ShowPrize(WinLineInfo? won)
    {
        panelView.Transform.Need("WonLine").Active = won != null;
        var prizes = panelView.Transform.Need("WonPrize").Children;
        for (int i = 0; i < prizes.Count; i++)
            prizes[i].Active = won?.num == i;
    }
}
