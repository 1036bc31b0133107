/*
 * Runs the step in which coins lead to a choice between free spins and respins. HandleLogic takes
 * one of three ways: the full show that adds up the coins, the choice at once after re-entering
 * the room, or a short notice of further free spins. The show is a chain of delayed calls that
 * leads to OnMultiSelected, where the choice is made and sent to the server. Each way ends by
 * calling onScatterGameEnd with null, so that field must be set before a way starts.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>Adds up the coins and offers free spins or respins for them. In free spins it tells of further ones.</summary>
public class ScatterGameLogicHandler112003(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    const int ChooseFreeSpins = 1, ChooseRespins = 2;
    const float CoinsWinTime = 2, SumInTime = .7f, SumOutTime = 1;
    const float NoticeTime = 2;

    static readonly Vector3 OnShortScreens = new(0, 29, 0);

    readonly Node linkUINode = context.ActivePanelView.Transform.Need("linkWinObject/Slot_112003_FreeLinkWin");
    Action<IProcessArgs?> onScatterGameEnd = null!;

    ScatterGameState112003 Choice => MachineState.Choice();
    bool HasChoice => MachineState.Step().HasChooseGame() || Choice.isTriggerSpecialGame;
    Label SumLabel => linkUINode.Need<Label>("CCNode/CCNode/WinLabel");

    /// <summary>
    /// HandleLogic relies on this test: its last branch takes a retrigger in free spins for granted
    /// and does not check it again.
    /// </summary>
    public override bool HasLogicToHandle(ProcessType processType) =>
        HasChoice || MachineState.FreeSpin is { isFreeSpin: true, IsReTriggered: true };

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onScatterGameEnd = continuation;
        if (Choice.enterRoomTriggerSpecialGame)
            OnMultiSelected();
        else if (HasChoice)
            PlayAllLinkWinAnimation();
        else
            ExtraFreeSpin();
        // Cleared only now, because the branches above read both flags. The delayed steps no
        // longer need them, while a flag left set would make HasChoice true again or skip the
        // adding up of the next coins.
        Choice.enterRoomTriggerSpecialGame = Choice.isTriggerSpecialGame = false;
    }

    void PlayAllLinkWinAnimation()
    {
        var panel = context.ActivePanelView;
        panel.AnimationPlayController.StopAllBlinkAnimation();
        FadeOutMusic(0);
        PlaySound("Slot_112003_Free_Ring");
        foreach (var coin in Choice.newLinkInfos ?? [])
            panel.GetSymbolContainerView(coin.col, coin.row).PlayAnimation("Win", visibleOutside: true);
        context.DelayCall(CoinsWinTime, OnLinkUIWin);
    }

    void OnLinkUIWin()
    {
        linkUINode.Active = true;
        SumLabel.Text = "0";
        AnimationUtil.PlayAnimation(linkUINode, "in");
        context.DelayCall(SumInTime, () => OnPlayLinkUIFlyAnimation(index: 0, allChips: 0));
    }

    /// <summary>
    /// Handles one coin per call and calls itself when the light has arrived, so the lights fly one
    /// after another. With a total bet of 1000 and coins of 0.5 and 2, the sum goes from 0 to 500
    /// to 2500; index 2 then finds no coin and the panel leaves. A missing list ends at index 0 in
    /// the same way.
    /// </summary>
    void OnPlayLinkUIFlyAnimation(int index, long allChips)
    {
        if (Choice.newLinkInfos?.ElementAtOrDefault(index) is not { } coin)
        {
            AnimationUtil.PlayAnimation(linkUINode, "out");
            context.DelayCall(SumOutTime, OnMultiSelected);
            return;
        }
        PlaySound("base_collect_star");
        context.Fly(StarFlight, coin, SumLabel.Node, MachineState.Seconds("baseLinkFlyTime"), () =>
        {
            allChips += coin.Chips(MachineState.Bet.TotalBet);
            SumLabel.Text = Abbreviated(allChips);
            AnimationUtil.PlayAnimation(linkUINode, "win");
            OnPlayLinkUIFlyAnimation(index + 1, allChips);
        });
    }

    void OnMultiSelected()
    {
        // The way in from the room comes straight here without the show, so the sum panel is
        // hidden here for both ways.
        linkUINode.Active = false;
        PlayMusic(MusicType.Scatter);
        context.SpinUiView.ShowStopButton(false);

        var holder = context.GetView<SelectUIView112003>()!;
        var node = context.AddToMachine("Slot_112003_FreespinSelect", holder.Canvas);
        void Raise() => node.Position = OnShortScreens;
        SlotContextInitializer112003.HandlerPadAdapt(Raise, Raise);

        var selectView = new SelectPanelUIView112003(node, context);
        context.AddView(selectView);
        void Answered()
        {
            // The panel stays up until the server has answered, and goes before the next step
            // takes over.
            context.RemoveView(selectView);
            onScatterGameEnd(null);
        }
        selectView.InitializeWith(Choice.triggerFreeSpinTimes, Choice.baseLinkWinChips,
            () => Send(ChooseFreeSpins, Answered), () => Send(ChooseRespins, Answered));
    }

    /// <summary>
    /// This wait comes on top of the 1.5 seconds that the panel spends on its own animation after
    /// the press.
    /// </summary>
    void Send(int choice, Action answered) => context.DelayCall(MachineState.Seconds("bonusChooseWaitTime"),
        () => context.GetSpinFromServer(answered, new JsonObject { ["choose"] = choice }));

    void ExtraFreeSpin()
    {
        var free = MachineState.FreeSpin;
        PlaySound("bonus_respinReset");
        var dialog = SlotDialogUtil.Instance.ShowDialog<ExtraSpinEndDialog112003>("Slot_112003_extraspins")!;
        dialog.InitializeWith(free.NewCount, null);
        context.DelayCall(NoticeTime, () =>
        {
            dialog.Close();
            // The counts are read from the state when the notice closes, not when it opens.
            context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
            onScatterGameEnd(null);
        });
    }
}
