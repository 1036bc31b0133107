using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>The big-win celebration. A tap skips to its end, though not in its first moments.</summary>
public class WinEffectDialog : SlotDialog
{
    const float CountTime = 8.9f;
    const double UntouchableTime = 2.5;

    /// <summary>So the board fits a portrait screen, also while it jumps.</summary>
    const float PortraitScale = .77f;

    static readonly string[] EffectAddress = ["WinEffectBigWin", "WinEffectMegaWin", "WinEffectEpicWin", "WinEffectUltraWin"];

    readonly Label? winChipText;
    readonly Animator? animator;
    Action? winEffectShowEndAction;
    WinInfo winInfo = null!;
    SoundSource? fxSource;
    Tween? counting;
    double timeStart;

    public WinEffectDialog(Node node) : base(node)
    {
        winChipText = node.Find<Label>("UI/WinUINode/WinFrame/WinChipText");
        if (winChipText != null)
            winChipText.Text = "0";
        if (Client.ViewCtrl.IsPortrait && node.Find("UI/WinUINode/WinFrame") is { } board)
            board.Scale = new Vector3(PortraitScale, PortraitScale, 1);
        animator = node.Get<Animator>();
        AnimatorEventBridge.Listen(node, OnAnimationEnd);
        node.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => OnUserInterrupt());
    }

    /// <summary>The template for a win level; null for wins that are no big ones.</summary>
    public static string? GetEffectAddress(int level) => level is >= 5 and <= 8 ? EffectAddress[level - 5] : null;

    public void InitWith(WinInfo info, Action endAction)
    {
        winInfo = info;
        winEffectShowEndAction = endAction;
        counting = Launch.Stage.Tweens.Chips(Transform, 0, info.winChips, CountTime, Show);
        animator?.Play("Appear");
        fxSource = AudioUtil.Instance.PlayAudioFx($"Slot_ComVolWinLevel{info.winLevel}");
        timeStart = Launch.Stage.Clock.Time;
        // Without a clip there is no end event, and the player would be stuck.
        if (animator == null)
            counting.OnEnd(End);
    }

    void Show(long chips) => winChipText?.Write($"{chips:N0}");

    void OnUserInterrupt()
    {
        if (Launch.Stage.Clock.Time - timeStart < UntouchableTime || animator == null || animator.State == "Disappear")
            return;
        counting?.Stop();
        Show(winInfo.winChips);
        animator.Play("Disappear");
        fxSource?.Stop();
        fxSource = null;
    }

    void OnAnimationEnd(string clipName)
    {
        if (clipName.Contains("Disappear"))
            End();
    }

    void End()
    {
        Close();
        var action = winEffectShowEndAction;
        winEffectShowEndAction = null;
        action?.Invoke();
    }
}
