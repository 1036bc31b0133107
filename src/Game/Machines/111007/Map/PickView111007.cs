/*
 * Shows the pick board and turns a tap on a gift into a callback with its index ready in
 * SelectIndex. Open creates the gifts once and closes them again for each game, so it has to run
 * before a row is lit or a result is shown. One row at a time is made tappable, and a tap locks
 * the whole board until the handler calls for the next row. ShowSettleAnime closes the game by
 * working the multiple into the sum and then reporting back.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The pick board: six rows of gifts, a light bar on the row whose turn it is, and the sum so far.</summary>
public class PickView111007 : SlotView
{
    public const int RowCount = 6;

    const int PositionsPerLevel = 5;
    const float ViewOpenTime = .667f, LastHintTime = .667f;
    const float ItemFxTime = 3, WinRowFxTime = 2, MultipleFxTime = 2, CelebrateTime = 3;
    const float MergeTime = 1.5f, ResultCountTime = 2.5f;

    readonly ISlotResourceProvider resProvider;
    readonly Node money, lightBar, bar, pickOne;
    readonly Label txtWinMoney, txtWinMult;
    /// <summary>
    /// Empty until the first Open. The outer index is the row from 0, the inner one the gift's
    /// place among its slot nodes.
    /// </summary>
    readonly List<PickItemView111007[]> rows = [];

    /// <summary>
    /// Has to be set before the player can tap, since a report without a callback is dropped.
    /// </summary>
    public Action<SettleAnimeEnum111007>? pickCallBack;

    string levelName = LevelNames[0];

    public PickView111007(Node node, ISlotResourceProvider provider) : base(node)
    {
        resProvider = provider;
        money = node.Need("PickAll/Money_All");
        txtWinMoney = money.Need<Label>("WinNum_Money");
        txtWinMult = money.Need<Label>("Win_Multiple_Num");
        lightBar = node.Need("PickAll/LightBar");
        bar = lightBar.Need("Slot_111007_Pick_LightBar");
        pickOne = bar.Need("Pick_One");
        node.Active = false;
    }

    /// <summary>The gift that was picked last, counted within its row.</summary>
    public int SelectIndex { get; private set; }

    public void ShowPickView(int moveTo)
    {
        Open(moveTo, winMoney: 0);
        pickOne.Active = false;
        // The gifts become tappable only once the opening animation has had its time; until then
        // Open has left them locked.
        transform.After(ViewOpenTime, () =>
        {
            pickOne.Active = true;
            RowClickEnable(0);
        });
    }

    public void ShowReconectView(int moveTo, long winMoney, int mult)
    {
        Open(moveTo, winMoney);
        // A multiple of 0 means that none has been won, so its label stays blank. The caller
        // follows with the row results and ShowRowStay, which decides whether a tap is possible.
        if (mult != 0)
            ShowMultiple(mult, "MoneyShow");
    }

    public void HidePickView(float time)
    {
        transform.Play("Close");
        transform.After(time, () => SetActive(false));
    }

    /// <summary>Puts the light bar on a row at once.</summary>
    public void ShowRowStay(int row, bool clickable)
    {
        // Animation names count rows from 1, so row index 0 plays "1Static".
        lightBar.Play($"{row + 1}Static");
        pickOne.Active = clickable;
        if (clickable)
            RowClickEnable(row);
    }

    public void ShowNextRowPick(int nextRow, float delay) => transform.After(delay, () =>
    {
        // The new row's index equals the old row's number counted from 1: nextRow 2 plays "2To3"
        // and unlocks rows[2]. It has to stay below RowCount.
        lightBar.Play($"{nextRow}To{nextRow + 1}");
        pickOne.Active = true;
        RowClickEnable(nextRow);
        PlaySound("PickUp");
        // On the last row the hint is hidden again after a short showing.
        if (nextRow == RowCount - 1)
            transform.After(LastHintTime, () => pickOne.Play("Hide"));
    });

    public void PlayItemAnimationByType(int row, int index, PickResultInfo info, bool selected)
    {
        // The burst of light belongs to a won gift opened during play; SetReconnectItemViewShow
        // leaves it out when it restores old rows.
        if (selected)
            resProvider.Effect("PickItemFX", rows[row][index].Transform, ItemFxTime);
        rows[row][index].ShowResult(info, selected);
    }

    public void SetReconnectItemViewShow(int row, int index, PickResultInfo info, bool selected) =>
        rows[row][index].ShowResult(info, selected);

    public void ShowWinRowEffect() => resProvider.Effect("Pick_WinRowFX", bar, WinRowFxTime);

    public void ShowSettleMoney(long startMoney, long endMoney, float durning) =>
        Launch.Stage.Tweens.Chips(transform, startMoney, endMoney, durning, value => txtWinMoney.Write($"{value:N0}"));

    public void ShowSettleMultAdd(int multValue) => ShowMultiple(multValue, "MoneyAdd");

    /// <summary>The multiple goes into the sum, which is counted up and celebrated.</summary>
    public void ShowSettleAnime(long startMoney, int mult)
    {
        if (mult > 0)
            ShowMultiple(mult, "MoneyHide");
        // With a multiple, the steps take 1.5 s to merge, 2.5 s to count and 3 s to celebrate, 7 s
        // before the callback. Without one the merge falls away and it takes 5.5 s.
        Launch.Stage.Tweens.Sequence(transform)
            .Wait(mult > 0 ? MergeTime : 0)
            .Do(() =>
            {
                // A multiple of 0 counts as 1 here: 2,000 with multiple 3 counts up to 6,000, and
                // with 0 it stays at 2,000.
                ShowSettleMoney(startMoney, startMoney * Math.Max(1, mult), ResultCountTime);
                resProvider.Effect("Pick_ResultFX", money.Need("ResultFX"), ResultCountTime);
            })
            .Wait(ResultCountTime)
            .Do(() =>
            {
                resProvider.Effect("Pick_CelebrateFX", transform.Need("PickAll"), CelebrateTime);
                PlaySound("PickEnd");
            })
            .Wait(CelebrateTime)
            .Do(() => pickCallBack?.Invoke(SettleAnimeEnum111007.ShowPickSettleDialog));
    }

    void Open(int moveTo, long winMoney)
    {
        if (rows.Count == 0)
            InitItems();
        // Integer division gives five positions to a level: positions 5 to 9 make 0 and 10 to 14
        // make 1. Positions below 5 make -1, so the result goes through KnownLevel before it is
        // used as an index.
        levelName = LevelNames[KnownLevel(moveTo / PositionsPerLevel - 1)];
        SetActive(true);
        bar.Play(levelName);
        txtWinMoney.Text = winMoney.GetCommaFormat();
        txtWinMult.Text = "";
        // Clears the results of an earlier game and locks each gift, as the same item views are
        // used again.
        foreach (var item in rows.SelectMany(row => row))
            item.ShowDefault(levelName);
    }

    void InitItems()
    {
        // The scene numbers its rows from 1, while the list starts at 0.
        for (int row = 1; row <= RowCount; row++)
            rows.Add([.. transform.Need($"PickAll/PickSymbolAll_{row}").Children.Select(MakeItem)]);
    }

    /// <summary>
    /// The callback knows only the place within the row. That is enough because just one row is
    /// unlocked at a time.
    /// </summary>
    PickItemView111007 MakeItem(Node slot, int index) =>
        new(resProvider.AddBelow("Slot_111007_PickItem", slot), () => OnPickViewClicked(index));

    void RowClickEnable(int row) => Array.ForEach(rows[row], item => item.ShowEnableClick());

    void OnPickViewClicked(int index)
    {
        // Locks the board before the callback, so a second tap cannot send another request while
        // the answer is on its way.
        foreach (var item in rows.SelectMany(row => row))
            item.DisableClick();
        pickOne.Active = false;
        // Set before the callback, because SendPick reads it during that call.
        SelectIndex = index;
        pickCallBack?.Invoke(SettleAnimeEnum111007.PickItemSpin);
    }

    /// <summary>
    /// The state names the animation of the sum: "MoneyShow" on a restored board, "MoneyAdd" after
    /// a won multiplier, "MoneyHide" when it merges into the sum.
    /// </summary>
    void ShowMultiple(int multiple, string state)
    {
        txtWinMult.Write($"{multiple}×");
        resProvider.Effect("Pick_MultipleFX", money.Need("MultipleResultFX"), MultipleFxTime);
        money.Play(state);
    }
}

/// <summary>One gift of the board.</summary>
public class PickItemView111007 : SlotView
{
    readonly HitBox collider;

    public PickItemView111007(Node node, Action callBack) : base(node)
    {
        collider = node.Need<HitBox>("Collider");
        // Bound once for the life of the gift; from then on collider.Enabled decides whether it
        // takes taps.
        collider.Node.GetOrAdd<PointerEventCustomHandler>().BindingPointerDown(_ => callBack());
    }

    public void ShowDefault(string levelName)
    {
        DisableClick();
        transform.Play("Closed");
        transform.Need("Normal/Gift").Play(levelName);
    }

    public void ShowEnableClick()
    {
        collider.Enabled = true;
        transform.Play("Ready");
    }

    public void DisableClick() => collider.Enabled = false;

    /// <param name="selected">Whether it was won; else it is shown in grey.</param>
    public void ShowResult(PickResultInfo info, bool selected)
    {
        // EXIT has no arm of its own and falls to the default, so it is shown as "Clock", as is a
        // type not listed.
        string look = info.Type switch
        {
            PickResultType.Chips => "WinMoney",
            PickResultType.MULTIPLIER => "WinMult",
            PickResultType.WIN_ROW => "WinRow",
            PickResultType.WHEEL => "Wheel",
            _ => "Clock",
        };
        string state = selected ? look : $"{look}Gray";
        // States without a "Num" label are passed over. Chips are written in short form, other
        // values as a multiple such as "3×".
        transform.Find<Label>($"EffectRoot/{state}/Num")?.Text =
            info.Type == PickResultType.Chips ? info.Param.GetAbbreviationFormat(2) : $"{info.Param}×";
        transform.Play(state);
    }
}
