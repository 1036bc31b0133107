using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Boltbelly;

public class LinkEndDialog111008 : LinkEndDialog
{
    public LinkEndDialog111008(Node node) : base(node) => PlaySound("Link_End");
}

public class FreeSpinGrandDialog111008 : LinkEndDialog
{
    public FreeSpinGrandDialog111008(Node node) : base(node) => PlaySound("Grand");
}
