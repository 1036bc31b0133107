namespace Hotfix;

/// <summary>A message above everything else, outside the dialog stack.</summary>
public sealed class HighPriorityDialog(string address) : CommonDialog(address)
{
    public override void OnCloseClicked() => Client.ViewCtrl.RemoveSpecialView<HighPriorityDialog>();
}
