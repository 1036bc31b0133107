/*
 * Carries news of bonuses, missions, the quest and the mailboxes over the EventBus, which finds
 * subscribers by the record's type alone. Events without data therefore still need a type of their
 * own: merging two would call the handlers of both. Dispatching the event alone reaches the plain
 * subscribers, while passing an end action as well, even null, runs the chain handlers instead.
 */
namespace Hotfix;

public record struct EventTrackFreeBonus(FeatureActionType actionType) : IEvent;

public record struct EventFreeBonusClaimWheelSuccess : IEvent;

public record struct EventFreeBonusWonderSlotUpdate : IEvent;

public record struct EventGuideUserStep(string stepName) : IEvent;

public record struct EventDailyMissionUpdate : IEvent;

public record struct EventDailyMissionClaimSuccess : IEvent;

public record struct EventDailyMissionRefresh : IEvent;

/// <summary>Lifts the mission dialog's cup above the dialogs (not 0), or puts it back (0).</summary>
public record struct EventDailyMissionCupCanvas(int order) : IEvent;

public record struct EventDailyMissionClaimScoreSuccess(int pointIndex) : IEvent;

public record struct EventQuestRefresh : IEvent;

public record struct EventQuestUpdate : IEvent;

public record struct EventQuestSelectModeSuccess : IEvent;

public record struct EventQuestClaimSuccess : IEvent;

public record struct EventPiggyGuideEnd : IEvent;

public record struct EventHotDayRefresh : IEvent;

public record struct EventHotDayEntryStatusRefresh : IEvent;

public record struct EventInboxUpdate : IEvent;

/// <summary>Blocks the inbox while a reward is collected (not 0).</summary>
public record struct EventInboxMask(int mask) : IEvent;

public record struct EventMailUpdate : IEvent;

public record struct EventPrizeMailUpdate : IEvent;
