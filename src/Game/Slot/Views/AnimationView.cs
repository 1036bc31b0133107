using Parlune.Engine;

namespace Hotfix.Slot;

public interface IAnimationExtraData
{
    string GetCategory();
}

public class AnimationExtraData(string category) : IAnimationExtraData
{
    public string GetCategory() => category;
}

/// <summary>A cut scene and what it was filed under.</summary>
public readonly record struct AnimationData(Node gameObject, IAnimationExtraData extraData);

/// <summary>The machine's cut scenes, filed by category and by the data that came with them.</summary>
public class AnimationView(Node node) : SlotView(node)
{
    readonly Dictionary<string, Dictionary<int, AnimationData>> animationDict = [];

    /// <summary>The key of the new entry; -1 when the data is filed already.</summary>
    public int AddAnimation(Node gameObject, IAnimationExtraData extraData)
    {
        if (!animationDict.TryGetValue(extraData.GetCategory(), out var animations))
            animationDict.Add(extraData.GetCategory(), animations = []);
        int key = extraData.GetHashCode();
        return animations.TryAdd(key, new AnimationData(gameObject, extraData)) ? key : -1;
    }

    public IReadOnlyDictionary<int, AnimationData>? GetAnimationByCategory(string category) =>
        animationDict.GetValueOrDefault(category);

    public Node? GetAnimationByExtraData(IAnimationExtraData extraData) =>
        GetAnimationByCategory(extraData.GetCategory()) is { } animations
        && animations.TryGetValue(extraData.GetHashCode(), out var animation)
            ? animation.gameObject
            : null;
}
