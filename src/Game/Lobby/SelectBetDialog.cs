namespace Hotfix;

/// <summary>Lets the player choose one of the recommended bets for a machine.</summary>
public class SelectBetDialog(string address) : BaseDialog(address);
