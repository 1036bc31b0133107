/*
 * Builds a sheet with a name field and a login button, and hands the trimmed name to the caller's
 * logIn. The local Check runs at each change of the text and keeps the button's state in step with
 * it; the submit key goes through that same button.
 */
using Parlune.Engine;
using SkiaSharp;
using static Parlune.Shell.StartScene;

namespace Parlune.Shell;

/// <summary>The practice network's question for a name.</summary>
static class AccountSheet
{
    const int LongestName = 20;

    public static void Show(Stage stage, Action<string> logIn, Action cancel)
    {
        var sheet = new ServiceSheet(stage, "AccountSheet", "PRACTICE NETWORK", cancel);
        AddText(sheet.Node, "Promise", 112, 580, 40, 30, SKColors.White).Text = "This stands in for a social network.";
        AddText(sheet.Node, "Reason", 72, 580, 36, 26, ServiceSheet.Lilac).Text = "Your name works on this computer only.";

        var field = AddBox("NameField", sheet.Node, 0, -6, 500, 72);
        AddPicture(field, "field", new Border(24, 24, 24, 24)).TakesHits = true;
        AddText(field, "Placeholder", 0, 470, 60, 32, ServiceSheet.Lilac).Text = "Your name";
        AddText(field, "Text", 0, 470, 60, 32, SKColors.White);
        var input = field.Add<TextInput>();
        input.Limit = LongestName;

        // Spaces around the name are dropped, so " Ann " logs in as "Ann".
        var button = sheet.AddConfirm("LogInBtn", "LOG IN", () => logIn(input.Text.Trim()));
        var fade = button.Node.Add<Fade>();
        input.Changed = Check;
        input.Submitted = _ =>
        {
            // Calling Clicked directly goes past the button's own handling, so its state has to be
            // checked here.
            if (button.Interactable)
                button.Clicked!();
        };
        // The field starts empty and no change has been reported yet, so this disables and fades
        // the button at the outset.
        Check("");
        stage.Pointer.Select(field);

        void Check(string name)
        {
            // A name of spaces alone counts as empty, so one that passes still has characters
            // after trimming.
            button.Interactable = !string.IsNullOrWhiteSpace(name);
            fade.Alpha = button.Interactable ? 1 : .4f;
        }
    }
}
