using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Dialogs;

/// <summary>Messages, choices and short tips.</summary>
static class CommonDialogs
{
    public static Node CommonDialog() => Message("CommonDialog");

    /// <summary>Lies above everything, also what is shown after it, and where the game has no dim layer for it.</summary>
    public static Node HighPriorityDialog()
    {
        var dialog = Message("HighPriorityDialog").With(new Canvas { Layer = Layers.Special, Order = 1 });
        // Wider than the screen, as it grows with the dialog.
        var blocker = Shade("Blocker", "#c012042a").Stretched(-300).Blocking();
        blocker.SetParent(dialog, keepWorld: false);
        blocker.Index = 0;
        return dialog;
    }

    public static Node SelectDialog()
    {
        const float width = 560, height = 96;
        var row = Image("SelectItem", "row-normal", width, height - 8).Pinned(.5f, 1).At(0, -height / 2).With(
            Text("ItemDesc", "Item", Styles.White(28), 320, align: Align.Start).At(-90, 0),
            Button("SelectButton", "SELECT", Paint.Green, 170, 62).At(180, 0));
        row.Layout!.Height = height;
        return Dialog("SelectDialog", "SELECT", 680, 560, children: Scroll("ScrollView", width, 400, row).At(0, -30));
    }

    /// <summary>The game sets the strip's size to that of the text.</summary>
    public static Node SystemTextTips() => View("SystemTextTips",
        Image("TextMask", "toast"),
        Text("Text", "", Styles.White(32), 1200));

    public static Node ImportantNotice() => Dialog("ImportantNotice", "IMPORTANT NOTICE", 760, 500, closes: false, children:
    [
        Text("Content", "Welcome to Zorvala Casino! Please read our terms of service and our privacy policy. By choosing AGREE you accept both.",
            Styles.White(28), 620, wraps: true).Sized(620, 170).At(0, 70),
        Link("PrivacyBtn", "Privacy policy").At(-160, -50),
        Link("TremBtn", "Terms of service").At(160, -50),
        Button("DisagreeBtn", "DISAGREE", Paint.Purple, 280).At(-160, -160),
        Button("AgreeBtn", "AGREE", Paint.Green, 280).At(160, -160),
    ]);

    static Node Link(string name, string caption) =>
        Shade(name, "#00000000").Blocking().With(new Button()).Pinned(.5f, .5f).Sized(260, 50).With(Text("Text", caption, Styles.Cyan(26), 250));

    static Node Message(string name) => Dialog(name, "NOTICE", 720, 470, closes: false, children:
    [
        Text("Content", "", Styles.White(34), 620, wraps: true).Sized(620, 210).At(0, 30),
        Answer("No", "NO", Paint.Purple).At(-155, -150),
        Answer("Yes", "YES", Paint.Green).At(155, -150),
        Answer("Confirm", "OK", Paint.Green).At(0, -150),
    ]);

    /// <summary>Some answers are whole sentences.</summary>
    static Node Answer(string name, string caption, Paint paint)
    {
        var button = Button(name, caption, paint, 290);
        var text = button.Find<Label>("Text")!;
        text.Wraps = true;
        text.Node.Layout!.Height = 62;
        return button;
    }
}
