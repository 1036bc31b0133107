using Parlune.Server.Slots;

namespace Parlune.Server.Machines.EmberRoost;

/// <summary>The machine's own part of an answer. Cells are numbered reel by reel, each from the bottom up.</summary>
sealed class Extra : RespinExtra
{
    /// <summary>Frames of the rubies that have landed, and of those that the phoenix drops. Only cells that had none.</summary>
    public int[]? NewLockFrameIndexes { get; set; }
    public int[]? TipOutRubyPosIndexes { get; set; }

    /// <summary>At the end of a cycle: what each frame turns into.</summary>
    public FrameResult[]? LockFrameShowList { get; set; }

    /// <summary>With the spin that wins free spins: the frames that they begin with.</summary>
    public int[]? FreeInintLockFrameIndexes { get; set; }

    public long? TriggerTotalBet { get; set; }

    public JackpotWin? GrandJackpotRewardInfo { get; set; }

    /// <summary>On entering the room: the marks towards super free spins, each bet's cycle, and that of the free spins.</summary>
    public int? FreeSpinCount { get; set; }
    public IReadOnlyDictionary<long, Cycle>? LockRubyFrameState { get; set; }
    public Cycle? FreeLockRubyFrameMap { get; set; }
}

readonly record struct FrameResult(int Col, int Row, int ReplaceType)
{
    public const int Wild = 1, Link = 2;
}
