/*
 * Spins a test machine with hand-written answers and checks which symbol ids the panel swaps for
 * 1001, and compares the title's list of needed rhinos with the server's odds.
 */
using System.Text.Json;
using Hotfix.Slot;
using Hotfix.Slot.Machines.Hornwind;
using Parlune.Game.Tests.Slot;
using Xunit;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public class Machine112005Tests
{
    /// <summary>
    /// Each level adds one animal, counting down from 1005: level 2 gives 1005 - 2 = 1003 up to
    /// 1005. Level -1 gives none, and outside free spins even level 3 changes nothing.
    /// </summary>
    [Theory]
    [InlineData(true, -1, new int[0])]
    [InlineData(true, 0, new[] { 1005 })]
    [InlineData(true, 2, new[] { 1003, 1004, 1005 })]
    [InlineData(true, 3, new[] { 1002, 1003, 1004, 1005 })]
    [InlineData(false, 3, new int[0])]
    public void Only_the_animals_that_have_been_turned_roll_by_as_rhinos(bool free, int level, int[] turned)
    {
        using var machine = new TestMachine(initializer: new SlotContextInitializer112005(112005));
        string run = free ? "'freeSpinInfo':{'isFreeSpin':true,'status':2,'leftCount':3,'totalBet':100}," : "";

        machine.Spin($"{{{run}'extraInfo':{{'refitRhinoInfo':{{'collectLevel':{level}}}}}}}");

        Assert.All(Enumerable.Range(1000, 13), id =>
            Assert.Equal(turned.Contains(id) ? 1001 : id, machine.Panel.ReplaceToActualSymbolId(0, id)));
    }

    [Fact]
    public void The_title_counts_as_many_gold_rhinos_as_the_server() =>
        Assert.Equal(ServerOdds.Of(112005)["rhinosPerLevel"].Deserialize<int[]>(), FreeTitleView12005.levelNeedList);
}
