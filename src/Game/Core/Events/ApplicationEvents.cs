namespace Hotfix;

public record struct EventGameOnFocus : IEvent;

public record struct EventGameOnPause : IEvent;

/// <summary>A deep link has come (chain); its reward key waits in the shell.</summary>
public record struct EventOnApplicationDeepLink : IEvent;

public record struct EventRequestGameRestart(bool autoLogin) : IEvent;

public record struct EventRequestReconnect : IEvent;

/// <summary>The connection broke without our asking.</summary>
public record struct EventNetWorkDisconnect : IEvent;

public record struct EventGuestLogin : IEvent;

public record struct EventFbLogin : IEvent;

public record struct EventGetUserFromServer(ServerPlayer player) : IEvent;

/// <summary>Without a protocol when the server answered with something else.</summary>
public record struct EventOnGetServerConfig(ProtocolGetConfig? protocol) : IEvent;

public record struct EventSyncFeatureNotice(ProtocolSyncFeature protocol) : IEvent;

public record struct EventSystemMessage(ProtocolSystemMessage systemMessage) : IEvent;

/// <summary>The player wants to connect the social account.</summary>
public record struct EventBindingFaceBook : IEvent;

public record struct EventBindStatusChanged : IEvent;
