/*
 * Builds in code the node trees that the client expects from its content, and packs them into
 * files that a stage can open. Panel is the base of them all; Image, Text, Key and Canvas put
 * components on it, and the larger trees are nested from these. The names and their nesting matter
 * most, because views find their parts by path. Every call makes new nodes, so tests can change or
 * destroy a tree without touching another's. Write is for templates that the game loads itself,
 * while other trees go straight onto a stage.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Engine;

namespace Parlune.Game.Tests;

/// <summary>Small trees of nodes, written as the content build would do it.</summary>
static class TestContent
{
    static readonly string[] sounds = ["Lobby_Bgm", "Other_Bgm", "Slot_Pop", "Slot_Click01"];

    /// <summary>Writes the templates, an empty atlas and sounds of a second where the game looks for what it needs first.</summary>
    public static void Write(string folder, IEnumerable<Node> templates)
    {
        // A template is stored under the name of its root node, so that name is what the game has
        // to ask for.
        var assets = templates.Select(template => new NewAsset(template.Name, AssetKind.Template, TemplateFile.Write(template), []))
            .Concat(sounds.Select(sound => new NewAsset(sound, AssetKind.Sound, SoundFile.Write(1, []), [])));
        // The bundle files are written while this object is being filled, and what Write returns
        // describes them in the catalog. Slot_111001 has no assets, but is listed.
        var catalog = new Catalog
        {
            Format = TemplateFile.Format,
            Created = 1,
            Bundles =
            [
                BundleFile.Write(folder, "AssetsNeedLoadingBeforeEnterGame",
                    [.. assets, new NewAsset(AtlasName.MainUIAtlas, AssetKind.Atlas, AtlasFile.Write([], []), [])]),
                BundleFile.Write(folder, "Slot_111001"),
            ],
        };
        File.WriteAllBytes(Path.Combine(folder, Catalog.FileName), catalog.Write());
    }

    /// <summary>
    /// The text must hold an object; an array or a bare number throws.
    /// </summary>
    public static JsonObject Json(string text) => JsonNode.Parse(text)!.AsObject();

    /// <summary>A rectangle that fills its parent.</summary>
    public static Node Panel(string name, params Node[] children)
    {
        var node = new Node(name);
        node.AddLayout().Stretch();
        // Children keep their order, and their layout is taken relative to the new parent, so a
        // stretched child fills this node.
        foreach (var child in children)
            child.SetParent(node, keepWorld: false);
        return node;
    }

    public static Node Image(string name, params Node[] children) => With<Picture>(Panel(name, children));

    public static Node Text(string name) => With<Label>(Panel(name));

    /// <summary>
    /// The picture comes first because Blocking needs one, and without it the button would not get
    /// the pointer.
    /// </summary>
    public static Node Key(string name, params Node[] children) => With<Button>(Blocking(Image(name, children)));

    /// <summary>Lets an image take the pointer.</summary>
    public static Node Blocking(Node image)
    {
        // The node must have a Picture already, as those from Image do.
        image.Get<Picture>()!.TakesHits = true;
        return image;
    }

    public static Node Canvas(string name) => With<Canvas>(Panel(name));

    /// <summary>What the common dialog, and those like it, look for.</summary>
    public static Node Message(string name) => Panel(name,
        Text("Title"), Text("Content"), Key("Yes", Text("Text")), Key("No", Text("Text")), Key("Confirm", Text("Text")));

    public static Node SelectList()
    {
        var row = Panel("SelectItem", Text("ItemDesc"), Key("SelectButton"));
        // The row hangs from the upper edge of the list: as wide as its parent, since it adds 0 to
        // the stretched width, and 100 high.
        row.Layout!.AnchorMin = new Vector2(0, 1);
        row.Layout.Size = new Vector2(0, 100);
        return Panel("SelectDialog", Key("closeBtn"), Panel("ScrollView", Panel("Viewport", Panel("Content", row))));
    }

    /// <summary>
    /// TestGame switches UI/LoadingBar off by this path to hold the client in the loading scene.
    /// </summary>
    public static Node Loading(string name) => Panel(name,
        Panel("UI", Panel("LoadingBar", Image("ProgressBar"), Text("TipText"))), Key("ContactUsBtn"));

    /// <summary>The title bar's coins alone.</summary>
    public static Node TitleBar(string name) => Panel(name, Panel("CoinObj", Image("Coins"), Text("CoinTxt")));

    /// <summary>
    /// SPIN and both STOP buttons stretch over the same area, so their middles coincide. The test
    /// of a second press on STOP relies on that: the pointer stays put while the buttons change.
    /// </summary>
    public static Node SpinPanel() => Panel("SlotSpinUI",
        Panel("NormalBet", Key("AddButton"), Key("SubButton"), Key("AddBetMaxButton")), Panel("FreeBet", Text("FreeCountText")),
        Panel("Canvas", Key("SpinButton")), Key("StopButton"), Key("AutoStopButton", Text("AutoSpinNumText")),
        Text("WinText"), Panel("WinAnimation", Text("LargeWinText")), Panel("AutoSpinSelectPanel"), Panel("LevelUpUnlockBetTip"),
        Panel("BetTipAttachNode"));

    /// <summary>
    /// The items inside the scroll view's Content serve as patterns for the list, and their names
    /// tell them apart.
    /// </summary>
    public static Node LobbyScene() => Panel("LobbyView",
        TitleBar("MainMenuTop"), Panel("MainMenuBottom", Key("PassBtn")),
        Panel("LobbyFixedAdsView", Panel("PagePointContainer"), With<ScrollView>(Panel("Scroll View", Panel("Viewport", Panel("Content")))),
            Panel("PageTemplate"), Panel("PagePoint", Image("Page")), Key("DefaultPage")),
        With<ScrollView>(Panel("LobbyScrollView", Panel("Viewport", Panel("Content",
            Item("LobbyAdsScrollItem", Panel("Container"), Panel("JackpotObj", Text("JackpotTxt")), Image("Mask"),
                Panel("New"), Panel("Feature"), Panel("Hot")),
            Item("FlagStoneDoubleItem", Panel("TopCanvas", Tile("FlagStoneItemTop")), Panel("BottomCanvas", Tile("FlagStoneItemBottom"))),
            Item("Line"))))));

    /// <summary>Small enough for several of them to be seen in a list.</summary>
    static Node Item(string name, params Node[] children)
    {
        var item = Panel(name, children);
        // With both anchors in the middle the size no longer depends on the parent: the item is
        // 100 by 100, where a stretched one would fill the whole view.
        item.Layout!.AnchorMin = item.Layout.AnchorMax = new Vector2(.5f);
        item.Layout.Size = new Vector2(100);
        return item;
    }

    static Node Tile(string name) => Panel(name,
        Panel("Container"), Image("Mask"), Panel("LockObj", Text("LevelTxt")), Image("LockImg"), Image("DownloadImg"), Image("NewImg"));

    /// <summary>
    /// Returns the node and not the component, so that calls can be nested while a tree is written.
    /// </summary>
    static Node With<T>(Node node) where T : Component, new()
    {
        node.Add<T>();
        return node;
    }
}
