using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Jadelight;

/// <summary>The board of the pick game: three cards of each jackpot level.</summary>
static class Cards
{
    public const int OfEachKind = 3;

    const int kinds = 4;
    const int hidden = -1;

    public static int[] Hidden() => [.. Enumerable.Repeat(hidden, kinds * OfEachKind)];

    public static Choice[] Choices(int[] cards) =>
        [.. cards.Index().Where(card => card.Item == hidden).Select(card => new Choice("card", new { posIndex = card.Index }, card.Index))];

    /// <summary>One of the cards that are left, but never the third of another kind than the one that wins.</summary>
    public static int Draw(int[] cards, int winner, Chance chance)
    {
        int Left(int level) => (level == winner ? OfEachKind : OfEachKind - 1) - cards.Count(card => card == level);
        return chance.Pick([.. Enumerable.Range(0, kinds).Select(Left)]);
    }
}
