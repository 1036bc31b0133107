using Parlune.Engine;

namespace Hotfix.Slot;

public class FreeSpinEndDialog(Node node) : OneButtonDialog(node, "UI/CollectBtn")
{
    protected readonly Label? winNumTxt = node.Find<Label>("UI/WinNumTxt");
    protected readonly Label? freeNumText = node.Find<Label>("UI/FreeNumTxt");

    public virtual void InitializeWith(long winNum, int freeCount, float delayTime, Action? collectCallback)
    {
        if (freeNumText != null)
            freeNumText.Text = Number(freeCount);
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
