using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A button of the lobby's bottom bar for a feature that opens at a level. Until then a tap tells which.</summary>
public abstract class LockedEntranceView(Node node) : UIView(node)
{
    Animator animator = null!;

    /// <summary>None when the server has no such feature; the button then stays locked.</summary>
    protected abstract LevelLockedFeature? Feature { get; }

    protected bool IsOpen => Feature?.IsLock() == false;

    /// <summary>The open look's button has this name, the locked one's the same with a 1.</summary>
    protected void BindButtons(string name, Action open)
    {
        animator = transform.Get<Animator>()!;
        BindClick($"NormalObj/{name}", () =>
        {
            open();
            SoundManager.PlaySlotClickSound();
        });
        BindClick($"LockObj/{name}1", OnLockClick).OnDeselected(CloseTip);
    }

    protected virtual void UpdateContent()
    {
        Get<Label>("LockObj/LockTipObj/lobby_LockTipTxt1").Text = $"Unlock at lv {Feature?.LimitLevel}";
        animator.Play(IsOpen ? "UnLock" : "LockNormal");
    }

    void OnLockClick()
    {
        if (Feature != null)
            animator.Play(animator.State == "LockAppear" ? "LockClose" : "LockAppear");
        SoundManager.PlaySlotClickSound();
    }

    void CloseTip()
    {
        if (animator.State == "LockAppear")
            animator.Play("LockClose");
    }
}
