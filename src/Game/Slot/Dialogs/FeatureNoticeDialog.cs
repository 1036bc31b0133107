/*
 * The first press of startBtn runs the callback given to InitializeWith, then closes the dialog
 * and plays the click.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

public class FeatureNoticeDialog(Node node) : OneButtonDialog(node, "startBtn")
{
    public void InitializeWith(Action startCallback) => Await(startCallback);

    protected override void OnClicked()
    {
        if (!Answer())
            return;
        Close();
        SoundManager.PlaySlotClickSound();
    }
}
