using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix.Slot;

// The spins themselves.
public partial class FeatureSlot
{
    const long NoBalance = -1;

    /// <summary>The player's chips after the last spin, as the server counts them.</summary>
    long balanceToCheckNum = NoBalance;

    /// <summary>The player's chips with all that the last spin's answer has brought, a new level's too.</summary>
    long chipsAfterSpin;

    public void GetSpinResult(int subjectId, long totalBet, Action<JsonObject?> callback, Action failed, JsonObject? extraArgs = null)
    {
        var data = new JsonObject { ["subjectId"] = subjectId, ["totalBet"] = totalBet };
        if (extraArgs != null)
            data["params"] = extraArgs;
        data["msgId"] = Launch.Stage.Clock.LocalNow.Millisecond;
        var (visit, scene) = (SceneDirector.SwitchActionId, Client.ViewCtrl.GetSceneView());
        UseFeature(FeatureActionType.SLOTS_SPIN, data, answer =>
        {
            if (answer.errorCode == ErrorCode.SUCCESS && answer.resolvedData is { } resolved && Read(resolved) is { } result)
                OnGetSpinResult(result, resolved.featureResults, callback);
            else
                failed();
            // The player has left before the answer came, so no machine shows him its bet and its win.
            if (visit != SceneDirector.SwitchActionId || scene != Client.ViewCtrl.GetSceneView())
                Client.Player.CatchUpBalance("Spin_Win");
        });
        betListNeedUpdate = false;
    }

    static SpinActionResult? Read(ProtocolUseFeature.ServerData answer)
    {
        try
        {
            return SpinActionResult.Parse(answer.actionResult);
        }
        catch (JsonBindingException exception)
        {
            GameDebugLog.LogError($"The spin's answer can't be read: {exception.Message}");
            return null;
        }
    }

    /// <summary>Rewards first, then jackpots and the other features, and the machine last.</summary>
    void OnGetSpinResult(SpinActionResult result, JsonObject? featureResults, Action<JsonObject?> callback)
    {
        if (result.spinCount > 0)
            UserSpinCount = result.spinCount;
        MiscUtil.SettleFeatureItems(result.settlements);
        var chips = result.settlements?.Find(settlement => settlement.GetType() == typeof(FeatureItemChipsSettlement));
        balanceToCheckNum = (chips as FeatureItemChipsSettlement)?.current ?? NoBalance;
        foreach (var (id, value) in result.jackpotValueMap ?? [])
            jackpotInfoMap?.GetValueOrDefault(id)?.SyncJackpotValue(value);
        Client.Get<FeatureMan>()?.SyncFeaturesResults(featureResults);
        chipsAfterSpin = Client.Player.chips;
        callback(result.spinResult);
    }

    void OnSpinRoundEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        // A reward that was claimed while the reels turned has made the spin's balance an old one.
        if (balanceToCheckNum > 0 && Client.Player.chips == chipsAfterSpin)
            EventBus.Dispatch(new EventCheckBalanceChips(balanceToCheckNum));
        next();
    }
}
