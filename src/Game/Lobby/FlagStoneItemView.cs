/*
 * Shows one machine of the lobby's order as a tile, with marks for locked, closed, new and not yet
 * downloaded. OnUpdateItem may be called again for another place, so it first clears the old art
 * and marks, then loads new art. OnArtReady completes the tile with the new mark, the click and
 * the shine. A tap on a locked tile shows the level it needs.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A machine's tile in the lobby.</summary>
public sealed class FlagStoneItemView(Node node) : SubjectEntranceView(node)
{
    // The server's value for a machine that is closed to everyone.
    const int DeadStatus = 3;

    const float TipFadeIn = .3f;
    const float TipStay = 2;
    const float TipFadeOut = 1;

    Node lockObj = null!;
    Label lockTxt = null!;
    Node lockImage = null!;
    Node newImage = null!;
    Node? downloadImage;
    Node? closedImage;
    SubjectInfo? subject;

    bool IsDead => subject?.status == DeadStatus;
    /// <summary>
    /// With unlockLevel 10, level 9 is locked and level 10 is open. A dead machine doesn't count as
    /// locked, so it gets one mark, not both.
    /// </summary>
    bool IsLocked => subject != null && !IsDead && Client.Level.level < subject.unlockLevel;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        lockObj = Get("LockObj");
        lockTxt = Get<Label>("LockObj/LevelTxt");
        lockImage = Get("LockImg");
        newImage = Get("NewImg");
        downloadImage = transform.Find("DownloadImg");
        closedImage = transform.Find("ClosedImg");
    }

    public override void OnViewReady()
    {
        base.OnViewReady();
        SubscribeEvent<EventHighLightSlot>(OnHighLightSlot);
    }

    /// <summary>Shows the machine at a place of the lobby's order.</summary>
    public void OnUpdateItem(int index)
    {
        ClearArt();
        subject = Client.Slot.GetLobbySubjectInfoByOrderIndex(index);
        // -1 stands for an empty place.
        subjectId = subject?.subjectId ?? -1;
        lockObj.Active = false;
        newImage.Active = false;
        lockImage.Active = IsLocked;
        if (closedImage != null)
            closedImage.Active = IsDead;
        // Runs before the return for an empty place, so that the last machine's download mark goes
        // too.
        OnDownloadChanged();
        if (subject == null)
            return;
        lockTxt.Text = $"LEVEL {subject.unlockLevel}";
        lockImage.Find<Label>("UnlockTxt")?.Text = lockTxt.Text;
        LoadArt($"FlagStone_{subjectId}");
    }

    protected override void OnArtReady(Node art)
    {
        // The tag has to be exactly "NEW", in capitals.
        newImage.Active = !IsDead && subject!.tag == nameof(AdsTag.NEW);
        // A locked tile stays clickable, so that a tap can show the level needed. A dead one gets
        // no click.
        if (!IsDead && art.Get<Button>() is { } button)
            button.Clicked = ClickSelf;
        // Only what can be played glitters.
        if (art.GetBelow<Animator>() is { } shine)
            shine.Enabled = !IsDead && !IsLocked;
    }

    protected override void OnDownloadChanged()
    {
        if (downloadImage != null)
            downloadImage.Active = subject != null && !IsDead && !IsLocked && DownloadStatus == FeatureSlot.NotDownloaded;
    }

    /// <summary>
    /// More than a query: on a locked tile it also starts the level hint. It reads the lock image,
    /// so the answer matches what the player sees.
    /// </summary>
    protected override bool IsClosed()
    {
        if (lockImage.Active)
            ClickLock();
        return lockImage.Active;
    }

    void ClickLock()
    {
        var fade = lockObj.GetOrAdd<Fade>();
        // Ends the fades of an earlier tap, which would otherwise work against the new ones on the
        // same node.
        Launch.Stage.Tweens.Stop(fade);
        lockObj.Active = true;
        fade.Alpha = 0;
        fade.TweenAlpha(1, TipFadeIn);
        fade.TweenAlpha(0, TipFadeOut).After(TipStay).OnEnd(() => lockObj.Active = false);
    }

    /// <summary>Stands above the guide's dialog, and tells it where to point.</summary>
    void OnHighLightSlot(EventHighLightSlot e)
    {
        if (subject == null || e.subjectId != subjectId)
            return;
        // The canvas goes on the parent, which each of the two tiles in a list item has for
        // itself, so the neighbour isn't raised along.
        var canvas = transform.Parent!.GetOrAdd<Canvas>();
        canvas.SortsItself = true;
        canvas.Layer = Layers.SystemDialog;
        canvas.Order = 1;
        EnterSlotGuideDialog.highlightedTile = canvas;
        EnterSlotGuideDialog.handPosition = transform.WorldPosition;
    }
}
