/*
 * Announces the steps of a purchase and changes in the shop, its bonus and the piggy bank; only
 * the two events with a Transaction say which purchase they mean, the rest are bare signals.
 */
namespace Hotfix;

/// <summary>A purchase is about to be delivered.</summary>
public record struct EventPaymentBeginTransaction(Transaction transaction) : IEvent;

public record struct EventPaymentSuccess : IEvent;

public record struct EventPaymentFailed : IEvent;

public record struct EventPurchaseVerifySuccess(Transaction transaction) : IEvent;

public record struct EventShopProductUpdated : IEvent;

public record struct EventStoreBonusStateChanged : IEvent;

public record struct EventBuyMenuStatusChanged : IEvent;

public record struct EventIAPCollectClosed : IEvent;

public record struct EventIapConsumeEndSchedule : IEvent;

public record struct EventPiggyBankUpdated : IEvent;

public record struct EventPiggyConsumeComplete : IEvent;
