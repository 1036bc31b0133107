using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

// The bubbles over the reels. The game lets them sink by itself; the server only says where new ones enter.
public partial class SpecialGameLogicHandler112007
{
    /// <summary>The height of the reels' middle.</summary>
    const float ParentY = -1.64f;
    const float BirthHeight = 1.95f, TreeHeight = 4.5f;
    const float BirthTime = 2, TreeBirthTime = 3, TreeBirthDelay = .5f, SinkTime = 1.5f;
    const float BirthScale = .5f;
    const float WobbleDegrees = 5;
    const int MAX_ROW = 8, MAX_COL = 7;
    const int OrdersPerColumn = 10;

    readonly List<SakuraItem> currentSakuras = [];

    /// <summary>Bubbles that wait above the reels: announced by the last answer, and due with the next one.</summary>
    readonly List<PaoPaoItem> nextAppearSakuras = [], nextAppearSakurasOld = [];

    /// <summary>The moves and wobbles that an early stop finishes.</summary>
    readonly List<Tween> currentTween = [];

    /// <summary>Lets the bubbles enter that are due; true when the tree has sent one.</summary>
    public bool ProcessPaoPaoBirth()
    {
        nextAppearSakuras.AddRange([.. State.newBaseBubbles, .. State.newSpecialBubbles]);
        foreach (var item in nextAppearSakurasOld.Where(item => item.row >= Rows))
            item.row--;
        bool special = AddNewPaoPaos(nextAppearSakurasOld, load: false);
        nextAppearSakurasOld.Clear();
        CheckBubblesValid();
        return special;
    }

    /// <summary>Shows the bubbles of a total bet, or those of the free spins.</summary>
    public void LoadBetSakura(string totalBet)
    {
        AddCurrentSakurasToPool();
        CloseAllWilds();
        nextAppearSakuras.Clear();
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        if ((totalBet == FreeSpinSet ? State.freeSpinWildBubbleInfo : State.wildBubbleInfoMap.GetValueOrDefault(totalBet)) is not { } set)
            return;
        nextAppearSakuras.AddRange([.. set.newBaseBubbles ?? [], .. set.newSpecialBubbles ?? []]);
        AddNewPaoPaos(set.currentBubbles ?? [], load: true);
    }

    public void ClearPaoPaoInfos()
    {
        State.ClearPapoInfo();
        nextAppearSakuras.Clear();
        nextAppearSakurasOld.Clear();
    }

    public void OnEarlyStop()
    {
        foreach (var tween in currentTween.Where(tween => tween.Playing))
            tween.Complete(callback: false);
    }

    void ProcessPaoPaoMove()
    {
        HideOrShowCurrentSakura(true);
        CloseAllWilds();
        nextAppearSakurasOld.AddRange(nextAppearSakuras);
        nextAppearSakuras.Clear();
        currentTween.Clear();
        currentSakuras.ForEach(Sink);
        currentSakuras.RemoveAll(bubble => IsBelowReels(bubble.IsBig, bubble.Row));
    }

    void Sink(SakuraItem bubble)
    {
        // After a quick spin it may still be on its way in.
        Launch.Stage.Tweens.Stop(bubble.Node);
        bubble.Node.Scale = Vector3.One;
        bubble.Row--;
        SetSortOrder(bubble.View, bubble.Col, bubble.Row);
        var move = bubble.Node.TweenPosition(GetRestPos(bubble), SinkTime);
        if (IsBelowReels(bubble.IsBig, bubble.Row))
        {
            bubble.Play("Opacity");
            move.OnEnd(bubble.View.Recycle);
            return;
        }
        currentTween.Add(move);
        StartObjectMoveAnimation(bubble.Node, SinkTime);
        bubble.Play("Fly");
    }

