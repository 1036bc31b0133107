namespace Hotfix;

/// <summary>Carries out jumps with one handler for each type. Boards carry out their own taps so far.</summary>
public class JumpLogic(Client client) : LogicBase(client)
{
    Dictionary<int, JumpHandler> jumpHandlers = [];

    protected override void InitializeLogic() =>
        jumpHandlers = new JumpHandler[] { new StoreJumpHandler(), new OneTimeOfferJumpHandler() }.ToDictionary(handler => (int)handler.type);

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) =>
        listeners.Add(EventBus.Subscribe<EventExecuteJump>(OnExecuteJump));

    void OnExecuteJump(EventExecuteJump e)
    {
        if (e.jumpInfo is { } jump && CheckJumpInvalid(jump))
            jumpHandlers[jump.jumpType].Execute(jump);
    }

    /// <summary>True for a jump that passes the check.</summary>
    bool CheckJumpInvalid(JumpInfo jump) => jumpHandlers.GetValueOrDefault(jump.jumpType)?.CheckValid(jump) == true;
}

public class JumpHandler(FixedAdsType type)
{
    public FixedAdsType type { get; } = type;

    public virtual bool CheckValid(JumpInfo jumpInfo) => true;
    public virtual bool Execute(JumpInfo jumpInfo) => true;
}

public sealed class StoreJumpHandler() : JumpHandler(FixedAdsType.SHOP_FIRST);

public sealed class OneTimeOfferJumpHandler() : JumpHandler(FixedAdsType.ONETIME_OFFER);
