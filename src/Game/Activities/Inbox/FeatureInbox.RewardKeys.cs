/*
 * Claims a gift key that arrived by deep link, on entering the lobby or at once when the lobby or
 * a machine is on screen. ClaimPendingKey parks the handler chain's next step in
 * lobbyReadyHandEndCallback, sends the key and clears it. The answer settles the reward and shows
 * a dialog or, with nothing to show, calls ReleaseEndCallBack, which lets the parked steps run.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

public partial class FeatureInbox
{
    /// <summary>
    /// A code missing here shows no message; the chain then goes on at once.
    /// </summary>
    static readonly Dictionary<long, string> rewardKeyErrors = new()
    {
        [ErrorCode.INVALID_REWARD_KEY] = "Sorry but this gift is invalid. Please contact our support team for help!",
        [ErrorCode.CLAIMED_REWARD_KEY] = "Oops! It looks like this gift has been claimed!",
        [ErrorCode.INVALID_BEGIN_TIME_REWARD_KEY_TIME] = "Sorry but this gift is invalid.  Please contact our support team for help!",
        [ErrorCode.INVALID_END_TIME_REWARD_KEY_TIME] = "Oops! It looks like this gift has expired. Make sure you don't miss the next one!",
        [ErrorCode.LIMIT_REWARD_KEY] = "Sorry! You just missed it. The gift ran out! But there's always next time!",
        [ErrorCode.LIMIT_PURCHASE] = "Sorry! You are not eligible for the gift yet!",
    };

    // A second link can come while the first one's dialog is open, so this may be several chains.
    Action? lobbyReadyHandEndCallback;

    /// <summary>Lets the chains go on that wait for a reward key.</summary>
    public void ReleaseEndCallBack()
    {
        // The field is emptied before the call, so a step that parks a new chain while running
        // does not have it wiped.
        var held = lobbyReadyHandEndCallback;
        lobbyReadyHandEndCallback = null;
        held?.Invoke();
    }

    void OnEnterLobbyScene(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler) => ClaimPendingKey(next);

    /// <summary>A key that comes during a login or while something loads waits for the lobby.</summary>
    void OnApplicationDeepLink(Action next, EventOnApplicationDeepLink e, IEventHandlerScheduler scheduler)
    {
        if (Client.ViewCtrl.InLobbyView() || Client.ViewCtrl.InSlotSceneView())
            ClaimPendingKey(next);
        else
            next();
    }

    void ClaimPendingKey(Action next)
    {
        if (Launch.deepLinkRewardKey.Length == 0)
        {
            next();
            return;
        }
        // next is parked before the request goes out, so that an answer finds it. The key is
        // cleared below so that the next lobby entry does not claim it again.
        lobbyReadyHandEndCallback += next;
        GetDeepLinkReward(Launch.deepLinkRewardKey);
        Launch.deepLinkRewardKey = "";
    }

    void GetDeepLinkReward(string rewardKey) =>
        UseFeature(FeatureActionType.CLAIM_REWARD_KEY, new JsonObject { ["rewardKey"] = rewardKey }, answer =>
        {
            var item = answer.resolvedData?.actionResult?["primaryItem"] as JsonObject;
            var reward = FeatureItemFactory.InstantiateItemSettlement(item, "RewardKey");
            reward?.SettleItem();
            // This branch does not release the chain itself; it stays parked until
            // ReleaseEndCallBack is called from elsewhere.
            if (reward is FeatureItemRewardKeyChipsSettlement)
                DialogManager.ShowDialog<RewardKeyDialog>("DeepLinkRewardDialog", reward);
            else if (rewardKeyErrors.TryGetValue(answer.errorCode, out string? message))
                MiscUtil.ShowCommonDialog(message, ReleaseEndCallBack, "Notice", "Okay");
            else
                ReleaseEndCallBack();
        });
}
