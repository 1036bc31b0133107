using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines;

static class Scene
{
    const int BelowLobbyDialogs = -1;
    const string MaskColor = "#b4000000";

    /// <summary>Where a machine is built: its stage, the canvas of its panels, and that of its dialogs.</summary>
    public static Node Make() => Spot("SlotSceneView",
        Spot("MachineContext"),
        View("UICanvas").With(new Canvas { Layer = Layers.UI }),
        View("DialogCanvas",
            Shade("GrayMask", MaskColor).Blocking().Hidden())
            .With(new Canvas { Layer = Layers.Dialog, Order = BelowLobbyDialogs }));
}
