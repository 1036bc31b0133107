using System.Numerics;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What the three dialogs about the rating have in common: answers that close them, and a close button.</summary>
public abstract class RateDialog(string address, float scaleInPortrait) : BaseDialog(address)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("UI/closeBtn", OnCloseClicked);
        if (Client.ViewCtrl.IsPortrait)
            Get("UI").Scale = new Vector3(scaleInPortrait, scaleInPortrait, 1);
    }

    protected void BindAnswer(string path, Action answer) => BindClick(path, () =>
    {
        answer();
        OnCloseClicked();
    });
}

/// <summary>Asks whether the player likes the game.</summary>
public sealed class RateUsDialog(string address) : RateDialog(address, .7f)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindAnswer("UI/Yes", OnYesButtonClicked);
        BindAnswer("UI/No", OnNoButtonClicked);
    }

    static void OnYesButtonClicked() => DialogManager.ShowDialog<RateUsYesDialog>("RateUsYesDialog");

    static void OnNoButtonClicked() => DialogManager.ShowDialog<RateUsNoDialog>("RateUsNoDialog");
}

/// <summary>Leads to the store's page. Who has gone there is never asked again.</summary>
public sealed class RateUsYesDialog(string address) : RateDialog(address, .7f)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindAnswer("UI/Yes", OnRateButtonClicked);
    }

    static void OnRateButtonClicked()
    {
        Client.Storage.SetItem(RateAndBindLogic.RatedKey, 1);
        Launch.Stage.Screen.Window?.OpenAddress(GlobalSetting.storeUrl);
    }
}

/// <summary>Leads to the help desk.</summary>
public sealed class RateUsNoDialog(string address) : RateDialog(address, .8f)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindAnswer("UI/Yes", OnContactButtonClicked);
    }

    static void OnContactButtonClicked() => PTS.Get<HelpShiftSupport>()?.ShowContactUs();
}
