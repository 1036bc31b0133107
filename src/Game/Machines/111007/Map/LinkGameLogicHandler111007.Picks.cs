/*
 * Runs the rounds of the pick game, from opening the board to the settle dialog. A tap on a gift
 * comes back through the board's callback and sends a request. Its answer enters at
 * ProcessPickGameLink, which opens the won gifts, then the missed ones, and hands over to
 * PickAndAward. That method leads on to the next row, the wheel or the award, and lastShowMoney
 * carries the displayed sum from row to row.
 */
using System.Text.Json.Nodes;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

// The pick game: each answer on the board, the wheel, and the award.
public partial class LinkGameLogicHandler111007
{
    /// <summary>A pick is shown, then the rest of its row, then the game goes on: each after this time.</summary>
    const float PickStepTime = 1;
    const float NextRowDelay = .5f, BoardHideTime = .333f;

    WheelView111007? wheelView;
    /// <summary>
    /// The sum the board last counted up to, where SettleRow starts its next count. A new game sets
    /// it to 0, a reconnect to the chips already won.
    /// </summary>
    long lastShowMoney;

    PickView111007 Board => context.GetView<PickView111007>()!;
    PickInfo Picks => Link.pickInfo;
    /// <summary>
    /// Doubles as the zero-based index of the next row. The row just answered is already in the
    /// history, so it sits at RowsPlayed - 1.
    /// </summary>
    int RowsPlayed => Picks.historyRowList.Count;

    void ShowPickView()
    {
        lastShowMoney = 0;
        Board.pickCallBack = OnFeatureShowAnimeCallBack;
        Board.ShowPickView(Position);
        PlayMusic(MusicType.Link);
    }

    void ShowReconnectPickView()
    {
        lastShowMoney = Link.accumulativeWinChips;
        Board.pickCallBack = OnFeatureShowAnimeCallBack;
        // Opening the board creates the gifts if there are none yet and closes them all, so
        // earlier results can only be put on afterwards.
        Board.ShowReconectView(Position, Link.accumulativeWinChips, Link.accumulativeMultiple);
        foreach (var (row, items) in Picks.historyRowList.Index())
            foreach (var (index, item) in items.Index())
                Board.SetReconnectItemViewShow(row, index, item, IsWon(items, Picks.historySelectedIndexList[row], index));

        bool waitsForPick = extraInfoState.linkGameType == LinkGameType.PICK;
        // With two rows played, a board waiting for a pick lights row index 2 and makes it
        // tappable; otherwise the bar rests on index 1, the row last answered.
        Board.ShowRowStay(waitsForPick ? RowsPlayed : RowsPlayed - 1, waitsForPick);
    }

    /// <summary>
    /// A picked WIN_ROW wins everything in the row except EXIT. In a row of Chips, WIN_ROW, EXIT,
    /// picking index 1 wins the first two, while picking index 0 wins the Chips alone.
    /// </summary>
    static bool IsWon(List<PickResultInfo> row, int picked, int index) =>
        index == picked || row[picked].Type == PickResultType.WIN_ROW && row[index].Type != PickResultType.EXIT;

    void SendPick() => context.GetSpinFromServer(null, new JsonObject { ["index"] = Board.SelectIndex });

    void ProcessPickGameLink()
    {
        // A negative index means that the answer holds no pick, so there is nothing to reveal or
        // count.
        if (Picks.selectedRowIndex < 0)
        {
            PickAndAward(delay: 0);
            return;
        }
        var row = Picks.selectedRowList;
        var picked = row[Picks.selectedRowIndex].Type;
        PlaySound("PickSpecial");
        if (picked == PickResultType.WIN_ROW)
            Board.ShowWinRowEffect();
        Reveal(won: true);

        // Tells whether the second reveal has anything to show: a won row leaves only its EXIT
        // gifts over.
        bool missedAny = picked != PickResultType.WIN_ROW || row.Exists(item => item.Type == PickResultType.EXIT);
        context.DelayCall(PickStepTime, () =>
        {
            if (missedAny)
                PlaySound("PickNormal");
            Reveal(won: false);
            if (missedAny || !extraInfoState.IsLinkWheel)
                SettleRow();
            // After an ordinary pick the missed gifts open at 1 s, PickAndAward runs at 2 s and
            // the light bar moves at 2.5 s. A picked EXIT, or a row won completely, skips the
            // middle second.
            float pause = missedAny && picked != PickResultType.EXIT ? PickStepTime : 0;
            context.DelayCall(pause, () => PickAndAward(NextRowDelay));
        });
    }

