/*
 * Plays a slot spin whose outcome is already known; derived views supply the node names, the
 * title, the figures and the reaction to the spin button. Binding starts loading the symbol atlas,
 * Show fills the pay table and Update refreshes the jackpot label. PlaySpin schedules the steps as
 * separate delayed calls, the last of which hands the win and the collect action to the dialog's
 * shared reward view.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What the wonder slot and the luxury slot share: pay table, jackpot, and the eight seconds of a spin.</summary>
public abstract class BonusSlotView(Node node) : UIView(node)
{
    const int Rows = 6;
    /// <summary>
    /// Each delay counts from the call to PlaySpin, not from the step before, so changing one does
    /// not move the others.
    /// </summary>
    const float ReelStartTime = 1;
    const float DrumTime = 4;
    const float ResultTime = 6.6f;
    const float RewardTime = 8;

    /// <summary>
    /// The length also limits how many reels SetReels fills: three times, three reels.
    /// </summary>
    static readonly float[] reelStopTimes = [2.2f, 3.7f, 5.6f];

    /// <summary>What a slot's template calls its pieces. All but the win effect lie below <paramref name="Body"/>.</summary>
    protected sealed record Parts(
        string Body, string LeverState, string ReelEffect, string WinEffect, string RowLight, string JackpotLight);

    AssetLoadingTask? atlasTask;
    Label grandTxt = null!;

    protected abstract Parts Names { get; }
    protected abstract string Title { get; }
    protected abstract BonusSlotInfo Info { get; }

    protected Button spinBtn { get; private set; } = null!;
    protected FreeBonusSlotDialog Dialog => (FreeBonusSlotDialog)parentView!;

    protected abstract void ClickSpinBtn();

    public override void BindingViewVariable()
    {
        spinBtn = BindClick($"{Names.Body}SpinBtn", ClickSpinBtn);
        grandTxt = Get<Label>($"{Names.Body}JackpotTxt");
        atlasTask = Client.Assets.LoadAsset("FreeCoinsAtlas", static _ => { });
        EnableUpdate(2);
    }

    public override void Show()
    {
        base.Show();
        Dialog.rewardView.SetBaseCaption(Title);
        // A list that is still too short gives 0 here, so the row reads "X0" instead of throwing.
        for (int row = 1; row <= Rows; row++)
            Part($"PaytableObj/Txt_{row}").Get<Label>()!.Text = $"X{Info.lineWinRates.ElementAtOrDefault(row)}";
        Part("BetTxt").Get<Label>()!.Text = Info.totalBet.GetCommaFormat();
        Update();
    }

    public override void Update() => grandTxt.Text = Info.jackpotInfo?.GetCurrentJackpotValue(0, 1).GetCommaFormat() ?? "";

    /// <summary>Pulls the lever, lets the reels stop on the win, and shows the reward.</summary>
    protected void PlaySpin(BonusWin win, long totalChips, FreeBonusRewardType rewardType, Action onClickCollect)
    {
        Part("HandObj").Get<Animator>()!.Play(Names.LeverState);
        DelayCall(ReelStartTime, () => PlayRotateAnimation(win));
        foreach (float time in reelStopTimes)
            DelayCall(time, PlayReelStopSound);
        DelayCall(DrumTime, static () => SoundManager.Instance?.PlaySfx("Slot_WonderSlots_DrumMode"));
        DelayCall(ResultTime, () => PlayResultAnimation(win.hitIndex));
        DelayCall(RewardTime, () => ShowReward(win, totalChips, rewardType, onClickCollect));
    }

    static void PlayReelStopSound() => SoundManager.Instance?.PlaySfx("Slot_WonderSlots_ReelStop");

    void ShowReward(BonusWin win, long totalChips, FreeBonusRewardType rewardType, Action onClickCollect)
    {
        Dialog.rewardView.SetData(win.baseChips, win.vipChips, totalChips, rewardType, onClickCollect);
        Dialog.rewardView.Show();
        foreach (var effect in (Node[])[Get(Names.WinEffect), Part(Names.ReelEffect), Part(Names.RowLight), Part(Names.JackpotLight)])
            effect.Active = false;
    }

    void PlayRotateAnimation(BonusWin win)
    {
        SetReels(win.lineSymbolIds ?? []);
        Part("SlotsBg").Get<Animator>()!.Play("SlotsBg_gun");
        Part(Names.ReelEffect).Active = true;
        SoundManager.Instance?.PlaySfx("Slot_WonderSlots_Roll");
    }

    protected void SetReels(IEnumerable<int> symbols)
    {
        // While the atlas is not loaded the reels keep their pictures and the spin goes on.
        if (atlasTask?.GetAsset<Atlas>() is not { } atlas)
            return;
        foreach (var (reel, symbol) in symbols.Take(reelStopTimes.Length).Index())
        {
            // Reels count from 0 here but from 1 in the template, so the first symbol goes to node
            // "001".
            var picture = Part($"SlotsBg/mask/00{reel + 1}/SlotImage_102").Get<Picture>()!;
            picture.Sprite = atlas[$"free_bonus_slots_icon_{symbol}"];
            picture.SetNativeSize();
        }
    }

    void PlayResultAnimation(int hitIndex)
    {
        // A hitIndex of 0 lights the jackpot where its light stands. A hitIndex of 3 moves the row
        // light to the height of Txt_3 and keeps its X and Z.
        var light = Part(hitIndex == 0 ? Names.JackpotLight : Names.RowLight);
        if (hitIndex != 0)
            light.Position = light.Position with { Y = Part($"PaytableObj/Txt_{hitIndex}").Position.Y };
        light.Active = Get(Names.WinEffect).Active = true;
        SoundManager.Instance?.PlaySfx("Slot_FreeCoins_Hit");
    }

    Node Part(string path) => Get(Names.Body + path);

    public override void OnDestroy()
    {
        base.OnDestroy();
        atlasTask?.Release();
    }
}
