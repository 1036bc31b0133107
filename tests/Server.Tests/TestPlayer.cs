/*
 * Keeps a second balance beside the one in TestClient and compares the two after each round.
 * SitDownAsync takes over the state of the room, PlayRoundAsync sends the requests of one round
 * through RequestAsync and then books bet, win and level reward in the order a player sees them.
 * The win label, the free spin status and the free flag live on between rounds, because a run of
 * free spins is paid only at its end.
 */
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

/// <summary>
/// Plays machine 111001 over a real connection and keeps the balance as the game shows it, for tests of the server
/// around the rules. The rules of every machine are checked by <see cref="CheckedPlayer"/>.
/// </summary>
sealed class TestPlayer(TestClient client, long bet)
{
    /// <summary>
    /// Values of both FreeSpinStatus and BonusStatus; 0 means that nothing is going on.
    /// </summary>
    const int triggered = 1, running = 2, award = 3, finished = 4;

    bool nextIsFree;
    /// <summary>
    /// The panel wins added up since the last clearing. Free spins that win 2000 and 3000 leave
    /// 5000 here, and that is what the final win must then pay.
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
    public static async Task<TestPlayer> SitDownAsync(TestClient client, long bet = 5000)
    {
        // Takes the balance from client.Chips, so the client must have logged in before.
        var player = new TestPlayer(client, bet);
        var room = (await client.UseAsync(3, 301, new { subjectId = 111001, enterType = 0 }))["actionResult"]!;
        player.Last = room;
        player.nextIsFree = (bool)room["nextNotCost"]!;
        // A feature left halfway has already won something; without it the label would fall short
        // of the final win. An info that is missing adds 0.
        player.label = ((long?)room["freeSpinInfo"]?["finalWinChips"] ?? 0) + ((long?)room["stepSpinInfo"]?["finalWinChips"] ?? 0);
        player.FreeSpinStatus = (int?)room["freeSpinInfo"]?["status"] ?? 0;
        player.BonusStatus = (int)room["enterExtra"]!["gameInGameStatus"]!;
        return player;
    }

    /// <summary>One round with all the requests that belong to it.</summary>
    public async Task PlayRoundAsync()
    {
        long final = 0, levelReward = 0;
        // A bonus or an award still open from the last visit is played first, without a new spin
        // and so without a bet.
        if (BonusStatus == 0 && FreeSpinStatus != award)
        {
            if (!nextIsFree)
                Shown -= bet;
            (final, levelReward) = await RequestAsync(final, levelReward);
        }
        while (BonusStatus is triggered or running or award)
            (final, levelReward) = await RequestAsync(final, levelReward);
        if (FreeSpinStatus == award)
            (final, levelReward) = await RequestAsync(final, levelReward);

        // A final of 0 is right while free spins still collect; any other amount must be the whole
        // label.
        Assert.True(final == 0 || final == label, $"pays {final}, the label shows {label}");
        Shown += final;
        // The settlement's balance is compared before the level reward is added, since that reward
        // is settled separately under feature 1.
        if (Last["settlements"]?[0] is { } settlement)
            Assert.Equal((long)settlement["current"]!, Shown);
        Shown += levelReward;
        Assert.Equal(client.Chips, Shown);

        BonusStatus = 0;
        if (FreeSpinStatus is 0 or finished)
            label = FreeSpinStatus = 0;
    }

    /// <summary>
    /// Goes past the wanted number until the next spin costs again, so no free spins are left open.
    /// </summary>
    public async Task PlayAsync(int rounds)
    {
        for (int i = 0; i < rounds || nextIsFree; i++)
            await PlayRoundAsync();
    }

    /// <summary>One request, whatever it plays.</summary>
    public async Task<(long Final, long LevelReward)> RequestAsync(long final = 0, long levelReward = 0)
    {
        // Noted before the request, because the answer overwrites nextIsFree with the state of the
        // next spin.
        bool paid = !nextIsFree;
        var answer = await client.SpinAsync(bet);
        Last = answer["actionResult"]!;
        var panel = Last["spinPanel"]!;

        foreach (var info in panel["panelInfos"]?.AsArray() ?? [])
            label += (long?)info!["winInfo"]?["winChips"] ?? 0;
        // An answer without a final win keeps the one from an earlier request of the round. Shown
        // is left to the caller.
        final = (long?)panel["finalWinInfo"]?["winChips"] ?? final;
        nextIsFree = (bool)panel["nextNotCost"]!;
        FreeSpinStatus = (int?)panel["freeSpinInfo"]?["status"] ?? 0;
        BonusStatus = (int)panel["extraInfo"]!["gameInGameStatus"]!;

        var level = answer["featureResults"]?["1"];
        Assert.True(level is null || paid, "a level counts paid spins only");
        if ((bool?)level?["isLevelUp"] == true)
            levelReward += (long)level["settlements"]![0]!["delta"]!;
        return (final, levelReward);
    }
}
