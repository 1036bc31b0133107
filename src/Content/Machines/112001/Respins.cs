/*
 * Builds what respins add to the machine: the upper panel with its dragons, the counter between
 * the panels, and the effects for coins that are held, copied or doubled. The upper panel reuses
 * the pieces of Reels at a smaller scale and starts under a lock, which its Activated clip takes
 * away. The other templates stand on their own, outside that panel, with clips that the game
 * starts by name. Drawing orders matter throughout, since bodies, frames, coins, fire and shows
 * overlap.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The upper panel with the counter, the held coins, and what shows their copying, doubling and collecting.</summary>
static class Respins
{
    /// <summary>The upper panel is the main one in small; its held coins take its scale.</summary>
    const float PanelScale = .74f;

    // In pixels of the upper panel from its origin, upwards.
    const float WindowY = 292, CounterY = 25;
    /// <summary>
    /// The dragon's head goes here, at -446 for the red and 446 for the blue; its body hangs down
    /// from that point.
    /// </summary>
    const float DragonX = 446, DragonY = 545;
    /// <summary>
    /// The beam reaches from 270 above its middle to 270 below, where ring and burst wait. With a
    /// time of .4 it shoots down until .1, the ring then grows until .3 and fades from .2 to .4,
    /// and the beam itself fades from .24 to .4.
    /// </summary>
    const float BeamLength = 540, BeamTime = .4f;
    /// <summary>
    /// Covers the whole show, fading included. The last piece, the times-two, has grown by .85,
    /// which leaves about a second and a half to read it.
    /// </summary>
    const float DoublingTime = 2.4f;

    /// <summary>In the layer LocalFx: over the held coins.</summary>
    const int ShowOrder = 100;

    /// <summary>
    /// The same reels and cells as below, so a coin has the same cell in both panels; only the
    /// height and the dimming differ.
    /// </summary>
    static readonly ReelWindow Window = Reels.Window with { Y = WindowY, Dims = false };

    public static IEnumerable<Node> All =>
    [
        Wheel(),
        Counter(),
        HeldCoin(),
        FlyingCoin(),
        Beam(),
        AllWinsDoubled(),
    ];

    /// <summary>
    /// LinkUINode is scaled by 1 / .74, about 1.35, which cancels the panel's own scale and keeps
    /// what hangs there at full size. Both clips hide the symbols, because this panel only ever
    /// shows coins; they differ in whether Locked stays.
    /// </summary>
    static Node Wheel() => Spot("Slot_112001_Wheel_1",
        Guardian("RedDragon", "red", side: -1, waveTime: 3),
        Guardian("BlueDragon", "blue", side: 1, waveTime: 3.5f),
        Window.Look("Beds", Sprites.Panel + "reel-free"),
        Reels.Frame(Window).OnStage(Orders.Board),
        Locked().At(0, WindowY).OnStage(ReelWindow.LinkCellFrontOrder, Layers.CellSymbol),
        Spot("LinkUINode").At(0, Units(CounterY)).Scaled(1 / PanelScale),
        Reels.ShowLayer())
        .With(Reels.WithCells(Window, "cell-jade"))
        .Scaled(PanelScale)
        .Plays(
            Once("Normal", Reels.HideSymbols()),
            Once("Activated", Reels.HideSymbols(), Hide("Locked")));

    /// <summary>It winds behind the panels, leans its head over the frame, and breathes fire over the coins.</summary>
    static Node Guardian(string name, string color, int side, float waveTime)
    {
        // Negating side turns both heads inwards: the red one on the left keeps facing right, and
        // the blue one on the right is mirrored.
        var dragon = Dragons.Rising(name, color, waveTime).At(side * DragonX, DragonY).Scaled(-side, 1).OnStage(Orders.BehindCabinet);
        // The dragon is spread over three depths: its body behind the cabinet, its neck at the
        // order of the signs, and its fire above the held coins. The results of Find are used
        // unchecked, so these paths must match the names in Dragons.Rising.
        dragon.Find("Neck")!.DrawnAt(Orders.Sign, Layers.Default);
        dragon.Find("Neck/Head/Fire")!.DrawnAt(ShowOrder, Layers.LocalFx);
        return dragon;
    }

    static Node FlyingCoin() =>
        Effects.Flying("Slot_112001_BNlinkFly", Symbols.SpriteOf(Symbols.Coin), size: 130, "#ffd84a", spins: false)
            .With(Symbols.Badge().OnStage(2, Layers.LocalFx));

    /// <summary>
    /// Shade has the size of the window and Wheel places the group at WindowY, so it covers exactly
    /// the reels. The bet comes from PayTable and agrees with the rules and dialogs.
    /// </summary>
    static Node Locked() => Area("Locked",
        Effects.Patch("Shade", "#c8100818", Window.Width, Window.Height),
        Image("Padlock", Sprites.Panel + "lock", width: 76).At(0, 125),
        Image("Sign", Sprites.Panel + "power-off").Scaled(1.5f).At(0, 15),
        Text("Hint", $"OPENS AT A TOTAL BET OF {PayTable.DoublePowerBet}", Styles.White(36), width: 640).At(0, -100));

    /// <summary>It joins the frames of the two panels.</summary>
    static Node Counter() => Spot("Slot_112001_RespinTitle",
        Area("UI",
            Image("Board", Sprites.Panel + "board-red", 290, 64).BordersScaled(.4f),
            Text("Respin", "RESPIN", Styles.Gold(26), width: 104).At(-72, 0),
            Text("LeftCountText", "", Styles.White(34), width: 42).At(6, 0),
            Text("Of", "OF", Styles.Gold(24), width: 42).At(50, 0),
            Text("TotalCountText", "", Styles.White(34), width: 42).At(96, 0))
        .OnStage(ReelWindow.LinkCellFrontOrder, Layers.CellSymbol))
        .Plays(
            Once("Rest"),
            Once("Count", Bump("UI/LeftCountText", 1.5f)));

    /// <summary>"Win" is the collecting, after which it stays faint.</summary>
    static Node HeldCoin()
    {
        // The common blow of Appear, Blast and Win, which differ in its strength: 1.35, 1.5 and
        // 1.3. Win also fades the coin's art from full at .4 seconds to .35 at .8, and ends there,
        // so that collected coins can be told from the rest.
        Track[] Strike(float to) => [.. Bump("Art", to), .. Bump("Node", to), .. Flare("Ring"), .. Show("Burst", until: Effects.BurstTime)];

        // Ring and Burst start hidden and come up only within a Strike. The cell takes its size
        // from the window, so it fills the cell beneath it.
        return Staged("Slot_112001_BNlink2", order: 0,
            Image("Cell", Sprites.Panel + "cell-held", Window.Cell.X, Window.Cell.Y),
            Image("Art", Sprites.Symbols + "coin-held"),
            Symbols.Badge(),
            Image("Ring", Sprites.Feature + "ring").Hidden(),
            Effects.Burst("Burst", radius: 120, count: 10).Tinted(Effects.PaleGold).Hidden())
            .Plays(
                Once("Normal"),
                Once("Appear", Strike(1.35f)),
                Once("Blast", Strike(1.5f)),
                Once("Win", Strike(1.3f), Move("Art", Channel.Alpha, new Key(.4f, 1), new Key(.8f, .35f))));
    }

    /// <summary>It points down from its middle; the game turns and stretches it.</summary>
    static Node Beam() => Spot("Slot_112001_BNlinkFly2",
        Area("Bolt",
            Image("Beam", Sprites.Feature + "beam").At(0, BeamLength / 2),
            Image("Ring", Sprites.Feature + "ring").At(0, -BeamLength / 2).Hidden(),
            Effects.Burst("Burst", radius: 200, count: 8).Tinted(Effects.PaleGold).At(0, -BeamLength / 2).Hidden())
        .OnStage(Orders.CutScene, Layers.UI))
        .Plays(Once("Strike",
            Move("Bolt/Beam", Channel.ScaleY, new Key(0, 0), new Key(BeamTime / 4, 1)),
            FadeOut("Bolt/Beam", at: BeamTime * .6f, time: BeamTime * .4f),
            Show("Bolt/Burst", from: BeamTime / 4),
            Show("Bolt/Ring", from: BeamTime / 4),
            Grow("Bolt/Ring", at: BeamTime / 4, from: .3f, time: BeamTime / 2),
            FadeOut("Bolt/Ring", at: BeamTime / 2, time: BeamTime / 2)));

    /// <summary>
    /// The pieces arrive one after another: the words at once, the medal at .2 and the times-two at
    /// .45 seconds. The shade is as large as the window, so the show covers one panel.
    /// </summary>
    static Node AllWinsDoubled() => Spot("Slot_112001_AllwinsX2",
        Area("Show",
            Effects.Patch("Shade", "#a0100818", Window.Width, Window.Height),
            Image("Medal", Sprites.Feature + "Slot_112001_jackpot_grandbg").At(0, -50),
            Image("Words", Sprites.Feature + "word-all-wins").Scaled(1.25f).At(0, 140),
            Image("Two", Sprites.Feature + "times-two").Scaled(1.25f).At(0, -50),
            Effects.Glitter("Sparks", Window.Width, Window.Height, rate: 14))
        .OnStage(ShowOrder, Layers.LocalFx))
        .Plays(Once("Normal",
            Grow("Show/Words"),
            Grow("Show/Medal", at: .2f),
            Grow("Show/Two", at: .45f, time: .4f),
            FadeInAndOut("Show", DoublingTime)));
}
