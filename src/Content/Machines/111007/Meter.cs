/*
 * Builds the slipper meter, the map button beside it and the slipper that flies. The animations
 * find their targets by path, so the constants for those paths must follow the nesting of the
 * areas in Make. Bar supplies the masked filling, which is the part that shows progress.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The slipper meter right of the reels, with the map's button beside it.</summary>
static class Meter
{
    const float ShoeY = 196, ButtonX = 100, ButtonY = -20, BarFoot = -140;
    /// <summary>
    /// These repeat the node names in Make from the root down. Renaming or regrouping an area there
    /// without changing the path here leaves the animation without its target.
    /// </summary>
    const string Shoe = "CollectShoe_All/Shoe_All/CollectShoe", Sparks = "CollectShoe_All/Sparks", Light = "CollectShoe_All/Light";

    public static IEnumerable<Node> All =>
    [
        Make(),
        Effects.Flying("Slot_111007_SlipperFly", Sprites.Panel + "meter-slipper", size: 100, "#80e8ff", spins: false),
    ];

    /// <summary>
    /// Light and sparks start hidden, so both effects have to show them. ShoeCollectFX plays once
    /// and ends its sparks at 2.8 seconds; ShoeCollectFullFX loops, with light and sparks left on.
    /// </summary>
    static Node Make() => Staged("Slot_111007_Collect", Orders.Sign,
            Area("CollectShoe_All",
                Image("Light", "glow", 240).At(0, ShoeY).Hidden(),
                Image("Glass", Sprites.Panel + "meter"),
                Bar().At(0, BarFoot),
                Area("Shoe_All", Image("CollectShoe", Sprites.Panel + "meter-slipper")).At(0, ShoeY),
                Effects.Glitter("Sparks", 70, 320, rate: 12).Hidden()),
            Image("MapBtn", Sprites.Panel + "map-button").At(ButtonX, ButtonY).With(new HitBox { Size = new(96, 96) }),
            Image("MapBtnClicked", Sprites.Panel + "map-button-down").At(ButtonX, ButtonY),
            Image("YellowHeart", Sprites.Panel + "meter-heart", 130).At(0, ShoeY).Hidden())
        .With(Spot("CollectslipperLayer"))
        .Plays(
            Once("Normal"),
            Once("ShoeCollectFX", Bump(Shoe, 1.3f), Flare(Light), Show(Sparks, until: 2.8f)),
            Loop("ShoeCollectFullFX", Blink(Shoe), Show(Light), Pulse(Light, 1.3f, time: .84f), Show(Sparks)));

    /// <summary>The game stretches the window in front of the filling upwards from its foot.</summary>
    static Node Bar()
    {
        // The mask takes its size from the picture, so a new filling sprite needs no new numbers
        // here. The picture must have a layout, or reading the size throws.
        var filling = Image("Filling", Sprites.Panel + "meter-fill");
        var size = filling.Layout!.Size;
        filling.Get<Picture>()!.Masking = Masking.Inside;
        // The window is raised by half its height so that its lower edge lies at the foot: a
        // picture 300 high puts it at 150.
        return Area("JinDuTiao",
            Spot("JinDuTiao Mask", Spot("Window").At(0, size.Y / 2).With(new Mask { Size = size })),
            filling)
            .With(new SortingGroup { Order = Orders.Sign });
    }
}
