using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>Puts jackpot labels on the fairy: by chance while she rolls by, and as the server says where she stops.</summary>
public class PanelState112007 : PanelState
{
    const int SymbolID_M1 = 1000;
    const int NoLabel = -1;
    const int FirstDrumReel = 2;

    /// <summary>Running sums of the weights of no label, mini, minor, major and grand.</summary>
    readonly int[] m1JackpotRate = new int[1 + JackpotView112007.MAX_EFFECT];

    /// <summary>In the same order. All symbols share them, so that spinning allocates none.</summary>
    readonly SymbolExtraInfo112007[] labels;
    readonly int totalRate;

    public PanelState112007(MachineState state, int panelIndex) : base(state, panelIndex)
    {
        for (int i = 0; i < m1JackpotRate.Length; i++)
        {
            totalRate += state.machineConfig.Get<int>($"m1JackpotRate{i}");
            m1JackpotRate[i] = totalRate;
        }
        labels = [.. m1JackpotRate.Select((_, i) => new SymbolExtraInfo112007(state.Context.ResourceProvider, NoLabel + i))];
    }

    public int GetJackpotLevel()
    {
        int drawn = Launch.Stage.Random.Next(1, totalRate);
        for (int i = 0; i < m1JackpotRate.Length; i++)
        {
            if (m1JackpotRate[i] >= drawn)
                return NoLabel + i;
        }
        return NoLabel;
    }

    public override SymbolExtraInfo? GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        symbolConfig.SymbolId == SymbolID_M1 ? LabelOf(GetJackpotLevel()) : null;

    public override SymbolExtraInfo? GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        machineState.Bubbles().GetJackpotsShowInfo(reelView.ReelIndex, row, trigger: false) is { } jackpot
            ? LabelOf(jackpot.jackpotLevel)
            : GetInitializeSymbolExtraData(reelView, symbolConfig, row);

    public override SymbolExtraInfo? GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        symbolConfig.SymbolId == SymbolID_M1 ? LabelOf(NoLabel) : null;

    /// <summary>Every reel after the second scatter has anticipation.</summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        reelIndex >= FirstDrumReel && accumulateAppearCount[drumGroup][reelIndex - 1] > 1;

    public override bool CheckSymbolIsNeedStop(int symbolId) => symbolId != SymbolID_M1;

    SymbolExtraInfo112007 LabelOf(int level) => labels.ElementAtOrDefault(level - NoLabel) ?? labels[0];
}

/// <param name="jacklv">0 to 3 for mini to grand; anything else is no label.</param>
public class SymbolExtraInfo112007(ISlotResourceProvider provider, int jacklv) : SymbolExtraInfo(provider)
{
    const string Atlas = "SlotSymbolAtlas_112007";

    static readonly string[] JackpotName = ["Slot_112007_WD_Mini", "Slot_112007_WD_Minor", "Slot_112007_WD_Major", "Slot_112007_WD_Grand"];
    static readonly string[] PlateName = Array.ConvertAll(JackpotName, name => name + "bg");

    public static void ShowLabel(ISlotResourceProvider provider, Picture word, Picture plate, int level)
    {
        word.Sprite = provider.GetSpriteFromAtlas(Atlas, JackpotName[level]);
        plate.Sprite = provider.GetSpriteFromAtlas(Atlas, PlateName[level]);
    }

    public override void UpdateExtraInfo(SymbolView symbolView)
    {
        var symbol = symbolView.Transform;
        if (symbol.Find<Picture>("Slot_112007_WD_Grand") is not { } word || symbol.Find<Picture>("Slot_112007_WD_Grandbg") is not { } plate)
            return;
        bool labelled = jacklv >= 0 && jacklv < JackpotName.Length;
        word.Node.Active = plate.Node.Active = labelled;
        if (labelled)
            ShowLabel(resourceProvider, word, plate, jacklv);
        // Not through the view, whose pool would then rebuild every fairy that rolls by.
        AnimationUtil.PlayAnimation(symbol, labelled ? "JackpotNormal" : "Normal");
    }
}

/// <summary>The four plates, which light up when their jackpot is won.</summary>
public class JackpotView112007(Node node) : JackpotView(node)
{
    public const int MAX_EFFECT = 4;

    readonly Node[] effectTemplate = [.. Enumerable.Range(0, MAX_EFFECT).Select(level => node.Need($"Slot_112007_JackpotEffetcs{level}"))];

    public void PlayJackPotAni(List<JackpotSymbolInfos> won, string[] states)
    {
        foreach (var jackpot in won)
            effectTemplate[jackpot.jackpotLevel].Show(states[jackpot.jackpotLevel]);
    }

    public void ClearEffect()
    {
        foreach (var effect in effectTemplate)
            effect.Active = false;
    }
}

/// <summary>Presents one of the won jackpots, and opens the next. When the last is collected it tells their sum.</summary>
public class WinJackpotDialog112007 : SlotDialog
{
    public const string Address = "Slot_112007_JackpotEnd";

    static readonly string[] JackportLevelName = ["Mini", "Minor", "Mijor", "Grand"];

    List<JackpotSymbolInfos> jInfo = [];
    Action<long>? cb;
    int step;
    bool canClick;
    long winChip;

    public WinJackpotDialog112007(Node node) : base(node) => node.Need<Button>("UI/CollectBtn").Clicked = OnStartClicked;

    public void InitializeWith(List<JackpotSymbolInfos> won, Action<long> callback)
    {
        (jInfo, cb) = (won, callback);
        ShowJackpot(jInfo[step]);
    }

    void OnStartClicked()
    {
        if (!canClick)
            return;
        canClick = false;
        bool isLast = step == jInfo.Count - 1;
        if (!isLast)
        {
            // Opened first, so that the machine behind both stays dark.
            var next = SlotDialogUtil.Instance.ShowDialog<WinJackpotDialog112007>(Address)!;
            (next.step, next.winChip) = (step + 1, winChip);
            next.InitializeWith(jInfo, cb!);
        }
        Close();
        if (isLast)
            cb?.Invoke(winChip);
    }

    void ShowJackpot(JackpotSymbolInfos jackpot)
    {
        canClick = true;
        Transform.Need<Label>("UI/WinNumTxt").Text = jackpot.winChips.GetCommaFormat();
        foreach (var (level, name) in JackportLevelName.Index())
            Transform.Need($"UI/Jackpot/{name}").Active = level == jackpot.jackpotLevel;
        Celebration.Play(Transform, jackpot.winChips, SlotDialogUtil.Instance.TotalBet);
        PlaySound("jackpot_win");
        winChip += jackpot.winChips;
    }
}
