using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The sea of clouds behind the machine: by day, and at sunset in free spins and respins.</summary>
static class Sky
{
    static readonly Box Logo = new(164, 78, 440, 138);
    static readonly Box HighCloud = new(-150, 190, 150, 75);
    static readonly Box LowCloud = new(768, 470, 200, 100);
    static readonly Box Sun = new(200, 380, 368, 220);

    public static Node Background() => Staged("Slot_112001_BackGround", Orders.Background,
        Piece("Day", "background-normal", Box.Portrait),
        Piece("Sunset", "background-free", Box.Portrait).Hidden(),
        Area("Life",
            Piece("HighCloud", "cloud", HighCloud).Crossing(right: 920, down: 0, time: 34),
            Piece("LowCloud", "cloud", LowCloud).Crossing(right: -970, down: 0, time: 27),
            Effects.Glitter("Glints", Sun.Width, Sun.Height, rate: 1.2f).Place(Sun, portrait: true),
            Piece("Logo", "logo", Logo).Shining()))
        .Plays(
            Once("Normal"),
            Once("Free", Sunset),
            Once("Respin", Sunset, Hide("Life")),
            Then("NormalShake", "Normal", Shake("Life", Units(9))),
            Then("FreeShake", "Free", Sunset, Shake("Life", Units(9))));

    static Track[] Sunset => [.. Hide("Day"), .. Show("Sunset")];

    /// <summary>Trembles while the dragons roar, most of all half way through.</summary>
    public static Track[] Shake(string path, float reach)
    {
        const int swings = 56;
        float Swing(int i) => (i % 2 == 0 ? reach : -reach) * MathF.Sin(MathF.PI * i / swings);
        return Through(path, Channel.X, Dragons.RoarTime, [.. Enumerable.Range(0, swings + 1).Select(Swing)]);
    }

    /// <summary>A sprite of the panel atlas at its place on the screen.</summary>
    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box, portrait: true);
}
