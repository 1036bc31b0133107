/*
 * Reacts to what happens outside the game's own flow, through subscriptions that the base
 * constructor sets up. A pause notes the time, and the return compares it to decide on a restart.
 * Notices arrive either pushed or by one request on the way from login to lobby, and both ways end
 * in HandleSystemMessage.
 */
using Parlune.Shell;

namespace Hotfix;

/// <summary>Handles outside events: long pauses, a lost connection, notices of the server.</summary>
public sealed class MiscLogic(Client client) : LogicBase(client)
{
    // After this many seconds away, too much may have changed to just go on.
    const double hideTimeNeedToRestart = 240;

    /// <summary>
    /// Null while no pause is noted. A comparison with null is false, so gaining focus without a
    /// pause never asks for a restart.
    /// </summary>
    double? pauseTime;
    bool askedForNotices;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventNetWorkDisconnect>(static _ => MiscUtil.OfferRestart()));
        listeners.Add(EventBus.Subscribe<EventGameOnFocus>(_ => OnGameOnFocus()));
        listeners.Add(EventBus.Subscribe<EventGameOnPause>(_ => OnGameOnPause()));
        listeners.Add(EventBus.Subscribe<EventSystemMessage>(e => HandleSystemMessage(e.systemMessage, null)));
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnEnterLobbyScene, HandlerPriorityWhenEnterLobby.SystemMessage));
    }

    void OnGameOnPause()
    {
        pauseTime = Launch.Stage.Clock.RealTime;
        Log.LogStateEvent("GameOnPause");
    }

    void OnGameOnFocus()
    {
        Log.LogStateEvent("GameOnFocus");
        // Paused at 100 and back at 341 gives 241, which is over the limit; back at 340 is not.
        bool longAway = Launch.Stage.Clock.RealTime - pauseTime > hideTimeNeedToRestart;
        pauseTime = null;
        if (longAway && Client.Net.IsNetConnected())
            EventBus.Dispatch(new EventRequestGameRestart(true));
    }

    /// <summary>
    /// A link in the lobby's chain: every path must lead to next, or the handlers after this one
    /// wait forever.
    /// </summary>
    void OnEnterLobbyScene(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler)
    {
        if (askedForNotices || e.fromSceneType != SceneType.TYPE_LOGIN)
        {
            next();
            return;
        }
        // Set before the answer comes and not reset by Initialization, so this object asks once.
        askedForNotices = true;
        var request = new ProtocolSystemMessage();
        request.Send(_ => HandleSystemMessage(request, next));
    }

    /// <summary>Queues a dialog for each notice. The action runs when the player has closed the last.</summary>
    static void HandleSystemMessage(ProtocolSystemMessage message, Action? next)
    {
        if (message.resolvedData?.systemMessageMap is not { Count: > 0 } notices)
        {
            next?.Invoke();
            return;
        }
        foreach (var notice in notices.Values)
        {
            var content = new DialogContent("Notice", notice.message, "Okay");
            EventBus.Dispatch(new EventEnqueueDialog(new DialogArgs(DialogId.COMMON_DIALOG, content)));
        }
        EventBus.Dispatch(new EventEnqueueFenceDialog(next));
    }
}
