/*
 * Shows the cards of the pick game and reports clicks on them through the picked callback. The
 * constructor finds each card and ties its position to its click; Turn then reveals one card,
 * PlayWinAnimation raises the winners and darkens the board, and HideShade takes the dark layer
 * away again. A position is both the index in the cards array and the number in the card's node
 * path, so callers name a card by the same number throughout.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The board with the twelve cards.</summary>
public class PickView112003 : SlotView
{
    const int CardOrder = 11, WonCardOrder = 25;

    readonly ISlotResourceProvider resources;
    readonly Node[] cards;

    public PickView112003(Node node, ISlotResourceProvider resources, Action<int> picked) : base(node)
    {
        this.resources = resources;
        var positions = Enumerable.Range(0, BonusGameState112003.CardCount);
        cards = [.. positions.Select(position => node.Need($"UI/GameObject{position}/Slot_112003_PickGameItem"))];
        foreach (var (position, card) in cards.Index())
        {
            Sort(position, CardOrder);
            card.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => picked(position));
        }
    }

    /// <summary>Shows what a card hides; it takes no more clicks.</summary>
    public void Turn(int position, int level, string animation)
    {
        var card = cards[position];
        // Switches off this card's hit box alone, so the cards that are still closed go on taking
        // clicks.
        card.Get<HitBox>()!.Enabled = false;
        card.Need<Picture>("Node/Grand").Sprite = EndDialog112003.Card(resources, level);
        AnimationUtil.PlayAnimation(card, animation);
    }

    public void PlayWinAnimation(IEnumerable<int> positions, int level)
    {
        foreach (int position in positions)
        {
            AnimationUtil.PlayAnimation(cards[position], "Highlighted");
            // The particle's node name is built from the jackpot's entry, so level has to be a
            // valid index of Jackpots.
            cards[position].Need($"Node/Node/Particle{Machine112003.Jackpots[level]}").Active = true;
            Sort(position, WonCardOrder);
        }
        transform.Need("blackLayer").Active = true;
        AnimationUtil.PlayAnimation(transform, "Win");
    }

    /// <summary>A dialog brings its own shade, and two of them are slow to draw.</summary>
    public void HideShade()
    {
        var shade = transform.Need<Picture>("blackLayer");
        DimLayer.LeaveShade(shade);
        shade.Node.Active = false;
    }

    void Sort(int position, int order) => cards[position].Parent!.SortAt(Layers.LocalUI, order);
}
