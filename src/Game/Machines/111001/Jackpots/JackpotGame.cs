/*
 * Decides whether a spin has won a jackpot and presents it. The state gathers the cells of the
 * rapid hits and their win, and the handler shows either those or a star of the super bonus. Both
 * ways end in ShowJackpot, which opens a dialog, lets the caller dress it and reports back once
 * the win is collected. The continuation hangs on that chain of callbacks, so each branch has to
 * call its end.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The rapid hits of a spin and what they have won.</summary>
public class Slot111001SpecialGameState(MachineState state) : SpecialGameState(state)
{
    /// <summary>
    /// The board of the rapid hits looks up its rows by these bounds too, Bet5 to Bet9.
    /// </summary>
    public const int FewestHits = 5, MostHits = 9;

    public List<Coordinate>? jackpotPositions { get; private set; }
    public long jackpotWin { get; private set; }

    /// <summary>
    /// Cells and win belong to one spin. A result without cells doesn't overwrite the old ones, so
    /// without this step they would blink again.
    /// </summary>
    public override void UpdateStateOnSubRoundStart()
    {
        jackpotPositions = null;
        jackpotWin = 0;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is Slot111001ExtraInfo { jackpotPositions: { } cells })
            jackpotPositions = cells;
        // A gap anywhere in this chain gives 0, and HasSpecialGame then says no.
        jackpotWin = spinResult.panelInfos?.FirstOrDefault()?.jackpotWinInfos?.FirstOrDefault()?.winChips ?? 0;
    }

    /// <summary>
    /// Once the free spins are finished the cells go, which ends both HasSpecialGame and the
    /// blinking of the hits.
    /// </summary>
    public override void UpdateStateBeforeCallRoundEnd()
    {
        if (machineState.FreeSpin.IsFinished)
            jackpotPositions = null;
    }

    /// <summary>
    /// Blinking starts at three hits, a jackpot at five: 4 cells shine but bring no dialog. Null
    /// fails the pattern as well.
    /// </summary>
    public override bool HasSpecialGame() => jackpotPositions is { Count: >= FewestHits and <= MostHits } && jackpotWin > 0;
}

/// <summary>Presents a jackpot: that of the rapid hits, or a star's in the super bonus.</summary>
public class Slot111001SpecialGameLogicHandler(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const float CountTime = 2;

    /// <summary>
    /// In the order of the stars, so a star's index picks its title.
    /// </summary>
    static readonly string[] titles = ["mini", "minor", "major", "maxis", "grand"];

    Slot111001SpecialGameState State => (Slot111001SpecialGameState)MachineState.SpecialGame;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.Bonus().HasBonusJackpot || State.HasSpecialGame();

    /// <summary>
    /// Rapid hits are asked first. If neither branch applies, the step goes on at once.
    /// </summary>
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (State.HasSpecialGame())
            ShowRapidHit(() => continuation(null));
        else if (MachineState.Bonus().HasBonusGame())
            ShowStar(() => continuation(null));
        else
            continuation(null);
    }

    /// <summary>
    /// Needs HasSpecialGame to be true, as the cells are used without a null check. The cells shine
    /// beside the board's effect, but only the effect's end opens the dialog. The jackpot stays
    /// locked until the win is collected. With 7 hits, "Jackpot_7" plays and the dialog gets
    /// "Slot_111001_sz_7".
    /// </summary>
    void ShowRapidHit(Action end)
    {
        int count = State.jackpotPositions!.Count;
        MachineState.Jackpot.LockJackpot(true);
        context.BigReels().PlayCells(State.jackpotPositions);
        context.RapidHits().PlayJackpotEffect(count, () => ShowJackpot("Slot_111001_FreeJackpot", State.jackpotWin,
            dialog =>
            {
                Dress(dialog, "UI/jackpotCount", "SlotFeatureAtlas_111001", $"Slot_111001_sz_{count}");
                Dress(dialog, "UI/JackpotHit", "SlotSymbolAtlas_111001",
                    MachineState.FreeSpin.isFreeSpin ? "Slot_111001_WDrapidHit" : "Slot_111001_JPrapidHit");
            },
            () =>
            {
                context.ActivePanelView.PlayWheelEffects("Win");
                MachineState.Jackpot.LockJackpot(false);
                end();
            }));
    }

    /// <summary>The three wilds and their star shine before the dialog covers them.</summary>
    void ShowStar(Action end)
    {
        // The first tip is the star being played; without one, the first star stands in. Index 2
        // gives the title "major" and the picture "star-won-3".
        int star = MachineState.Bonus().SuperBonusTips.FirstOrDefault()?.index ?? 0;
        context.Stars().PlayStarJackpotAnimation(star);
        PlaySound("Bonus_Win");
        context.ActivePanelView.AnimationPlayController.PlayAllWinLineAnimation(() => ShowJackpot(
            "Slot_111001_JackpotEnd", MachineState.Bonus().bonusJackpotWinChips,
            dialog =>
            {
                Dress(dialog, "UI/Grand", "SlotFeatureAtlas_111001", GetJackpotTitleSprite(star));
                Dress(dialog, "UI/Emblem", "SlotPanelAtlas_111001", $"star-won-{star + 1}");
            },
            end));
    }

    void ShowJackpot(string address, long win, Action<Node> dress, Action end)
    {
        FadeOutMusic();
        void Collect()
        {
            FadeInMusic();
            end();
        }
        // Without a dialog nobody could collect, so the music returns and the step ends right
        // here.
        if (SlotDialogUtil.Instance.ShowDialog<Slot111001FreeSpinEndDialog>(address) is not { } dialog)
        {
            Collect();
            return;
        }
        dress(dialog.Transform);
        dialog.InitializeWith(win, 0, CountTime, Collect);
    }

    /// <summary>
    /// A dialog that lacks the picture is left as it is.
    /// </summary>
    void Dress(Node dialog, string path, string atlas, string sprite)
    {
        if (dialog.Find<Picture>(path) is { } picture)
            picture.Sprite = context.ResourceProvider.GetSpriteFromAtlas(atlas, sprite);
    }

    /// <summary>
    /// An index outside 0 to 4 gives an empty name instead of an exception.
    /// </summary>
    public static string GetJackpotTitleSprite(int index) =>
        index >= 0 && index < titles.Length ? $"Slot_111001_jackpotend_{titles[index]}" : "";
}
