/*
 * Shows a win with its VIP share and hands the collect press back to whoever set the data. SetData
 * fills the labels, stores the callback and unlocks the button, and should come before Show. The
 * press locks the button and runs the callback; the owner then calls FlyCoins to report the chips,
 * or AllowCollect to permit another try.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public enum FreeBonusRewardType { TYPE_WONDER_SLOT = 0, TYPE_DAILY_WHEEL = 1, TYPE_LUXURY_SLOT = 2 }

/// <summary>The win of the wheel or a bonus slot, what each VIP level adds to it, and the button that collects it.</summary>
public sealed class FreeBonusRewardView(Node node) : UIView(node)
{
    const float FirstParticleY = -20;
    const float SecondParticleY = -14;

    Button collectBtn = null!;
    /// <summary>
    /// Replaced by each SetData, since one view serves different kinds of win.
    /// </summary>
    Action? OnClickCollectCallBack;

    public override void BindingViewVariable() => collectBtn = BindClick("BreakBtn", ClickCollectBtn);

    public void SetBaseCaption(string caption) => Get<Label>("BaseChipTxt1").Text = caption;

    public void SetData(long baseChip, long vipChip, long totalChip, FreeBonusRewardType rewardType, Action onClickCollect)
    {
        Get<Label>("BaseChipTxt").Text = baseChip.GetCommaFormat();
        Get<Label>("VipChipTxt").Text = vipChip.GetCommaFormat();
        Get<Label>("TotalChipObj/TotalChipTxt").Text = totalChip.GetCommaFormat();
        OnClickCollectCallBack = onClickCollect;
        AllowCollect();
        InitializeVipMultiple(rewardType);
    }

    public void AllowCollect() => collectBtn.Interactable = true;

    public override void Show()
    {
        base.Show();
        SoundManager.Instance?.PlaySfx("Slot_Pop");
    }

    void InitializeVipMultiple(FreeBonusRewardType rewardType)
    {
        // Levels count from 1 up to and including VipLevelCount, and the template needs a VipObj
        // group for each.
        for (int level = 1; level <= Client.Vip.VipLevelCount; level++)
        {
            var config = Client.Vip.GetLevelConfig(level)!;
            double multiple = rewardType switch
            {
                FreeBonusRewardType.TYPE_WONDER_SLOT => config.wonderSlotsMultiple,
                FreeBonusRewardType.TYPE_DAILY_WHEEL => config.dailyWheelMultiple,
                _ => config.luxurySlotsMultiple,
            };
            var group = Get($"VipObj/VipObj{level}");
            // A multiple of 1.25 reads "+25%" and 1 reads "+0%". Rounding matters, as 1.15 - 1
            // falls just below 0.15 and a bare cast would show 14.
            group.Need<Label>($"VipTxt_{level}").Text = $"+{(int)Math.Round((multiple - 1) * 100)}%";
            group.Need("bg").Active = level == Client.Vip.vipLevel;
            if (level == Client.Vip.vipLevel)
                MarkOwnLevel(group, config.vipName);
        }
    }

    void MarkOwnLevel(Node group, string? name)
    {
        // The effects take the column of the player's level but keep their own fixed heights.
        Get("VipObj/VipObj_Particle01").Position = new Vector3(group.Position.X, FirstParticleY, 0);
        Get("VipObj/VipObj_Particle02").Position = new Vector3(group.Position.X, SecondParticleY, 0);
        Get<Label>("VipChipTxt1").Text = name?.ToUpperInvariant() ?? "";
    }

    void ClickCollectBtn()
    {
        // Locked before the callback, so that a quick second press cannot collect twice.
        collectBtn.Interactable = false;
        OnClickCollectCallBack?.Invoke();
    }

    public void FlyCoins(FeatureItemChipsSettlement? chips, Action flyComplete)
    {
        // The balance event goes out as the flight starts. Without chips it reports 0, and the
        // flight still runs, because flyComplete carries the owner's next step.
        EventBus.Dispatch(new EventBalanceUpdate(chips?.DeltaToShow ?? 0, "FreeBonus", hasAnimation: true, mute: true));
        FlyUtils.Fly(collectBtn.Node, flyComplete);
    }
}
