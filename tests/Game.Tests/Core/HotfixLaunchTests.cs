/*
 * Checks the start of the game: the comparison of the package's version with the oldest one the
 * server supports, and the dialog shown when the player can't go on. Two tests run
 * HotfixLaunch.Start in a whole game, one of them against a local file server. The theories call
 * IsSupported directly with many answers, where whatever can't be read as a version counts as
 * supported.
 */
using Hotfix;
using Parlune.Content.Tests;
using Parlune.Engine;
using Parlune.Shell;
using Xunit;

namespace Parlune.Game.Tests.Core;

[Collection(nameof(TestGame))]
public class HotfixLaunchTests
{
    /// <summary>
    /// The argument is put in as raw JSON, so a caller passes the quotes itself and can also try a
    /// number, null or an object. The spaces between the closing braces are needed, since two in a
    /// row would be taken as the end of an interpolation.
    /// </summary>
    static string Answer(string oldest) => $$"""{"data": {"serverInfo": {"supportClientVersions": {"3": {{oldest}} } } } }""";

    [Fact]
    public void A_player_with_an_old_package_is_sent_for_a_new_one()
    {
        // Declared before the game and so disposed after it, which keeps the server up as long as
        // the game could ask it.
        using var server = new FileServer();
        File.WriteAllText(Path.Combine(server.Folder, "status"), Answer("\"0.0.4\""));
        using var game = new TestGame(new Settings { StatusAddress = server.Address + "status" });
        HotfixLaunch.Start(true);
        Assert.True(game.Until(() => game.Find("PackageBuildInCanvas/CommonDialog")!.Active));
        Assert.Equal("WE'VE IMPROVED!", game.Find("PackageBuildInCanvas/CommonDialog/Title")!.Get<Label>()!.Text);
        game.Press("PackageBuildInCanvas/CommonDialog/Confirm");
        Assert.True(game.Stage.QuitRequested);
    }

    [Fact]
    public void A_game_that_can_not_begin_leaves_a_way_on()
    {
        using var game = new TestGame();
        // Takes away something the start relies on, to make it fail. The player must then get a
        // dialog, and the failure must be reported exactly once.
        game.Find("Global/SoundManager")!.Destroy();
        HotfixLaunch.Start(true);
        Assert.True(game.Until(() => game.Find("PackageBuildInCanvas/CommonDialog")!.Active));
        Assert.Single(game.Complaints);
    }

    /// <summary>
    /// Parts are compared as numbers: as text "0.0.10" would sort before "0.0.3" and wrongly pass.
    /// An equal version is supported, and shorter ones such as "0.1" and "1" are still newer than
    /// 0.0.3.
    /// </summary>
    [Theory]
    [InlineData("\"0.0.3\"", true)]
    [InlineData("\"0.0.2\"", true)]
    [InlineData("\"0.0.4\"", false)]
    [InlineData("\"0.0.10\"", false)]
    [InlineData("\"0.1\"", false)]
    [InlineData("\"1\"", false)]
    [InlineData("\"\"", true)]
    [InlineData("\"soon\"", true)]
    [InlineData("4", true)]
    [InlineData("null", true)]
    [InlineData("{}", true)]
    public void Only_an_older_package_must_be_updated(string oldest, bool supported) =>
        Assert.Equal(supported, HotfixLaunch.IsSupported("0.0.3", Answer(oldest)));

    /// <summary>
    /// Broken JSON, the wrong shape and even a doubled key must neither throw nor lock the player
    /// out.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("not found")]
    [InlineData("[]")]
    [InlineData("""{"data":[1]}""")]
    [InlineData("""{"data":{},"data":{}}""")]
    public void An_answer_without_a_version_lets_the_game_begin(string answer) =>
        Assert.True(HotfixLaunch.IsSupported("0.0.3", answer));
}
