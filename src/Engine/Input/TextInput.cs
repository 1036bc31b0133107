/*
 * Turns key strokes and pointer presses into edits of one string with a caret while the field is
 * selected. Player edits go through Write and Erase, which call Set and then raise Changed;
 * assigning Text calls Set alone and raises nothing. Set keeps text, caret, label and caret mark
 * in step. Selected switches key handling on, and Stop switches it off on deselection or
 * disabling. OnCreated makes ruler and mark only when the label is found, so code past a label
 * check may rely on both.
 */
using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// A one-line text field. It shows its text in the label "Text" below it, and the label "Placeholder" while it is empty.
/// </summary>
public sealed class TextInput : Component, ISelectable, IPointerDown, IUpdate
{
    const double BlinkTime = .5;
    const float CaretWidth = 3;

    string? text = "";
    int limit;
    /// <summary>
    /// An index into the text in UTF-16 units: 0 is before the first letter, Text.Length after the
    /// last.
    /// </summary>
    int caret;
    bool writing;
    /// <summary>
    /// When the blinking last began anew.
    /// </summary>
    double touched;
    Label? label;
    Label? ruler;
    Node? placeholder;
    Node? mark;

    public string Text
    {
        get => text!;
        set => Set(value, value.Length);
    }

    /// <summary>Most characters it takes, 0 for any number.</summary>
    public int Limit { get => limit; set => limit = value; }

    /// <summary>Hears each change that the player makes.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Hears the text when the player presses Return.</summary>
    public Action<string>? Submitted { get; set; }

    protected override void OnCreated()
    {
        label = Node.Find<Label>("Text");
        placeholder = Node.Find("Placeholder");
        if (label == null)
            return;
        // The ruler measures parts of the text and stays inactive. The caret hangs below the
        // label's node, so EdgeAt can give its position directly.
        var measure = new Node("Ruler", Node) { Active = false };
        measure.AddLayout();
        ruler = measure.Add<Label>();
        var node = new Node("Caret", label.Node) { Active = false };
        node.AddLayout().Size = new Vector2(CaretWidth, label.Style.Size);
        node.Add<Picture>().Color = label.Color;
        mark = node;
        // A text that came before the label was found is only stored, so it is brought to the
        // label here.
        Set(Text, Text.Length);
    }

    protected override void OnDisabled() => Stop();

    void ISelectable.Selected()
    {
        writing = true;
        touched = Stage.Clock.Time;
        Stage.Screen.Window?.Typing(true);
    }

    void ISelectable.Deselected() => Stop();

    void IPointerDown.PointerDown(PointerNotice notice)
    {
        if (label == null)
            return;
        // The caret goes to the nearer edge of the letter that was hit. With edges at 0, 10 and
        // 20, a press at 14 passes the first middle, 5, but not the second, 15, and ends at place
        // 1.
        float x = label.Node.ToLocal(Stage.Screen.ToWorld(notice.Position)).X;
        int place = 0;
        while (place < Text.Length && (EdgeAt(place) + EdgeAt(place + 1)) / 2 < x)
            place++;
        Set(Text, place);
    }

    void IUpdate.Update()
    {
        if (!writing)
            return;
        var keys = Stage.Keys;
        bool command = keys.IsDown("Left Ctrl") || keys.IsDown("Right Ctrl") || keys.IsDown("Left GUI");
        // A shortcut wins over text typed in the same update. No part of the text can be selected,
        // so copying takes all of it.
        if (command && keys.Struck("V"))
            Write(Stage.Screen.Window?.PasteText() ?? "");
        else if (command && keys.Struck("C"))
            Stage.Screen.Window?.CopyText(Text);
        else if (keys.Typed.Length > 0)
            Write(keys.Typed);
        // These keys don't exclude each other: several in one update act in this order, each from
        // the caret the last one left.
        if (keys.Struck("Backspace"))
            Erase(Before(caret), caret);
        if (keys.Struck("Delete"))
            Erase(caret, After(caret));
        if (keys.Struck("Left"))
            Set(Text, Before(caret));
        if (keys.Struck("Right"))
            Set(Text, After(caret));
        if (keys.Struck("Home"))
            Set(Text, 0);
        if (keys.Struck("End"))
            Set(Text, Text.Length);
        // Shown for the first half of each second since the last touch: at .3 s it is seen, at .7
        // s hidden, at 1.2 s seen again.
        if (mark != null)
            mark.Active = (Stage.Clock.Time - touched) % (2 * BlinkTime) < BlinkTime;
        // Comes last, so that the listener gets the text with this update's edits.
        if (keys.Pressed("Return") || keys.Pressed("Keypad Enter"))
            Submitted?.Invoke(Text);
    }

