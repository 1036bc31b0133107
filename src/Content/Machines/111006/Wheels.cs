using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>The burning frames, the small wheel that spins in a cell, and what shows the collecting of link rubies.</summary>
static class Wheels
{
    /// <summary>In the layer of the symbols. A wheel's face covers the main reels, and its hiding mask the symbols of all wheels.</summary>
    public const int OverFrame = 380;
    const int FaceOrder = 350, HideOrder = 1000;

    const string Ember = "#ff9a40";

    static readonly ReelWindow Window = new(0, 0, Reels.Window.Cell.X, Reels.Window.Cell.Y, Rows: 1) { Dims = false };
    static readonly Box WinField = Box.Around(690, 715, 280, 50);

    public static IEnumerable<Node> All =>
    [
        Wheel(),
        BurningFrame(),
        Collected(),
        WinSparks(),
        Effects.Flying("Slot_111006_RubyFly", Sprites.Feature + "gem", size: 64, Ember).DrawnAt(Orders.CutScene, Layers.UI),
        Effects.Flying("Slot_111006_EggFly", Sprites.Panel + "meter-egg", size: 60, Effects.Gold, spins: false),
    ];

    static Node Wheel() => Spot("Slot_111006_Wheel_1",
        Image("Face", Sprites.Panel + "cell").OnStage(FaceOrder, Layers.SlotSymbol),
        Image("LinkKuang", Sprites.Panel + "cell-border").OnStage(FaceOrder + 1, Layers.SlotSymbol),
        Effects.Patch("MaskHide", "#ff0c0210", Window.Width, Window.Height).OnStage(HideOrder, Layers.SlotSymbol))
        .With(Window.Nodes());

    static Node BurningFrame() => Spot("Slot_111006_Feature_Frame",
        Area("Igniting", Image("Fire", Sprites.Panel + "cell-frame-1"))
            .Plays(Once("Ignite", Grow(from: 1.35f), FadeIn()))
            .OnStage(layer: Layers.SlotSymbol))
        .Plays(Loop("Loop", Frames("Igniting/Fire", seconds: .1f, Enumerable.Range(1, 3).Select(i => $"{Sprites.Panel}cell-frame-{i}"))));

    static Node Collected() => Spot("Slot_111006_LinkSymbol_End",
        Image("Ring", Effects.Ring, 170).Tinted(Effects.Gold).Hidden().OnStage(0, Layers.LocalFx),
        Effects.Burst("Burst", radius: 130).Tinted(Ember).OnStage(0, Layers.LocalFx))
        .Plays(Once("Win", Flare("Ring")));

    /// <summary>Gems that spring from the spin panel's win field as a ruby arrives.</summary>
    static Node WinSparks() => View("Slot_111006_LinkUI_End",
        Effects.Emitter("Gems", new()
        {
            Sprites = [Sprite(Sprites.Feature + "gem"), Sprite(Sprites.Panel + "ember")],
            Area = new(WinField.Width, 0),
            Burst = 9,
            Rate = 0,
            Life = new(.32f, .4f),
            Speed = new(300, 480),
            Angle = new(40, 140),
            Size = new(26, 44),
            Spin = new(-240, 240),
            Gravity = 1400,
            FadeIn = 0,
        }).Place(WinField).Hidden())
        .Plays(Once("Win", Show("Gems", from: .38f)));
}
