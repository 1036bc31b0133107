using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>Robots lock through the respins; then each opens as a mini slot. This file has the respins.</summary>
public partial class LinkGameLogicHandler111008(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    const float LockTime = 3;

    // A new robot sends a bolt to the counter that it has set back.
    const float BoltDelay = .4f, BoltFlightTime = .6f;

    readonly LinkGameState111008 linkinfo = context.MachineState.Link();
    readonly PanelView panel = context.ActivePanelView;
    readonly Node blackLayer = context.ActivePanelView.Transform.Need(Machine111008.BlackLayer);
    readonly Node respinNode = context.ActivePanelView.Transform.Need("Slot_111008_RespinCount");

    protected override void PrepareLinkGame()
    {
        CommonLogic();
        PrepareLinkPanel();
        if (linkinfo.IsLinkAward)
            AddNewSymbol(linkinfo.currentLinkInfos);
    }

    protected override void ProcessLinkGameStart()
    {
        CommonLogic();
        AddNewSymbol(linkinfo.newLinkInfos ?? linkinfo.currentLinkInfos);
        panel.Dim(true);
        FadeOutMusic();
        PlaySound("Link_Start");
        context.DelayCall(LockTime, LinkBeginDialogShow);
    }

    protected override void ProcessLinkGame() => PlayLinkSymbolLockAnimation();

    /// <summary>Locks the robots that have landed; for a player who comes back, all that he has.</summary>
    void PlayLinkSymbolLockAnimation()
    {
        if (!AddNewSymbol(linkinfo.newLinkInfos ?? linkinfo.currentLinkInfos))
        {
            NextRespin();
            return;
        }
        UpdateRespinCount(beforeNext: false);
        linkinfo.newLinkInfos?.ForEach(SendBoltToCounter);
        context.DelayCall(LockTime, NextRespin);
    }

    void CommonLogic()
    {
        MachineState.Jackpot.LockJackpot(true);
        MachineState.Free().ShowWildIcons(false);
        panel.SetEnableLinkLayer(true);
    }

    void LinkBeginDialogShow() =>
        SlotDialogUtil.Instance.ShowDialog<FeatureNoticeDialog>("Slot_111008_LinkBeginDialog")!.InitializeWith(() =>
        {
            PrepareLinkPanel();
            OnLinkHandleEnd();
        });

    void PrepareLinkPanel()
    {
        panel.AnimationPlayController.StopAllBlinkAnimation();
        blackLayer.Active = true;
        UpdateRespinCount(beforeNext: true);
    }

    /// <summary>Locks those of the robots that have no icon yet; false when there are none.</summary>
    bool AddNewSymbol(List<NewLinkInfos111008>? robots)
    {
        if (robots?.FindAll(robot => !linkinfo.linkReelArray.ContainsKey((robot.col, robot.row))) is not { Count: > 0 } landed)
            return false;
        foreach (var robot in landed)
            AnimationUtil.PlayAnimation(linkinfo.AddLockLinkSymbol(robot), "Win");
        panel.ClearAllLinkCells();
        PlaySound("Robot_Lock");
        context.Foreman().Cheer();
        return true;
    }

    void SendBoltToCounter(NewLinkInfos111008 robot) =>
        Flight.Play(context, "Slot_111008_BoltFly", IconOf(robot).WorldPosition, respinNode.WorldPosition, BoltFlightTime, BoltDelay, () =>
        {
            respinNode.Replay("Reset");
            // Bolts arrive together, and are heard as one.
            StopSound("Respin_Reset");
            PlaySound("Respin_Reset");
        });

    void NextRespin()
    {
        UpdateRespinCount(beforeNext: true);
        OnLinkHandleEnd();
    }

    /// <param name="beforeNext">The respin that is about to start is taken off already.</param>
    void UpdateRespinCount(bool beforeNext)
    {
        respinNode.Active = true;
        respinNode.Need<Label>("Text").Write($"{Math.Max(0, linkinfo.LeftCount - (beforeNext ? 1 : 0))}");
    }

    Node IconOf(NewLinkInfos111008 robot) => linkinfo.linkReelArray[(robot.col, robot.row)];
}