    void Write(string typed)
    {
        // Dropping control characters keeps pasted line breaks and tabs out of the single line.
        var added = string.Concat(typed.Where(letter => !char.IsControl(letter)));
        // With a limit of 10 and 8 characters there, 5 typed ones are cut to 2. A text set by code
        // may exceed the limit, and then the room is 0, not negative.
        int room = limit > 0 ? Math.Max(0, limit - Text.Length) : added.Length;
        // Never cut between the two halves of a surrogate pair.
        if (room > 0 && room < added.Length && char.IsLowSurrogate(added[room]))
            room--;
        added = added[..Math.Min(room, added.Length)];
        if (added.Length == 0)
            return;
        Set(Text.Insert(caret, added), caret + added.Length);
        Changed?.Invoke(Text);
    }

    void Erase(int from, int to)
    {
        // Backspace at the start and Delete at the end arrive here with equal places, and raise no
        // Changed.
        if (from == to)
            return;
        Set(Text.Remove(from, to - from), from);
        Changed?.Invoke(Text);
    }

    /// <summary>
    /// Steps over a surrogate pair as one letter: in "a" followed by a pair, 3 leads back to 1, and
    /// After(1) leads to 3.
    /// </summary>
    int Before(int place) => Math.Max(0, place - (place > 1 && char.IsLowSurrogate(Text[place - 1]) ? 2 : 1));

    int After(int place) => Math.Min(Text.Length, place + (place < Text.Length && char.IsHighSurrogate(Text[place]) ? 2 : 1));

    void Set(string value, int place)
    {
        // Both are stored before EdgeAt is called, as it measures Text. The place must lie within
        // the new value.
        text = value;
        caret = place;
        if (label == null)
            return;
        touched = Stage.Clock.Time;
        label.Text = value;
        if (placeholder != null)
            placeholder.Active = value.Length == 0;
        mark!.Position = new Vector3(EdgeAt(caret), 0, 0);
        mark.Scale = new Vector3(1, label.FittingScale, 1);
    }

    /// <summary>Where a letter begins, in the label's space.</summary>
    float EdgeAt(int place)
    {
        float scale = label!.FittingScale;
        float all = WidthOf(Text) * scale;
        var field = label.Bounds;
        // A centred text of width 40 in a field from 0 to 100 starts at 30; a letter with 10 of
        // width before it then begins at 40.
        float start = label.Across switch
        {
            Align.Start => field.Left,
            Align.End => field.Right - all,
            _ => field.MidX - all / 2,
        };
        // A text that is still too long loses its end.
        return Math.Clamp(start + WidthOf(Text[..place]) * scale, field.Left, field.Right);
    }

    float WidthOf(string part)
    {
        if (part.Length == 0)
            return 0;
        // The style is handed over for each measurement, so a later change of the label's style
        // counts too.
        ruler!.Style = label!.Style;
        ruler.Text = part;
        return ruler.PreferredSize.X;
    }

    void Stop()
    {
        // Disabling and deselecting may both lead here; only the first ends the window's typing.
        if (!writing)
            return;
        writing = false;
        if (mark != null)
            mark.Active = false;
        Node.Stage?.Screen.Window?.Typing(false);
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref text);
        transfer.Value(ref limit);
    }
}
