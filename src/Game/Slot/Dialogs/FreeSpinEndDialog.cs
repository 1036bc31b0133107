/*
 * Shows the free spin count and counts the win up; the first press of the button runs the collect
 * callback and then OnClose.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

public class FreeSpinEndDialog(Node node, string buttonPath, string winPath) : OneButtonDialog(node, buttonPath)
{
    protected readonly Label? winNumTxt = node.Find<Label>(winPath);
    protected readonly Label? freeNumText = node.Find<Label>("UI/FreeNumTxt");

    public FreeSpinEndDialog(Node node) : this(node, "UI/CollectBtn", "UI/WinNumTxt")
    {
    }

    public virtual void InitializeWith(long winNum, int freeCount, float delayTime, Action? collectCallback)
    {
        if (freeNumText != null)
            freeNumText.Text = Number(freeCount);
        // The time is the length of the counting, not a wait before it. Without a win label there
        // is no celebration either.
        CountUp(winNumTxt, winNum, delayTime);
        Await(collectCallback);
    }

    protected sealed override void OnClicked() => OnCollectClicked();

    public virtual void OnCollectClicked()
    {
        if (Answer())
            OnClose();
    }

    public virtual void OnClose() => Close();
}
