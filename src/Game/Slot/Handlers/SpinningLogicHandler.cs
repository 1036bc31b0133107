/*
 * Spins the active panel through a single PanelSpinningController, created on the first spin and
 * bound to the current panel on later ones. HandleLogic stores the continuation and starts the
 * reels, OnLogicUpdate moves them on, and OnEvent passes on the spin result and the player's stop.
 * The stop button waits for two signals, the result and the end of the ease-in. When the reels
 * have ended, the continuation runs first and collecting comes after it.
 */
using System.Globalization;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Turns the active panel's reels and stops them on the server's answer.</summary>
public class SpinningLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    protected Action<IProcessArgs?>? spinningEndCallback;
    /// <summary>
    /// Null until the first HandleLogic. OnLogicUpdate allows for that, but the result and
    /// early-stop handlers need a spin to have been started.
    /// </summary>
    protected PanelSpinningController? spinningController;
    protected bool spinResultReceived;
    protected bool leaveEasingInMode;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        spinningEndCallback = continuation;
        var panel = context.ActivePanelView;
        if (spinningController == null)
        {
            spinningController = new PanelSpinningController(panel, ReelAnimation) { LeaveEaseInMode = OnSpinningLeaveEaseIn };
        }
        else
        {
            spinningController.BindPanelView(panel);
        }
        // Both flags are cleared before the start, so signals of the previous spin cannot bring up
        // the stop button, and one raised during the start is not lost.
        spinResultReceived = leaveEasingInMode = false;
        spinningController.StartSpinning(OnOnePanelSpinningEnd, 0);
    }

    public override void OnLogicUpdate(ProcessType processType) => spinningController?.OnUpdate();

    public override void OnEvent(SlotEventType type, object[] args)
    {
        switch (type)
        {
            case SlotEventType.TYPE_SPIN_UI_STOP: OnEarlyStopClicked(); break;
            case SlotEventType.TYPE_SPIN_UI_AUTO_SPIN_STOP: context.SpinUiView.ShowStopButton(false); break;
            case SlotEventType.TYPE_SPIN_RESULT_RECEIVED: OnSpinResultReceived(); break;
        }
    }

    protected virtual void OnSpinningLeaveEaseIn()
    {
        leaveEasingInMode = true;
        AllowStop();
    }

    protected virtual void OnSpinResultReceived()
    {
        spinningController!.OnSpinResultReceived();
        spinResultReceived = true;
        AllowStop();
    }

    /// <summary>
    /// Called after either signal, in whichever order they come: the first finds the other flag
    /// still false and does nothing, the second shows the button if CanStopEarly agrees.
    /// </summary>
    void AllowStop()
    {
        if (spinResultReceived && leaveEasingInMode && CanStopEarly)
            context.SpinUiView.ShowStopButton(true);
    }

    protected virtual bool CanStopEarly => !MachineState.LinkGame.IsLinkNotEnd && HasStopButton;

    /// <summary>A paid auto spin shows its own stop button instead.</summary>
    protected virtual bool HasStopButton => MachineState.FreeSpin.isFreeSpin || !MachineState.AutoSpin.Enabled;

    protected virtual void OnEarlyStopClicked()
    {
        context.SpinUiView.ShowSpinButton(false);
        context.ActivePanelView.StopDrumAnimation();
        spinningController!.OnEarlyStopClicked();
        if (ForgetsWin)
            context.SpinUiView.UpdateWinLabelChips(0);
    }

    /// <summary>Whether an early stop clears the previous spin's win.</summary>
    protected virtual bool ForgetsWin => !MachineState.FreeSpin.isFreeSpin;

    /// <summary>
    /// Only one panel spins here, so its end is the end of the step.
    /// </summary>
    void OnOnePanelSpinningEnd(PanelView panelView) => OnSpinningLogicEnd();

    protected virtual void OnSpinningLogicEnd()
    {
        context.SpinUiView.EndReelStop();
        var panel = context.ActivePanelView;
        spinningEndCallback?.Invoke(null);
        if (panel.slotCollectController != null)
            HandlerCollectLogic();
    }

    /// <summary>Lets what the spin collected fly to its counter, while the flow goes on.</summary>
    protected virtual void HandlerCollectLogic()
    {
        var panel = context.ActivePanelView;
        // The counter's text changes only when HandleCollectItem calls back. It shows the total of
        // the first panel, and if the configured path leads to no label the text update is
        // skipped.
        panel.slotCollectController!.HandleCollectItem(context, () =>
        {
            string path = MachineState.machineConfig.GetCollectParams<string>("targetNumberTransformPath");
            if (panel.Transform.Find<Label>(path) is { } label)
                label.Text = MachineState.Panels[0].collectTotalItemCount.ToString(CultureInfo.InvariantCulture);
        });
    }
}
