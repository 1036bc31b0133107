/*
 * Builds the background and the final board that add up a win: a base sum, a VIP sum and their
 * total. View starts hidden, and its opening clip brings in the numbers in the order of the
 * calculation, with the button last. Apart from the caption of the base sum, the texts for the
 * sums start empty and are filled from outside.
 */
using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.FreeBonus;

/// <summary>What the wheel and the bonus slots share: the stage behind them, and the board with the win.</summary>
static class RewardBoard
{
    /// <summary>
    /// Levels are placed around the middle of the row: with seven of them, level 1 would stand at
    /// -276 and level 4 at 0. The division by 2f keeps the half for an even count, where the middle
    /// falls between two badges. The highlight is 2 wider than the step and so just overlaps its
    /// neighbours.
    /// </summary>
    const float VipStep = 92;
    /// <summary>
    /// The base sum stands at -215 and the VIP sum at 215. With fields 340 wide, that leaves a gap
    /// of 90 for the plus sign between them.
    /// </summary>
    const float SumX = 215;
    const float SumY = 116;
    const float CaptionY = 170;
    const float FieldWidth = 340;
    const float FieldHeight = 68;

    /// <summary>
    /// The shade is a child of the picture, so it darkens the background alone and not what the
    /// dialog puts in front.
    /// </summary>
    public static Node Stage() => Image("Background", "SplashAtlas/background").Blocking().With(Shade("Dim", "#5012042a"));

    /// <summary>
    /// The call needs the prefix Kit, because a plain View would mean this method itself. In the
    /// clip the base sum comes at .25, the VIP sum at .45, the total at .65 and the button at .8
    /// seconds; keep that order if the times change.
    /// </summary>
    public static Node View(string baseCaption) => Kit.View("FreeBonusRewardView",
            Shade("Dim", "#c812042a").Blocking(),
            TurningRays(1100).Tinted("#a0ffffff"),
            Panel("Panel", 940, 560).At(0, -20),
            Area("Heaps", CoinBurst.Heap("Left", 400).At(-440, 0), CoinBurst.Heap("Right", 400).At(440, 0)).At(0, -262),
            Ribbon("Ribbon", Paint.Red, 580, 128).At(0, 256),
            Text("Title", "YOU WON!", Styles.Gold(52), 380).At(0, 266),
            Field("BaseField", FieldWidth, FieldHeight).At(-SumX, SumY),
            Text("BaseChipTxt1", baseCaption, Styles.White(26), FieldWidth).At(-SumX, CaptionY),
            Text("BaseChipTxt", "", Styles.Gold(40), 300).At(-SumX, SumY + 1),
            Text("Plus", "+", Styles.White(60), 60).At(0, SumY + 2),
            Field("VipField", FieldWidth, FieldHeight).At(SumX, SumY),
            Text("VipChipTxt1", "", Styles.Cyan(26), FieldWidth).At(SumX, CaptionY),
            Text("VipChipTxt", "", Styles.Gold(40), 300).At(SumX, SumY + 1),
            VipRow().At(0, 4),
            Area("TotalChipObj",
                Text("Caption", "TOTAL WIN", Styles.Lilac(26)).At(0, 56),
                Text("TotalChipTxt", "", Styles.Gold(88), 640).At(0, -12)).At(0, -158),
            Button("BreakBtn", "COLLECT", Paint.Green, 340, 100).At(0, -296).Shining(2),
            CoinBurst.Coins("Coins", count: 30).At(0, 280))
        .Plays(Once("FreeBonusRewardView_open",
            FadeIn(time: .15f),
            Grow("Panel", from: .8f),
            Grow("Ribbon", at: .06f),
            FadeIn("Heaps", at: .2f),
            Grow("Title", at: .14f),
            Grow("BaseChipTxt", at: .25f),
            Grow("VipChipTxt", at: .45f),
            Grow("TotalChipObj", at: .65f, time: .4f),
            Grow("BreakBtn", at: .8f)))
        .Hidden();

    /// <summary>The game lights the player's own level and moves the sparks to it.</summary>
    static Node VipRow() => Area("VipObj",
    [
        .. VipLevels.All.Select(level => Area($"VipObj{level}",
            Image("bg", "row-popular", VipStep + 2, 122).BordersScaled(.7f).Hidden(),
            Image("Badge", $"vip-{level}", 68).At(0, 16),
            Text($"VipTxt_{level}", "", Styles.White(22), VipStep - 14).At(0, -34)).At((level - (VipLevels.Count + 1) / 2f) * VipStep, 0)),
        CoinBurst.Sparks("VipObj_Particle01", count: 0, rate: 3).Scaled(.5f),
        CoinBurst.Sparks("VipObj_Particle02", count: 10).Scaled(.7f),
    ]);
}
