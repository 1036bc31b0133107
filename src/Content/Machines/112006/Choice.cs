/*
 * Builds the dialog in which the player picks one of five offers: four fixed ones, whose symbol
 * and spin count come from the machine's odds, and a random one that rolls. The outer view opens
 * and closes the dialog, while the inner view "UI" has a state for each choice. A card's button,
 * picture and count are siblings rather than one node, so PartsOf has to list them when the others
 * pale.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The five offers of free spins. The fixed ones are those of the server's odds.</summary>
static class Choice
{
    /// <summary>
    /// Has to be the last index of Cards, because Make leaves the last one out when it builds the
    /// fixed offers.
    /// </summary>
    const int RandomOffer = 4;
    const string RandomCount = "Slot_112006_FreeSpinBeginDialog_5_Num";
    const float PictureSize = 120;

    static readonly Box Crest = Box.Around(384, 270, 720, 220);
    /// <summary>
    /// Three cards above and two below, both rows centred on x = 384. A card's place here is also
    /// its index in the odds and in the names of its nodes.
    /// </summary>
    static readonly Box[] Cards = [Card(154, 610), Card(384, 610), Card(614, 610), Card(269, 920), Card(499, 920)];

    static IEnumerable<int> Indexes => Enumerable.Range(0, Cards.Length);

    public static Node Make() => View("Slot_112006_FreeSpinBeginDialog",
        View("UI",
        [
            Put(Image("Crest", Sprites.Feature + "crest-blue"), Crest),
            Put(Dialogs.Heading("choose"), Dialogs.HeadingOn(Crest)),
            Put(Text("Lead", "YOUR SYMBOL AND FREE SPINS", Styles.White(34)), Box.Around(384, 420, 680, 48)),
            .. Indexes.Select(Offer),
            .. Indexes.SkipLast(1).SelectMany(FixedOffer),
            .. RollingOffer(),
            Put(Text("Rule", "It comes in stacks and can fill the wide reel.", Styles.White(28)), Box.Around(384, 1100, 700, 40)),
        ])
            .Plays([Once("Waiting"), .. Indexes.Select(Chosen)]))
        .Plays(
            Once("Open", Grow("UI", from: .7f, time: .35f), FadeIn()),
            Dialogs.Disappear());

    static Box Card(float x, float y) => Box.Around(x, y, 210, 294);

    /// <summary>
    /// Works with Count to share out a card: on the first, centred at y = 610, the picture is
    /// centred at 585 and ends at 645, and the number is centred at 686 and starts at 654.
    /// </summary>
    static Box PictureOf(int index) => Cards[index].Resized(PictureSize, PictureSize).Moved(down: -25);

    static Node Put(Node node, Box box) => node.Place(box, portrait: true);

    static Node Offer(int index) => Put(IconButton($"BtnIndex_{index}", $"{Sprites.Feature}offer-{index}"), Cards[index])
        .With(Effects.Glitter("Sparks", Cards[index].Width + 40, Cards[index].Height + 40, rate: 24).Hidden());

    static Node Count(string name, string text, int index) =>
        Put(Text(name, text, Styles.Gold(52)), Cards[index].Resized(120, 64).Moved(down: 76));

    static Node[] FixedOffer(int index)
    {
        // The entries are taken by card index, so the odds need at least four offers, in the order
        // of the cards.
        var offer = MachineFiles.Odds(112006).EntriesAt("offers")[index];
        return
        [
            Put(Image($"ImgIndex_{index}", Sprites.Offers + offer.At<int>("symbolId")), PictureOf(index))
                .Floating(height: 5, time: 1.3f + .17f * index),
            Count($"Count{index}", $"{offer.At<int>("spinCount")}", index),
        ];
    }

    /// <summary>
    /// MaskItem waits one picture height above MaskDefault, where the clip area cuts it off, so it
    /// is seen only when it is moved into the window.
    /// </summary>
    static Node[] RollingOffer() =>
    [
        Put(Area("Mask",
            Area("MaskItem", Image("Image", Sprites.Feature + "mystery")).At(0, PictureSize),
            Area("MaskDefault", Image("Image", Sprites.Feature + "mystery"))), PictureOf(RandomOffer))
            .With(new ClipArea()),
        Count(RandomCount, "?", RandomOffer).With(Effects.Burst("Effect", radius: 160, count: 24).Tinted(Effects.Gold).Hidden()),
    ];

    /// <summary>The other offers pale.</summary>
    static AnimatorState Chosen(int index) => Once($"Index{index}_Click",
    [
        Bump($"BtnIndex_{index}", to: 1.1f),
        Show($"BtnIndex_{index}/Sparks"),
        .. Indexes.Where(other => other != index).SelectMany(PartsOf)
            .Select(part => Move(part, Channel.Alpha, new Key(0, 1), new Key(.3f, .25f))),
    ]);

    /// <summary>
    /// The names have to match those built above, for a part that is not listed would stay bright
    /// beside its paled card. "Mask" stands for both rolling pictures.
    /// </summary>
    static string[] PartsOf(int index) =>
        index == RandomOffer ? [$"BtnIndex_{index}", "Mask", RandomCount] : [$"BtnIndex_{index}", $"ImgIndex_{index}", $"Count{index}"];
}
