namespace Hotfix;

/// <summary>A granted reward. It reaches the player once, however many hold it and ask for it.</summary>
public abstract class FeatureItemSettlement(FeatureItemType type) : FeatureItem(type)
{
    public bool isSettled { get; private set; }

    public void SettleItem()
    {
        if (isSettled)
            return;
        PerformSettleAction();
        isSettled = true;
    }

    /// <summary>Shows what the reward has brought, beyond the coins that the title bar counts.</summary>
    public virtual void ShowSettleEffect(Action? endCallback) => endCallback?.Invoke();

    protected virtual void PerformSettleAction() { }
}
