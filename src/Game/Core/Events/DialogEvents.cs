namespace Hotfix;

/// <summary>Shows a dialog now, outside the queue.</summary>
public record struct EventShowDialog(DialogArgs dialogArgs) : IEvent
{
    public EventShowDialog(int id) : this(new DialogArgs(id)) { }
}

public record struct EventEnqueueDialog(DialogArgs dialogArgs) : IEvent;

/// <summary>An action that runs when the dialogs queued before it have been closed.</summary>
public record struct EventEnqueueFenceDialog(Action? fenceAction) : IEvent;

/// <summary>Shows what the server has bound to this trigger.</summary>
public record struct EventTriggerDialogPopup(string triggerType, Action? handleEndCallback) : IEvent;

public record struct EventFirstDialogShow : IEvent;

public record struct EventDialogClose : IEvent;

/// <summary>No dialog is open any more; comes before the <see cref="EventDialogClose"/> of the same dialog.</summary>
public record struct EventLastDialogClose : IEvent;

/// <summary>Lifts the title bar's coin counter above the dialogs (not 0), or puts it back (0).</summary>
public record struct EventSetCoinCanvas(int popup) : IEvent;

/// <summary>The same for the piggy bank.</summary>
public record struct EventSetPiggyCanvas(int popup) : IEvent;
