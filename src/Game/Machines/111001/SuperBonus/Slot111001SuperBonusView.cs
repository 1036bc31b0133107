using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The turntable with the two small machines: one plays in front while the other is dressed for the next kind.</summary>
public class Slot111001SuperBonusView : SlotView
{
    /// <summary>What the seven prizes pay, in total bets.</summary>
    public static readonly double[] SuperBonusBets = [7.5, 5, 2.5, 4, 3, 2, 1];

    const string Atlas = "SlotPanelAtlas_111001";
    const int GrandStar = 4;
    const float TurntableScale = 1.1f;

    static readonly string[] panelColors = ["blue", "green", "purple", "red", "yellow"];
    static readonly string[] wilds = ["", "2x", "3x", "5x", "235x"];

    static readonly int[] sevens = [1000, 1001, 1010];
    static readonly int[] bars = [1003, 1004, 1005];

    readonly MachineState machineState;

    /// <summary>The kind of star that each machine is dressed for.</summary>
    readonly Dictionary<PanelView, int> kinds = [];

    public Slot111001SuperBonusView(Node node, MachineState state) : base(node)
    {
        machineState = state;
        node.Scale = new Vector3(TurntableScale);
    }

    public static string GetPanelBgSprite(int index) =>
        index >= 0 && index < panelColors.Length ? $"Slot_111001_bonus_lunpan_{panelColors[index]}" : "";

    public static string GetWildBgSprite(int index) => index >= 0 && index < wilds.Length ? $"Slot_111001_bonus_wild{wilds[index]}" : "";

    /// <summary>The small machine that waits behind.</summary>
    static PanelView? GetNextPanel(ISlotLogicContext context) =>
        context.ActivePanelView == context.PanelViews[1] ? context.PanelViews[2]
        : context.ActivePanelView == context.PanelViews[2] ? context.PanelViews[1]
        : null;

    public void InitSuperBonusPanel(ISlotLogicContext context)
    {
        Place(context.PanelViews[1], context.PanelViews[2]);
        for (int panel = 1; panel <= 2; panel++)
        {
            for (int i = 0; i < SuperBonusBets.Length; i++)
            {
                if (context.PanelViews[panel].Transform.Find<Label>($"JackpotWin{i + 1}") is { } label)
                    label.Text = (SuperBonusBets[i] * machineState.Bet.TotalBet).GetAbbreviationFormat(2);
            }
        }
    }

    public void SwitchSuperBonusPanel(ISlotLogicContext context)
    {
        if (GetNextPanel(context) is not { } next)
            return;
        Place(next, context.ActivePanelView);
        context.ActivePanelView = next;
    }

    void Place(PanelView front, PanelView back)
    {
        front.Transform.SetParent(transform.Find("Front"), keepWorld: false);
        back.Transform.SetParent(transform.Find("Back"), keepWorld: false);
    }

    public void UpdateBonusBeginState(ISlotLogicContext context) => Show(context, bonus: true);

    public void UpdateBonusEndState(ISlotLogicContext context)
    {
        // The next super bonus starts on fresh reels, not on the last result of this one.
        kinds.Clear();
        Show(context, bonus: false);
    }

    void Show(ISlotLogicContext context, bool bonus)
    {
        SetActive(bonus);
        for (int i = 0; i < context.PanelViews.Count; i++)
            context.PanelViews[i].SetActive(i == 0 ? !bonus : bonus);
        context.ActivePanelView = context.PanelViews[bonus ? 1 : 0];
    }

    /// <summary>Dresses a small machine for a kind of star, with the symbols of that kind.</summary>
    public void InitSuperBonusSymbolSprites(ISlotLogicContext context, PanelView panel, int index)
    {
        if (kinds.TryGetValue(panel, out int kind) && kind == index)
            return;
        kinds[panel] = index;
        SetSprite(context, panel, "bgSprite", GetPanelBgSprite(index));
        SetSprite(context, panel, "Slot_111001_bonus_wild", GetWildBgSprite(index));
        panel.UpdateSymbolConfigSet(index + 1, -1);
        panel.UpdateSymbolSequence(LineWithoutWin(index));
        panel.Transform.Get<Animator>()?.Play(index == GrandStar ? "Normal" : "Bonus");
    }

    /// <summary>A machine that hasn't spun yet must not look as if it had won: sevens and bars together pay nothing.</summary>
    static List<List<int>> LineWithoutWin(int index)
    {
        int[] line = [sevens[index % 3], bars[index % 3], sevens[(index + 1) % 3]];
        return [.. line.Select(symbol => (List<int>)[SymbolId.SYMBOL_ID_EMPTY, symbol, SymbolId.SYMBOL_ID_EMPTY])];
    }

    public void InitializeNextSymbolSprites(ISlotLogicContext context, int index)
    {
        if (GetNextPanel(context) is { } panel)
            InitSuperBonusSymbolSprites(context, panel, index);
    }

    static void SetSprite(ISlotLogicContext context, PanelView panel, string child, string sprite)
    {
        if (panel.Transform.Find<Picture>(child) is { } picture)
            picture.Sprite = context.ResourceProvider.GetSpriteFromAtlas(Atlas, sprite);
    }

    public void PlaySuperBonusAnimation(string name) => transform.Get<Animator>()?.Play(name);

    public void PlaySpinAnimation() => transform.Find<Animator>("Rod")?.Play("Spin");
}
