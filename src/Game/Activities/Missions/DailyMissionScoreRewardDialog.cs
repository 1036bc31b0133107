using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Shows the reward of a milestone. The chips were granted already; collecting them only shows that.</summary>
public sealed class DailyMissionScoreRewardDialog : BaseDialog
{
    Button claimBtn = null!;

    public DailyMissionScoreRewardDialog(string address) : base(address) => SetPortraitScale(DailyMissionRewardDialog.ScaleInPortrait);

    public override void BindingViewVariable() => claimBtn = BindClick("UI/ClaimBtnAll/ClaimBtn", OnClaimClick);

    public override void OnViewReady() =>
        Get<Label>("UI/Jinbi_Txt").Text = (GetArgument<DailyMissionPointInfo>()?.RewardChips ?? 0).GetCommaFormat();

    void OnClaimClick()
    {
        claimBtn.Interactable = false;
        Client.Mission.ShowMilestoneChips();
        FlyUtils.Fly(Get("UI/RewardDialog_Jinbi"), OnCloseClickedNoSound);
    }
}
