/*
 * Covers the life of the game module in the shell: start, restart, unloading, calls in both
 * directions, deep links and the ways out of a failed start. Each test starts a TestStage with the
 * tiny Hotfix module, whose node takes the name "Game 1" once its counter has run. The number
 * comes from a static field of the module, so it stays 1 after a restart only if the module was
 * loaded anew.
 */
using System.Runtime.CompilerServices;
using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public class LaunchTests
{
    [Fact]
    public void A_restart_starts_the_module_afresh_and_leaves_nothing_of_the_old_one()
    {
        using var game = new TestStage();
        for (int run = 0; run < 4; run++)
        {
            game.Until("Game 1");
            Assert.Equal(["Launch", "WaitTool", "Global", "Game 1"], game.Stage.Root.Children.Select(node => node.Name));
            Assert.Equal(run > 0, Launch.Restarted);
            // Both calls fall due after the restart below. If either outlived its module, it would
            // write an error into the log.
            game.Stage.Tweens.Call(null, 1, () => game.Stage.Log.Error("The old module goes on."));
            game.Stage.Routines.Delay(game.Stage.Root, 1, () => game.Stage.Log.Error("The old module goes on."));
            Launch.Restart();
            // Lets the restart take place, as the next Until would also accept a "Game 1" of the
            // old module.
            game.Run(.1);
        }
        game.Run(2);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Many_restarts_keep_no_more_memory_than_one()
    {
        using var game = new TestStage();
        game.Until("Game 1");
        // This module is still running when its reference comes back; only the next restart
        // replaces it, and then nothing may hold it any more.
        var second = RestartedModule(game);
        RestartedModule(game);
        // One collection may not be enough to let a module go, so they are repeated for up to 5
        // seconds.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            return !second.IsAlive;
        }, 5000));
    }

    // In a method of its own, so that the test holds no reference.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference RestartedModule(TestStage game)
    {
        Launch.Restart();
        game.Run(.1);
        game.Until("Game 1");
        return new WeakReference(ModuleRuntimeHost.Module);
    }

    [Fact]
    public void Callbacks_cross_the_border_both_ways_after_a_restart_too()
    {
        using var game = new TestStage();
        for (int run = 0; run < 2; run++)
        {
            game.Until("Game 1");
            List<int> numbers = [2, 1, 3];
            Comparison<int> falling = (a, b) => b - a;
            // The function given back keeps numbers above the module's start count. In a fresh
            // module that is 1, so 3 and 2 remain; a count that survived the restart would leave
            // only 3.
            var aboveOne = (Func<int, bool>)ModuleRuntimeHost.Call("Hotfix.HotfixLaunch", "Exchange", numbers, falling)!;
            Assert.Equal([3, 2, 1], numbers);
            Assert.Equal([3, 2], numbers.Where(aboveOne));
            Launch.Restart();
            game.Run(.1);
        }
    }

    /// <summary>
    /// The first rk wins, its value ends at a further "=", and the name is case-sensitive. Without
    /// one the key is empty, not null.
    /// </summary>
    [Theory]
    [InlineData("zorvala://open?rk=ABC&x=1", "ABC")]
    [InlineData("zorvala://open?x=1&rk=ABC&rk=DEF", "ABC")]
    [InlineData("zorvala://open?foo&rk=A=B", "A")]
    [InlineData("zorvala://open?RK=ABC", "")]
    [InlineData("no address at all", "")]
    public void A_deep_link_brings_its_reward_key(string link, string key)
    {
        using var game = new TestStage(link: link);
        Assert.Equal(key, Launch.deepLinkRewardKey);
        game.Until("Game 1");
        // The key is known from the start, but the module hears of it only through
        // OnDeepLinkActivated, which makes it add the "Link" node.
        Assert.Null(game.Stage.Find($"Link {key}"));
        Launch.OnDeepLinkActivated(link);
        Assert.NotNull(game.Stage.Find($"Link {key}"));
    }

    [Fact]
    public void Without_content_the_player_can_try_again()
    {
        using var game = new TestStage();
        string catalog = Path.Combine(game.ContentFolder, Catalog.FileName);
        File.Move(catalog, catalog + ".away");
        game.Until("PackageBuildInCanvas/CommonDialog");
        Assert.Single(game.Errors);
        File.Move(catalog + ".away", catalog);
        game.Click(game.Stage.Find("CommonDialog/Confirm")!);
        game.Until("Game 1");
        Assert.False(game.Stage.Find("CommonDialog")!.Active);
    }

    /// <summary>
    /// Bytes that are no assembly at all, and a valid assembly that isn't a game module.
    /// </summary>
    public static TheoryData<byte[]> NoGames => [(byte[])[1, 2, 3], File.ReadAllBytes(typeof(Launch).Assembly.Location)];

    [Theory, MemberData(nameof(NoGames), DisableDiscoveryEnumeration = true)]
    public void A_module_that_is_no_game_is_an_error_with_a_way_on(byte[] module)
    {
        using var game = new TestStage(module);
        game.Until("PackageBuildInCanvas/CommonDialog");
        Assert.Single(game.Errors);
        game.Click(game.Stage.Find("CommonDialog/Confirm")!);
        // A second error shows that Confirm really tried to load the module again.
        game.Until(() => game.Errors.Count() == 2);
    }
}
