using System.Numerics;
using Parlune.Content.Build;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;

namespace Parlune.Content.Activities;

/// <summary>Fills the places of the bars, and has the pieces that make all entrances look alike.</summary>
static class Entrances
{
    public const float BottomIconSize = 76;
    public const float BottomIconY = 12;
    public const float MenuRowWidth = 300;
    public const float MenuRowHeight = 62;

    const float BottomWidth = 168;
    const float BottomHeight = 112;
    const float BottomCaptionY = -38;
    const float MenuIconSize = 46;
    const float MenuIconX = -110;
    const float MenuTextLeft = -73;

    static readonly Activity[] activities = [.. Groups.All.OfType<Activity>()];

    /// <summary>What the activities put into a place, around this point of its parent.</summary>
    public static Node[] At(Entrance entrance, Vector2 middle = default)
    {
        Node[] nodes = [.. activities.SelectMany(activity => activity.Fill(entrance))];
        foreach (var node in nodes)
            node.AddLayout().Anchored += middle;
        return nodes;
    }

    /// <summary>The same for a place on the screen.</summary>
    public static Node[] In(EntranceKind kind, Box box, bool portrait = false) =>
        At(new Entrance(kind, box.Width, box.Height, portrait), box.Middle(portrait));

    /// <summary>A button of the lobby's bottom bar: the picture "Icon" above the caption "Text".</summary>
    public static Node BottomButton(string name, string sprite, string caption) =>
        BottomButton(name, Image("Icon", sprite, BottomIconSize), caption);

    public static Node BottomButton(string name, Node icon, string caption) =>
        HitArea(name, BottomWidth, BottomHeight).With(new Button()).With(
            icon.At(0, BottomIconY),
            Text("Text", caption, Styles.White(20), BottomWidth).At(0, BottomCaptionY));

    /// <summary>A row of the title bar's menu that is pressed as a whole.</summary>
    public static Node MenuButton(string name, string sprite, string caption) =>
        MenuRow(name, sprite, caption, captionWidth: 170).Blocking().With(new Button());

    public static Node MenuRow(string name, string sprite, string caption, float captionWidth) =>
        Image(name, "row-normal", MenuRowWidth, MenuRowHeight).With(
            Image("Icon", sprite, MenuIconSize).At(MenuIconX, 0),
            Text("Text", caption, Styles.White(25), captionWidth, align: Align.Start).At(MenuTextLeft + captionWidth / 2, 0));
}
