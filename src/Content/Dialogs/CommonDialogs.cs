/*
 * Builds the node trees of the general dialogs, each under a root whose name is its address.
 * CommonDialog and HighPriorityDialog share the body that Message lays out, and the second adds a
 * canvas and a blocker of its own. SelectDialog holds a sample row in a scroll list, and
 * ImportantNotice has its own layout with two links. Positions count from the middle of the parent
 * unless a node is pinned elsewhere.
 */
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
        // Must follow SetParent, as it orders the blocker among the dialog's children: first, and
        // so behind the panel and the answers.
        blocker.Index = 0;
        return dialog;
    }

    public static Node SelectDialog()
    {
        const float width = 560, height = 96;
        // The picture is 88 high in a slot of 96. Pinned to the top and moved down by 48, it
        // covers 4 to 92 and leaves a gap of 4 at either end.
        var row = Image("SelectItem", "row-normal", width, height - 8).Pinned(.5f, 1).At(0, -height / 2).With(
            Text("ItemDesc", "Item", Styles.White(28), 320, align: Align.Start).At(-90, 0),
            Button("SelectButton", "SELECT", Paint.Green, 170, 62).At(180, 0));
        // Claims the whole slot of 96 instead of the picture's 88, so the gap counts in the
        // layout.
        row.Layout!.Height = height;
        return Dialog("SelectDialog", "SELECT", 680, 560, children: Scroll("ScrollView", width, 400, row).At(0, -30));
    }

    /// <summary>The game sets the strip's size to that of the text.</summary>
    public static Node SystemTextTips() => View("SystemTextTips",
        Image("TextMask", "toast"),
        Text("Text", "", Styles.White(32), 1200));

    /// <summary>
    /// Field and Content share the middle (136, 70), so move them together; the text keeps 25 free
    /// at the sides and 15 above and below.
    /// </summary>
    public static Node ImportantNotice() => Dialog("ImportantNotice", "IMPORTANT NOTICE", 900, 520, closes: false, children:
    [
        TurningRays(400).At(-270, 50),
        Image("Host", "SplashAtlas/host").At(-270, 42),
        Field("Field", 520, 200).At(136, 70),
        Paragraph("Content",
            "Welcome to Zorvala Casino! Please read our terms of service and our privacy policy. By choosing AGREE you accept both.",
            Styles.White(28), 470, 170).At(136, 70),
        Link("PrivacyBtn", "Privacy policy").At(6, -66),
        Link("TremBtn", "Terms of service").At(262, -66),
        Button("DisagreeBtn", "DISAGREE", Paint.Purple, 290).At(-165, -170),
        Button("AgreeBtn", "AGREE", Paint.Green, 290).Shining(2).At(165, -170),
    ]);

    /// <summary>
    /// The fully transparent shade gives the link a touch area of 250 by 50. The line is estimated
    /// at 13 per character: "Privacy policy" has 14 and gets 182. From 19 characters on it would be
    /// wider than the text's 240.
    /// </summary>
    static Node Link(string name, string caption) =>
        Shade(name, "#00000000").Blocking().With(new Button()).Pinned(.5f, .5f).Sized(250, 50).With(
            Text("Text", caption, Styles.Cyan(28), 240),
            Shade("Line", "#6fe8ff").Pinned(.5f, .5f).Sized(caption.Length * 13, 2).At(0, -20));

    /// <summary>
    /// No and Yes cover -300 to -10 and 10 to 300, while Confirm covers -145 to 145 and overlaps
    /// both. Show either the pair or Confirm, not all three.
    /// </summary>
    static Node Message(string name) => Dialog(name, "NOTICE", 730, 470, closes: false, children:
    [
        Field("Field", 486, 210).At(78, 26),
        TurningRays(230).At(-246, 26),
        Image("Bell", "bell").At(-246, 26).Plays(Loop("Ring", Swing(degrees: 7, time: 1.6f))),
        Paragraph("Content", "", Styles.White(34), 450, 186).At(78, 26),
        Answer("No", "NO", Paint.Purple).At(-155, -146),
        Answer("Yes", "YES", Paint.Green).At(155, -146),
        Answer("Confirm", "OK", Paint.Green).At(0, -146),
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
