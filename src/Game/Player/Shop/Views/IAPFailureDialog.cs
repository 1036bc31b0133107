using Parlune.Engine;

namespace Hotfix;

/// <summary>Tells that nothing was bought, and leads to the help desk where there is one.</summary>
public sealed class IAPFailureDialog(string address) : BaseDialog(address)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("Confirm", OnCloseClicked);
        BindClick("HelpBtn", ClickHelp).Node.Active = PTS.Get<HelpShiftSupport>()?.IsAvailable == true;
        if (GetArgument<string>() is { } reason)
            Get<Label>("Content").Text = reason;
    }

    static void ClickHelp()
    {
        PTS.Get<HelpShiftSupport>()?.ShowContactUs();
        SoundManager.PlaySlotClickSound();
    }
}
