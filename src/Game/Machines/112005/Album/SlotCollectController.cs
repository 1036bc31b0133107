/*
 * Runs the album from the reels to the free spins that it earns. HandleCollectItem flies the
 * badges of a spin to the counter, and ShowRewardBoard builds the dialog and gives it two ways
 * back: OnClosedByPlayer and ClickShopItem, which sends a card's request to the server. Pages,
 * counts and the current round live in the state of panel 0, which all methods read afresh. A null
 * collectDialog means that the album is closed, and answers that come in late are settled by that
 * sign. Both callbacks have to be registered before a card is bought.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.CollectPageStatusType;
using static Hotfix.Slot.Machines.Hornwind.Machine112005;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The album: brings the badges in, opens and closes its dialog, and fills in the dialogs of its free spins.</summary>
public partial class SlotCollectController(ISlotLogicContext context) : ISlotCollectController
{
    /// <summary>
    /// Seconds that a badge flies if the configuration gives no positive time.
    /// </summary>
    const float UsualFlyTime = 1;
    const float BurstTime = 1;

    static readonly int[] Multipliers = [2, 3, 4, 5, 8];

    SlotCollectDialog? collectDialog;
    /// <summary>
    /// Null until registered, and called without a check when free spins start or coins are
    /// credited.
    /// </summary>
    Action freeCallBack = null!;
    Action<long> addChipsCallBack = null!;

    /// <summary>The album is open, or a card that was bought in it is not settled yet.</summary>
    public bool IsBusy => collectDialog != null || isClickItemIng;

    /// <summary>
    /// The album's data is taken from the first panel, whichever panel is active.
    /// </summary>
    PanelState State => context.MachineState.Panels[0];
    List<PageInfo> Pages => State.collectPageInfos!;

    public void RegisterFreeCallBack(Action callback) => freeCallBack = callback;

    public void RegisterAddChipsCallBack(Action<long> callback) => addChipsCallBack = callback;

    public void ShowItemCount() => context.ActivePanelView.Transform.Write(Param("targetNumberTransformPath"), State.collectTotalItemCount);

    /// <summary>
    /// Returns false if there is nothing to fly, and then never calls back, so the caller has to go
    /// on by itself. After true, the callback follows once the flight time is over.
    /// </summary>
    public bool HandleCollectItem(ISlotLogicContext _, Action collectCallBack)
    {
        if (State.collectPageInfos == null || State.collectItemSymbolInfos is not { Count: > 0 } items)
            return false;
        float time = context.MachineState.Seconds("collectTrailFlyTime") is > 0 and var given ? given : UsualFlyTime;
        var panel = context.ActivePanelView;
        var target = panel.Transform.Need(Param("targetFlyTransformPath"));
        PlayParamSound("collectCardParticleFly");
        foreach (var item in items)
        {
            // A symbol without a badge is skipped, and the others still fly.
            if (panel.GetSymbolContainerView(item.col, item.row).GetSymbolGameObject()?.Find("Slot_Collect_Symbol") is { } badge)
                FlyBadge(badge, target, time);
        }
        // The wait depends on the time alone and not on the flights, so the flow goes on even if
        // no badge was found.
        context.DelayCall(time, collectCallBack);
        return true;
    }

    void FlyBadge(Node badge, Node target, float time)
    {
        // The badge leaves its symbol, so that it no longer moves with the reel. Its visuals,
        // hidden ones included, then drop their masking and change layer, or the reel's mask could
        // still cut them off on the way.
        badge.SetParent(context.GetTransform());
        foreach (var visual in badge.GetAllBelow<Visual>(hidden: true))
            (visual.Masking, visual.Layer) = (Masking.None, Layers.LocalFx);
        AnimationUtil.Play(badge, "Fly");
        badge.TweenWorldPosition(target.WorldPosition, time).Along(Curves.InOutQuad).OnEnd(() =>
        {
            // The burst has its own life of one second, as the badge that brought it is destroyed
            // at once.
            var burst = context.AddToMachine(Param("collectParticleBobPrefab"));
            burst.WorldPosition = target.WorldPosition;
            context.DelayCall(BurstTime, burst.Destroy);
            badge.Destroy();
        });
    }

    public void ShowRewardBoard()
    {
        // Closes an album that is still open, so that its dialog isn't left behind when the field
        // is overwritten.
        CheckAndCloseRewardBoard();
        BeforeShowRewardBoard();
        // The field has to be set before GetInitPageIndex runs, which may lock the new dialog on a
        // page. SetData in turn has to come before InitializeWith, which draws from the pages.
        var dialog = collectDialog = SlotDialogUtil.Instance.ShowDialog<SlotCollectDialog>(Param("collectGamePrefab"))!;
        SlotDialogUtil.Instance.SetGrayMaskState(true, 0);
        dialog.SetData(GetInitPageIndex(), State.collectTotalItemCount, Pages, State.collectCurrentRound,
            context.MachineState.Seconds("collectItemChangeTime"), context.MachineState.Seconds("collectClickUnlockIntervalTime"));

        // They are the dialog's children, and go with it.
        Node Part(string key) => context.AddToMachine(Param(key), dialog.Transform);
        dialog.SetPrefab(Part("collectTipsPrefab"), Part("collectNeedChipsTipsPrefab"));
        dialog.InitializeWith(Part("collectItemPrefab"), OnClosedByPlayer, ClickShopItem);
    }

    void BeforeShowRewardBoard()
    {
        context.SpinUiView.StopWinAnimation(0);
        PlayMusic(MusicType.Collect);
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
    }

    /// <summary>In later rounds, where all pages are open, one that owes a free card holds the album on it.</summary>
    int GetInitPageIndex()
    {
        if (State.collectCurrentRound > 0)
        {
            // If no page owes a card, FindIndex gives -1, the pattern fails and the page index
            // stays as it was.
            if (Pages.FindIndex(page => page.nextGiftIsFree) is >= 0 and var owing)
                collectDialog!.SetPageStateAndData(State.collectPageIndex = owing);
        }
        else if (State.collectPageIndex == 0)
        {
            // In the first round an index of 0 is replaced by the first page that is open for
            // buying. If pages 0 and 1 are past that and page 2 is open, the result is 2; if none
            // is open, -1 becomes 0. Any other index is kept.
            State.collectPageIndex = Math.Max(0, Pages.FindIndex(page => page.status == TYPE_REDEEM));
        }
        return State.collectPageIndex;
    }

    void CheckAndCloseRewardBoard()
    {
        // Makes a second call harmless: free spins and a new album both close the old one without
        // asking whether it is open.
        if (collectDialog == null)
            return;
        collectDialog.Close();
        collectDialog = null;
        SlotDialogUtil.Instance.SetGrayMaskState(false, GrayMask);
    }

    /// <summary>Names the page that has opened, or praises the finished album.</summary>
    public void PopUpUnLockDialog()
    {
        var dialog = SlotDialogUtil.Instance.ShowDialog<SlotDialog>(Param("collectUnlockPrefab"))!;
        var node = dialog.Transform;
        int page = GetInitPageIndex();
        bool final = page == Pages.Count - 1 && State.collectCurrentPageStatus == TYPE_FINAL_OVER;
        node.Need<Button>("UI/Node/ok_Btn").Clicked = dialog.Close;
        node.Need("UI/Node/superb").Active = node.Need("UI/Superb").Active = !final;
        node.Need("UI/Node/Welldone").Active = node.Need("UI/Welldone").Active = final;
        // Numbering comes before skipping, so the animals keep their page numbers: Leopard is 1,
        // not 0. Zebra, the first page, is left out.
        foreach (var (index, animal) in SlotCollectDialog.Animals.Index().Skip(1))
            node.Need($"UI/Superb/{animal}").Active = index == page;
    }

    public void Custom2XFreeBeginDialog(Node dialog)
    {
        // Shows the one text that equals the multiplier. For 5 only text_X5 stays on; a value
        // outside the list hides them all.
        foreach (int multiplier in Multipliers)
            dialog.Need($"UI/win_times/text_payto/text_X{multiplier}").Active = multiplier == State.collectMaxWildMulti;
    }

    public void CustomSuperFreeBeginDialog(Node dialog)
    {
        foreach (var (index, animal) in SlotCollectDialog.Animals.Index())
            dialog.Need($"UI/win_times/{animal}").Active = index == State.collectPageIndex;
    }

    /// <summary>
    /// Prefab names, node paths and sound names come from the machine's configuration by key.
    /// </summary>
    string Param(string key) => context.MachineState.machineConfig.GetCollectParams<string>(key);

    void PlayParamSound(string key) => AudioUtil.Instance.PlayAudioFx(Param(key));
}
