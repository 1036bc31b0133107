using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

public class FeatureItemChipsInfo(FeatureItemType type) : FeatureItemAmountInfo(type)
{
    public FeatureItemChipsInfo() : this(FeatureItemType.CHIPS) { }
}

public class FeatureItemChipsResult(FeatureItemType type) : FeatureItemAmountResult(type)
{
    public FeatureItemChipsResult() : this(FeatureItemType.CHIPS) { }
}

/// <summary>Coins. The server says what the balance should be afterwards; a difference is reported, not corrected.</summary>
public class FeatureItemChipsSettlement(FeatureItemType type) : FeatureItemSettlement(type)
{
    public long delta;

    /// <summary>The server's balance after this grant.</summary>
    public long current;

    // Weak, as features keep their last reward, and a title bar holds its whole scene.
    WeakReference? titleWhenSettled;
    int catchUpsWhenSettled;

    public FeatureItemChipsSettlement() : this(FeatureItemType.CHIPS) { }

    /// <summary>The balance before the coins came, 0 until then.</summary>
    public long OldChips { get; private set; }

    /// <summary>
    /// What the title bar has to add when it shows the reward. A bar that was made since the coins came began with them:
    /// the player left the machine before he was shown his reward.
    /// </summary>
    public long DeltaToShow => isSettled && IsInTitle ? 0 : delta;

    bool IsInTitle => titleWhenSettled?.Target != Client.ViewCtrl.GetCommonTitleView() || catchUpsWhenSettled != Client.Player.CatchUps;

    public override void Initialize(JsonObject serverObj)
    {
        delta = JsonHelper.Parse("delta", 0L, serverObj);
        current = JsonHelper.Parse("current", 0L, serverObj);
    }

    public override string GetDescText() => delta.GetCommaFormat();

    protected override void PerformSettleAction()
    {
        var player = Client.Player;
        titleWhenSettled = new WeakReference(Client.ViewCtrl.GetCommonTitleView());
        catchUpsWhenSettled = player.CatchUps;
        OldChips = player.chips;
        player.AddChips(delta);
        Log.LogChipsChange(delta, OldChips, current, source);
        if (current == player.chips)
            return;
        string mismatch = $"Server:{current}, Client:{player.chips}(source:{source})";
        Log.LogError("Chips Mismatch Error", mismatch);
        GameDebugLog.LogError($"Chips Mismatch Error: {mismatch}");
    }
}

public sealed class FeatureItemFlexChipsInfo() : FeatureItemChipsInfo(FeatureItemType.FLEX_CHIPS);

public sealed class FeatureItemFlexChipsResult() : FeatureItemChipsResult(FeatureItemType.FLEX_CHIPS);

public sealed class FeatureItemFlexChipsSettlement() : FeatureItemChipsSettlement(FeatureItemType.FLEX_CHIPS);
