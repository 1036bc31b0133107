using Parlune.Engine;

namespace Hotfix.Slot;

public class SceneBackgroundView(Node node) : SlotView(node)
{
    public void UpdateSceneBackground(bool isFreeSpin) => PlayBackgroundAnimation(isFreeSpin ? "Free" : "Normal");

    public void PlayBackgroundAnimation(string animation) => transform.Get<Animator>()?.Play(animation);
}
