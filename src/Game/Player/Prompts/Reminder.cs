/*
 * Defines the kinds of notification that LocalPushLogic sends, each with its channel, its names
 * for the click log and its texts. LocalPushLogic goes through All to register the channels and to
 * find the reminder that belongs to an opened one. The position in the texts is kept in client
 * storage, under a key built from the channel id, and not in the record.
 */
using Parlune.Shell;

namespace Hotfix;

/// <summary>A kind of notification. Its texts are taken in turn.</summary>
/// <param name="ClickEvent">The statistics' name for opening it; <paramref name="ClickType"/> goes with it.</param>
sealed record Reminder(NotificationChannel Channel, string ClickEvent, string ClickType, (string Title, string Text)[] Texts)
{
    const int DefaultImportance = 3;

    /// <summary>
    /// The number of texts may change, as the next index is taken modulo the length. The log
    /// reports the position, though, so reordering them changes what a logged id refers to.
    /// </summary>
    public static readonly Reminder Wheel = new(
        new("SuperWheel", "Wheel Channel", "Come To Play SuperWheel!", DefaultImportance), "ClickDailyWheelLocalPush", "Daily Wheel",
    [
        ("🍀 Feeling lucky?🍀", "✅ Spin the Daily Wheel now!   ❌ Later"),
        ("Wait...u haven't collected ur 💰 Daily Bonus💰!", "✅ Collect Now!    ❌ Later!"),
        ("🏆 Ready, set, spin  ✨ Daily Wheel✨!", "Go see how much you can win..."),
        ("Interested in 💎FREE COINS💎?", "Spin your 🎰  Daily Wheel to get ..."),
        ("💯 Chance of Winning NOW!", "✅ Spin Daily Wheel!    ❌ Later!"),
    ]);

    public static readonly Reminder FreeCoins = new(
        new("FreeCoins", "FreeCoins Channel", "Collect Free Coins!", DefaultImportance), "ClickFreeCoinsLocalPush", "free coins",
    [
        ("⏰ The Free Bonus Clock⏰  is ticking!", "✅ Collect Now!     ❌ Later!"),
        ("👉 Tap here to collect your Free Bonus💖 !", "🙂 Great      🙃 Later"),
        ("😍 Like 💲FREE COINS💲?", "✅ Collect Now!    ❌ Later!"),
        ("🤔 What comes once every 15 minutes?", "💰 FREE COINS💰"),
        ("👏Yes! Yes! Yes!", "Time to collect 💋 FREE COINS💋!"),
    ]);

    public static readonly Reminder WonderSlot = new(
        new("WonderSlot", "WonderSlot Channel", "Player Wonder Slot!", DefaultImportance), "ClickWonderSlotLocalPush", "Razoro Dadov",
    [
        ("😎 We bet you don't want to miss this...", "✅ Check it out!    ❌ Later!"),
        ("Got 3️⃣  seconds to spare?", "Spin your 🎰 Razoro Dadov to Win🔥 !"),
        ("🤗 Razoro Dadov favors the bold! Are you ready to...", "✅ I'm feeling lucky!    ❌ Later!"),
        ("Ready for a Free Spin on 🌈 Razoro Dadov🌈 ?", "🙂 Yes      🙃 No"),
        ("🤔 Best time to spin 🎰 Razoro Dadov?", "👉 Right Now!"),
    ]);

    /// <summary>
    /// Must stay below the three fields: static initializers run in textual order, so further up it
    /// would collect nulls.
    /// </summary>
    public static readonly Reminder[] All = [Wheel, FreeCoins, WonderSlot];

    /// <summary>The text that was scheduled last; -1 before the first.</summary>
    public int LastIndex
    {
        get => Client.Storage.GetItem(IndexKey, -1);
        set => Client.Storage.SetItem(IndexKey, value);
    }

    /// <summary>
    /// SuperWheel gives LocalPushSuperWheelIndex. Another channel id would start again at -1.
    /// </summary>
    string IndexKey => $"LocalPush{Channel.Id}Index";
}
