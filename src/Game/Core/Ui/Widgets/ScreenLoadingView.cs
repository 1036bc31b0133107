using Parlune.Engine;

namespace Hotfix;

/// <summary>Covers the screen while the game waits, with or without a turning circle.</summary>
public sealed class ScreenLoadingView(string address) : UIView(address)
{
    const float DegreesPerFrame = 2;

    Picture? circle;
    bool visible = true;
    bool circleVisible = true;

    public override void BindingViewVariable() => circle = transform.Find<Picture>("circle");

    public override void OnViewReady() => EnableUpdate();

    public override void Show()
    {
        ToggleVisible(visible);
        ToggleCircleVisible(circleVisible);
    }

    /// <summary>Before the view is loaded, this is kept until it is.</summary>
    public void ToggleVisible(bool visible)
    {
        this.visible = visible;
        if (gameObject is not { } node)
            return;
        if (node.Active && !visible)
            LeaveSight(node);
        node.Active = visible;
    }

    /// <summary>The wait is over at once, while the player still sees a copy fade.</summary>
    static void LeaveSight(Node node)
    {
        float alpha = node.GetOrAdd<Fade>().Alpha;
        var rest = node.Copy(node.Parent!);
        // It would fade in anew.
        rest.Get<Fade>()!.Alpha = alpha;
        rest.FadeAway();
    }

    public void ToggleCircleVisible(bool visible)
    {
        circleVisible = visible;
        if (circle != null)
            circle.Node.Active = visible;
    }

    public override void Update()
    {
        if (isVisible && circle != null)
            circle.Node.Rotation -= DegreesPerFrame;
    }
}
