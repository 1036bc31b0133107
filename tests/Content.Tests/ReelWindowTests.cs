/*
 * Checks where ReelWindow puts reels, masks and tall symbols, in world units of 100 pixels, mostly
 * with a window whose reels differ in height.
 */
using System.Numerics;
using Parlune.Content.Machines;
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public class ReelWindowTests
{
    /// <summary>
    /// Two reels make cells 200 wide, and four rows make them 100 high. The window reaches from y
    /// -100 to 300.
    /// </summary>
    static readonly ReelWindow uneven = new(X: 0, Y: 100, Width: 400, Height: 400, Rows: [2, 4]);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(.5f, 1)]
    [InlineData(1, 2)]
    public void A_short_reel_and_its_own_mask_stand_where_they_are_aligned(float align, float y)
    {
        // The short reel is 200 high and has 200 to spare. Its middle is at y 0 when aligned to
        // the bottom, at 100 halfway and at 200 at the top, which is 0, 1 and 2 in world units.
        var panel = Standing.Spot("Panel", (uneven with { Align = align }).Nodes());

        Assert.Equal(new Vector3(-1, y, 0), panel.Find("PanelReelContainer/ReelLayer/ReelTemplate0")!.WorldPosition);
        Assert.Equal(new Vector3(-1, y, 0), panel.Find("Mask0")!.WorldPosition);
        Assert.Equal(new Vector2(2, 2), panel.Find<Mask>("Mask0")!.Size);
        Assert.False(panel.Find("Mask")!.Active);
    }

    [Fact]
    public void A_link_cell_is_masked_to_one_cell() =>
        Assert.Equal(new Vector2(2, 1), uneven.LinkLayer().Find<Mask>("CellTemplate/CellMask")!.Size);

    /// <summary>
    /// The middle of three rows is one cell above the lowest, hence 1.
    /// </summary>
    [Fact]
    public void A_tall_symbol_is_drawn_upwards_from_its_lowest_cell() =>
        Assert.Equal(1, uneven.Tall(Standing.Spot("Symbol", Standing.Spot("Art")), rows: 3).Find("Art")!.Position.Y);
}
