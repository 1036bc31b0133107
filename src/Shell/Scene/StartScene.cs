/*
 * Builds the first node tree out of pictures embedded in the shell, so that it needs no loaded
 * content. Build has to run first: ShowDownload and ShowFrameTime look up nodes that it creates,
 * by path. The Add helpers make the nodes, with AddBox and AddFull as the basis for the text,
 * button, picture and dim ones. Other shell views, such as the account sheet, use the same
 * helpers. Node names matter, because code elsewhere finds nodes by them.
 */
using System.Numerics;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Shell;

/// <summary>
/// What is on the stage before any content is: the layers that the game finds by their paths, the splash picture, and
/// the shell's own message.
/// </summary>
static class StartScene
{
    static readonly SKColor darkOutline = new(0x3a, 0x0a, 0x2e);
    static readonly SKColor gold = new(0xff, 0xe0, 0x66);

    public static void Build(Stage stage)
    {
        new Node("Launch", stage.Root).Add<Launch>();
        new Node("WaitTool", stage.Root).Add<WaitTool>();
        var global = new Node("Global", stage.Root);
        var scene = new Node("SceneContextView", global);
        new Node("ContextView", scene);
        AddCanvas("CanvasView", scene, Layers.UI);
        var dialogs = AddCanvas("DialogCanvas", global, Layers.Dialog);
        // Fully opaque once it is activated, unlike the package canvas' dim, which lets the splash
        // show through.
        AddDim(dialogs, "AlphaBlack", 1);
        var special = AddCanvas("SpecialCanvas", global, Layers.Special);
        var flying = AddFull("FlyUtils", special);
        // With an alpha of 0 this darkens nothing, but still blocks the pointer while it is
        // active.
        AddDim(flying, "Mask", 0);
        new Node("SoundManager", global);
        BuildPackageCanvas(AddCanvas("PackageBuildInCanvas", global, Layers.Top));
    }

    static void BuildPackageCanvas(Node canvas)
    {
        var splash = AddFull("Splash", canvas).Add<Picture>();
        splash.Sprite = ReadSprite("splash", default);
        splash.TakesHits = true;
        // Must be a sibling of the dialog and keep this name: the dialog looks it up through its
        // parent to show and hide both together.
        AddDim(canvas, "AlphaBlack", .68f);

        var dialog = AddBox("CommonDialog", canvas, 0, 0, 720, 420);
        AddPicture(dialog, "panel", new Border(60, 60, 60, 60));
        // The parts are required when the component is created, so they are built inside its
        // initialiser. That runs from top to bottom, which also sets the order of the child nodes.
        var parts = new BuildInSystemDialog
        {
            titleText = AddTitle(dialog),
            contextText = AddText(dialog, "Content", 30, 620, 170, 28, SKColors.White),
            confirmButton = AddButton(dialog, "Confirm", 0),
            yesButton = AddButton(dialog, "Yes", 160),
            noButton = AddButton(dialog, "No", -160, "button-purple"),
        };
        // Messages vary in length, while the box stays at 620 by 170.
        parts.contextText.Wraps = parts.contextText.Shrinks = true;
        dialog.Add(parts);
        // Stays hidden until ShowDialog activates it along with its dim.
        dialog.Active = false;
    }

    /// <summary>Puts a bar onto the splash picture.</summary>
    public static void ShowDownload(Stage stage, AssetLoad download)
    {
        // Fails if Build hasn't run or the splash is gone, as the path must lead to a node.
        var frame = AddBox("LoadingBar", stage.Find("PackageBuildInCanvas/Splash")!, 0, -324, 760, 84);
        AddPicture(frame, "load-frame", default);
        // Starts empty; from then on DownloadBar sets the fill in each update, and leaves it at 0
        // until the download's total size is known.
        var filled = AddPicture(AddBox("ProgressBar", frame, 0, 0, 668, 32), "load-fill", default);
        (filled.Filling, filled.Fill) = (FillKind.Horizontal, 0);
        frame.Add(new DownloadBar(download) { Filled = filled, Tip = AddText(frame, "TipText", 53, 700, 40, 26, SKColors.White) });
    }

