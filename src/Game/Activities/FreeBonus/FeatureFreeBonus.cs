/*
 * Holds the state of the free bonuses and sends their claims. Server data enters through the two
 * sync methods or a claim's answer, and a key that is absent leaves the old value standing. Claim
 * wraps the three claims: a good answer updates the state, settles the chips and then informs the
 * views, while a refusal triggers a full fetch. After login the lobby's event chain is held while
 * the wheel dialog is open, and FreeBonusWheelCompleted lets it go on.
 */
using System.Text.Json.Nodes;
using Hotfix.Slot;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What the timer of the free coins leads to.</summary>
public enum FeatureFreeBonusStatus { UNDEFINED = 0, HOURLY_BONUS = 1, WONDER_SLOTS = 2 }

/// <summary>
/// The daily wheel, the free coins, the wonder slot, and the pay table of the luxury slot. A claim's chips are the
/// player's as soon as the answer is there; the views only show them coming.
/// </summary>
public class FeatureFreeBonus(Client client) : FeatureBase(FeatureType.FREE_BONUS, client)
{
    public const int grandIndex = 0;
    public const int miniIndex = 4;
    public const int majorIndex = 10;

    // The countdown ends a little after the server's, so that no claim comes too early.
    const long SlotMargin = 3;

    /// <summary>
    /// The seconds last given to SetWheelTimer. Nothing counts them down, so CanSpinWheel changes
    /// when a new timer is set, while wheelEndTime serves the displayed countdown.
    /// </summary>
    long wheelNextTime;
    long wheelEndTime;
    long slotEndTime;
    FreeBonusWheelDialog? wheelDialog;
    /// <summary>
    /// The rest of the lobby's event chain, held while the wheel is open and null otherwise.
    /// </summary>
    Action? lobbyReadyHandEndCallback;

    /// <summary>By sector; the jackpots have 0.</summary>
    public List<long> wheelChips { get; private set; } = [];
    public JackpotInfo? wheelJackpotInfo { get; private set; }
    public BonusWin wheelWin { get; private set; }
    public FeatureItemChipsSettlement? wheelRewardSettlement { get; private set; }

    public FeatureFreeBonusStatus slotStatus { get; private set; }

    /// <summary>Claims of free coins on the way to the wonder slot, 0 to 4.</summary>
    public int slotProgress { get; private set; }
    public long slotHourlyBonusChips { get; private set; }
    public FeatureItemChipsSettlement? hourlyBonusRewardSettlement { get; private set; }

    public BonusSlotInfo wonderSlot { get; } = new();
    public BonusWin slotWin { get; private set; }
    public FeatureItemChipsSettlement? slotRewardSettlement { get; private set; }

    public BonusSlotInfo crazySlot { get; } = new();

    // The player can change the device's clock, but not this one.
    static long Now => (long)Launch.Stage.Clock.RealTime;