    /// <param name="load">They stand in their cells at once.</param>
    bool AddNewPaoPaos(List<PaoPaoItem> items, bool load)
    {
        nextAppearSakuras.AddRange(items.Where(item => item.row >= Rows));
        var born = items.FindAll(item => item.row < Rows && !IsBelowReels(item.IsBig, item.row));
        foreach (var item in born)
            StartObjectBirth(item, load);
        if (born.FindAll(item => item.special) is not [var first, ..] ofTree)
            return false;
        PlayTreeBloomAnimation(first.IsBig);
        PlaySound("tree_smallSakuraDown");
        if (ofTree[^1].IsBig)
            PlaySound("tree_bigSakuraDown");
        return true;
    }

    void StartObjectBirth(PaoPaoItem item, bool load)
    {
        var bubble = new SakuraItem(context.TakeBubble(), item, State.HasJackInfo(item.col, item.row));
        currentSakuras.Add(bubble);
        SetSortOrder(bubble.View, item.col, item.row);
        bubble.Play("Fly");
        bubble.Node.Position = GetRestPos(bubble);
        if (load)
            return;
        bubble.Node.Position = bubble.Node.Position with { Y = bubble.IsSpeical ? TreeHeight : BirthHeight };
        if (bubble.IsSpeical)
        {
            bubble.Node.Active = false;
            context.DelayCall(TreeBirthDelay, () => Fall(bubble, TreeBirthTime));
            return;
        }
        bubble.Node.Scale = new Vector3(BirthScale, BirthScale, 1);
        bubble.Node.TweenScale(1, BirthTime);
        Fall(bubble, BirthTime);
    }

    void Fall(SakuraItem bubble, float time)
    {
        bubble.Node.Active = true;
        bubble.Play("Fly");
        currentTween.Add(bubble.Node.TweenPosition(GetRestPos(bubble), time));
        StartObjectMoveAnimation(bubble.Node, time);
    }

    /// <summary>Tilts to one side, to the other and back.</summary>
    void StartObjectMoveAnimation(Node node, float duration) => currentTween.Add(Launch.Stage.Tweens
        .Play(node, node, duration, () => progress => node.Rotation = WobbleDegrees * float.SinPi(2 * progress))
        .Along(Curves.Linear));

    void HideOrShowCurrentSakura(bool show)
    {
        foreach (var bubble in currentSakuras)
            bubble.Node.Active = show;
    }

    void AddCurrentSakurasToPool()
    {
        foreach (var bubble in currentSakuras)
            bubble.View.GiveBack();
        currentSakuras.Clear();
    }

    /// <summary>Logs an error where the field shows other bubbles than the server has played with.</summary>
    void CheckBubblesValid()
    {
        var shown = currentSakuras.Select(bubble => (bubble.Col, bubble.Row, bubble.IsBig)).Order().ToList();
        var played = State.advanceBubbleInfos.Select(item => (item.col, item.row, item.IsBig)).Order().ToList();
        if (!shown.SequenceEqual(played))
            GameDebugLog.LogError($"Bubble Result Error /Data[{string.Join(' ', played)}]/View[{string.Join(' ', shown)}]");
    }

    /// <summary>A big bubble stays while its upper half is on the lowest row.</summary>
    static bool IsBelowReels(bool big, int row) => row < (big ? -1 : 0);

    Vector3 GetCellPos(int col, int row)
    {
        var reel = context.PanelViews[0].reelContentSize;
        return new Vector3((col - Columns / 2) * reel.X, ParentY + (row + .5f) * reel.Y / Rows - reel.Y / 2, 0);
    }

    Vector3 GetRestPos(SakuraItem bubble)
    {
        var corner = GetCellPos(bubble.Col, bubble.Row);
        return bubble.IsBig ? (corner + GetCellPos(bubble.Col + 1, bubble.Row + 1)) / 2 : corner;
    }

    /// <summary>Lower rows lie over higher ones, right columns over left ones. Row and column -1 count as the last.</summary>
    static void SetSortOrder(SymbolView view, int col, int row)
    {
        (col, row) = (col < 0 ? col + MAX_COL : col, row < 0 ? row + MAX_ROW : row);
        view.DrawAt(Layers.LocalUI, OrdersPerColumn * (col + 1) - 1 - row);
    }
}
