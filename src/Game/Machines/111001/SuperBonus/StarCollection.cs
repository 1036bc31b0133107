/*
 * Plays the collection of stars after a spin that landed some. The state object keeps the kinds
 * with at least one cell, refilled from each spin result, and the handler has work only while that
 * list isn't empty. The handler walks through the list by index: a kind opens its tip, its stars
 * fly, the count shows, and a delayed call moves on to the next. After the last one the cells
 * light up together, the tips close and the continuation runs, so the game flow waits for the
 * whole chain.
 */
using SkiaSharp;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The stars that have landed with the last spin, one list a kind.</summary>
public class Slot111001BonusSpecialGameState(MachineState state) : SemiState(state)
{
    public List<(int Star, List<Coordinate> Cells)> superBonusCoords { get; } = [];

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        superBonusCoords.Clear();
        // A result without the bonus leaves the list empty, which is how HasLogicToHandle comes to
        // skip the sequence.
        if (spinResult.GetExtraInfo() is Slot111001ExtraInfo { bonusGameResult: { } landed })
            superBonusCoords.AddRange(Slot111001BonusGameState.InOrder(landed).Where(kind => kind.Value.Count > 0));
    }
}

/// <summary>Lets the stars fly to their place over the reels, kind after kind, and count the spins they have won.</summary>
public class Slot111001BonusSpecialGameLogicHandler(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const float ShowTime = 2;
    const float CloseTime = 1;

    /// <summary>The light of each kind, from mini to grand.</summary>
    static readonly string[] starColors = ["#50b0ff", "#60f070", "#d080ff", "#ff6050", "#ffd040"];

    List<(int Star, List<Coordinate> Cells)> Kinds => MachineState.Get<Slot111001BonusSpecialGameState>()!.superBonusCoords;

    Slot111001PanelAnimationPlayController Reels => context.BigReels();

    public override bool HasLogicToHandle(ProcessType processType) => Kinds.Count > 0;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        FadeOutMusic();
        MachineState.Jackpot.LockJackpot(true);
        OnStartSpecialGame(0, () => continuation(null));
    }

    /// <summary>
    /// The index counts places in Kinds, not star numbers: with stars 1 and 4 landed it runs 0, 1,
    /// and at 2 the closing animation takes over.
    /// </summary>
    void OnStartSpecialGame(int kind, Action end)
    {
        if (kind >= Kinds.Count)
        {
            PlayBonusWinAnimation(end);
            return;
        }
        var (star, cells) = Kinds[kind];
        PlaySound("Star_Fly");
        context.Stars().PlayStarTipsAnimation(star, "Open");
        context.Stars().InitTitleTips(star, 0);
        Reels.LightCells(cells);
        float delay = MachineState.Seconds("bonusFlyDelayTime");
        float time = MachineState.Seconds("bonusFlyTime");
        var target = context.Stars().GetStarJackpotPosition(star);
        // The star number picks both the sprite and the colour, so it must lie between 0 and 4.
        var look = new FlightLook(context.SymbolSprite(Slot111001BonusGameState.FirstStarId + star), SKColor.Parse(starColors[star]));
        foreach (var cell in cells)
        {
            var from = context.ActivePanelView.GetPanelCellPosition(cell.col, cell.row);
            Flight.Play(context, "Slot_111001_Fiy", from, target, time, delay, look: look);
        }
        // The flights share one delay and one duration, so a single call at their sum meets them
        // all on landing.
        context.DelayCall(delay + time, () => ShowWinSpinCount(kind, end));
    }

    void ShowWinSpinCount(int kind, Action end)
    {
        var (star, cells) = Kinds[kind];
        context.Stars().PlayStarTipsAnimation(star, "Win");
        context.Stars().InitTitleTips(star, cells.Count);
        context.Stars().PlayStarJackpotAnimation(star);
        context.DelayCall(ShowTime, () => OnStartSpecialGame(kind + 1, end));
    }

    void CloseTipsAnimation()
    {
        foreach (var (star, _) in Kinds)
            context.Stars().PlayStarTipsAnimation(star, "Close");
    }

    void PlayBonusWinAnimation(Action end)
    {
        PlaySound("Bonus_Win");
        Reels.LightCells([.. Kinds.SelectMany(kind => kind.Cells)]);
        context.DelayCall(ShowTime, () =>
        {
            CloseTipsAnimation();
            context.DelayCall(CloseTime, () =>
            {
                Reels.StopAllBlinkAnimation();
                context.ActivePanelView.PlayWheelEffects("Normal");
                end();
            });
        });
    }
}
