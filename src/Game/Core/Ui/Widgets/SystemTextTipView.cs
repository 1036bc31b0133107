using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>A line of text that fades in over a dark strip and out again.</summary>
public sealed class SystemTextTipView(string address) : UIView(address)
{
    const float FadeTime = 1;

    // The strip fades away towards both ends: the text lies on its full part.
    const float MaskStretch = 1.6f;
    const float MaskMargin = 24;

    Label tipText = null!;
    Picture tipMask = null!;

    public override void BindingViewVariable()
    {
        tipText = Get<Label>("Text");
        tipMask = Get<Picture>("TextMask");
    }

    public override void OnViewReady() => tipText.Text = data as string ?? "";

    public override void Show()
    {
        var size = tipText.PreferredSize;
        tipMask.Node.setSize(new Vector2(size.X * MaskStretch, size.Y + MaskMargin));
        tipText.Alpha = 0;
        tipText.TweenAlpha(1, FadeTime);
        tipMask.Alpha = 0;
        tipMask.TweenAlpha(1, FadeTime);
    }

    public override void Hide(bool destroy = false)
    {
        tipText.TweenAlpha(0, FadeTime);
        tipMask.TweenAlpha(0, FadeTime).OnEnd(() => Client.ViewCtrl.RemoveSpecialView<SystemTextTipView>());
    }
}
