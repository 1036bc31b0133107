/*
 * Builds the settings dialog in two forms. Landscape and Portrait both call Make, which builds a
 * new tree under the given name; Portrait then scales it to .92. Make fills a scroll view with
 * switches, the id field and links, and adds it, the ribbon, title, footers and close button
 * beside the panel, not inside it. Places in the scroll view count down from its upper edge
 * through Lies, the others from the middle of the view.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>
/// The settings. The panel hangs from its upper edge, so that the game can shorten it where this build lacks some of the
/// ways out.
/// </summary>
static class SettingScreens
{
    const float Width = 780;
    const float Height = 632;
    const float Top = 292;
    /// <summary>
    /// Two columns 340 wide at -180 and 180 span -350 to -10 and 10 to 350, within the scroll
    /// view's 720.
    /// </summary>
    const float Column = 180;
    const float ButtonWidth = 340;

    public static Node Landscape() => Make("SettingDialog");

    public static Node Portrait() => Make("SettingDialogV").Scaled(.92f);

    static Node Make(string name)
    {
        var panel = Panel("Panel", Width, Height);
        panel.Layout!.Pivot = new Vector2(.5f, 1);
        var content = Scroll("ScrollView", 720, 500,
        [
            .. Switch("Sound", "Sound", "icon-sound", -Column, 0), .. Switch("Music", "Music", "icon-music", Column, 0),
            .. Switch("Notification", "Notices", "LobbyAtlas/bell", -Column, 1), .. Switch("Jackpot", "Jackpots", "emblem", Column, 1),
            Field("IdField", 560, 62).Lies(-70, 240),
            Text("TextId", "", Styles.White(26), 510, align: Align.Start).Lies(-70, 240),
            Button("CopyBtn", "", Paint.Purple, 136, 70).Lies(282, 240).With(Image("Icon", "icon-copy", 52).At(0, 2)),
            Link("SupportBtn", "CONTACT US", Paint.Green, "icon-contact", -Column, 0), Link("RateBtn", "RATE US", Paint.Gold, "LobbyAtlas/star", Column, 0),
            Link("VisitBtn", "FAN PAGE", Paint.Purple, "icon-friends", -Column, 1),
            Link("FbBtn", "CONNECT", Paint.Blue, "round-user", Column, 1), Link("LogOutBtn", "LOG OUT", Paint.Red, "round-quit", Column, 1),
        ]);
        // All of these are siblings of the panel, so a change of its height moves none of them.
        // The content's middle is at 292 - 60 - 250 = -18, which puts its upper edge 60 below the
        // panel's.
        return View(name,
            panel.At(0, Top),
            Ribbon("Ribbon", Paint.Purple, 520, 122).At(0, Top + 6),
            Text("Title", "SETTINGS", Styles.Gold(48), 330).At(0, Top + 17),
            content.At(0, Top - 60 - 250),
            Footer("PrivacyBtn", "Privacy", -270), Footer("TermBtn", "Terms", 270),
            Text("TextVersion", "", Styles.Lilac(24), 320).At(0, Top - Height + 46),
            CloseButton().At(377, Top + 3)).Opening();
    }

    /// <summary>So far below the content's upper edge.</summary>
    static Node Lies(this Node node, float x, float y) => node.Pinned(.5f, 1).At(x, -y);

    /// <summary>
    /// Row 0 lies at 48 and row 1 at 144, so rows 88 high are 8 apart. The two toggles share one
    /// spot, and neither is hidden here.
    /// </summary>
    static Node[] Switch(string name, string title, string icon, float x, int row)
    {
        float y = 48 + 96 * row;
        return
        [
            Image($"{name}Row", "row-normal", ButtonWidth, 88).Lies(x, y).With(
                Image("Icon", icon, 62).At(-122, 0), Text("Text", title, Styles.White(25), 130, align: Align.Start).At(-14, 0)),
            IconButton($"{name}OnBtn", "toggle-on").Lies(x + 104, y), IconButton($"{name}OffBtn", "toggle-off").Lies(x + 104, y),
        ];
    }

    /// <summary>
    /// Rows lie at 336 and 424, below the id field, which ends at 240 + 31 = 271.
    /// </summary>
    static Node Link(string name, string title, Paint paint, string icon, float x, int row)
    {
        var button = Button(name, title, paint, ButtonWidth, 80).Lies(x, 336 + 88 * row).With(Image("Icon", icon, 52).At(-116, 2));
        button.Find("Text")!.At(22, 2).Layout!.Width = 210;
        return button;
    }

    static Node Footer(string name, string title, float x) => Shade(name, "#00000000").Blocking().With(new Button())
        .Pinned(.5f, .5f).Sized(160, 50).At(x, Top - Height + 46).With(Text("Text", title, Styles.Cyan(24), 150));
}
