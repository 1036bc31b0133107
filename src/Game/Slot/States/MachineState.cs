namespace Hotfix.Slot;

/// <summary>
/// All that a running machine knows, as a list of states. Each of them receives every event of a round, in the order of
/// the list: what was added earlier is up to date when a later one asks.
/// </summary>
public class MachineState(ISlotLogicContext context, MachineConfig inMachineConfig)
{
    public readonly MachineConfig machineConfig = inMachineConfig;
    public readonly List<SemiState> semiStates = [];

    public ISlotLogicContext Context { get; } = context;

    /// <summary>The player has just come in: a feature may go on from an earlier visit.</summary>
    public bool FirstSpinAfterEnterRoom { get; private set; } = true;

    // Machines choose the states they have; all have the standard ones.
    public AutoSpinState AutoSpin { get; private set; } = null!;
    public BetState Bet { get; private set; } = null!;
    public LinkGameState LinkGame { get; private set; } = null!;
    public BonusGameState BonusGame { get; private set; } = null!;
    public ScatterGameState ScatterGame { get; private set; } = null!;
    public FreeSpinState FreeSpin { get; private set; } = null!;
    public SpecialGameState SpecialGame { get; private set; } = null!;
    public List<PanelState> Panels { get; } = [];
    public JackpotState Jackpot { get; private set; } = null!;
    public StepSpinState StepSpin { get; private set; } = null!;
    public WinChipsState WinChips { get; private set; } = null!;
    public PanelsRunningState? PanelsRunning { get; private set; }

    public MachineConfig GetMachineConfig() => machineConfig;

    public T Add<T>(T state) where T : SemiState
    {
        semiStates.Add(state);
        SetShortcut(state);
        return state;
    }

    /// <summary>A time from the machine file.</summary>
    public float Seconds(string key) => machineConfig.Get<float>(key);

    public T? Get<T>() where T : SemiState => semiStates.OfType<T>().FirstOrDefault();

    /// <summary>The new state goes to the end of the list, so it receives each event after all others.</summary>
    public void Replace<TOld>(SemiState state) where TOld : SemiState
    {
        if (Get<TOld>() is { } old)
            semiStates.Remove(old);
        Add(state);
    }

    void SetShortcut(SemiState state)
    {
        switch (state)
        {
            case PanelState panel: Panels.Add(panel); break;
            case BetState bet: Bet = bet; break;
            case LinkGameState linkGame: LinkGame = linkGame; break;
            case BonusGameState bonusGame: BonusGame = bonusGame; break;
            case ScatterGameState scatterGame: ScatterGame = scatterGame; break;
            case SpecialGameState specialGame: SpecialGame = specialGame; break;
            case FreeSpinState freeSpin: FreeSpin = freeSpin; break;
            case JackpotState jackpot: Jackpot = jackpot; break;
            case WinChipsState winChips: WinChips = winChips; break;
            case StepSpinState stepSpin: StepSpin = stepSpin; break;
            case PanelsRunningState panelsRunning: PanelsRunning = panelsRunning; break;
            case AutoSpinState autoSpin: AutoSpin = autoSpin; break;
        }
    }

    public void UpdateStateOnEnterRoom(RoomEnterInfo enterInfo)
    {
        foreach (var state in semiStates)
            state.UpdateStateOnEnterRoom(enterInfo);
    }

    public void UpdateStateOnRoundStart()
    {
        foreach (var state in semiStates)
            state.UpdateStateOnRoundStart();
    }

    public void UpdateStateOnSubRoundStart()
    {
        foreach (var state in semiStates)
            state.UpdateStateOnSubRoundStart();
    }

    public void UpdateMachineStateOnSpinResultReceived(SpinResult spinResult)
    {
        foreach (var state in semiStates)
            state.UpdateStateOnReceiveSpinResult(spinResult);
    }

    public void UpdateStateOnSubRoundEnd()
    {
        FirstSpinAfterEnterRoom = false;
        foreach (var state in semiStates)
            state.UpdateStateOnSubRoundEnd();
    }

    public void UpdateStateBeforeCallRoundEnd()
    {
        foreach (var state in semiStates)
            state.UpdateStateBeforeCallRoundEnd();
    }

    public void UpdateStateOnRoundEnd()
    {
        foreach (var state in semiStates)
            state.UpdateStateOnRoundEnd();
    }

    /// <summary>The sound of the anticipation.</summary>
    public virtual string GetDrumModeSound() => $"Slot_{Context.SubjectId}_Audio_DrumMode_Scroll";

    public string GetReelStopSound() => $"Slot_{Context.SubjectId}_ReelStop";
}
