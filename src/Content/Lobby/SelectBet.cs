/*
 * Builds the dialog for choosing one of four bets, with the machine's tile and name at the left
 * and the buttons at the right.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

static class SelectBet
{
    /// <summary>Four bets, the highest on top, beside the machine they are for.</summary>
    public static Node Dialog()
    {
        var dialog = Kit.Dialog("SelectBetDialog", "CHOOSE YOUR BET", 820, 560);
        // "Title" is the machine's name here.
        dialog.Find("Title")!.Name = "Headline";
        // The new Title is added only after the dialog's own is renamed, so that the two do not
        // share a name.
        return dialog.With(
        [
            Area("FlagStoneItem", Area("Container")).At(-228, 30).Scaled(1.1f),
            Area("Title",
                Text("Title_1", "PLAY", Styles.Gold(27), 280).At(0, 31),
                Text("Title_2", "YOUR", Styles.Gold(27), 280),
                Text("Title_3", "WAY", Styles.Gold(27), 280).At(0, -31)).At(-228, -176),
            .. Enumerable.Range(1, 4).Select(Bet),
        ]);
    }

    /// <summary>
    /// Takes 1 to 4, as paints has four entries. The buttons stand at 154, 52, -50 and -152, with
    /// gaps of 10.
    /// </summary>
    static Node Bet(int number)
    {
        Paint[] paints = [Paint.Gold, Paint.Green, Paint.Green, Paint.Purple];
        var button = Button($"BetBtn_{number}", "TOTAL BET", paints[number - 1], 400, 92).At(160, 154 - 102 * (number - 1));
        // Spans -170 to -30, just left of Text2, which begins at -28.
        var caption = button.Find("Text")!.At(-100, 2);
        caption.Layout!.Width = 140;
        caption.Get<Label>()!.Style = Styles.White(23);
        return button.With(Text("Text2", "", Styles.White(40), 200).At(72, 2));
    }
}
