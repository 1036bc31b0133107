using Parlune.Engine;
using SkiaSharp;
using static Parlune.Shell.StartScene;

namespace Parlune.Shell;

/// <summary>A question of an outside service, with a way to cancel. It lies above everything that the game shows.</summary>
sealed class ServiceSheet
{
    public static readonly SKColor Lilac = new(0xcd, 0xb6, 0xff);

    static readonly SKColor gold = new(0xff, 0xe0, 0x66);

    readonly Node canvas;

    public ServiceSheet(Stage stage, string name, string title, Action cancel)
    {
        canvas = AddCanvas(name, stage.Find("Global")!, Layers.Top);
        canvas.Get<Canvas>()!.Resolution = stage.Root.Find<Canvas>("Global/DialogCanvas")!.Resolution;
        AddDim(canvas, "Dim", .68f);
        canvas.Find("Dim")!.Active = true;

        Node = AddBox("Sheet", canvas, 0, 0, 680, 440);
        AddPicture(Node, "panel", new Border(60, 60, 60, 60));
        AddText(Node, "Title", 150, 580, 60, 40, gold).Text = title;

        var cancelNode = AddBox("CancelBtn", Node, -150, -130, 240, 92);
        var cancelText = AddText(cancelNode, "Text", 4, 240, 92, 34, Lilac);
        (cancelText.Text, cancelText.TakesHits) = ("CANCEL", true);
        cancelNode.Add<Button>().Clicked = () => Answer(cancel);
    }

    public Node Node { get; }

    public Button AddConfirm(string name, string caption, Action confirm)
    {
        var button = AddButton(Node, name, 140);
        button.Node.Find<Label>("Text")!.Text = caption;
        button.Clicked = () => Answer(confirm);
        return button;
    }

    void Answer(Action answer)
    {
        canvas.Destroy();
        answer();
    }
}
