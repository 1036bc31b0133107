using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines;

static class Scene
{
    /// <summary>Where a machine is built: its stage, the canvas of its panels, and that of its dialogs.</summary>
    public static Node Make() => Spot("SlotSceneView",
        Spot("MachineContext"),
        View("UICanvas").With(new Canvas { Layer = Layers.UI }),
        // The lobby's dialogs cover those of the machine.
        View("DialogCanvas", Shade("GrayMask", "#b4000000").Blocking().Hidden()).With(new Canvas { Layer = Layers.Dialog, Order = -1 }));
}
