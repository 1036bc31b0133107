/*
 * Checks the pay table templates of one machine against its configuration and odds files.
 * Templates makes a full set of pages from a single page, and the tests then look up nodes by name
 * and compare their texts or positions.
 */
using Parlune.Content.Build;
using Parlune.Content.Machines;
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public sealed class PayTableTests
{
    const int Id = 111001;

    static Node[] Templates(Func<PayTables, PayTables.Page> page, bool portrait = false)
    {
        // PayTables wants as many pages as payTableConfig names, so the page under test is
        // repeated to fill them.
        var table = new PayTables(Id, "LobbyAtlas/background") { IsPortrait = portrait };
        int pages = MachineFiles.Config(Id).At<string[]>("basicProperty/payTableConfig").Length;
        return table.Templates([.. Enumerable.Repeat(page(table), pages)]);
    }

    [Fact]
    public void Symbol_pays_are_the_servers_in_total_bets_with_the_longest_win_first()
    {
        // Entries 0, 1 and 2 are the pays for three, four and five symbols. They are divided by
        // the total bet, so a pay of 100 at a bet of 50 is 2 bets.
        float[] pays = MachineFiles.Odds(Id).At<float[]>("pays/1000");
        var card = Templates(table => table.SymbolPays(_ => "coin", totalBet: 50))[1].Find("Pay")!;
        Assert.Equal(
            ["5", $"x{PayTables.Number(pays[2] / 50)}", "4", $"x{PayTables.Number(pays[1] / 50)}", "3", $"x{PayTables.Number(pays[0] / 50)}"],
            card.GetAllBelow<Label>(hidden: true).Select(label => label.Text));
    }

    [Fact]
    public void A_payline_is_drawn_with_row_0_at_the_bottom()
    {
        // The fourth line is 2, 1, 0, 1, 2.
        var grid = Templates(table => table.Paylines())[1].Find("Payline4/Grid")!;
        // Only the sign of the height counts: row 2 lies above the middle (1), row 1 on it (0) and
        // row 0 below it (-1).
        Assert.Equal([1, 0, -1, 0, 1], grid.Children.Where(cell => cell.Name == "Lit").Select(cell => Math.Sign(cell.Layout!.Anchored.Y)));
    }

    [Theory]
    [InlineData(false, Screen.Long, Screen.Short)]
    [InlineData(true, Screen.Short, Screen.Long)]
    public void Buttons_and_cards_lie_on_the_screen(bool portrait, float width, float height)
    {
        var pieces = Templates(table => table.Paylines(), portrait).SelectMany(template => template.Children);
        Assert.All(pieces.Where(piece => piece.Name is not ("Background" or "Dim")), piece =>
        {
            // The distance from the middle plus half the size is the far edge: a piece 200 wide at
            // x 300 reaches 400, which must lie within half the screen.
            Assert.InRange(Math.Abs(piece.Layout!.Anchored.X) + piece.Layout.Width / 2, 0, width / 2);
            Assert.InRange(Math.Abs(piece.Layout.Anchored.Y) + piece.Layout.Height / 2, 0, height / 2);
        });
    }

    [Fact]
    public void A_page_that_the_machine_file_does_not_name_stops_the_build()
    {
        // One page is too few here: the tests above read a second template, so the file names at
        // least two.
        var table = new PayTables(Id, "LobbyAtlas/background");
        Assert.Throws<ContentException>(() => table.Templates(table.Paylines()));
    }
}