    /// <summary>Opens the gifts of the last row that were won, or those that were missed.</summary>
    void Reveal(bool won)
    {
        foreach (var (index, item) in Picks.selectedRowList.Index())
            if (IsWon(Picks.selectedRowList, Picks.selectedRowIndex, index) == won)
                Board.PlayItemAnimationByType(RowsPlayed - 1, index, item, won);
    }

    void SettleRow()
    {
        Board.ShowSettleMoney(lastShowMoney, Link.accumulativeWinChips, PickStepTime);
        lastShowMoney = Link.accumulativeWinChips;
        var row = Picks.selectedRowList;
        if (row.Where((_, index) => IsWon(row, Picks.selectedRowIndex, index)).Any(item => item.Type == PickResultType.MULTIPLIER))
            Board.ShowSettleMultAdd(Link.accumulativeMultiple);
    }

    void PickAndAward(float delay)
    {
        // The wheel is tested before the award. The delay matters only for the next row; the other
        // two start at once.
        if (extraInfoState.IsLinkWheel)
            ProcessPickWheel();
        else if (extraInfoState.IsInAward)
            ProcessPickGameAward();
        else
            Board.ShowNextRowPick(RowsPlayed, delay);
    }

    void ProcessPickWheel()
    {
        wheelView = WheelView111007.CreateWheel(context);
        wheelView.ShowWheel(level: 1, MachineState.Jackpot, OnFeatureShowAnimeCallBack);
    }

    /// <summary>
    /// Hands the level to the wheel, which may still be in its minimum spin and then keeps the
    /// level until that ends. Without a wheel the call does nothing.
    /// </summary>
    void ProcessPickWheelAward() => wheelView?.OnReciveResult(Link.jackpotLevel);

    void ShowWheelResultDialog()
    {
        PlaySound("JackpotWin");
        string level = LevelNames[KnownLevel(Link.jackpotLevel)];
        SlotDialogUtil.Instance.ShowDialog<WheelEndDialog111007>($"Slot_111007_Jackpot_Win_{level}")!
            .InitializeWith(Link.jackpotWinChips, () => context.GetSpinFromServer());
    }

    void ProcessPickGameAward()
    {
        // The unplayed rows are opened only if they complete the board, for example four played
        // and two unplayed. With all six played the list is empty and nothing opens.
        if (RowsPlayed + Picks.unPickRowList.Count == PickView111007.RowCount)
            RevealUnplayedRows();

        context.DelayCall(PickStepTime, () => Board.ShowSettleAnime(Link.accumulativeWinChips, Link.accumulativeMultiple));
        CollectPrize(Link.PickWinChips + Link.jackpotWinChips, PickStepTime, large: true);
    }

    void RevealUnplayedRows()
    {
        // The list starts at the first unplayed row, so after four played rows its entry 0 belongs
        // to board row 4.
        foreach (var (row, items) in Picks.unPickRowList.Index())
            foreach (var (index, item) in items.Index())
                Board.PlayItemAnimationByType(RowsPlayed + row, index, item, selected: false);
    }

    void ShowPickSettleDialog()
    {
        Board.HidePickView(BoardHideTime);
        context.Map().RewardFinishHideFeature(0);
        PlaySound("PickWin");
        string address = Link.jackpotWinChips > 0 ? "Slot_111007_Pick_End2" : "Slot_111007_Pick_End";
        SlotDialogUtil.Instance.ShowDialog<LinkGameSettleDialog111007>(address)!
            .InitializeWith(Link.PickWinChips, Link.jackpotWinChips, () => context.GetSpinFromServer());
    }
}
