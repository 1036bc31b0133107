/*
 * Hands the engine what the Hot Day feature consists of: its atlas, the two dialog layouts from
 * HotDayBoard, two sound recipes and the button for the title screen. Fill answers one kind of
 * entrance only and gives an empty list for the others. The button's empty texts and hidden parts
 * wait for the game, and its clips switch between the locked and the unlocked look.
 */
using Parlune.Content.Audio;
using Parlune.Content.Audio.Effects;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.HotDay;

sealed class HotDayActivity() : Activity("HotDay")
{
    public override IEnumerable<string> Atlases => ["HotDayAtlas"];

    public override IEnumerable<Node> Templates => [HotDayBoard.Landscape(), HotDayBoard.Portrait()];

    public override Recipes Sounds => new()
    {
        { "HotDay_Ready", () => Effect.Sparkle() },
        { "HotDay_Gift", () => Effect.Win(tier: 3) },
    };

    public override IEnumerable<Node> Fill(Entrance entrance) => entrance.Kind == EntranceKind.TitleHotDay ? [TitleButton(entrance)] : [];

    /// <summary>It stands at the left edge in portrait and near the right one in landscape; its tip opens inwards.</summary>
    static Node TitleButton(Entrance place)
    {
        // The padlock and the number badge share this corner: a place 100 wide puts both at (34,
        // -23.8). The badge starts hidden.
        float corner = place.Width * .34f;
        // The bubble is 240 wide, so it spans -32 to 208 in portrait and -150 to 90 in landscape.
        float tipX = place.Portrait ? 88 : -30;
        // Each clip sets both the padlock and the tip, so none depends on which clip played before
        // it.
        return Area("HotDayEntranceView",
                IconButton("HotBtn", "icon-hotday", place.Width),
                Image("Padlock", "padlock", place.Width * .55f).At(corner, -corner * .7f),
                Image("num", "badge", 30).At(corner, -corner * .7f)
                    .With(Text("Text", "", Styles.White(Styles.SmallestInPortrait), 24)).Hidden(),
                Area("HotTipsLock",
                    Image("Bubble", "bubble-light", 240, 72).At(tipX, -72),
                    Image("Tip", "bubble-tip-light-up", 56).At(place.Portrait ? 14 : 0, -26),
                    Text("UnlockText", "", Styles.Ink(24), 200).At(tipX, -72)).At(0, -place.Height * .3f).Hidden())
            .Plays(
                Once("Lock", Show("Padlock"), Hide("HotTipsLock")),
                Loop("Unlock", Hide("Padlock"), Hide("HotTipsLock"), Swing("HotBtn", degrees: 4, time: 1.8f)),
                Once("TXTAppear", Show("Padlock"), Show("HotTipsLock"), Grow("HotTipsLock")));
    }
}
