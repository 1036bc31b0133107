using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Machines;

/// <summary>The frame of every machine's pay table; its pages lie below these buttons.</summary>
static class PayTables
{
    public static Node Frame(string name) => View(name,
        IconButton("backBtn", "close", 74).Place(1270, 40, 74, 74),
        Arrow("prevBtn", "round-back", 20), Arrow("nextBtn", "round-next", 1284));

    static Node Arrow(string name, string look, float x) => IconButton(name, look, 76).Place(x, 350, 76, 76);
}
