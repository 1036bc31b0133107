/*
 * Gives two respin dialogs their sounds: the round's win plays one when InitializeWiths fills it,
 * and the grand plays one as soon as it is constructed.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Boltbelly;

public class LinkEndDialog111008(Node node) : LinkEndDialog(node)
{
    /// <summary>Shows the round's win, with its fanfare.</summary>
    public void InitializeWiths(long winNum, float delayTime, Action collectCallback)
    {
        PlaySound("Link_End");
        InitializeWith(winNum, delayTime, collectCallback);
    }
}

public class FreeSpinGrandDialog111008 : LinkEndDialog
{
    public FreeSpinGrandDialog111008(Node node) : base(node) => PlaySound("Grand");
}
