/*
 * Signals about the lobby's subjects, jumps and guide tasks, which the EventBus delivers by record
 * type.
 */
namespace Hotfix;

public record struct EventMoveToSubjectId(int subjectId) : IEvent;

public record struct EventHighLightSlot(int subjectId) : IEvent;

/// <summary>
/// The id is a string here but an int in the two events above, so passing one on needs a
/// conversion.
/// </summary>
public record struct EventStartLoadSubjectInLobby(string subjectId) : IEvent;

public record struct EventExecuteJump(JumpInfo jumpInfo) : IEvent;

public record struct EventShowGameInfo : IEvent;

public record struct EventOnWelcomeBonusClosed : IEvent;

public record struct EventGuideTaskUpdate(bool hasTaskFinished) : IEvent;
