namespace Hotfix.Slot;

/// <summary>What happens in a machine, for the handler of the active step.</summary>
public enum SlotEventType
{
    TYPE_SPIN_UI_SPIN,
    TYPE_SPIN_UI_STOP,

    /// <summary>With the chosen number of spins.</summary>
    TYPE_SPIN_UI_AUTO_SPIN,
    TYPE_SPIN_UI_ADD_BET,
    TYPE_SPIN_UI_MINUS_BET,
    TYPE_SPIN_UI_MAX_BET,
    TYPE_SPIN_UI_AUTO_SPIN_STOP,
    TYPE_SPIN_RESULT_RECEIVED,

    /// <summary>For the views; handlers have <see cref="IProcessLogicHandler.OnBetChanged"/>.</summary>
    TYPE_SLOT_BET_CHANGED,
}
