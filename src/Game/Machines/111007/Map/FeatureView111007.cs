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

    /// <summary>The coach drives to a heart when the map is open and the reward is known, whichever comes last.</summary>
    public bool dataReady;
    bool animeReady;

    /// <summary>Where the coach stands, or is about to drive.</summary>
    int position, moveTo;
    string showValue = "";
    Action<SettleAnimeEnum111007>? endCallBack;

    bool isActive, forceControl;
    /// <summary>False while the panel opens or closes.</summary>
    bool enableAnime = true;
    Action? afterMoving;

    public void InitPos(int index) => position = index;

    public void OnClicked()
    {
        if (!forceControl)
            ShowPanel();
    }

    /// <summary>Opens the map, or closes an open one.</summary>
    public void ShowPanel()
    {
        if (!enableAnime)
            return;
        if (isActive)
            ClosePanel();
        else
            OpenPanel();
    }

    public void ForceHidePanel()
    {
        if (isActive)
            ClosePanel();
    }

    /// <summary>The palace to drive to.</summary>
    public void SetData(int moveTo, Action<SettleAnimeEnum111007> callBack) => (this.moveTo, endCallBack) = (moveTo, callBack);

    /// <summary>The heart to drive to, and what it pays.</summary>
    public void SetData(int moveTo, string showValue, Action<SettleAnimeEnum111007> callBack)
    {
        SetData(moveTo, callBack);
        (this.showValue, dataReady) = (showValue, true);
        ShowCoinEffect();
    }

    /// <summary>Takes the map from the player, and drives the coach once it stands open.</summary>
    public void RewardShowFeature(bool pickGame)
    {
        forceControl = true;
        if (enableAnime && !isActive)
            OpenPanel();
        animeReady = enableAnime;
        if (!animeReady)
            afterMoving = () => RewardShowFeature(pickGame);
        else if (pickGame)
            ShowHighLight();
        else
            ShowCoinEffect();
    }

    /// <summary>Closes the map after a delay and gives it back to the player. Returns the seconds until it is closed.</summary>
    public float RewardFinishHideFeature(float hideDelay)
    {
        transform.After(hideDelay, () =>
        {
            (forceControl, animeReady) = (false, false);
            ClosePanel();
        });
        return hideDelay + HideTime;
    }

    void ShowCoinEffect()
    {
        if (!animeReady || !dataReady)
            return;
        var heart = map.Need($"DiTu/Heart_{moveTo}");
        Walk();
        PlaySound("Move");
        Launch.Stage.Tweens.Sequence(transform)
            .Wait(MoveTime)
            .Do(() => resProvider.Effect("Feature_HeartFX", heart, HeartTime))
            .Wait(MoveTime)
            .Do(() => resProvider.Effect("Feature_Num", heart, HeartTime).Need<Label>("Money_Num").Text = showValue)
            .Wait(UntilCoins)
            .Do(() =>
            {
                endCallBack?.Invoke(SettleAnimeEnum111007.ShowSpinWinMoney);
                FlyUtils.Fly(heart);
                PlaySound("Coin");
            })
            .Wait(CoinTime)
            .Do(() => endCallBack?.Invoke(SettleAnimeEnum111007.CoinAnimeEndToNext));
    }

    void ShowHighLight()
    {
        Walk();
        resProvider.Effect("Feature_HomeFX", map.Need($"DiTu/Home_{moveTo}"), HomeTime);
        PlaySound("Bonus");
        transform.After(UntilPickDialog, () => endCallBack?.Invoke(SettleAnimeEnum111007.ShowPickDialog));
    }

    void Walk()
    {
        position = moveTo;
        map.Play(moveTo == 1 ? "StartTo1" : $"{moveTo - 1}To{moveTo}");
    }

    void OpenPanel()
    {
        map.Active = true;
        map.Play($"{position}Static");
        Slide(open: true);
        PlayMusic(MusicType.Bonus);
    }

    void ClosePanel()
    {
        Slide(open: false);
        FadeOutMusic();
    }

    void Slide(bool open)
    {
        (isActive, enableAnime) = (open, false);
        transform.Play(open ? "Open" : "Close");
        PlaySound("Map");
        transform.After(open ? ShowTime : HideTime, () =>
        {
            var next = afterMoving;
            (afterMoving, enableAnime) = (null, true);
            map.Active = isActive;
            next?.Invoke();
        });
    }
}
