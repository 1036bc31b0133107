/*
 * Builds the node trees and clips of the bonus slot dialog and of the one that asks before
 * leaving. Dialog holds two machines in the same place, both hidden at first; Machine and PayTable
 * make them from shared constants, and the arguments give each its own pictures and names. Clips
 * reach nodes by name or path, so a node's name and the strings that mention it must change
 * together. A spin is one clip on "SlotsBg", for which Spin makes the tracks of each reel and Reel
 * the layers that they move.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.FreeBonus;

/// <summary>The wonder slot and the luxury slot: the same small machine with its pay table, in two colours.</summary>
static class BonusSlots
{
    const string Atlas = "FreeCoinsAtlas/";
    const int Rows = 6;
    /// <summary>
    /// Symbols count from 1: 1 to 6 have rows in the table, 7 has the plate above them. As this is
    /// also the length of the rolling strip, it must stay the highest number.
    /// </summary>
    const int JackpotSymbol = 7;
    const float MachineX = -204;
    const float MachineY = -8;
    const float MachineWidth = 600;
    const float LampsY = 241;
    const float ReelsY = 2;
    const float ReelStep = 139;
    const float ReelHeight = 200;
    /// <summary>
    /// The rolling strip in Reel has symbols at places -1 to 8, this far apart, and moves down 7
    /// places (1050) before it starts over. Places -1, 0 and 1 carry the same symbols as 6, 7 and
    /// 8, so the jump back doesn't show.
    /// </summary>
    const float SymbolStep = 150;
    const float TableX = 400;
    const float JackpotY = 244;
    const float FirstRowY = 146;
    const float RowStep = 80;
    const float RowWidth = 408;
    const float ButtonY = -304;
    const float BetY = -171;
    const float SlideTime = .7f;

    // The game plays the sound of each stop at these times.
    static readonly float[] stopTimes = [1.2f, 2.7f, 4.6f];
    /// <summary>
    /// One symbol for each reel, from the left. The index becomes the reel's number, as it does for
    /// stopTimes, so both arrays need the same length.
    /// </summary>
    static readonly int[] restingSymbols = [6, 1, 5];

    /// <summary>
    /// The slide moves both machines by a whole screen length in the same time, so one leaves to
    /// the left while the other comes in from the right.
    /// </summary>
    public static Node Dialog() => View("FreeBonusSlotDialog",
            RewardBoard.Stage(),
            TurningRays(840).At(MachineX, 20),
            CoinBurst.Heap("Heap", 460).At(MachineX - 290, -240),
            Wonder().Hidden(),
            Luxury().Hidden(),
            RewardBoard.View(""),
            CloseButton().Pinned(1, 1).At(-46, -46).Hidden())
        .Plays(
            Once("Open", FadeIn(), Grow("WonderSlotObj", from: .7f, time: .45f)),
            Once("Crazy_open", FadeIn(), Grow("CrazySlotObj", from: .7f, time: .45f)),
            Once("FreeBonusSlotDialog_huan",
                Through("WonderSlotObj", Channel.X, SlideTime, 0, -Screen.Long),
                Through("CrazySlotObj", Channel.X, SlideTime, Screen.Long, 0)),
            Once("Close", FadeOut()));

    static Node Wonder() => View("WonderSlotObj",
        View("UI",
        [
            .. Machine("wonder", "RAZORO DADOV", "HandObj_atk", "SlotsBg_Particle01"),
            .. PayTable("Wonder_Particle_small02", "Wonder_Particle_small022"),
            Button("SpinBtn", "SPIN", Paint.Green, 300, 96).At(MachineX, ButtonY).Shining(1.5f),
        ]),
        WinEffect("Wonder_Particle_big02"));

    /// <summary>
    /// The two buttons share one spot and the spin button starts hidden, so whoever shows one has
    /// to hide the other. The children hang directly below this view, while Wonder keeps its own
    /// under "UI"; a full path differs accordingly.
    /// </summary>
    static Node Luxury() => View("CrazySlotObj",
    [
        .. Machine("luxury", "LUXURY SLOTS", "HandObj_atk02", "SlotsBg_Particle01 (1)"),
        .. PayTable("Crazy_Particle_small01", "Crazy_Particle_small011"),
        Button("SpinBtn", "SPIN", Paint.Green, 300, 96).At(MachineX, ButtonY).Shining(1.5f).Hidden(),
        Button("BuyBtn", "", Paint.Gold, 340, 96).At(MachineX, ButtonY).Shining(1.5f),
        Arrows().At(MachineX, ButtonY),
        CloseButton("CloseBtn").At(TableX + 232, 318),
        WinEffect("Crazy_Particle_big01"),
    ]);

    /// <summary>They point at the buy button from both sides.</summary>
    static Node Arrows()
    {
        const float x = 226, nudge = 16, time = .8f;
        return Area("ArrowObj",
                Image("Left", "arrow-right").At(-x, 0),
                Image("Right", "arrow-left").At(x, 0))
            .Plays(
                Loop("Point", Through("Left", Channel.X, time, 0, nudge, 0), Through("Right", Channel.X, time, 0, -nudge, 0)),
                Once("ArrowObj_close", FadeOut()));
    }

    /// <summary>
    /// The lamps are a single picture, mirrored at .4 s and back at .8 s; the Step curve flips it
    /// without squeezing it through zero width.
    /// </summary>
    static Node[] Machine(string cabinet, string title, string leverState, string reelEffect) =>
    [
        Image("HandObj", Atlas + "lever").At(MachineX + 254, -76).Plays(
            Once("Rest"),
            Once(leverState, Move("", Channel.ScaleY, new Key(0, 1), new Key(.7f, .25f, KeyCurve.InOut), new Key(1.1f, 1, KeyCurve.Back)))),
        Image("Cabinet", Atlas + cabinet, MachineWidth).At(MachineX, MachineY),
        Image("Lamps", Atlas + "lamps", MachineWidth).At(MachineX, MachineY + LampsY).Plays(Loop("Chase",
            Move("", Channel.ScaleX, new Key(0, 1), new Key(.4f, -1, KeyCurve.Step), new Key(.8f, 1, KeyCurve.Step)))),
        Area("SlotsBg",
                Area("mask", restingSymbols.Select(Reel)).Sized(3 * ReelStep, ReelHeight).At(0, ReelsY).With(new ClipArea()),
                Image("Window", Atlas + "window", MachineWidth).At(0, MachineY),
                Area(reelEffect, Glitter(-240, 0), Glitter(240, 0)).Hidden())
            .At(MachineX, 0)
            .Plays(Once("Rest"), Once("SlotsBg_gun", stopTimes.SelectMany(Spin))),
        Text("Title", title, Styles.Gold(50), 400).At(MachineX, 207),
        Text("BetCaption", "BET", Styles.Lilac(26), 60).At(MachineX - 108, BetY),
        Text("BetTxt", "", Styles.White(32), 210).At(MachineX + 34, BetY),
    ];

    /// <summary>"Before" shows the resting symbol while it leaves, since the game puts the result on the reel as the spin begins.</summary>
    static Node Reel(int resting, int reel) => Area($"00{reel + 1}",
        Image("Before", Symbol(resting)).Hidden(),
        Area("Blur", Enumerable.Range(-1, JackpotSymbol + 3).Select(i =>
                Image($"Symbol{i}", Symbol((i + JackpotSymbol + 2 * reel) % JackpotSymbol + 1) + "-rolling").At(0, i * SymbolStep)))
            .Plays(Loop("Roll", Move("", Channel.Y, new Key(0, 0), new Key(.56f, -JackpotSymbol * SymbolStep))))
            .Hidden(),
        Image("SlotImage_102", Symbol(resting))).At((reel - 1) * ReelStep, 0);

    /// <summary>
    /// With a stop at 1.2, the resting symbol drops out of the window until .22, the blurred strip
    /// shows from .22 to 1.1, and the result waits 200 above the middle until 1.1. It then falls to
    /// -22 by 1.2 and springs back to 0 by 1.5. The stop must be later than leave + arrive, or the
    /// strip would have no time to show.
    /// </summary>
    static Track[][] Spin(float stop, int reel)
    {
        const float leave = .22f, arrive = .1f, settle = .3f;
        // Reel names its nodes the same way: reel 0 is "001", inside the "mask" that clips all
        // three.
        string path = $"mask/00{reel + 1}/";
        return
        [
            Show(path + "Before", until: leave),
            Move(path + "Before", Channel.Y, new Key(0, 0), new Key(leave, -SymbolStep, KeyCurve.In)),
            Show(path + "Blur", from: leave, until: stop - arrive),
            Move(path + "SlotImage_102", Channel.Y,
                new Key(0, ReelHeight), new Key(stop - arrive, ReelHeight), new Key(stop, -22), new Key(stop + settle, 0, KeyCurve.Back)),
        ];
    }

    /// <summary>
    /// The jackpot light is put on its plate, but the row light gets no height here: at 0 it
    /// belongs to no row until it is moved. "JackpotTxt" lies outside "PaytableObj", so its
    /// position has to include TableX.
    /// </summary>
    static Node[] PayTable(string rowLight, string jackpotLight) =>
    [
        Panel("Panel", 480, 650).At(TableX, 0),
        Area("PaytableObj",
        [
            Image("Plate", Atlas + "plate", RowWidth, 100).At(0, JackpotY),
            Image("Emblem", Symbol(JackpotSymbol), 104).At(-150, JackpotY),
            Text("Caption", "JACKPOT", Styles.White(24)).At(44, JackpotY + 19),
            .. Enumerable.Range(1, Rows).SelectMany(Row),
            Light(rowLight, 90),
            Light(jackpotLight, 116).At(0, JackpotY),
        ]).At(TableX, 0),
        Text("JackpotTxt", "", Styles.Gold(37), 270).At(TableX + 44, JackpotY - 14),
    ];

    static Node[] Row(int row)
    {
        // Row 1 is at 146 and row 6 at -254.
        float y = FirstRowY - (row - 1) * RowStep;
        return
        [
            Image($"Row_{row}", "row-normal", RowWidth, 74).BordersScaled(.8f).At(0, y)
                .With(Enumerable.Range(0, 3).Select(i => Image($"Symbol{i}", Symbol(row), 58).At(-156 + 62 * i, 0))),
            Text($"Txt_{row}", "", Styles.Gold(38), 160, align: Align.End).At(100, y),
        ];
    }

    static Node Light(string name, float height) => Area(name,
            WinFrame(RowWidth + 20, height),
            Glitter(-RowWidth / 2, 0),
            Glitter(RowWidth / 2, 0))
        .Hidden();

    /// <summary>
    /// The frame is 447 by 224 around a window of 417 by 200, which leaves 15 at the sides and 12
    /// above and below.
    /// </summary>
    static Node WinEffect(string name) => Area(name,
            WinFrame(3 * ReelStep + 30, ReelHeight + 24),
            CoinBurst.Coins("Coins", count: 28).At(0, ReelHeight / 2),
            CoinBurst.Sparks("Sparks", rate: 14))
        .At(MachineX, ReelsY)
        .Hidden();

    static Node WinFrame(float width, float height) =>
        Image("Frame", "win-frame", width, height).Plays(Loop("Blink", Pulse(to: 1.04f, time: .4f)));

    static Node Glitter(float x, float y) => CoinBurst.Sparks($"Glitter{x}", count: 4, rate: 8).At(x, y).Scaled(.6f);

    static string Symbol(int number) => $"{Atlas}free_bonus_slots_icon_{number}";

    /// <summary>
    /// "Only" and "Txt4" read as one line: each is 140 wide, at -66 and 66, so they already meet in
    /// the middle and neither can be widened without moving both.
    /// </summary>
    public static Node Confirm() => View("FreeBonusSlotConfirmDialog", Area("UI",
            Panel("Panel", 720, 470),
            Ribbon("Ribbon", Paint.Red, 580, 128).At(0, 223),
            Text("Title", "LEAVING ALREADY?", Styles.Gold(44), 390).At(0, 232),
            Text("Text", "One luxury spin can win up to", Styles.White(32), 600).At(0, 116),
            Image("ChipObj", Atlas + "plate", 560, 116).At(0, 26).With(Text("ChipTxt", "", Styles.Gold(66), 480)),
            Text("Only", "for only", Styles.Lilac(30), 140).At(-66, -70),
            Text("Txt4", "", Styles.White(40), 140).At(66, -68),
            Button("SpinBtn", "BUY A SPIN", Paint.Green, 330, 92).At(0, -156).Shining(2),
            CloseButton("CloseBtn").At(346, 224)))
        .Opening();
}
