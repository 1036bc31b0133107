/*
 * Carries news about the player as small value types that are sent through the EventBus: balance,
 * experience and levels, sound settings, messages and account steps. Events without a parameter
 * only signal that something happened, so a handler must fetch the details itself.
 */
namespace Hotfix;

/// <summary>The player's balance changes by so many chips.</summary>
public record struct EventBalanceUpdate(long delta, string source, bool hasAnimation, bool mute) : IEvent
{
    /// <summary>
    /// Takes amount and source from the settlement, so both always belong together; the caller
    /// decides only on animation and sound.
    /// </summary>
    public EventBalanceUpdate(FeatureItemChipsSettlement settlement, bool hasAnimation, bool mute)
        : this(settlement.DeltaToShow, settlement.source, hasAnimation, mute) { }
}

public record struct EventOnSyncServerUserInfo : IEvent;

/// <summary>With data when the experience brought a new level.</summary>
public record struct EventUserExpUpdate(LevelUpData? levelUpData) : IEvent;

public record struct EventLevelAchieved(long level) : IEvent;

public record struct EventLevelUpTipsChecking(LevelUpData levelUpData) : IEvent;

public record struct EventLevelUpUnlockNewMachine(LevelUpData levelUpData) : IEvent;

public record struct EventOnVipLevelUp : IEvent;

public record struct EventMusicEnabled(bool enabled) : IEvent;

public record struct EventSoundEnabled(bool enabled) : IEvent;

public record struct EventJackpotNotificationEnabled(bool enabled) : IEvent;

public record struct EventContactUsHasNewMessage(bool hasNewMessage) : IEvent;

public record struct EventRateAndBindEnd : IEvent;

public record struct EventBindEmailEnd : IEvent;
