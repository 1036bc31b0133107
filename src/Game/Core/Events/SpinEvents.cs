namespace Hotfix;

public record struct EventSpinRoundStart : IEvent;

public record struct EventSpinSuccess : IEvent;

/// <summary>A round is over (chain). The next one costs the bet unless it is free.</summary>
public record struct EventSpinRoundEnd(long finalWinChips, float finalWinRate, bool nextCost) : IEvent;

/// <summary>The balance that the server reported with the last spin.</summary>
public record struct EventCheckBalanceChips(long chipsToCheck) : IEvent;

/// <summary>Shows or hides what stands around the reels, during special games.</summary>
public record struct EventToggleWidget(bool showWidget) : IEvent;

public record struct EventUserIncreasedBet(bool isAddBet) : IEvent;
