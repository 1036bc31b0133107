using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities;

/// <summary>What the dialogs of several activities are made of.</summary>
static class Pieces
{
    /// <summary>The picture of a ribbon has its band a little above its middle.</summary>
    public const float RibbonTextY = 9;

    public static Node Heading(string title, Paint paint = Paint.Red, float textWidth = 350) => Area("Heading",
        Ribbon("Ribbon", paint, width: 540),
        Text("Title", title, Styles.Gold(48), textWidth).At(0, RibbonTextY));

    /// <summary>Bobs over what the player is to press.</summary>
    public static Node PointingHand(string name, float size, float bob = 16) =>
        Image(name, "hand", size).Plays(Loop("Point", Bob(height: bob, time: .8f)));

    /// <summary>A rectangle that takes the pointer and shows nothing.</summary>
    public static Node HitArea(string name, float width, float height) =>
        Shade(name, "#00000000").Blocking().Pinned(.5f, .5f).Sized(width, height);
}