    public static void ShowFrameTime(Stage stage)
    {
        // The game fits the canvases below "Global" to a screen that turns.
        var label = AddText(AddCanvas("FrameTimeCanvas", stage.Find("Global")!, Layers.Top), "FPSDisplay", 0, 0, 0, 24, SKColors.White);
        // Replaces the 0 by 0 box from AddText with one that fills the canvas, in which the start
        // alignments then place the text.
        label.Node.Layout!.Stretch();
        label.Across = label.Down = Align.Start;
        label.Node.Add(new FPSDisplay(label));
    }

    /// <summary>
    /// Parts with a higher purpose, such as dialogs, get their own canvas, since the layer is set
    /// for a whole canvas.
    /// </summary>
    public static Node AddCanvas(string name, Node parent, int layer)
    {
        var node = new Node(name, parent);
        node.AddLayout();
        node.Add<Canvas>().Layer = layer;
        return node;
    }

    static Node AddFull(string name, Node parent)
    {
        var node = new Node(name, parent);
        node.AddLayout().Stretch();
        return node;
    }

    /// <summary>
    /// Position and size are in layout units. The title's placement shows that y grows upwards from
    /// the parent's middle.
    /// </summary>
    public static Node AddBox(string name, Node parent, float x, float y, float width, float height)
    {
        var node = new Node(name, parent);
        var layout = node.AddLayout();
        layout.Anchored = new Vector2(x, y);
        layout.Size = new Vector2(width, height);
        return node;
    }

    /// <summary>Darkens everything below and blocks the pointer.</summary>
    public static void AddDim(Node parent, string name, float alpha)
    {
        // Starts inactive, so whoever needs the dim has to switch it on.
        var node = AddFull(name, parent);
        var picture = node.Add<Picture>();
        picture.Color = new SKColorF(.07f, .016f, .165f, alpha);
        picture.TakesHits = true;
        node.Active = false;
    }

    /// <summary>
    /// Takes no x, so the text is centred across its parent unless the caller changes the layout.
    /// The outline grows with the text: size 28 gives a width of 4.76.
    /// </summary>
    public static Label AddText(Node parent, string name, float y, float width, float height, float size, SKColor color)
    {
        var label = AddBox(name, parent, 0, y, width, height).Add<Label>();
        label.Style = new TextStyle
        {
            Size = size, Top = color, Middle = color, Bottom = color, Outline = darkOutline, OutlineWidth = size * .17f,
        };
        return label;
    }

    /// <summary>A ribbon on a panel's upper edge, and the text on it.</summary>
    public static Label AddTitle(Node panel)
    {
        // Half the height is the upper edge. A panel 420 high gives 210, so the ribbon goes to 196
        // and the text to 203. The panel must already have its layout and size.
        float top = panel.Layout!.Height / 2;
        AddPicture(AddBox("Ribbon", panel, 0, top - 14, 580, 110), "ribbon", new Border(100, 0, 100, 0));
        return AddText(panel, "Title", top - 7, 430, 60, 42, gold);
    }

    public static Button AddButton(Node parent, string name, float x, string image = "button")
    {
        // Each button is 280 wide at the same height. At 160 and -160, Yes and No leave a gap of
        // 40. Confirm at 0 overlaps both, which works because the dialog shows either it or the
        // pair.
        var node = AddBox(name, parent, x, -130, 280, 92);
        AddPicture(node, image, new Border(46, 40, 46, 46)).TakesHits = true;
        // The dialog finds this label by the name "Text" to set the caption.
        AddText(node, "Text", 0, 220, 60, 36, SKColors.White);
        return node.Add<Button>();
    }

    public static Picture AddPicture(Node node, string image, Border border)
    {
        var picture = node.Add<Picture>();
        picture.Sprite = ReadSprite(image, border);
        return picture;
    }

    /// <summary>
    /// The name is that of an embedded resource without its ".webp" ending, and must match exactly.
    /// </summary>
    static Sprite ReadSprite(string name, Border border)
    {
        using var file = typeof(StartScene).Assembly.GetManifestResourceStream($"{name}.webp")!;
        // Decodes the pixels now instead of at the first draw.
        var image = SKImage.FromEncodedData(file).ToRasterImage(ensurePixelData: true);
        return new Sprite("Shell", name)
        {
            Image = image,
            Size = new Vector2(image.Width, image.Height),
            Source = SKRect.Create(image.Width, image.Height),
            Border = border,
        };
    }
}
