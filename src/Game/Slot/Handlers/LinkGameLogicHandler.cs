/*
 * Runs one step of the link game and picks its branch from the state: reward, start or a plain
 * respin. Each branch is a hook for machines to override, and by default goes straight to
 * OnLinkHandleEnd, which sets the button and hands control back. An override must reach
 * OnLinkHandleEnd itself, or the flow stops.
 */
namespace Hotfix.Slot;

/// <summary>A game of respins; each respin is one more sub-round of the same round.</summary>
public class LinkGameLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    protected Action<IProcessArgs?>? onLinkGameEndCallback;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.LinkGame.HasLinkGame;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onLinkGameEndCallback = continuation;
        context.SpinUiView.ShowSpinButton(false);
        var link = MachineState.LinkGame;
        if (link.IsLinkAward)
            ProcessLinkGameReward();
        else if (link.IsLinkStart)
            ProcessLinkGameStart();
        else
            ProcessLinkGame();
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        if (MachineState.LinkGame.HasLinkGame)
            PrepareLinkGame();
    }

    protected virtual void ProcessLinkGame() => OnLinkHandleEnd();

    protected virtual void PrepareLinkGame() => OnLinkHandleEnd();

    protected virtual void ProcessLinkGameStart() => OnLinkHandleEnd();

    protected virtual void ProcessLinkGameReward() => OnLinkHandleEnd();

    protected virtual void OnLinkHandleEnd()
    {
        // Before the link game is finished the button stays as HandleLogic set it. Afterwards a
        // coming free spin takes precedence over auto spin.
        if (MachineState.LinkGame.IsLinkFinish)
        {
            if (MachineState.FreeSpin.NextIsFreeSpin)
                context.SpinUiView.ShowSpinButton(false);
            else if (MachineState.AutoSpin.Enabled)
                context.SpinUiView.ShowAutoStopButton(true);
            else
                context.SpinUiView.ShowStopButton(false);
        }
        // Cleared before the call, so a second OnLinkHandleEnd does nothing, and a continuation
        // stored during the call is not wiped.
        var continuation = onLinkGameEndCallback;
        onLinkGameEndCallback = null;
        continuation?.Invoke(null);
    }
}
