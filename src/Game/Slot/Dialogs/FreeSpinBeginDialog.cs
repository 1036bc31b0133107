/*
 * Shows the number of free spins and waits for the start button, whose first press runs the
 * callback, then OnClose, then the click sound.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

public class FreeSpinBeginDialog(Node node, string buttonPath, string countPath) : OneButtonDialog(node, buttonPath)
{
    protected readonly Label? numTxt = node.Find<Label>(countPath);

    public FreeSpinBeginDialog(Node node) : this(node, "UI/StartBtn", "UI/FreeNumTxt")
    {
    }

    public void InitializeWith(int freeSpinCount, Action? startCallback)
    {
        if (numTxt != null)
            numTxt.Text = Number(freeSpinCount);
        Await(startCallback);
    }

    /// <summary>
    /// Sealed, so that subclasses change the press in OnStartClicked or only the closing in
    /// OnClose.
    /// </summary>
    protected sealed override void OnClicked() => OnStartClicked();

    public virtual void OnStartClicked()
    {
        if (!Answer())
            return;
        OnClose();
        SoundManager.PlaySlotClickSound();
    }

    public virtual void OnClose() => Close();
}
