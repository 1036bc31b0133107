/*
 * Puts a titled question on a canvas of its own and fades it in. The constructor adds the cancel
 * button; the caller then fills Node and adds the other answer with AddConfirm. Both buttons end
 * in Answer, which fades the canvas out, destroys it and runs the chosen action.
 */
using Parlune.Engine;
using SkiaSharp;
using static Parlune.Shell.StartScene;

namespace Parlune.Shell;

/// <summary>A question of an outside service, with a way to cancel. It lies above everything that the game shows.</summary>
sealed class ServiceSheet
{
    public static readonly SKColor Lilac = new(0xcd, 0xb6, 0xff);

    const float FadeTime = .16f;

    readonly Node canvas;
    readonly Fade fade;

    public ServiceSheet(Stage stage, string name, string title, Action cancel)
    {
        canvas = AddCanvas(name, stage.Find("Global")!, Layers.Top);
        canvas.Get<Canvas>()!.Resolution = stage.Root.Find<Canvas>("Global/DialogCanvas")!.Resolution;
        fade = canvas.Add<Fade>();
        fade.Alpha = 0;
        fade.TweenAlpha(1, FadeTime).Along(Curves.Linear);
        AddDim(canvas, "Dim", .68f);
        canvas.Find("Dim")!.Active = true;

        Node = AddBox("Sheet", canvas, 0, 0, 680, 440);
        AddPicture(Node, "panel", new Border(60, 60, 60, 60));
        AddTitle(Node).Text = title;
        AddAnswer(AddButton(Node, "CancelBtn", -150, "button-purple"), "CANCEL", cancel);
    }

    public Node Node { get; }

    public Button AddConfirm(string name, string caption, Action confirm) => AddAnswer(AddButton(Node, name, 150), caption, confirm);

    Button AddAnswer(Button button, string caption, Action answer)
    {
        button.Node.Find<Label>("Text")!.Text = caption;
        button.Clicked = () => Answer(answer);
        return button;
    }

    void Answer(Action answer)
    {
        // The canvas lives until the fade ends, so it gives up its name: a lookup by the old one
        // can't find a sheet that is already answered.
        canvas.Name = "Closing";
        fade.Passive = true;
        // The Return key would answer once more.
        canvas.Stage!.Pointer.Select(null);
        fade.TweenAlpha(0, FadeTime).Along(Curves.Linear).OnEnd(canvas.Destroy);
        // Runs at once, while the sheet is still fading.
        answer();
    }
}
