using Parlune.Shell;

namespace Hotfix;

public static class GameUtils
{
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
}
