/*
 * Offers up to four recommended bets for one machine and enters its room with the chosen one. The
 * opener passes the machine and the enter type in data; the buttons, the title and the picture are
 * then set from them. Choosing and closing are logged through LogChoice, with the time since the
 * dialog was made.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Lets the player choose one of the recommended bets for a machine; the highest stands on the first button.</summary>
public class SelectBetDialog(string address) : BaseDialog(address)
{
    const int Buttons = 4;

    readonly double startTime = Launch.Stage.Clock.RealTime;
    AssetLoadingTask? assetTask;
    int subjectId;
    int enterType;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        Log.LogStateEvent("ShowSelectBetDialog");
        // The opener must pass a dictionary with both keys; a missing one throws here.
        var choice = (Dictionary<string, int>)data!;
        (subjectId, enterType) = (choice["subjectId"], choice["enterType"]);
        ShowBets();
        ShowTitle();
        assetTask = Client.Assets.LoadAsset($"FlagStone_{subjectId}",
            task =>
            {
                // The load may end after the dialog has been destroyed, and then there is no
                // container to put the picture in.
                if (!isDestroyed)
                    task.InstantiateAsset()?.SetParent(Get("FlagStoneItem/Container"), keepWorld: false);
            });
    }

    void ShowBets()
    {
        var bets = Client.Slot.GetRecommendBetList();
        for (int n = 1; n <= Buttons; n++)
        {
            // Button 1 takes index 3 and button 4 index 0. With three bets, button 1 is hidden and
            // button 2 shows the last bet. Being declared inside the loop, index is a new variable
            // for each handler; a captured n would be 5 in all of them.
            int index = Buttons - n;
            var button = BindClick($"BetBtn_{n}", () => OnBtnClick(index));
            button.Node.Active = index < bets.Count;
            if (index < bets.Count)
                button.Node.Need<Label>("Text2").Text = bets[index].totalBet.GetCommaFormat();
        }
    }

    void ShowTitle()
    {
        // "A&B" fills the first and third lines and hides the second; "A&B&C" fills all three. Any
        // other number of parts leaves the labels as they are.
        string[] lines = Client.Slot.GetSubjectTitle(subjectId).Split('&');
        if (lines.Length is not (2 or 3))
            return;
        Get<Label>("Title/Title_1").Text = lines[0];
        Get<Label>("Title/Title_2").Text = lines[1];
        Get<Label>("Title/Title_3").Text = lines[^1];
        Get("Title/Title_2").Active = lines.Length == 3;
    }

    void OnBtnClick(int index)
    {
        LogChoice("ClickSelectBet", index);
        // The list is fetched again at the click, so the index given to the button must still fit
        // it.
        Client.Slot.EnterRoom(subjectId, enterType, Client.Slot.GetRecommendBetList()[index].betLevel);
        // The base method is called directly because the override below would log the choice as a
        // close too.
        base.OnCloseClicked();
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        LogChoice("CloseSelectBet");
    }

    void LogChoice(string name, int? betIndex = null)
    {
        var args = new Dictionary<string, object> { ["subjectId"] = subjectId, ["enterType"] = enterType };
        // Closing without a choice has no index, so the key is left out.
        if (betIndex != null)
            args["betIndex"] = betIndex;
        args["time"] = (float)(Launch.Stage.Clock.RealTime - startTime);
        Log.LogUiClickEvent(name, args);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        Log.LogStateEvent("CloseSelectBetDialog");
    }

    /// <summary>The machine's picture is seen as long as the dialog.</summary>
    protected override void Vanish(Node node, Action vanished) => base.Vanish(node, () =>
    {
        assetTask?.Release();
        vanished();
    });
}
