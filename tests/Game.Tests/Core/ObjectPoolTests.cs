/*
 * Checks that a pool of three nodes makes a fourth when all are in use, and that Release destroys
 * nodes still handed out. It needs no running game, just nodes.
 */
using Hotfix;
using Parlune.Engine;
using Xunit;

namespace Parlune.Game.Tests.Core;

public class ObjectPoolTests
{
    [Fact]
    public void A_pool_hands_out_what_is_free_and_grows_when_nothing_is()
    {
        var pool = new ObjectPool(new Node("Coin"), 3);
        Node[] first = [pool.GetObject(), pool.GetObject(), pool.GetObject()];
        Assert.All(first, coin => Assert.True(coin.Active));
        Assert.Equal(3, first.Distinct().Count());

        var fourth = pool.GetObject();
        Assert.DoesNotContain(fourth, first);
        pool.PutObject(first[1]);
        // The returned node is the only free one, so it must come back instead of a fifth being
        // made.
        Assert.Same(first[1], pool.GetObject());

        pool.Release();
        Assert.True(fourth.Gone);
    }
}
