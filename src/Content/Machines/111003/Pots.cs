/*
 * Makes the two nodes that Reels hands to the link layer of its window. Cover is the tile with a
 * locked chili, whose clips bring the chili in and later burst it. Item is what follows: a pot to
 * pick, with the prizes hidden around it and the effects of its breaking. Their pieces start
 * hidden for the most part, and clips only move, swap or fade them. Both draw in the layer
 * CellSymbol, where ItemOrder and BurstOrder decide what lies on top.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>What stands on a cell in the bonus: first a locked chili, then a pot to pick.</summary>
static class Pots
{
    /// <summary>Drawing order in the layer CellSymbol: over the covers of all rows.</summary>
    const int ItemOrder = 29100;

    /// <summary>
    /// One above the other pieces of an item, so that flying halves and shards also pass over the
    /// pots in neighbouring cells.
    /// </summary>
    const int BurstOrder = ItemOrder + 1;
    const float BreakTime = .4f;
    const float ChiliSize = 108;
    const float PotSize = 104;

    /// <summary>Below a pot. It also shows where a pot's special prize has flown away and its coins are still to come.</summary>
    const string Plate = Sprites.Feature + "cell-purple";

    /// <summary>
    /// Boom swells the chili to 1.3, shrinks it to nothing by .45 s and goes on to Opened, which
    /// removes it and swaps the tile for the plate at once. An item has the same plate as its
    /// background, so the change from cover to item does not show. Opened can also be played alone
    /// to reach that end state without the burst.
    /// </summary>
    public static Node Cover() => Spot("BlockView",
        Image("Tile", Sprites.Feature + "cell-cyan").OnStage(),
        Image("Light", "glow", width: 220).Hidden().OnStage(),
        Image("Chili", Sprites.Feature + "chili", ChiliSize).OnStage(),
        Effects.Burst("Burst", radius: 110, count: 8).Tinted("#ffd060").Hidden().OnStage())
        .With(new SortingGroup { Layer = Layers.CellSymbol })
        .Hidden()
        .Plays(
            Once("Normal"),
            Once("Appear", Bump("Chili", to: 1.45f, time: .45f), Flare("Light"), Show("Burst", until: Effects.BurstTime)),
            Then("Boom", next: "Opened", Scale("Chili", new Key(0, 1), new Key(.2f, 1.3f, KeyCurve.Out), new Key(.45f, 0, KeyCurve.In))),
            Once("Opened", Hide("Chili"), Frames("Tile", seconds: 0, Plate)));

    /// <summary>
    /// The hit box and the hidden state belong to Root, not to PickItem, so showing the item means
    /// showing Root. The box is a whole cell, converted from pixels to units, and so a tap beside
    /// the pot counts as well. Once Root shows, only the plate is visible until other pieces are
    /// shown.
    /// </summary>
    public static Node Item() => Spot("PickItem",
        Spot("Root",
            Image("Bg", Plate).InCell(),
            Image("Bowl", Sprites.Feature + "pick-coins", width: 92).At(0, 8).Hidden().InCell(),
            Amount().InCell(),
            Pot().InCell(),
            Spot("EffectRoot",
                AddPicks().InCell(),
                Multiplier().InCell(),
                Extra("MoveUp", "pick-move-up").InCell(),
                Extra("PrizeBoost", "pick-boost").InCell()),
            Image("Mask", Sprites.Feature + "cell-grey").Tinted("#90484058").Hidden().InCell(),
            Spot("FxRoot",
                Halves().OnStage(BurstOrder, Layers.CellSymbol),
                Explosion("NormalExplosion", radius: 130).OnStage(BurstOrder, Layers.CellSymbol),
                Explosion("SpecialExplosion", radius: 220).OnStage(BurstOrder, Layers.CellSymbol)))
            .With(new HitBox { Size = Reels.Window.Cell / Screen.PixelsPerUnit })
            .Hidden());

    static Node InCell(this Node piece) => piece.OnStage(ItemOrder, Layers.CellSymbol);

    static Node Amount() => Text("Text", "", Styles.White(38), width: 132).At(0, -24).Hidden()
        .Plays(Once("Rest"), Once("NumberShow", Bump(to: 1.4f)));

    /// <summary>
    /// Appear leads into Wobble by itself. The pot rocks for .45 s and then rests until 1.6 s, when
    /// the loop starts again.
    /// </summary>
    static Node Pot() => Image("PickItem", Sprites.Feature + "pot", PotSize).Hidden()
        .Plays(
            Then("Appear", next: "Wobble", Grow()),
            Loop("Wobble",
                Move("", Channel.Rotation, new Key(0, 0), new Key(.12f, 7), new Key(.3f, -7), new Key(.45f, 0), new Key(1.6f, 0))));

    /// <summary>The halves of the pot fall apart.</summary>
    static Node Halves()
    {
        const float time = .6f;
        // The side is -1 or 1 and mirrors the fall: the left half ends at -90, turned by 70, and
        // the right one at 90, turned by -70. Both first hop up 24 within .2 s, then drop to -70.
        Track[] Fall(string half, int side) =>
        [
            .. Move(half, Channel.X, new Key(0, 0), new Key(time, side * 90, KeyCurve.Out)),
            .. Move(half, Channel.Y, new Key(0, 0), new Key(time / 3, 24, KeyCurve.Out), new Key(time, -70, KeyCurve.In)),
            .. Move(half, Channel.Rotation, new Key(0, 0), new Key(time, side * -70)),
        ];
        // The halves begin to fade at .3 s and are gone at .6 s, just as the fall ends.
        return Area("Halves",
            Image("Left", Sprites.Feature + "pot-left", PotSize),
            Image("Right", Sprites.Feature + "pot-right", PotSize))
            .Hidden()
            .Plays(Once("Break", Fall("Left", side: -1), Fall("Right", side: 1), FadeOut(at: time / 2, time: time / 2)));
    }

    /// <summary>
    /// Static has no tracks, so it shows the prize without the pop.
    /// </summary>
    static Node Extra(string name, string sprite) => Image(name, Sprites.Feature + sprite).Hidden()
        .Plays(Once("Show", PopUp()), Once("Static"));

    /// <summary>
    /// One image serves two prizes. It starts as one extra pick, and the clips Picks and
    /// Picks_Static change its picture to two.
    /// </summary>
    static Node AddPicks()
    {
        Track[] Two() => Frames("", seconds: .1f, Sprites.Feature + "pick-add-2");
        return Image("AddPicks", Sprites.Feature + "pick-add-1").Hidden()
            .Plays(Once("Pick", PopUp()), Once("Picks", PopUp(), Two()), Once("Pick_Static"), Once("Picks_Static", Two()));
    }

    /// <summary>While it shoots, it kicks with each star.</summary>
    static Node Multiplier() => Image("JackPotMult", Sprites.Feature + "pick-times-2").Hidden()
        .Plays(Once("JackPotMult", PopUp()), Loop("Shoot", Bump(to: 1.3f, time: .6f)), Once("Static"));

    /// <summary>
    /// Overshoots to 1.3 at .3 s and settles at full size by .9 s. The empty path means the node
    /// that owns the clip.
    /// </summary>
    static Track[] PopUp() => Scale("", new Key(0, 0), new Key(.3f, 1.3f, KeyCurve.Back), new Key(.9f, 1, KeyCurve.InOut));

    /// <summary>
    /// Light and shard speed grow with the radius: 130 gives a light 208 wide and speeds from 195
    /// to 390. The twelve shards leave at once, as the rate is 0, and live .32 to .4 s, so they are
    /// gone when the light is.
    /// </summary>
    static Node Explosion(string name, float radius) => Area(name,
        Image("Light", "glow", width: 1.6f * radius),
        Effects.Emitter("Shards", new()
        {
            Sprites = [Sprite(Sprites.Feature + "shard")],
            Burst = 12,
            Rate = 0,
            Life = new(BreakTime * .8f, BreakTime),
            Speed = new(radius * 1.5f, radius * 3),
            Size = new(22, 40),
            Spin = new(-400, 400),
            Gravity = 900,
            FadeIn = 0,
        }))
        .Hidden()
        .Plays(Once("Boom", Flare("Light", time: BreakTime)));
}
