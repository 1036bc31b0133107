/*
 * Builds the rows that both shop layouts put into their container, and the star burst that the
 * offer dialogs use too. All picks the places for the orientation and makes three rows through
 * Row, which lays out the common parts and then adds those of its own kind, such as a flag or
 * pictures. Every row starts hidden. Boxes count y downwards from the row's origin, as they do for
 * the offers.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Shop;

/// <summary>The three kinds of row in the coin shop.</summary>
static class PackRows
{
    /// <summary>Where the things in a row are. The game sets the y of the coins' text, so the portrait row is built round it.</summary>
    sealed record Places(Box Row, Box Picture, Box Coins, Box Base, Box Vip, Box Flag, Box Burst, Box Buy, float CoinsSize);

    /// <summary>
    /// The coins' box has y 0 in both layouts, and the rest is set round it. The flag's top, at
    /// -53, stands 13 above the row's, at -40.
    /// </summary>
    static readonly Places landscape = new(
        Row: Box.Around(0, 0, 936, 80),
        Picture: Box.Around(-408, -1, 76, 76),
        Coins: Box.Around(-200, 0, 290, 44),
        Base: Box.Around(-200, 17, 290, 28),
        Vip: Box.Around(44, 8, 170, 36),
        Flag: Box.Around(44, -28, 184, 50),
        Burst: Box.Around(202, 0, 84, 84),
        Buy: Box.Around(356, 0, 196, 66),
        CoinsSize: 34);

    /// <summary>
    /// The row's middle is 16 above the origin, so it reaches from -83 to 51. Since the coins stay
    /// at 0, the other boxes must move with the row if it changes.
    /// </summary>
    static readonly Places portrait = new(
        Row: Box.Around(0, -16, 684, 134),
        Picture: Box.Around(-272, -18, 108, 108),
        Coins: Box.Around(-82, 0, 248, 52),
        Base: Box.Around(-82, -6, 248, 28),
        Vip: Box.Around(-120, 24, 170, 34),
        Flag: Box.Around(238, -78, 184, 50),
        Burst: Box.Around(96, -16, 110, 110),
        Buy: Box.Around(240, -14, 178, 78),
        CoinsSize: 42);

    public static Node[] All(bool portrait)
    {
        // The class name is needed because the bool parameter hides the field of the same name.
        var places = portrait ? PackRows.portrait : landscape;
        // Best and popular rows have one picture and a flag. The normal row has four pictures on
        // one spot, each hidden, so one of them must be shown for a pack to have a picture. A
        // negative grown makes a picture smaller than its box.
        return
        [
            Row("ItemBest", "best", "green", places, Picture("Coins", "pack-5", places, grown: 6), Flag("best", places)),
            Row("ItemPopular", "popular", "red", places, Picture("Coins", "pack-4", places, grown: 2), Flag("popular", places)),
            Row("ItemNormal", "normal", "pink", places,
                Picture("CoinImg_1", "pack-3", places, grown: 0).Hidden(),
                Picture("CoinImg_2", "pack-3", places, grown: -4).Hidden(),
                Picture("CoinImg_3", "pack-2", places, grown: -3).Hidden(),
                Picture("CoinImg_4", "pack-1", places, grown: -4).Hidden()),
        ];
    }

    /// <summary>
    /// "BuyTxt" is a sibling of the button, not its label, and comes after it to lie on top; its
    /// box is the button's, drawn in by 10. The parts in own come last, so the flag lies over the
    /// row. The star's size is its box's width.
    /// </summary>
    static Node Row(string name, string kind, string burst, Places places, params Node[] own) => Area(name,
    [
        Image("Row", $"row-{kind}").Place(places.Row, within: default).BordersScaled(.84f),
        Text("ChipTxt_1", "", Styles.Gold(places.CoinsSize), align: Align.Start).Place(places.Coins, within: default),
        BaseCoins(places.Base.Width).Place(places.Base, within: default),
        VipPoints().Place(places.Vip, within: default),
        Burst("ExtraObj", "ExtraTxt", $"ShopAtlas/burst-{burst}", places.Burst.Width).Place(places.Burst, within: default),
        Button("ShopBuyBtn", "", Paint.Green, places.Buy.Width, places.Buy.Height).Place(places.Buy, within: default),
        Text("BuyTxt", "", Styles.White(30)).Place(places.Buy.Grown(-10), within: default),
        .. own,
    ]).Hidden();

    /// <summary>A rocking star that says how many percent more there is.</summary>
    public static Node Burst(string name, string label, string sprite, float size) => Area(name,
            Image("Star", sprite, size),
            Text(label, "", Styles.White(size * .26f), size * .76f).At(0, size * .1f),
            Text("More", "MORE", Styles.White(Math.Min(size * .2f, 26)), size * .6f).At(0, -size * .14f))
        .Plays(Loop("Rock", Swing("Star", time: 2.4f)));

    static Node Picture(string name, string sprite, Places places, float grown) =>
        Image(name, $"ShopAtlas/{sprite}").Place(places.Picture.Grown(grown), within: default);

    static Node Flag(string kind, Places places) => Image("Flag", $"ShopAtlas/flag-{kind}").Place(places.Flag, within: default).Shining(3);

    /// <summary>The line grows from the left, where the text begins.</summary>
    static Node BaseCoins(float width)
    {
        // Starts the line a little before the text: with a width of 290 it begins at -145 - 8 =
        // -153, and with 248 at -132.
        const float overhang = 8;
        var line = Image("HxImg", "ShopAtlas/strike", 140, 6);
        // Keeps the line's left end in place when its width changes; with the pivot in the middle
        // it would spread both ways.
        line.Layout!.Pivot = new Vector2(0, .5f);
        return Area("BaseObj",
            Text("ChipTxt_2", "", Styles.White(Styles.SmallestInPortrait), width, align: Align.Start),
            line.At(-width / 2 - overhang, 0));
    }

    /// <summary>
    /// The parts run from -85 to 84, which just fills the box of 170 that both layouts give them.
    /// The number begins at 0 and has 84 for its digits.
    /// </summary>
    static Node VipPoints() => Area("VipPoint",
        Image("Gem", "vip-3", 34).At(-68, 0),
        Text("Caption", "VIP", Styles.Pink(23), 44, align: Align.Start).At(-22, 0),
        Text("PointTxt", "", Styles.Pink(23), 84, align: Align.Start).At(42, 0));
}
