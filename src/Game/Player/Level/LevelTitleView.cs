using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>
/// The title bar's level and its bar. A new level fills the bar to the end and shows itself only with the next
/// experience, when the player has seen what it brought.
/// </summary>
public sealed class LevelTitleView(Node node) : UIView(node)
{
    const float FillTime = .5f;
    const float LeastFill = .02f;

    Label lvTxt = null!;
    Picture levelProgressImage = null!;

    public override void BindingViewVariable()
    {
        lvTxt = Get<Label>("LevelTxt");
        levelProgressImage = Get<Picture>("Bar");
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventUserExpUpdate>(OnUserExpUpdate);
        if (Client.Level == null)
            return;
        ShowLevel(Client.Level.level);
        SetFill(Client.Level.GetLevelUpProgress());
    }

    void OnUserExpUpdate(EventUserExpUpdate e)
    {
        float target = e.levelUpData != null ? 1 : Client.Level.GetLevelUpProgress();
        long shownLevel = e.levelUpData != null ? e.levelUpData.level - 1 : Client.Level.level;
        var bar = levelProgressImage;
        bar.Stage.Tweens.Stop(bar);
        if (target < bar.Fill)
            bar.Fill = 0;
        if (target < 1)
            transform.Get<Animator>()?.Play("Normal");
        bar.TweenFill(target, FillTime)
            .OnStep(_ =>
            {
                lvTxt.Write($"{MathF.Floor(bar.Fill * 100)}%");
                SetFill(bar.Fill);
            })
            .OnEnd(() =>
            {
                ShowLevel(shownLevel);
                if (target >= 1)
                    transform.Get<Animator>()?.Play("LevelUp");
            });
    }

    void ShowLevel(long level) => lvTxt.Text = level.ToString(CultureInfo.InvariantCulture);

    /// <summary>A glow rides on the tip of the bar, where there is one to see.</summary>
    void SetFill(float fill)
    {
        levelProgressImage.Fill = fill;
        if (levelProgressImage.Node.Find("LevelPoint") is not { } glow)
            return;
        glow.Active = fill > LeastFill;
        glow.AddLayout().Anchored = new Vector2((fill - .5f) * levelProgressImage.Node.Layout!.Width, .7f);
    }
}
