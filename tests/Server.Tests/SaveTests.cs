/*
 * Checks that saved games survive new versions and failed writes. Tests copy a sample database
 * into a new folder, or let PlayerStore create an empty one, and may alter it through Sql before
 * the server opens it. Triggers that raise an error play the part of a disk that refuses a write.
 * The last test needs no file and tries StateFormat alone.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Parlune.Server.Players;

namespace Parlune.Server.Tests;

public class SaveTests
{
    /// <summary>A file of the first release. It is never made again: every later version must open it.</summary>
    static string FirstSave() => FolderWith("version-0.db");

    /// <summary>
    /// Each call copies the sample into a new folder under the name the server opens, so playing
    /// never changes the sample itself.
    /// </summary>
    static string FolderWith(string save)
    {
        string folder = TestServer.NewFolder();
        File.Copy(Path.Combine(AppContext.BaseDirectory, "Saves", save), Path.Combine(folder, "players.db"));
        return folder;
    }

    /// <summary>
    /// Pooling is off so that closing the connection really releases the file to the server. The
    /// result is the first column of the first row, or null without rows; SQLite gives counts as
    /// long, hence 1L below.
    /// </summary>
    static object? Sql(string folder, string text)
    {
        var file = new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, "players.db"), Pooling = false };
        using var database = new SqliteConnection(file.ConnectionString);
        database.Open();
        using var command = new SqliteCommand(text, database);
        return command.ExecuteScalar();
    }

    [Theory]
    [InlineData("in-free-spins", "freeSpinInfo", 23_000)]
    [InlineData("in-super-bonus", "stepSpinInfo", 0)]
    public async Task Save_of_the_first_release_is_played_on(string account, string running, long wonSoFar)
    {
        await using var server = await TestServer.StartAsync(FirstSave());
        using var client = await TestClient.LogInAsync(server, account);
        Assert.Equal(1_995_000, client.Chips);
        Assert.Equal(7, (int)(await client.InfoAsync(1))["level"]!);
        Assert.Equal(30, (int)(await client.InfoAsync(2))["vipPoints"]!);
        Assert.True((bool)(await client.InfoAsync(8))["guideInfo"]!["GuideTapToSpin"]!);

        var room = (await client.UseAsync(3, 301, new { subjectId = 111001, enterType = 0 }))["actionResult"]!;
        // The parameter named running is the room field of the feature that was left, here with
        // the win it had gathered.
        Assert.Equal(wonSoFar, (long)room[running]!["totalWinChips"]!);
        await client.FinishRoundAsync();
        // The rest of the feature may add to the win, so only a lower bound is certain.
        Assert.True(client.Chips >= 1_995_000 + wonSoFar);
    }

    [Theory]
    [InlineData(111004)]
    [InlineData(112005)]
    public async Task Feature_that_began_under_older_odds_is_played_to_its_end(int machine)
    {
        await using var server = await TestServer.StartAsync(FolderWith("older-odds.db"));
        using var client = await TestClient.LogInAsync(server, "in-five-machines");
        long before = client.Chips;

        var room = (await client.UseAsync(3, 301, new { subjectId = machine, enterType = 0 }))["actionResult"]!;
        // The next spin costs nothing, which shows that the feature is still going on after the
        // load.
        Assert.True((bool)room["nextNotCost"]!);
        await client.FinishRoundAsync(machine);
        Assert.True(client.Chips > before);
    }

    [Fact]
    public async Task Jackpot_that_was_drawn_under_older_odds_pays_what_it_shows()
    {
        await using var server = await TestServer.StartAsync(FolderWith("older-odds.db"));
        using var client = await TestClient.LogInAsync(server, "in-five-machines");
        long before = client.Chips;

        var room = (await client.UseAsync(3, 301, new { subjectId = 111008, enterType = 0 }))["actionResult"]!;
        var miniSlots = room["enterExtra"]!["smallGameSpinResult"]!.AsArray();
        // The entry answer already shows the drawn mini slots. Their wins and the win at the start
        // must together equal what the balance gains, so a new draw under present odds would fail
        // here.
        long shown = miniSlots.Sum(game => (long)game!["spinPanel"]!["totalWinInfo"]!["winChips"]!);
        await client.FinishRoundAsync(111008);
        Assert.Equal((long)room["stepSpinInfo"]!["startWinChips"]! + shown, client.Chips - before);
    }

    [Fact]
    public async Task State_that_cannot_be_read_is_an_error_and_is_kept()
    {
        string folder = FirstSave();
        // Renaming the property in the stored text makes the state unreadable while the row itself
        // stays valid.
        Sql(folder, "UPDATE machine SET state = replace(state, 'FreeSpins', 'Renamed')");
        var errors = new ConcurrentQueue<string>();
        // The block closes the server before the checks below, so anything it writes or logs while
        // stopping is counted as well.
        await using (var server = await GameServer.StartAsync(TestServer.Options(folder) with { LogError = errors.Enqueue }))
        {
            using var client = await TestClient.LogInAsync(server, "in-free-spins");
            var actionData = new { subjectId = 111001, totalBet = 5000, msgId = 1 };
            var answer = await client.AskAsync(new { type = "c2s_use_features", featureType = 3, actionType = 302, actionData });
            Assert.Equal(1, (int)answer["errorCode"]!);
        }
        Assert.Contains("machine 111001", Assert.Single(errors));
        // The old file keeps states in the table machine; once the server has opened it they are
        // found in state. The unreadable text must still be there, not replaced by a fresh state.
        Assert.Equal(1L, Sql(folder, "SELECT count(*) FROM state WHERE json LIKE '%Renamed%'"));
    }

    /// <summary>The disk takes only the smallest changes, and the player comes back before the failed claim is answered.</summary>
    [Fact]
    public async Task Claim_that_could_not_be_stored_has_paid_nothing()
    {
        string folder = TestServer.NewFolder();
        // Opening the store once creates the tables, without which the trigger could not be added.
        new PlayerStore(folder).Dispose();
        // Only the insert of the free bonus state fails; other writes go through.
        Sql(folder, "CREATE TRIGGER full BEFORE INSERT ON state WHEN NEW.name = 'free bonus' BEGIN SELECT RAISE(ABORT, 'full'); END");
        await using var server = await GameServer.StartAsync(TestServer.Options(folder) with { Clock = new StoppedClock() });
        using var client = await TestClient.LogInAsync(server);
        // The answer is held back, and the loop below waits until the server holds it. So the
        // second login comes after the claim was handled but before its answer is sent. Sending
        // without awaiting an answer is what lets the test go on.
        server.Dev.Delay(402, TimeSpan.FromHours(1));
        await client.SendRequestAsync("""{"type":"c2s_use_features","featureType":4,"actionType":402}""");
        while (!server.Dev.HoldsAnswer)
            await Task.Delay(1, TestContext.Current.CancellationToken);

        using var again = await TestClient.LogInAsync(server);
        // The balance must not contain the bonus whose record was refused.
        Assert.Equal(2_000_000, again.Chips);
    }

    [Fact]
    public async Task Logout_that_could_not_be_stored_is_an_error()
    {
        string folder = TestServer.NewFolder();
        new PlayerStore(folder).Dispose();
        // The condition lets updates without a logout time pass, so login works and the logout is
        // what fails.
        Sql(folder, "CREATE TRIGGER full BEFORE UPDATE ON player WHEN NEW.last_logout > 0 BEGIN SELECT RAISE(ABORT, 'full'); END");
        var errors = new ConcurrentQueue<string>();
        // Client and server are both closed before the errors are read, because the refused write
        // happens on leaving.
        await using (var server = await GameServer.StartAsync(TestServer.Options(folder) with { LogError = errors.Enqueue }))
            using (await TestClient.LogInAsync(server)) { }
        Assert.Contains("full", Assert.Single(errors));
    }

    [Fact]
    public void File_of_a_newer_game_is_left_alone()
    {
        string folder = FirstSave();
        // SQLite keeps this number in the file for the application's use. 1000 is above what the
        // store knows, so its constructor must refuse.
        Sql(folder, "PRAGMA user_version = 1000");
        Assert.Contains("newer", Assert.Throws<IOException>(() => new PlayerStore(folder)).Message);
    }

    /// <summary>
    /// Doubled is computed and must stay out of the written text. The upgrade below removes only
    /// Coins, and a property unknown to After makes reading fail.
    /// </summary>
    sealed record Before
    {
        public int Coins { get; init; }
        public int Doubled => 2 * Coins;
    }

    sealed record After
    {
        public int Chips { get; init; }
    }

    [Fact]
    public void Renamed_property_needs_an_upgrade_which_runs_once()
    {
        // Each format knows as many upgrades as its list holds: none for Before, one for After.
        var before = new StateFormat<Before>([]);
        var after = new StateFormat<After>([state =>
        {
            state["Chips"] = (int)state["Coins"]!;
            state.Remove("Coins");
        }]);
        string old = before.Write(new Before { Coins = 7 });

        // Without the upgrade the old name is an error; it is not dropped silently, which would
        // lose the 7 coins.
        Assert.Throws<JsonException>(() => new StateFormat<After>([]).Read(old));
        string upgraded = after.Write(after.Read(old));
        // The rewritten text counts as upgraded. If the step ran again it would find no Coins and
        // fail.
        Assert.Equal(7, after.Read(upgraded).Chips);
        // A format with fewer upgrades than the text has been through refuses it.
        Assert.Throws<InvalidDataException>(() => before.Read(upgraded));
    }
}
