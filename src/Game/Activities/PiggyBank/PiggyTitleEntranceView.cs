/*
 * Shows the piggy bank's state as animations on one button and, at the end of the round in which
 * the bank unlocks, starts its guide. Bank events redraw the button, while piggyLocked keeps the
 * locked look until that round is over. SpinRoundEnd then holds back the rest of the round-end
 * chain, and PiggyGuideEnd lets it go on when the bank's main dialog is left.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The piggy bank's button: locked, filling or full. After the round that unlocks the bank, it introduces it.</summary>
[Entrance("PiggyTitleView", "Menu/PiggyTitleView", "PiggyBottomEntranceView")]
public sealed class PiggyTitleEntranceView(Node node) : UIView(node)
{
    const float PortraitTipX = -26;

    Button piggyBtn = null!;
    Node tipObj = null!;
    Animator animator = null!;
    /// <summary>
    /// The lock as drawn, which can lag behind IsLocked: OnViewReady reads it once and SpinRoundEnd
    /// clears it. True here with IsLocked false means that the guide is still due.
    /// </summary>
    bool piggyLocked;
    Action? guideCompleteCallBack;

    /// <summary>
    /// A missing bank counts as locked, which keeps SpinRoundEnd from starting a guide for it.
    /// </summary>
    static bool IsLocked => Piggy.Bank?.IsLocked() ?? true;

    public override void BindingViewVariable()
    {
        animator = transform.Get<Animator>()!;
        tipObj = Get("PiggyTipsLock");
        piggyBtn = BindClick("PiggyBtn", OnPiggyClick);
        piggyBtn.OnDeselected(HideTip);
        if (Client.ViewCtrl.IsPortrait)
            tipObj.Position = tipObj.Position with { X = PortraitTipX };
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventPiggyBankUpdated>(_ => PlayCoinAnimation());
        SubscribeEvent<EventPiggyConsumeComplete>(_ => UpdateContent());
        SubscribeEvent<EventShopProductUpdated>(_ => UpdateContent());
        SubscribeEvent<EventPiggyGuideEnd>(_ => PiggyGuideEnd());
        SubscribeEvent<EventSpinRoundEnd>(SpinRoundEnd, HandlerPriorityWhenSpinEnd.PiggyGuide);
        piggyLocked = IsLocked;
        UpdateContent();
        // Without a bank, the padlock would promise what no level brings.
        if (Piggy.Bank == null)
            Hide();
    }

    public override void OnEnable() => UpdateContent();

    void UpdateContent()
    {
        Get<Label>("PiggyTipsLock/UnlockText").Text = $"Unlock at lv {Piggy.Bank?.UnlockLevel}";
        animator.Play(piggyLocked ? "ShineLock" : Piggy.Bank!.IsFull() ? "Full" : "Shine");
    }

    void PlayCoinAnimation()
    {
        if (!piggyLocked)
            animator.Play(Piggy.Bank!.IsFull() ? "Full" : "Collect");
    }

    void SpinRoundEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        if (!piggyLocked || IsLocked)
        {
            next();
            return;
        }
        guideCompleteCallBack = next;
        piggyLocked = false;
        UpdateContent();
        EventBus.Dispatch(new EventSetPiggyCanvas(1));
        // The guide places itself by this point, so the button's own origin is converted through
        // world space into the dialog canvas's coordinates.
        var position = Launch.Stage.Root.Need("Global/DialogCanvas").ToLocal(piggyBtn.Node.ToWorld(default));
        Log.LogStateEvent("CompleteUnlockPiggyTask", stepId: StepId.ID_GUIDE_UNLOCK_PIGGY);
        DialogManager.ShowDialog<PiggyGuideDialog>(Client.ViewCtrl.IsPortrait ? "PiggyGuideV" : "PiggyGuide", position);
    }

    void PiggyGuideEnd()
    {
        var next = guideCompleteCallBack;
        // Cleared before the call, so that leaving the bank again later does not continue the same
        // chain twice.
        guideCompleteCallBack = null;
        next?.Invoke();
    }

    void OnPiggyClick()
    {
        if (Piggy.Bank == null)
            return;
        Log.LogUiClickEvent("TitlePiggy", new() { ["Locked"] = IsLocked });
        SoundManager.PlaySlotClickSound();
        if (!IsLocked)
        {
            Piggy.Open(Client.ViewCtrl.InSlotSceneView() ? "slot_top" : "lobby_top");
            DialogManager.CloseDialog<PiggyGuideDialog>();
            EventBus.Dispatch(new EventSetPiggyCanvas(0));
        }
        else if (tipObj.Active)
        {
            HideTip();
        }
        else
        {
            // Selecting the button is what lets a later deselection call HideTip.
            Launch.Stage.Pointer.Select(piggyBtn.Node);
            animator.Play("LockTxt");
        }
    }

    void HideTip()
    {
        // Deselection also comes when no tip is open; playing "Lock" then would replace the
        // current animation.
        if (tipObj.Active)
            animator.Play("Lock");
    }
}
