namespace Hotfix;

/// <summary>A granted reward that reaches the player once.</summary>
public abstract class FeatureItemSettlement
{
    bool settled;

    public void SettleItem()
    {
        if (settled)
            return;
        settled = true;
        PerformSettleAction();
    }

    protected abstract void PerformSettleAction();
}
