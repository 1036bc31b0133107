using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public static class GameUtils
{
    const string CodeLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz1234567890";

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

    /// <summary>Drawn with the game's own random source, so not fit for secrets.</summary>
    public static string GetRandomCode(int length) => Launch.Stage.Random.GetString(CodeLetters, Math.Max(0, length));

    /// <summary>The scale at which one pixel of a picture on the stage is as large as one pixel of the canvas.</summary>
    public static float CalucateSpriteScale() => Launch.Stage.Screen.Height / GlobalData.ReferenceResolutionHeight;

    /// <summary>A picture's size on the screen, in design pixels.</summary>
    public static Vector2 CalculateSpritePixel(Picture sprite) =>
        new Vector2(sprite.WorldBounds.Width, sprite.WorldBounds.Height) * Screen.PixelsPerUnit;

    public static void ChangeSpriteSortingOrder(Node obj, int fromOrder)
    {
        foreach (var picture in obj.GetAllBelow<Picture>(hidden: true))
            picture.Order += fromOrder;
    }

    public static void ClearChild(Node container) => container.DestroyChildren();

    /// <summary>Copies an object and all that it refers to, which must hold no cycle.</summary>
    public static T DeepCopy<T>(T obj)
    {
        if (obj is null or string or ValueType)
            return obj;
        if (obj is Array items)
        {
            var copies = (Array)items.Clone();
            for (int i = 0; i < items.Length; i++)
                copies.SetValue(DeepCopy(items.GetValue(i)), i);
            return (T)(object)copies;
        }
        object copy = RuntimeHelpers.GetUninitializedObject(obj.GetType());
        for (var type = obj.GetType(); type != null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(copy, DeepCopy(field.GetValue(obj)));
        }
        return (T)copy;
    }
}
