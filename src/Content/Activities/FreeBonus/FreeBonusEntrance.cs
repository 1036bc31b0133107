/*
 * Builds the lobby entrance as three areas laid over one another, of which the countdown alone
 * starts visible, and the tips that float above it. The outer clips scale a whole area, while
 * clips further in move its icon, so both can run at once. The shared constants keep icon and
 * button in place when one area gives way to another.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.FreeBonus;

/// <summary>The wide place at the right of the lobby's bottom bar. The game shows the countdown, the free coins or the free spin.</summary>
static class FreeBonusEntrance
{
    const int Bars = 4;
    const float BarStep = 58;
    const float IconX = -140;
    const float MiddleX = 40;
    const float ButtonY = -8;
    const float CaptionY = 10;
    const float BarsX = 22;
    const float BarsY = -26;

    /// <summary>
    /// The paths start at the outer area, so renaming a child such as "SlotObj" means changing its
    /// clip too. These clips only change an area's size: none of them hides the other two.
    /// </summary>
    public static Node View() => Area("FreeBonusEntranceView", Countdown(), Slot().Hidden(), Collect().Hidden()).Plays(
        Once("Progress_appear", Grow("ProgressObj", from: .7f)),
        Once("Collect_appear", Grow("CollectObj", from: .7f)),
        Once("Collect_shouji", Bump("CollectObj", to: 1.12f)),
        Once("Slot_appear", Grow("SlotObj", from: .7f)));

    /// <summary>
    /// The bars are centred on BarsX: (bar - 2.5) * 58 + 22 puts the four at -65, -7, 51 and 109.
    /// Both captions stand at one spot, so they can be read only one at a time.
    /// </summary>
    static Node Countdown() => Area("ProgressObj",
    [
        Image("Icon", "icon-gift", 70).At(IconX, ButtonY),
        Text("FreeCoinsZi", "FREE COINS IN", Styles.Lilac(20), 150).At(-22, CaptionY),
        Text("WonderSlotZi", "FREE SPIN IN", Styles.Lilac(20), 150).At(-22, CaptionY),
        Text("TimeTxt", "", Styles.White(27), 124).At(118, CaptionY),
        Image("Frame", "bar-frame", Bars * BarStep + 14, 34).At(BarsX, BarsY),
        .. Enumerable.Range(1, Bars).Select(bar =>
            Image($"BarObj_{bar}", "bar-gold", BarStep - 4, 19).At(BarsX + (bar - (Bars + 1) / 2f) * BarStep, BarsY)),
        Image("Goal", "icon-slot", 48).At(164, BarsY),
    ]);

    static Node Slot() => Area("SlotObj",
            Image("Icon", "icon-slot", 84).At(IconX, ButtonY),
            Button("wonder", "FREE SPIN!", Paint.Pink, 270, 76).At(MiddleX, ButtonY).Shining(1.5f))
        .Plays(Loop("Idle", Swing("Icon")));

    /// <summary>
    /// The clips belong to "UI", so their paths start there and not at "CollectObj". "ChipTxt"
    /// shares the button's place.
    /// </summary>
    static Node Collect() => Area("CollectObj", Area("UI",
            Image("Icon", "icon-gift", 84).At(IconX, ButtonY),
            Image("Opened", "icon-gift-open", 84).At(IconX, ButtonY).Hidden(),
            Button("Collect", "FREE COINS", Paint.Green, 270, 76).At(MiddleX, ButtonY).Shining(1.5f),
            Text("ChipTxt", "", Styles.Gold(48), 260).At(MiddleX, ButtonY).With(CoinBurst.Sparks("FlyPos", rate: 10)).Hidden(),
            Area("FlyTran").At(IconX, 20))
        .Plays(
            Loop("Loop", Swing("Icon"), Pulse("Icon", to: 1.1f, time: 1)),
            Once("Normal", Hide("Icon"), Show("Opened"), Grow("ChipTxt"))));

    /// <summary>A bubble above the entrance, which goes when it is pressed. It is flat, to fit in below the machines' jackpots.</summary>
    public static Node Tip(string name, string text)
    {
        var bubble = Bubble("Bubble", text, 880, 62, letters: 31, aside: -138).Scaled(.7f).At(20, 21).Plays(Loop("Bob", Bob(height: 4, time: 1.4f)));
        bubble.Find("Bubble")!.Blocking();
        return Area(name, bubble).With(new Button()).Plays(Once("Appear", Grow()));
    }
}
