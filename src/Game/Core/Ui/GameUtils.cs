using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public static class GameUtils
{
    const string CodeCharacters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz1234567890";

    /// <summary>Draws an index by weight; the total is the weights' sum.</summary>
    public static int RandomSelect(List<int> weights, int totalWeight)
    {
        int drawn = Launch.Stage.Random.Next(Math.Max(0, totalWeight));
        int sum = 0;
        for (int i = 0; i < weights.Count; i++)
        {
            sum += weights[i];
            if (sum > drawn)
                return i;
        }
        return 0;
    }

    public static int SumList(List<int> list) => list.Sum();

    public static int SumArray(int[] array) => array.Sum();

    public static string GetRandomCode(int length) =>
        new(Launch.Stage.Random.GetItems<char>(CodeCharacters, Math.Max(0, length)));

    public static void ChangeSpriteSortingOrder(Node obj, int fromOrder)
    {
        foreach (var visual in obj.GetAllBelow<Visual>(hidden: true))
            visual.Order += fromOrder;
    }

    public static void ClearChild(Node container) => container.DestroyChildren();
}
