/*
 * Builds the button of a title bar's menu together with the menu itself, which starts hidden.
 * ForLobby and ForMachine differ in the sprite and in the row for the game rules, and both hand
 * over to Make. Make gathers the rows as arrays of nodes, drops the empty ones and lets Board
 * stack and frame the rest.
 */
using System.Numerics;
using Parlune.Content.Activities;
using Parlune.Engine;
using static Parlune.Content.Activities.Entrances;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

/// <summary>The button at the right end of a title bar, and the menu that folds out below it.</summary>
static class TitleMenu
{
    const float RowStep = MenuRowHeight + 6;
    const float Margin = 14;
    const float SwitchWidth = 80;
    const float SwitchX = 92;
    const float DotSize = 24;

    static readonly Vector2 rowDot = new(128, 20);

    public static Node ForLobby(float size) => Make("round-settings", size, portrait: false, rules: []);

    public static Node ForMachine(float size, bool portrait) =>
        Make("round-menu", size, portrait, rules: [MenuButton("GameInfoBtn", "icon-help", "Game rules")]);

    static Node Make(string sprite, float size, bool portrait, Node[] rules)
    {
        // The order here is the order on the screen. The lobby's rules are empty and are filtered
        // out below, or they would leave a blank row.
        Node[][] rows =
        [
            Entrances.At(new Entrance(EntranceKind.MenuInbox, MenuRowWidth, MenuRowHeight, portrait)),
            [MenuButton("SettingBtn", "icon-gear", "Settings")],
            Switch("Sound", "icon-sound"),
            Switch("Music", "icon-music"),
            rules,
            // The game leaves the last row out where there is no help desk.
            Contact(),
        ];
        // For a size of 52 the badge's middle lies 18.72 right of and above the button's.
        float corner = size * .36f;
        return Area("SettingTitleView",
        [
            IconButton("SettingBtn", sprite, size),
            IconButton("CloseBtn", "close", size).Hidden(),
            Image("red", "badge", DotSize).At(corner, corner).Hidden(),
            .. Entrances.At(new Entrance(EntranceKind.MenuMarks, size, size, portrait)),
            Board([.. rows.Where(row => row.Length > 0)]).At(size / 2, -size / 2 - Margin).Hidden(),
        ]).With(new Canvas { SortsItself = false });
    }

    /// <summary>It hangs from its upper right corner.</summary>
    static Node Board(Node[][] rows)
    {
        // Row i has its middle RowStep * (i + .5) below the upper edge. A node's earlier offset is
        // kept, so the contact badge stays 20 above the middle of its row. A node may pass through
        // here only once, as a second pass would add the shift again.
        for (int i = 0; i < rows.Length; i++)
        {
            foreach (var node in rows[i])
                node.Pinned(.5f, 1).At(node.Layout!.Anchored.X, node.Layout.Anchored.Y - RowStep * (i + .5f));
        }
        // Stretched(Margin) takes the added margins off again, which leaves the rows MenuRowWidth
        // by RowStep * rows.Length.
        var board = Image("MainMenuSetting", "bubble-dark", MenuRowWidth + 2 * Margin, RowStep * rows.Length + 2 * Margin).Blocking();
        board.Layout!.Pivot = Vector2.One;
        return board.With(Area("Node", rows.SelectMany(row => row)).Stretched(Margin));
    }

    static Node[] Switch(string name, string icon) =>
    [
        MenuRow($"{name}Row", icon, name, captionWidth: 110),
        IconButton($"{name}OnBtn", "toggle-on", SwitchWidth).At(SwitchX, 0),
        IconButton($"{name}OffBtn", "toggle-off", SwitchWidth).At(SwitchX, 0).Hidden(),
    ];

    static Node[] Contact() =>
    [
        MenuButton("ContactBtn", "icon-contact", "Contact us"),
        Image("ContactNotice", "badge", DotSize).At(rowDot.X, rowDot.Y).Hidden(),
    ];
}
