/*
 * Tests how machine 111003 locks chilis and how its ray caster reports presses on pots. Answer
 * spins the machine with a linkBonus status and a run of new cells, and Press clicks the middle of
 * the screen; the tests then read the extra state or the recorded callbacks.
 */
using System.Numerics;
using Hotfix.Slot;
using Hotfix.Slot.Machines.PepperNoon;
using Parlune.Engine;
using Parlune.Game.Tests.Slot;
using Xunit;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public sealed class Machine111003Tests : IDisposable
{
    readonly TestMachine machine = new(initializer: new SlotContextInitializer111003(111003));

    Slot111003ExtraInfoState Extra => machine.MachineState.Get<Slot111003ExtraInfoState>()!;

    public void Dispose() => machine.Dispose();

    /// <summary>
    /// A start replaces the twelve, a respin adds to them. A pick adds its cells only if they fill
    /// the 5 × 4 board: 12 + 8 = 20 counts, 12 + 7 = 19 stays at 12.
    /// </summary>
    [Theory]
    [InlineData("start", 7, 7)]
    [InlineData("respin", 2, 14)]
    [InlineData("pick", 8, 20)]
    [InlineData("pick", 7, 12)]
    public void New_chilis_join_twelve_locked_ones_in_a_respin_or_when_they_fill_the_board(string status, int landed, int locked)
    {
        Answer("start", first: 0, count: 12);
        Answer(status, first: 12, landed);

        Assert.Equal(locked, Extra.BonusLines.Count);
    }

    [Fact]
    public void The_ray_caster_reports_presses_on_a_pot_during_the_picks_until_one_is_taken()
    {
        List<(int, int)> pressed = [];
        machine.Stage.Find("Global/PackageBuildInCanvas/Splash")!.Active = false;
        // The column and row reported below, 3 and 1, are those in the node's name.
        new Node("Root", new Node("PickItem_3_1", machine.Stage.Root)).Add(new HitBox { Size = Vector2.One });
        var caster = new Node("Caster", machine.Stage.Root).Add<Slot111003RayCaster>();
        caster.Initialize(machine);
        caster.SetCallBack((col, row) =>
        {
            pressed.Add((col, row));
            // True on the second press means a pot is taken, so the third press must go
            // unreported.
            return pressed.Count == 2;
        });
        machine.Run(.5);

        Press();
        Assert.Empty(pressed);

        Answer("pick");
        for (int i = 0; i < 3; i++)
            Press();
        Assert.Equal([(3, 1), (3, 1)], pressed);
    }

    void Answer(string status, int first = 0, int count = 0)
    {
        // Numbers cells down the columns, four to each: cell 13 is column 3, row 1.
        string cells = string.Join(',', Enumerable.Range(first, count).Select(cell => $"{{'col':{cell / 4},'row':{cell % 4}}}"));
        machine.Spin($"{{'extraInfo':{{'linkBonus':{{'status':'{status}'}},'newLinkInfos':[{cells}]}}}}");
    }

    void Press()
    {
        machine.Stage.Pointer.Move(machine.Stage.Screen.ToScreen(Vector2.Zero));
        machine.Stage.Pointer.Press();
        machine.Stage.Pointer.Release();
        machine.Run(.1);
    }
}
