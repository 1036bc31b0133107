/*
 * Runs the choice between free spins and respins that the scatters trigger. The state holds the
 * two offers from the server; the logic handler plays the scatters and the doors, puts the panel
 * on its layer and sends the answer. ChoiceCards wires the two buttons for both the panel and the
 * dialog, and each passes its own way of leaving the screen. The step's continuation is kept from
 * HandleLogic until the server has answered the choice.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>What the choice offers.</summary>
public class ScatterGameState111004(MachineState state) : ScatterGameState(state)
{
    public int triggerFreeSpinTimes;
    public int triggerRespinCount;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) => TakeOffers(roomEnterInfo.GetExtraInfo());

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        TakeOffers(spinResult.GetExtraInfo());
    }

    void TakeOffers(ExtraInfo? info)
    {
        // Null, or info of another type, leaves the earlier offers as they are.
        if (info is ExtraInfo111004 extra)
            (triggerFreeSpinTimes, triggerRespinCount) = (extra.triggerFreeSpinTimes, extra.triggerRespinCount);
    }
}

/// <summary>From the pyramids through the tomb's doors to the choice, and on to the server's answer.</summary>
public class ScatterGameLogicHandler111004(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    const int ChooseFreeSpins = 1, ChooseRespins = 2;

    // Seconds into the cut scene.
    const float MusicStarts = 1.5f, ChoiceShows = 2.3f;

    /// <summary>
    /// Kept for SendChoice, which runs many callbacks later, after the player's tap.
    /// </summary>
    Action<IProcessArgs?>? onScatterGameEnd;

    bool Resumed => MachineState.Steps().EnterTriggerScatterGame;

    /// <summary>
    /// A resumed choice has no fresh spin behind it, so it claims the step whatever the base says.
    /// </summary>
    public override bool HasLogicToHandle(ProcessType processType) => Resumed || base.HasLogicToHandle(processType);

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onScatterGameEnd = continuation;
        FadeOutMusic();
        // On a resumed choice the scatters are not played again; the doors follow directly.
        if (Resumed)
            OnBlinkScatters();
        else
            context.ActivePanelView.AnimationPlayController.PlayScatterAnimation(OnBlinkScatters);
    }

    void OnBlinkScatters()
    {
        PlaySound("FreeStart");
        CutSceneAnimationView111004.Play(context);
        // Without doors there is nothing to wait for and both delays are 0. With them the music
        // starts at 1.5 seconds and the choice appears at 2.3, while the scene still runs until
        // 3.8.
        bool hasDoors = context.AnimationViews.Count > 0;
        context.DelayCall(hasDoors ? MusicStarts : 0, () =>
        {
            PlayMusic(MusicType.Scatter);
            AudioUtil.Instance.FadeInMusic(MusicFadeTime, 0);
        });
        context.DelayCall(hasDoors ? ChoiceShows : 0, ShowChoice);
    }

    void ShowChoice()
    {
        var layer = context.GetView<SelectUIView111004>()!;
        layer.SetActive(true);
        // The panel switches this canvas off when it leaves, so it has to be switched on again for
        // the next choice.
        layer.SelectCanvas.Active = true;
        var panel = new SelectPanelUIView111004(context.AddToMachine("Slot_111004_SelectFeatureDialog", layer.SelectCanvas), context);
        context.AddView(panel);
        context.SpinUiView.ShowStopButton(false);
        int freeSpins = ((ScatterGameState111004)MachineState.ScatterGame).triggerFreeSpinTimes;
        panel.InitializeWith(freeSpins, () => SendChoice(ChooseFreeSpins), () => SendChoice(ChooseRespins));
    }

    /// <summary>
    /// Sends 1 for free spins or 2 for respins. The wait counts from the tap and runs alongside the
    /// card's exit animation; the step ends when the server's answer arrives.
    /// </summary>
    void SendChoice(int choice)
    {
        FadeOutMusic();
        PlaySound("Chooserevovle");
        context.DelayCall(MachineState.Seconds("bonusChooseWaitTime"), () =>
        {
            // The respins keep the background they have.
            if (choice == ChooseFreeSpins)
                context.ChangeToFreeSceneBackground();
            context.GetSpinFromServer(() => onScatterGameEnd?.Invoke(null), new JsonObject { ["choose"] = choice });
        });
    }
}

/// <summary>The layer on which the choice is shown: over the reels, under the title bar and the spin panel.</summary>
public class SelectUIView111004(Node node) : SlotView(node)
{
    const int Order = 8;

    public Node SelectCanvas => transform.Need("SelectCanvas");

    public void InitSelectContext()
    {
        var canvas = SelectCanvas.Get<Canvas>()!;
        (canvas.Layer, canvas.Order) = (Layers.LocalUI, Order);
    }
}

/// <summary>The choice on its layer.</summary>
public class SelectPanelUIView111004(Node node, ISlotLogicContext context) : SlotView(node)
{
    public void InitializeWith(long freeSpins, Action choseFreeSpins, Action choseRespins)
    {
        transform.Need<Label>("UI/free/num_10").Text = freeSpins.GetCommaFormat();
        ChoiceCards.Offer(transform, choseFreeSpins, choseRespins, gone: () =>
        {
            // The parent is the layer's canvas: it goes dark once the exit animation is over, and
            // then the view is removed.
            transform.Parent!.Active = false;
            context.RemoveView(this);
        });
    }
}

/// <summary>The choice as a dialog, with a sum that counts up.</summary>
public class SelectFeatureDialog111004(Node node) : SlotDialog(node)
{
    public void InitializeWith(long winNum, float delayTime, Action choseFreeSpins, Action choseRespins)
    {
        // The sum is optional: a dialog without this label still offers the choice.
        if (Transform.Find<Label>("UI/WinNumTxt") is { } label)
            Launch.Stage.Tweens.Chips(Transform, 0, winNum, delayTime, value => label.Write($"{value:N0}"));
        ChoiceCards.Offer(Transform, choseFreeSpins, choseRespins, gone: Close);
    }
}

/// <summary>
/// Gives both cards one shared guard, so a tap on one also shuts out the other.
/// </summary>
static class ChoiceCards
{
    /// <summary>Only the first tap on either card counts.</summary>
    public static void Offer(Node cards, Action choseFreeSpins, Action choseRespins, Action gone)
    {
        bool onClicked = false;
        cards.Need<Button>("UI/freeButton").Clicked = () => Choose(choseFreeSpins, "Animfree");
        cards.Need<Button>("UI/linkButton").Clicked = () => Choose(choseRespins, "Animrespin");

        void Choose(Action chosen, string exit)
        {
            if (onClicked)
                return;
            onClicked = true;
            PlaySound("ChooseComplete");
            // Runs before the exit animation, so the request to the server does not wait for it.
            chosen();
            AnimationUtil.PlayAnimation(cards, exit, gone);
        }
    }
}
