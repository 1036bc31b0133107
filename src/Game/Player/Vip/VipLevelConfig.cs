namespace Hotfix;

/// <summary>One VIP level and by how much it multiplies the player's rewards.</summary>
public sealed class VipLevelConfig
{
    public int vipLevel;
    public string? vipName;
    public long levelVipPoints;
    public double coinPackagesMultiple;
    public double levelUpCoinsMultiple;
    public double dailyWheelMultiple;
    public double wonderSlotsMultiple;
    public double luxurySlotsMultiple;
    public double statusPointsMultiple;
    public double storeBonusMultiple;
    public double piggyBankMultiple;
    public double rewardKeyMultiple;

    /// <summary>0 for a level without a gift.</summary>
    public long vipGiftChips;
}
