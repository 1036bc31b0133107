using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Slides in from the right when a new level has opened a machine, with a way into it.</summary>
public sealed class UnlockMachineNoticeView : UIView
{
    const float SlideTime = .5f;
    const float StayTime = 3;
    const float Width = 460;

    readonly float hidePosition;
    int subjectId;
    UIView? tile;

    public UnlockMachineNoticeView(Node node) : base(node)
    {
        hidePosition = Launch.Stage.Screen.Width * .5f / (transform.Parent?.Scale.X ?? 1);
        transform.Position = transform.Position with { X = hidePosition };
        transform.Active = false;
    }

    /// <summary>From the announcement until the notice has slid out again.</summary>
    public bool IsAnnouncing => tile is { isDestroyed: false };

    public override void BindingViewVariable() => BindClick("Content/PlayBtn", OnPlayButtonClicked);

    /// <summary>Shows the notice once the machine's tile is there; a machine without one is not announced.</summary>
    public void ShowUnlockMachineTip(int machineId)
    {
        Log.LogStateEvent("ShowUnlockMachineTip");
        tile = AddChildView(new UIView($"FlagStone_{machineId}"));
        tile.Load(Get("Content/FlagstoneNode"), callback: () =>
        {
            subjectId = machineId;
            Get<Label>("Content/Name").Text = tile.transform.Need<Label>("Title").Text;
            transform.Active = true;
            transform.TweenX(hidePosition - Width, SlideTime).OnEnd(() => DelayCall(StayTime, HideUnlockMachineTip));
        });
    }

    void HideUnlockMachineTip() =>
        transform.TweenX(hidePosition, SlideTime).Along(Curves.OutBack).OnEnd(() =>
        {
            transform.Active = false;
            tile?.Destroy();
        });

    void OnPlayButtonClicked()
    {
        Client.Slot.EnterRoom(subjectId, (int)FeatureSlotEnterType.UNDEFINED, -1);
        SoundManager.PlaySlotClickSound();
    }
}
