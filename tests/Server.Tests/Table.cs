/*
 * Plays rounds through a TestClient while keeping its own books, and compares them with each
 * answer. SitDownAsync takes the starting state from the room, and PlayRoundAsync sends requests
 * until the round is settled, then checks the sums. Every request goes through RequestAsync, which
 * adds wins to the label and lets CheckFreeSpins and CheckBonus judge the new status against the
 * previous one. Since those statuses are carried over, requests must follow one another and never
 * overlap.
 */
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

/// <summary>
/// Sits at machine 111001 and follows the answers as the game does: bet off the shown balance, wins onto the win
/// label, the final win onto the balance. It fails where a player would see a wrong sum or the game would stand still.
/// </summary>
sealed class Table(TestClient client, long bet)
{
    /// <summary>
    /// Free spins and the super bonus share these steps; 0 means that there is no feature.
    /// </summary>
    const int triggered = 1, running = 2, award = 3, finished = 4;

    bool nextIsFree, inFreeSpins;
    /// <summary>
    /// Collects wins across all rounds of a feature, not just one.
    /// </summary>
    long label;

    /// <summary>The balance on the screen.</summary>
    public long Shown { get; private set; } = client.Chips;
    public long Win => label;
    public bool IsFree => nextIsFree;
    public int FreeSpinStatus { get; private set; }
    public int BonusStatus { get; private set; }
    public JsonNode Last { get; private set; } = null!;

    /// <summary>Enters the room; a feature that was left goes on.</summary>
    public static async Task<Table> SitDownAsync(TestClient client, long bet = 5000)
    {
        var table = new Table(client, bet);
        var room = (await client.UseAsync(3, 301, new { subjectId = 111001, enterType = 0 }))["actionResult"]!;
        table.Last = room;
        table.nextIsFree = (bool)room["nextNotCost"]!;
        // A resumed feature has already won something, and the final win will include it. A
        // missing feature adds nothing.
        table.label = ((long?)room["freeSpinInfo"]?["finalWinChips"] ?? 0) + ((long?)room["stepSpinInfo"]?["finalWinChips"] ?? 0);
        table.FreeSpinStatus = (int?)room["freeSpinInfo"]?["status"] ?? 0;
        table.inFreeSpins = (bool?)room["freeSpinInfo"]?["isFreeSpin"] ?? false;
        table.BonusStatus = (int)room["enterExtra"]!["gameInGameStatus"]!;
        return table;
    }

    /// <summary>One round with all the requests that belong to it.</summary>
    public async Task PlayRoundAsync()
    {
        long final = 0, levelReward = 0;
        // A bonus under way or an award still to be collected, as after coming back to the room,
        // gets no ordinary spin first.
        if (BonusStatus == 0 && FreeSpinStatus != award)
        {
            if (!nextIsFree)
                Shown -= bet;
            (final, levelReward) = await RequestAsync(final, levelReward);
        }
        // The bonus is played out before the free spins' award is collected, since it can start
        // within them and add to the same label.
        while (BonusStatus is triggered or running or award)
            (final, levelReward) = await RequestAsync(final, levelReward);
        if (FreeSpinStatus == award)
            (final, levelReward) = await RequestAsync(final, levelReward);

        // Zero is allowed because a round inside free spins may pay nothing yet.
        Assert.True(final == 0 || final == label, $"pays {final}, the label shows {label}");
        Shown += final;
        // The settlement states the balance before the level reward, so the reward is added only
        // after this check.
        if (Last["settlements"]?[0] is { } settlement)
            Assert.Equal((long)settlement["current"]!, Shown);
        Shown += levelReward;
        Assert.Equal(client.Chips, Shown);

        BonusStatus = 0;
        // While free spins go on, label and status are kept for the next round.
        if (FreeSpinStatus is 0 or finished)
            label = FreeSpinStatus = 0;
    }

    public async Task PlayAsync(int rounds)
    {
        // Goes beyond the given number while the next spin is free, so that no feature is left
        // halfway.
        for (int i = 0; i < rounds || nextIsFree; i++)
            await PlayRoundAsync();
    }

    /// <summary>One request, whatever it plays.</summary>
    public async Task<(long Final, long LevelReward)> RequestAsync(long final = 0, long levelReward = 0)
    {
        // Must be read before the answer replaces nextIsFree, which then speaks of the following
        // spin.
        bool paid = !nextIsFree;
        var answer = await client.SpinAsync(bet);
        Last = answer["actionResult"]!;
        var panel = Last["spinPanel"]!;
        var extra = panel["extraInfo"]!;

        foreach (var info in panel["panelInfos"]?.AsArray() ?? [])
            label += (long?)info!["winInfo"]?["winChips"] ?? 0;
        // An answer without a final win keeps the one from an earlier request of the round.
        final = (long?)panel["finalWinInfo"]?["winChips"] ?? final;
        nextIsFree = (bool)panel["nextNotCost"]!;
        CheckFreeSpins(panel["freeSpinInfo"], paid);
        CheckBonus(panel, extra);

        var level = answer["featureResults"]?["1"];
        Assert.True(level is null || paid, "a level counts paid spins only");
        if ((bool?)level?["isLevelUp"] == true)
            levelReward += (long)level["settlements"]![0]!["delta"]!;
        return (final, levelReward);
    }

    /// <summary>
    /// Without info, free spins that were running or at their award must not simply have vanished.
    /// With info, spins are left exactly while the status is triggered or running, and only a paid
    /// spin may trigger them.
    /// </summary>
    void CheckFreeSpins(JsonNode? info, bool paid)
    {
        int status = (int?)info?["status"] ?? 0;
        if (info is not null)
        {
            Assert.Equal(status is running or award, (bool)info["isFreeSpin"]!);
            Assert.True((long)info["totalBet"]! > 0);
            Assert.NotEmpty(info["triggerSymbolPanels"]!.AsArray());
            Assert.Equal(status == running || status == triggered, (int)info["leftCount"]! > 0);
            if (status == triggered)
                Assert.True(paid && (int)info["newCount"]! == 0);
        }
        else
            Assert.False(inFreeSpins && FreeSpinStatus is not (0 or finished), "free spins are gone");
        FreeSpinStatus = status;
        inFreeSpins = status is running or award;
    }

    void CheckBonus(JsonNode panel, JsonNode extra)
    {
        int status = (int)extra["gameInGameStatus"]!;
        // A triggered or running bonus goes on running or moves to its award, an award must be
        // followed by finished, and otherwise there is no bonus or a newly triggered one. Staying
        // at triggered therefore fails.
        int expected = BonusStatus switch { triggered or running => running, award => finished, _ => 0 };
        Assert.True(status == expected || expected == running && status == award || expected == 0 && status == triggered,
            $"super bonus {BonusStatus}, then {status}");
        Assert.Equal(status != 0, panel["stepSpinInfo"] is not null);
        if (status is running or award)
            Assert.Equal(2, panel["panelInfos"]!.AsArray().Count);
        if (status is not 0)
            Assert.Null(extra["scatters"]);
        BonusStatus = status;
    }
}
