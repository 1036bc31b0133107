using System.Numerics;
using System.Text.Json;
using Parlune.Engine;
using Parlune.Shell;

namespace Parlune.Scenarios;

/// <summary>What lies under a wheel's pointer when it has come to rest, against what the server has drawn.</summary>
sealed class Wheels
{
    const int LooksToRest = 3;

    /// <param name="Sectors">Any of these can be under the pointer. Null for a wheel that turns like a reel.</param>
    /// <param name="Chips">What is written there; 0 for a picture.</param>
    sealed record Draw(int[]? Sectors, long Chips);

    /// <param name="First">The disc's angle, anticlockwise, at which its first sector lies under the pointer.</param>
    /// <param name="Step">From there to the next sector's.</param>
    /// <param name="DrawnBy">What an answer says of this wheel, if it does.</param>
    sealed record Wheel(string Name, float First, float Step, Func<JsonElement, Draw?> DrawnBy);

    /// <summary>The jackpot levels on Eleven Chimes' wheel, as they are painted.</summary>
    static readonly int[] chimes = [3, 1, 0, 1, 2, 0, 1, 0, 2, 0, 1, 0, 2, 1, 0, 1];

    static readonly Wheel daily = new("WheelObj/WheelCircleObj", 0, 360 / 14f, answer =>
        answer.Number("hitIndex") is { } sector ? new([sector], answer.Chips("baseChips") ?? 0) : null);

    static readonly Wheel[] wheels =
    [
        daily,
        new("wheel/wheel_inside", -45, 30, answer =>
            answer.Number("extraInfo", "wheelRewardInfo", "rewardIndex") is { } sector
                ? new([sector], answer.Chips("extraInfo", "wheelRewardInfo", "rewardWinChips") ?? 0) : null),
        new("Slot_111007_Pick_Wheel/Wheel/Wheel", -12.5f, -22.5f, answer =>
            answer.Chips("extraInfo", "linkInfo", "jackpotWinChips") > 0 && answer.Number("extraInfo", "linkInfo", "jackpotLevel") is { } level
                ? new([.. chimes.Index().Where(sector => sector.Item == level).Select(sector => sector.Index)], 0) : null),
        new("Slot_111002_FeaturePanel/Slot_111002_FeatureWheel", 0, 0, answer =>
            answer.Number("extraInfo", "rewardInfo", "rewardValue") is { } value
                ? new(null, value > 0 ? answer.Chips("extraInfo", "rewardInfo", "rewardWinChips") ?? 0 : 0) : null),
    ];

    Wheel wheel = daily;
    Node? turning;
    Draw? drawn;
    float place;
    bool hasMoved;
    int looks;

    /// <summary>An answer has come. The wheel that it is about turns already, and slows down now.</summary>
    public void Note(JsonElement answer, Finder finder)
    {
        foreach (var wheel in wheels)
        {
            if (wheel.DrawnBy(answer) is { } draw && finder.FindShown(wheel.Name) is { } node)
                (this.wheel, turning, drawn, place, hasMoved, looks) = (wheel, node, draw, PlaceOf(node), false, 0);
        }
    }

    /// <param name="machineWaits">Its wheel stands still between two sectors.</param>
    public string? Fault(bool machineWaits)
    {
        if (turning is not { ActiveInTree: true } node || (machineWaits && wheel != daily))
            return null;
        float before = place;
        place = PlaceOf(node);
        hasMoved |= place != before;
        looks = hasMoved && place == before ? looks + 1 : 1;
        if (looks < LooksToRest)
            return null;
        turning = null;
        var (sectors, chips) = drawn!;
        if (sectors?.Any(sector => Math.Abs(MathF.IEEERemainder(place - wheel.First - sector * wheel.Step, 360)) < 1) == false)
            return $"'{node.Path}' rests at {place:f1} degrees, and the server has drawn sector {string.Join(" or ", sectors)}.";
        return chips > 0 && UnderPointer(node) is { } label && label.Text != chips.GetAbbreviationFormat()
            ? $"\"{label.Text}\" lies under the pointer of '{node.Path}', and the server has drawn {chips:N0}."
            : null;
    }

    /// <summary>The angle of a disc, or the height of a reel's first cell.</summary>
    static float PlaceOf(Node wheel) =>
        wheel.Find($"{ReelWindow.Content}/ReelLayer")?.Children.First(reel => reel.Active).Children[0].Position.Y ?? wheel.Rotation;

    Label? UnderPointer(Node node)
    {
        var middle = node.World.Translation;
        var labels = node.GetAllBelow<Label>();
        if (wheel.Step == 0)
            return labels.MinBy(label => Math.Abs(label.Node.World.Translation.Y - middle.Y));
        float nearest = MathF.Cos(float.DegreesToRadians(wheel.Step / 2));
        return labels.Find(label => Vector2.Normalize(label.Node.World.Translation - middle).Y > nearest);
    }
}
