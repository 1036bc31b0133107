/*
 * Counts the win up in numTxt; the first press of collectBtn runs the callback and then closes the
 * dialog.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

public class LinkEndDialog(Node node) : OneButtonDialog(node, "collectBtn")
{
    readonly Label? winNumTxt = node.Find<Label>("numTxt");

    public void InitializeWith(long winNum, float delayTime, Action collectCallback)
    {
        CountUp(winNumTxt, winNum, delayTime);
        Await(collectCallback);
    }

    protected override void OnClicked()
    {
        if (Answer())
            Close();
    }
}
