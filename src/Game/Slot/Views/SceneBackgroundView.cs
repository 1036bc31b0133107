using Parlune.Engine;

namespace Hotfix.Slot;

public class SceneBackgroundView(Node node) : SlotView(node)
{
    public void UpdateSceneBackground(bool isFreeSpin) => ShowLook(isFreeSpin ? "Free" : "Normal");

    /// <summary>Changes to a look. One that is there already stays: it would fade in anew with every free spin.</summary>
    public void ShowLook(string look)
    {
        if (transform.Get<Animator>()?.State != look)
            PlayBackgroundAnimation(look);
    }

    public void PlayBackgroundAnimation(string animation) => transform.Get<Animator>()?.Play(animation);
}
