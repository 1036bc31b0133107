/*
 * Fits the ordinary steps of a round to the respins, and sets up the jackpot labels and the
 * gorgon. The handlers ask Link() how the respins stand: on entering the room this decides where
 * the flow resumes, and at the start of a sub-round it decides the strips and whether the music
 * volume is touched.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>Sends a player who comes back during respins straight into them.</summary>
public class EnterRoomLogicHandler112006(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    /// <summary>
    /// Either ResumeIn or the callback runs, not both. An award round of the free spins takes the
    /// callback even while respins are open.
    /// </summary>
    protected override void OnHandleLogic(Action callback)
    {
        if (MachineState.Link().IsLinkNotEnd && !MachineState.FreeSpin.IsAwardRound)
            ResumeIn(ProcessType.TYPE_LINK_GAME);
        else
            callback();
    }
}

/// <summary>The link panel has strips of its own, and the respins' music plays on from one to the next.</summary>
public class SubRoundStartLogicHandler112006(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    protected override int GetStripSet() => MachineState.Link().IsLinkGameRespin ? PanelState.NormalStrips : base.GetStripSet();

    protected override void UpdateBackgroundMusicVolume()
    {
        if (!MachineState.Link().IsLinkNotEnd)
            base.UpdateBackgroundMusicVolume();
    }
}

public class SubRoundEndLogicHandler112006(ISlotLogicContext context) : SubRoundEndLogicHandler(context)
{
    /// <summary>
    /// The row selection is cleared on the base panel, whichever panel is showing, and before the
    /// base class gets the continuation and can move on.
    /// </summary>
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        ((PanelState112006)MachineState.Panels[BasePanel]).ClearRowSelect();
        base.HandleLogic(processType, continuation);
    }
}

public class JackPotView112006(Node node) : JackpotView(node)
{
    static readonly string[] textStrs = ["mini", "minor", "major", "grand", "mega"];

    public override void InitializeViewUseTextMeshPro()
    {
        // The key is the number of labels already there plus one, so in an empty dictionary mini
        // becomes 1 and mega 5. The order of textStrs therefore sets the levels.
        foreach (var label in textStrs.Select(name => transform.Find<Label>($"UI/{name}")).OfType<Label>())
            jackpotLevelTextDict.Add(jackpotLevelTextDict.Count + 1, label);
    }
}

/// <summary>The gorgon above the reels. She hisses when she is touched.</summary>
public class BgView112006 : SlotView
{
    public BgView112006(Node node) : base(node) =>
        node.Need("Button").GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => Hiss());

    public void Hiss()
    {
        AnimationUtil.PlayAnimation(transform, "DG_Touch");
        PlaySound("Hiss");
    }
}
