/*
 * Holds the stage of the super bonus and the kinds still to play, as the server's answers give
 * them. On entering the room the spins come from gameInGameResult; after a spin they come from
 * bonusGameResult, where each landed star counts as one spin. Both ways end in SetTips, which
 * builds the list anew. Slot111001BonusGameLogicHandler works on the same list, takes finished
 * kinds off its head and clears it at the end.
 */
using System.Globalization;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The super bonus: which stage it is in, and the kinds of stars that still have spins.</summary>
public class Slot111001BonusGameState(MachineState state) : BonusGameState(state)
{
    public const int FirstStarId = 2001;
    const int Kinds = 5;

    /// <summary>
    /// The server's number is cast straight to this enum, so the order is fixed: 0 is Undefined, 1
    /// Trigger, 2 Running, 3 Award, 4 Finish.
    /// </summary>
    public enum GameInGameStatusType { Undefined, Trigger, Running, Award, Finish }

    /// <summary>One kind's spins. The kinds are played in order, the first of the list now.</summary>
    public class SuperBonusTipsInfo(int inIndex, int inTotalCount)
    {
        /// <summary>Which star it is, from mini to grand.</summary>
        public readonly int index = inIndex;

        /// <summary>Spins that have not begun.</summary>
        public int count = inTotalCount;
        public readonly int totalCount = inTotalCount;

        /// <summary>
        /// Of 4 spins, a count of 4 gives 1 and a count of 1 gives 4; a count of 0 would give 5 and
        /// is held at 4.
        /// </summary>
        public int CurrentSpin => Math.Min(totalCount - count + 1, totalCount);
    }

    public GameInGameStatusType gameInGameStatus { get; private set; }
    public List<SuperBonusTipsInfo> SuperBonusTips { get; } = [];
    public long bonusJackpotWinChips { get; private set; }

    /// <summary>
    /// Award still counts as inside, which keeps the sub-rounds going until the sum has arrived
    /// with Finish.
    /// </summary>
    public bool IsInSuperBonusGame => gameInGameStatus is not (GameInGameStatusType.Undefined or GameInGameStatusType.Finish);
    public bool IsGameInGameTriggerStatus => gameInGameStatus == GameInGameStatusType.Trigger;
    public bool IsGameInGameRunningStatus => gameInGameStatus == GameInGameStatusType.Running;
    public bool IsGameInGameAwardStatus => gameInGameStatus == GameInGameStatusType.Award;
    public bool IsGameInGameFinishStatus => gameInGameStatus == GameInGameStatusType.Finish;
    public bool HasBonusJackpot => IsInSuperBonusGame && bonusJackpotWinChips > 0;

    public override bool HasBonusGame() => IsInSuperBonusGame;

    /// <summary>The kinds of stars among the keys of an answer, in order.</summary>
    public static IEnumerable<(int Index, T Value)> InOrder<T>(Dictionary<string, T> kinds)
    {
        for (int i = 0; i < Kinds; i++)
        {
            // The keys are symbol ids as text, "2001" to "2005": "2003" gives index 2. Missing
            // kinds are skipped, other keys ignored, and the order of the dictionary does not
            // matter.
            if (kinds.TryGetValue((FirstStarId + i).ToString(CultureInfo.InvariantCulture), out var value))
                yield return (i, value);
        }
    }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.GetExtraInfo() is not Slot111001ExtraInfo extraInfo)
            return;
        gameInGameStatus = (GameInGameStatusType)extraInfo.gameInGameStatus;
        if (extraInfo.gameInGameResult != null)
            SetTips(InOrder(extraInfo.gameInGameResult));
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is Slot111001ExtraInfo extraInfo)
        {
            gameInGameStatus = (GameInGameStatusType)extraInfo.gameInGameStatus;
            // Clearing comes before the stars are read, so an answer without a bonus can still
            // fill the list with the stars that it brings.
            if (gameInGameStatus == GameInGameStatusType.Undefined)
                SuperBonusTips.Clear();
            if (extraInfo.bonusGameResult != null)
                SetTips(InOrder(extraInfo.bonusGameResult).Select(kind => (kind.Index, kind.Value.Count)));
        }
        // Read from the second panel entry of the answer; a gap anywhere on the way gives 0.
        // Outside the bonus it is reset, so no earlier win lingers in HasBonusJackpot.
        bonusJackpotWinChips = IsInSuperBonusGame
            ? spinResult.panelInfos?.ElementAtOrDefault(1)?.jackpotWinInfos?.FirstOrDefault()?.winChips ?? 0
            : 0;
    }

    void SetTips(IEnumerable<(int Index, int Count)> kinds)
    {
        SuperBonusTips.Clear();
        // Kinds without spins drop out, so the head of a new list has something to play. The
        // number becomes both count and totalCount: after a return with 2 spins left, the total is
        // 2 as well.
        SuperBonusTips.AddRange(kinds.Where(kind => kind.Count > 0).Select(kind => new SuperBonusTipsInfo(kind.Index, kind.Count)));
    }
}
