using System.Globalization;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// A banner at the head of the lobby's list. One that leads to a machine shows its highest jackpot, and opens it at any
/// level of the player.
/// </summary>
public sealed class LobbyFloatedAdsItem(Node node) : SubjectEntranceView(node)
{
    const int FramesBetweenValues = 10;

    Node jackpotObj = null!;
    Label? jackpotTxt;
    Node[] marks = null!;
    FloatedBoard? board;
    long maxBet;

    bool IsMachine => board?.jumpType == FixedAdsType.SLOT;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        jackpotObj = Get("JackpotObj");
        jackpotTxt = transform.Find<Label>("JackpotObj/JackpotTxt");
        marks = [Get("New"), Get("Feature"), Get("Hot")];
    }

    public void LoadView(int adsIndex)
    {
        board = Client.Get<LobbyBoardLogic>()!.floatedBoardList[adsIndex];
        subjectId = IsMachine && int.TryParse(board.jumpInfo!.jumpParam1, CultureInfo.InvariantCulture, out int id) ? id : -1;
        maxBet = IsMachine ? Client.Slot.GetAvailableBetList(subjectId).LastOrDefault() : 0;
        jackpotObj.Active = false;
        ShowMark(null);
        LoadArt($"FloatedAds_{board.resource}");
    }

    protected override void OnArtReady(Node art)
    {
        if (art.Find<Button>("Image") is { } button)
            button.Clicked = ClickSelf;
        jackpotObj.Active = IsMachine && GetJackpot() != null;
        ShowJackpot();
        ShowMark(board!.tag);
    }

    void ShowMark(string? tag)
    {
        var mark = tag switch
        {
            nameof(AdsTag.NEW) => marks[0],
            nameof(AdsTag.FEATURE) => marks[1],
            nameof(AdsTag.LIMITED) => marks[2],
            _ => null,
        };
        foreach (var node in marks)
            node.Active = node == mark;
    }

    protected override bool IsClosed() => subjectId < 0;

    Slot.JackpotInfo? GetJackpot() => subjectId < 0 ? null : Client.Slot.GetJackpotInfo(subjectId, 0);

    public override void Update()
    {
        base.Update();
        if (Launch.Stage.Clock.Frame % FramesBetweenValues == 0 && jackpotObj.ActiveInTree)
            ShowJackpot();
    }

    void ShowJackpot()
    {
        if (jackpotTxt != null && GetJackpot() is { } jackpot)
            jackpotTxt.Text = Math.Round(jackpot.GetCurrentJackpotValue(jackpot.GetNumberOfJackpotLevel() - 1, maxBet)).GetCommaFormat();
    }
}
