/*
 * Hands the free bonus activity to the engine through the overrides of Activity. PrizeWheel,
 * BonusSlots and FreeBonusEntrance build the nodes, while Music and the sound effects build the
 * audio under the names listed here. The entrance takes its own path: Fill builds it for one kind
 * of place in the lobby.
 */
using Parlune.Content.Audio;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Activities.FreeBonus;

sealed class FreeBonusActivity() : Activity("FreeBonus")
{
    public override IEnumerable<string> Atlases => ["WheelAtlas", "FreeCoinsAtlas"];

    public override IEnumerable<Node> Templates =>
    [
        PrizeWheel.Dialog(),
        PrizeWheel.Guide(),
        BonusSlots.Dialog(),
        BonusSlots.Confirm(),
        FreeBonusEntrance.Tip("WonderSlotTip1", "Collect free coins 4 times for a free spin of Razoro Dadov!"),
        FreeBonusEntrance.Tip("WonderSlotTip2", "Come back every 15 minutes to earn your next spin!"),
    ];

    /// <summary>
    /// Each read makes a new table, but its entries are functions, so reading it alone computes no
    /// sound.
    /// </summary>
    public override Recipes Sounds => new()
    {
        { "Slot_DailyWheel_Spin", () => SpinButton() },
        { "Slot_DailyWheel_Roll", () => Music.WheelRoll() },
        { "Slot_DailyWheel_Jackpot", () => Jackpot(3) },
        { "Slot_DailyWheel_OnlineCoins", () => Win(2) },
        { "Slot_FreeCoins_Hit", () => Win(4) },
        { "Slot_WonderSlots_Spin", () => Clank() },
        { "Slot_WonderSlots_Roll", () => Wheel(4.6, pegs: 70) },
        { "Slot_WonderSlots_ReelStop", () => ReelStop(Instruments.Marimba) },
        { "Slot_WonderSlots_DrumMode", () => Tension(seconds: 1.6) },
        { "Slot_WonderSlots_LuxuryStart", () => Curtain() },
        { "Slot_LuxurySlots_Bg", Music.Luxury },
    };

    /// <summary>
    /// Entrances of other kinds get an empty list, not null.
    /// </summary>
    public override IEnumerable<Node> Fill(Entrance entrance) =>
        entrance.Kind == EntranceKind.BottomFreeBonus ? [FreeBonusEntrance.View()] : [];
}
