using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The tin works behind the machine, with their foreman.</summary>
static class Hall
{
    const float ArmX = 76, ArmY = 158;

    static readonly Box LeftGear = Box.Around(30, 190, 360, 360);
    static readonly Box RightGear = Box.Around(1340, 500, 300, 300);
    static readonly Box Lamp = Box.Around(1260, 125, 150, 150);
    static readonly Box Feet = Box.Around(118, 660, 2, 2);

    public static Node Background() =>
        Scenery.Background("Slot_111008_BackGround", Look("Normal", "background-normal"), Look("Free", "background-free"));

    static Node Look(string state, string sprite) => Area(state,
        Image("Hall", Sprites.Panel + sprite).Place(Box.Landscape),
        Image("LeftGear", Sprites.Panel + "gear-teal").Place(LeftGear).Plays(Loop("Turn", Turn())),
        Image("RightGear", Sprites.Panel + "gear-orange").Place(RightGear).Plays(Loop("Turn", Turn(time: 14))),
        Image("Lamp", Sprites.Panel + "lamp").Place(Lamp).Swaying(degrees: 4, time: 3),
        Foreman());

    static Node Foreman() => Area("Foreman",
        Image("Legs", Sprites.Feature + "robot-legs"),
        Image("LeftArm", Sprites.Feature + "robot-arm").At(-ArmX, ArmY).Swaying(degrees: 8, time: 2),
        Image("RightArm", Sprites.Feature + "robot-arm").At(ArmX, ArmY).Swaying(degrees: 8, time: 2.4f),
        Image("Body", Sprites.Feature + "robot-body").At(0, 62),
        Image("Head", Sprites.Feature + "robot-head").At(0, 188).Swaying(degrees: 4, time: 3),
        Image("Eyes", Sprites.Feature + "robot-eyes").At(0, 188).Swaying(degrees: 4, time: 3))
        .Place(Feet);
}
