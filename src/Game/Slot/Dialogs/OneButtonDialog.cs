using System.Globalization;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>What the dialogs with one button share: only the first press counts.</summary>
public abstract class OneButtonDialog : SlotDialog
{
    readonly Button? button;
    Action? callback;
    bool answered;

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
        if (answered)
            return false;
        answered = true;
        if (button != null)
            button.Interactable = false;
        callback?.Invoke();
        return true;
    }

    /// <summary>Plays a closing state, and answers when it has ended or after the delay.</summary>
    protected void AnswerAfterClosing(string? sound = null, string state = "Close", float? delay = null)
    {
        if (answered)
            return;
        answered = true;
        if (sound != null)
            AudioUtil.Instance.PlayAudioFx(sound);
        Leave(state, delay, () =>
        {
            Close();
            callback?.Invoke();
        });
    }

    protected void Leave(string state, float? delay, Action gone)
    {
        if (button != null)
            button.Interactable = false;
        var animator = Transform.Get<Animator>();
        animator?.Play(state);
        Launch.Stage.Tweens.Call(Transform, Math.Max(0, delay ?? animator?.Length(state) ?? 0), gone);
    }

    protected static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Counts a label up from 0, and celebrates the sum.</summary>
    protected void CountUp(Label? label, long winNum, float delayTime)
    {
        if (label == null)
            return;
        Celebration.Play(Transform, winNum, SlotDialogUtil.Instance.TotalBet);
        label.Text = winNum.GetCommaFormat();
        Launch.Stage.Tweens.Chips(Transform, 0, winNum, delayTime, value => label.Write($"{value:N0}"));
    }
}
