/*
 * Pays chips for a key that the client sends, once per player and up to a shared number of uses.
 * Claim looks the name up in the inbox table first and then among the trial keys, which the dev
 * command keeps in memory. It then checks the player's record, the time, the level and the shared
 * count in that order, and only after that writes the name down and pays.
 */
using System.Collections.Concurrent;
using Parlune.Server.Activities.Shop;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Inbox;

/// <summary>Gifts that come with a link. Each player can claim a key once, and all together only so often.</summary>
sealed class RewardKeys(Casino casino) : PricedFeature(casino)
{
    const int longestKey = 2000;

    readonly Saved<RewardKeysState> saved = new("reward keys");
    readonly ConcurrentDictionary<string, RewardKey> trialKeys = [];

    public override DevCommand[] Commands =>
    [
        new("reward-key KEY BEGIN END USES", "a key worth a dollar, not saved; times in seconds from now", (request, words) =>
        {
            var now = DateTimeOffset.FromUnixTimeMilliseconds(request.Now);
            trialKeys[words[0]] = new RewardKey(
                words[0], Dollars: 1, now.AddSeconds(int.Parse(words[1])), now.AddSeconds(int.Parse(words[2])), int.Parse(words[3]));
        }),
    ];

    public object Claim(Request request, Fields data)
    {
        string name = data.Text("rewardKey", longestKey);
        var key = Array.Find(Casino.Features.Get<InboxFeature>().Table.RewardKeys, key => key.Key == name)
            ?? trialKeys.GetValueOrDefault(name)
            ?? throw new RefusedException("unknown reward key", InboxCodes.InvalidKey);
        string[] claimed = saved.Get(request).Claimed;
        if (claimed.Contains(name))
            throw new RefusedException("reward key claimed before", InboxCodes.KeyClaimed);
        // Begin counts and End does not: a key from 1000 to 2000 works at 1000 and at 1999, but
        // not at 2000.
        if (request.Now < key.Begin.ToUnixTimeMilliseconds())
            throw new RefusedException("reward key not valid yet", InboxCodes.KeyNotBegun);
        if (request.Now >= key.End.ToUnixTimeMilliseconds())
            throw new RefusedException("reward key expired", InboxCodes.KeyExpired);
        if (request.Player.Level < key.FromLevel)
            throw new RefusedException("reward key for a higher level", InboxCodes.NotEligible);
        // This stands last among the checks because it takes one of the shared uses; a player
        // refused after it would have spent a use for nothing.
        if (!request.TryTake($"reward key {name}", key.Uses))
            throw new RefusedException("reward key used up", InboxCodes.KeyUsedUp);

        saved.Set(request, new() { Claimed = [.. claimed, name] });
        long baseChips = Prices.Chips(request, key.Dollars);
        double vipMultiple = request.Vip.RewardKeyMultiple;
        // Decimal keeps the product exact before the fraction is cut off: 100 chips at 1.15 give
        // 115, where double arithmetic would give 114.
        var chipsSettlement = request.GrantChips((long)(baseChips * (decimal)vipMultiple));
        return new { primaryItem = new { type = ItemType.RewardKeyChips, @base = baseChips, vipMultiple, chipsSettlement } };
    }
}

sealed record RewardKeysState
{
    public string[] Claimed { get; init; } = [];
}
