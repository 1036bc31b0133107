using Hotfix.Slot;

namespace Hotfix;

public record struct EventSwitchScene(SceneType sceneType) : IEvent;

public record struct EventSwitchSceneBegin(SceneType targetScene) : IEvent;

public record struct EventSwitchSceneEnd(SceneType currentSceneType) : IEvent;

public record struct EventBeforeEnterScene(SceneType sceneType) : IEvent;

/// <summary>One thing that a scene switch waits for is ready. Only the switch with this number takes it.</summary>
public record struct EventSceneSwitchMask(SwitchMask mask, int switchActionId) : IEvent;

public record struct EventEnterLoginScene : IEvent;

/// <summary>The lobby is ready: a chain first, then a plain event.</summary>
public record struct EventEnterLobbyScene(SceneType fromSceneType) : IEvent;

public record struct EventEnterSlotScene(SlotContext context) : IEvent;
