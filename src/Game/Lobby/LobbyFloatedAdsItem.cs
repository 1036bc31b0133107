/*
 * Shows one floated board as a banner. LoadView picks the board by its index and starts loading
 * its art; when that arrives, OnArtReady makes the picture clickable and shows the mark for the
 * board's tag. The base class handles the tap and the download, guided by subjectId.
 */
using System.Globalization;
using Parlune.Engine;

namespace Hotfix;

/// <summary>A banner at the head of the lobby's list. One that leads to a machine opens it at any level of the player.</summary>
public sealed class LobbyFloatedAdsItem(Node node) : SubjectEntranceView(node)
{
    Node[] marks = null!;
    FloatedBoard? board;

    bool IsMachine => board?.jumpType == FixedAdsType.SLOT;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        marks = [Get("New"), Get("Feature"), Get("Hot")];
    }

    public void LoadView(int adsIndex)
    {
        board = Client.Get<LobbyBoardLogic>()!.floatedBoardList[adsIndex];
        // Only a SLOT board whose parameter is a number gets a machine: "12" gives 12, while "abc"
        // or null gives -1, which IsClosed takes as no machine to open.
        subjectId = IsMachine && int.TryParse(board.jumpInfo!.jumpParam1, CultureInfo.InvariantCulture, out int id) ? id : -1;
        // The view can be loaded again for another board, so the old mark goes before the new art
        // comes.
        ShowMark(null);
        LoadArt($"FloatedAds_{board.resource}");
    }

    protected override void OnArtReady(Node art)
    {
        if (art.Find<Button>("Image") is { } button)
            button.Clicked = ClickSelf;
        ShowMark(board!.tag);
    }

    void ShowMark(string? tag)
    {
        // LIMITED shows the "Hot" node. No tag, or an unknown one, gives null, which equals no
        // node, so all marks are hidden.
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
}
