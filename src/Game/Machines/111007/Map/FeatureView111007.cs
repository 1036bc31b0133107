using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The map. The player opens and closes it between spins; a full meter takes it over to move the coach.</summary>
public class FeatureView111007(Node node, ISlotResourceProvider resProvider) : SlotView(node)
{
    const float ShowTime = .84f, HideTime = .5f, MoveTime = 1.167f;
    const float HeartTime = 1.5f, UntilCoins = 1, CoinTime = 3;
    const float HomeTime = 3, UntilPickDialog = 2;

    readonly Node map = node.Need("Map");

    int position;
    bool isActive;
    /// <summary>The panel is opening or closing.</summary>
    bool isMoving;
    bool forceControl;
    Action? afterMoving;

    public void InitPos(int index) => position = index;

    public void OnClicked()
    {
        if (!isMoving && !forceControl)
            Slide(open: !isActive);
    }

    public void ForceHidePanel()
    {
        if (isActive)
            Slide(open: false);
    }

    /// <summary>Takes the map from the player, and calls back once it stands open.</summary>
    public void RewardShowFeature(Action? opened)
    {
        forceControl = true;
        if (!isMoving && !isActive)
            Slide(open: true);
        if (isMoving)
            afterMoving = () => RewardShowFeature(opened);
        else
            opened?.Invoke();
    }

    /// <summary>Closes the map after a delay and gives it back to the player. Returns the seconds until it is closed.</summary>
    public float RewardFinishHideFeature(float hideDelay)
    {
        transform.After(hideDelay, () =>
        {
            forceControl = false;
            Slide(open: false);
        });
        return hideDelay + HideTime;
    }

    /// <summary>Drives to a heart, whose coins fly to the balance.</summary>
    public void ShowCoinEffect(int moveTo, long chips, Action paid, Action ended)
    {
        var heart = map.Need($"DiTu/Heart_{moveTo}");
        Walk(moveTo);
        PlaySound("Move");
        Launch.Stage.Tweens.Sequence(transform)
            .Wait(MoveTime)
            .Do(() => resProvider.Effect("Feature_HeartFX", heart, HeartTime))
            .Wait(MoveTime)
            .Do(() => resProvider.Effect("Feature_Num", heart, HeartTime).Need<Label>("Money_Num").Text = chips.GetAbbreviationFormat(2))
            .Wait(UntilCoins)
            .Do(() =>
            {
                paid();
                FlyUtils.Fly(heart);
                PlaySound("Coin");
            })
            .Wait(CoinTime)
            .Do(ended);
    }

    /// <summary>Drives to a palace and lights it up.</summary>
    public void ShowHighLight(int moveTo, Action ended)
    {
        Walk(moveTo);
        resProvider.Effect("Feature_HomeFX", map.Need($"DiTu/Home_{moveTo}"), HomeTime);
        PlaySound("Bonus");
        transform.After(UntilPickDialog, ended);
    }

    void Walk(int moveTo)
    {
        position = moveTo;
        map.Play($"{moveTo - 1}To{moveTo}");
    }

    void Slide(bool open)
    {
        (isActive, isMoving) = (open, true);
        transform.Play(open ? "Open" : "Close");
        PlaySound("Map");
        if (open)
        {
            map.Active = true;
            map.Play($"{position}Static");
            AudioUtil.Instance.PlayMusic(MusicType.Bonus, loop: true);
        }
        else
            FadeOutMusic();

        transform.After(open ? ShowTime : HideTime, () =>
        {
            var next = afterMoving;
            (afterMoving, isMoving) = (null, false);
            map.Active = isActive;
            next?.Invoke();
        });
    }
}
