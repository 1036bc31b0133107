namespace Hotfix.Slot;

/// <summary>Brings the items that lie on a result to the machine's album.</summary>
public interface ISlotCollectController
{
    /// <summary>False, and no callback, when the result has no items.</summary>
    bool HandleCollectItem(ISlotLogicContext context, Action collectCallBack);
}
