/*
 * Shows the feature dialogs that the player answers with a single button, plus a room-entry dialog
 * that closes by itself. A dialog's InitializeWith fills its labels and hands the callback to
 * Await; a press then reaches OnClicked, which uses Answer to take that callback, run it and
 * report whether the press counted. Only then does the dialog close, so the callback runs while it
 * is still on stage. AnswerAfterClosing turns this order round. The stored callback is the shared
 * state: null means that there is nothing to answer.
 */
using System.Globalization;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>What the dialogs with one button share: only the first press counts.</summary>
public abstract class OneButtonDialog : SlotDialog
{
    readonly Button? button;
    /// <summary>
    /// Null before Await and again once the dialog is answered, so it also serves as the mark of a
    /// dialog still waiting.
    /// </summary>
    Action? callback;

    protected OneButtonDialog(Node node, string buttonPath) : base(node)
    {
        button = node.Find<Button>(buttonPath);
        if (button != null)
            button.Clicked = OnClicked;
    }

    protected abstract void OnClicked();

    protected void Await(Action? action) => callback = action;

    /// <summary>Answers the dialog once; false for every further press.</summary>
    protected bool Answer()
    {
        // A press before Await ends here without disabling the button, so a later press can still
        // answer.
        if (callback is not { } action)
            return false;
        // Cleared before the call, so an action that leads back here finds nothing to answer a
        // second time.
        callback = null;
        if (button != null)
            button.Interactable = false;
        action();
        return true;
    }

    /// <summary>Plays the way out, and answers when the dialog is gone from sight.</summary>
    protected void AnswerAfterClosing(string sound, Action close)
    {
        if (callback is not { } action)
            return;
        // Taken at the start of the way out, so presses while the "Close" clip plays do nothing.
        callback = null;
        AudioUtil.Instance.PlayAudioFx(sound);
        void End()
        {
            close();
            action();
        }
        if (Transform.Get<Animator>() is { } animator)
            animator.Play("Close", End);
        else
            End();
    }

    /// <summary>
    /// Without group separators and independent of the device's language: 1200 gives "1200".
    /// </summary>
    protected static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Counts a label up from 0.</summary>
    protected void CountUp(Label? label, long winNum, float delayTime)
    {
        if (label == null)
            return;
        label.Text = Extension.GetCommaFormat(winNum);
        Launch.Stage.Tweens.Chips(Transform, 0, winNum, delayTime, value => label.Write($"{value:N0}"));
    }
}

public class FreeSpinBeginDialog(Node node) : OneButtonDialog(node, "UI/StartBtn")
{
    protected readonly Label? numTxt = node.Find<Label>("UI/FreeNumTxt");

    public void InitializeWith(int freeSpinCount, Action startCallback)
    {
        if (numTxt != null)
            numTxt.Text = Number(freeSpinCount);
        Await(startCallback);
    }

    /// <summary>
    /// Sealed: a derived dialog changes the press through OnStartClicked or OnClose.
    /// </summary>
    protected sealed override void OnClicked() => OnStartClicked();

    public virtual void OnStartClicked()
    {
        // A repeated press stops here, so it neither closes again nor plays the click sound.
        if (!Answer())
            return;
        OnClose();
        SoundManager.PlaySlotClickSound();
    }

    public virtual void OnClose() => Close();
}

public class FreeSpinEndDialog(Node node) : OneButtonDialog(node, "UI/CollectBtn")
{
    protected readonly Label? winNumTxt = node.Find<Label>("UI/WinNumTxt");
    protected readonly Label? freeNumText = node.Find<Label>("UI/FreeNumTxt");

    public virtual void InitializeWith(long winNum, int freeCount, float delayTime, Action collectCallback)
    {
        if (freeNumText != null)
            freeNumText.Text = Number(freeCount);
        CountUp(winNumTxt, winNum, delayTime);
        // Waits for no count-up, so the player may collect while the number still runs.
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

/// <summary>
/// Takes button, label and behaviour from FreeSpinBeginDialog; only the type differs.
/// </summary>
public class FreeSpinReTriggerDialog(Node node) : FreeSpinBeginDialog(node);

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

/// <summary>Closes itself when its first clip has ended.</summary>
public class EnterRoomDialog : SlotDialog
{
    public EnterRoomDialog(Node node) : base(node)
    {
        // The handler ignores which clip ended, so the first end reported closes the dialog.
        if (node.Get<Animator>() is { } animator)
            animator.ClipEnded = _ => Close();
    }
}
