/*
 * Opens message and choice dialogs in a running TestGame and checks their buttons, their answers
 * and the number of dialogs left. The tests ask for a dialog, run the game with Until until it is
 * there, press a button by its node path and compare what the callbacks wrote into answers. xUnit
 * makes a new instance for each test, so the game and the list start fresh, and Dispose ends the
 * game.
 */
using System.Numerics;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

/// <summary>
/// DialogManager is static, so these tests must not run beside others that use it. xUnit runs the
/// classes of one collection one after another.
/// </summary>
[Collection(nameof(TestGame))]
public sealed class DialogsTests : IDisposable
{
    readonly TestGame game = new(Message("CommonDialog"), SelectList());
    readonly List<string> answers = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_message_has_one_button_or_two()
    {
        MiscUtil.ShowCommonDialog(() => answers.Add("yes"), () => answers.Add("no"), "UI_IAP_PENDING");
        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
        Assert.Equal(["Yes", "No"], ShownButtons("CommonDialog(Clone)"));
        Assert.Equal("OKAY", game.Find("CommonDialog(Clone)/No/Text")!.Get<Label>()!.Text);
        game.Press("CommonDialog(Clone)/No");

        // The callback writes down the dialog count at the moment it runs. The expected 1 shows
        // that it is called before its dialog is taken off the list.
        MiscUtil.ShowCommonDialog("Again", () => answers.Add($"confirmed over {DialogManager.GetDialogCount()}"), "Notice", "Ok");
        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
        Assert.Equal(["Confirm"], ShownButtons("CommonDialog(Clone)"));
        game.Press("CommonDialog(Clone)/Confirm");

        Assert.Equal(["no", "confirmed over 1"], answers);
        Assert.Equal(0, DialogManager.GetDialogCount());
        // The content is looked up by its key and can be shown again, so the callback of one call
        // must not stay in it.
        Assert.Null(DialogContentConfig.GetDialogContent("UI_IAP_PENDING")!.noAction);
    }

    [Fact]
    public void A_message_reaches_the_player_without_its_template_too()
    {
        // The game was built without a HighPriorityDialog template, so the message has to come
        // from the dialog inside PackageBuildInCanvas.
        MiscUtil.ShowHighPriorityDialog(() => answers.Add("reconnect"), "UI_CONNECTION_LOST");
        Assert.True(game.Until(() => game.Find("PackageBuildInCanvas/CommonDialog")!.ActiveInTree));
        Assert.Equal(["Confirm"], ShownButtons("PackageBuildInCanvas/CommonDialog"));
        game.Press("PackageBuildInCanvas/CommonDialog/Confirm");

        Assert.Equal(["reconnect"], answers);
        Assert.False(game.Find("PackageBuildInCanvas")!.Active);
    }

    [Fact]
    public void A_choice_has_one_row_for_each_option()
    {
        var options = new List<SelectOption> { new("One", 1), new("Two", 2), new("Three", 3) };
        DialogManager.ShowDialog<SelectDialog>("SelectDialog",
            new SelectDialogArgument(options, option => answers.Add($"{option.itemData}")));
        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));

        var content = game.Find("SelectDialog(Clone)/ScrollView/Viewport/Content")!;
        var rows = content.Children.Where(row => row.Active).ToList();
        Assert.Equal(300, content.Layout!.Height);
        // Three rows share a height of 300, so each is 100 high and its middle lies at -50, -150
        // or -250.
        Assert.Equal([new Vector2(0, -50), new Vector2(0, -150), new Vector2(0, -250)], rows.Select(row => row.Layout!.Anchored));
        Assert.Equal(["One", "Two", "Three"], rows.Select(row => row.Find<Label>("ItemDesc")!.Text));

        rows[1].Find<Button>("SelectButton")!.Clicked!();
        Assert.Equal(["2"], answers);
        Assert.Equal(0, DialogManager.GetDialogCount());
    }

    /// <summary>
    /// Names come in the order of the children, so the expected lists depend on the template's node
    /// order too.
    /// </summary>
    IEnumerable<string> ShownButtons(string path) =>
        game.Find(path)!.Children.Where(child => child.Active && child.Get<Button>() != null).Select(child => child.Name);
}