    public bool CanSpinWheel() => wheelNextTime <= 0;
    public long GetWheelRemainingTime() => Math.Max(0, wheelEndTime - Now);
    public long GetHourlyBonusLeftTime() => Math.Max(0, slotEndTime - Now);
    public bool ResultIsJackpot() => wheelWin.hitIndex is grandIndex or majorIndex or miniIndex;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnLobbyReady, HandlerPriorityWhenEnterLobby.FreeBonus));
        listeners.Add(EventBus.Subscribe<EventLastDialogClose>(_ => OnLastDialogClose()));
    }

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        // A full sync clears the wheel's timer first, so wheel data without "nextTime" means that
        // the wheel is ready. In a partial update the same gap leaves the timer as it was.
        if (featureInfo?["superWheelInfo"] is JsonObject)
            SetWheelTimer(0);
        SyncFeatureUpdateData(featureInfo);
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        if (syncData?["superWheelInfo"] is JsonObject wheel)
            UpdateWheel(wheel);
        if (syncData?["wonderSlotsInfo"] is JsonObject wonder)
            UpdateWonderSlot(wonder);
        if (syncData?["crazySlotsInfo"] is JsonObject crazy)
            crazySlot.Update(crazy);
    }

    void UpdateWheel(JsonObject info)
    {
        if (SecondsLeft(info) is { } seconds)
            SetWheelTimer(seconds);
        wheelChips = JsonHelper.ResolveEntityList<long>("wheelChips", info) ?? wheelChips;
        wheelJackpotInfo = JsonHelper.ResolveEntity<JackpotInfo>("privateJackpotInfo", info) ?? wheelJackpotInfo;
    }

    void UpdateWonderSlot(JsonObject info)
    {
        // With a "nextTime" of 60000 the countdown runs 60 + 3 = 63 seconds. Even a value of 0
        // leaves the margin of 3 seconds to wait.
        if (SecondsLeft(info) is { } seconds)
            slotEndTime = Now + seconds + SlotMargin;
        // Each current value is passed as the default, so an answer with just some of the keys
        // does not reset the others.
        slotStatus = (FeatureFreeBonusStatus)JsonHelper.Parse("status", (int)slotStatus, info);
        slotProgress = JsonHelper.Parse("progress", slotProgress, info);
        slotHourlyBonusChips = JsonHelper.Parse("hourlyBonusChips", slotHourlyBonusChips, info);
        wonderSlot.Update(info);
    }

    /// <summary>
    /// Both fields must change together: one answers whether a spin is due, the other how long is
    /// left. No margin is added here, unlike for the slot.
    /// </summary>
    void SetWheelTimer(long seconds) => (wheelNextTime, wheelEndTime) = (seconds, Now + seconds);

    /// <summary>
    /// Turns milliseconds into whole seconds, rounding down: 1999 gives 1. Null means that no time
    /// was sent, which callers must keep apart from 0, a timer that has run out.
    /// </summary>
    static long? SecondsLeft(JsonObject info) => info.ContainsKey("nextTime") ? JsonHelper.Parse("nextTime", 0L, info) / 1000 : null;

    public void ClaimWheel(Action failed) => Claim(FeatureActionType.FREE_BONUS_CLAIM_SUPER_WHEEL, failed, result =>
    {
        // The state is complete before the event goes out, since listeners read wheelWin and the
        // settlement from here.
        UpdateWheel(result);
        wheelWin = new BonusWin(result);
        wheelRewardSettlement = Settle(result, "FreeBonusWheel");
        EventBus.Dispatch(new EventFreeBonusClaimWheelSuccess());
    });

    public void ClaimHourlyBonus(Action callBack, Action failed) => Claim(FeatureActionType.FREE_BONUS_CLAIM_HOURLY_BONUS, failed, result =>
    {
        UpdateWonderSlot(result);
        hourlyBonusRewardSettlement = Settle(result, "FreeBonusHourlyBonus");
        // The caller gets no argument and reads hourlyBonusRewardSettlement, which therefore has
        // to be set first. It may have been destroyed while it waited.
        callBack();
    });

    public void ClaimWonderSlot(Action callBack, Action failed) => Claim(FeatureActionType.FREE_BONUS_CLAIM_WONDER_SLOTS, failed, result =>
    {
        UpdateWonderSlot(result);
        slotWin = new BonusWin(result);
        slotRewardSettlement = Settle(result, "FreeBonusWonderSlot");
        // The claiming view reacts first; then the event makes the lobby's entrance redraw itself
        // from the new status.
        callBack();
        EventBus.Dispatch(new EventFreeBonusWonderSlotUpdate());
    });

    /// <summary>A refusal means that the game's timers are not the server's: the player is told, and they are fetched again.</summary>
    void Claim(FeatureActionType action, Action failed, Action<JsonObject> apply) => UseFeature(action, null, answer =>
    {
        // The presence of "nextTime" is what marks a claim as accepted. An answer without it, or
        // without any result, counts as refused.
        if (answer.resolvedData?.actionResult is { } result && result.ContainsKey("nextTime"))
        {
            EventBus.Dispatch(new EventTrackFreeBonus(action));
            apply(result);
            return;
        }
        MiscUtil.ShowCommonDialog(null, "UI_NOTICE_BONUS_NOT_READY");
        // Runs before the new fetch, so the caller can free its controls without waiting for a
        // second answer.
        failed();
        Client.Get<FeatureMan>()!.GetFeatureInfo(featureType, info =>
        {
            SyncRemoteFeatureInfo(info);
            // Sent after the sync, so that the entrance redraws with the corrected timer and
            // status.
            EventBus.Dispatch(new EventFreeBonusWonderSlotUpdate());
        });
    });

    static FeatureItemChipsSettlement? Settle(JsonObject result, string source)
    {
        // The chips are booked here, before any view shows them. A settlement that is not of the
        // chips type is still settled, but the caller gets null and has nothing to show.
        var settlement = FeatureItemFactory.InstantiateItemSettlement(result["chipsSettlement"] as JsonObject, source);
        settlement?.SettleItem();
        return settlement as FeatureItemChipsSettlement;
    }

    void OnLobbyReady(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler)
    {
        // The wheel opens by itself just when the player comes from the login scene, a spin is due
        // and the sector values are known. Otherwise the chain must continue at once, or the later
        // lobby handlers would wait for good.
        if (e.fromSceneType != SceneType.TYPE_LOGIN || !CanSpinWheel() || wheelChips.Count == 0)
        {
            next();
            return;
        }
        lobbyReadyHandEndCallback = next;
        wheelDialog = DialogManager.ShowDialog<FreeBonusWheelDialog>("FreeBonusWheelDialog", isFullScreenDialog: true);
    }

    /// <summary>A wheel that went without being collected must not hold the lobby up.</summary>
    void OnLastDialogClose()
    {
        if (wheelDialog is { isDestroyed: true })
            FreeBonusWheelCompleted();
    }

    public void FreeBonusWheelCompleted()
    {
        // The fields are emptied before the call, so the chain continues once even if both the
        // collecting and the closing of the last dialog lead here.
        var next = lobbyReadyHandEndCallback;
        (lobbyReadyHandEndCallback, wheelDialog) = (null, null);
        next?.Invoke();
    }
}
