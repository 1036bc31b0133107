using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Scenarios;

/// <summary>Finds what the activities' widgets hide of a machine: reels, jackpots, meters, texts, and things to press.</summary>
static class Cover
{
    // Pictures have a clear rim, so those that only touch hide nothing of each other. In pixels.
    const float Rim = 8;

    static readonly string[] widgets = ["LevelDash", "dovid_quest_widget", "DaliyMission", "HotDayEntranceView", "PiggyTitleView"];
    static readonly string[] displays = ["Jackpot", "Counter", "Meter"];

    public static IEnumerable<string> Faults(Node scene)
    {
        var shown = Finder.ShownBelow(scene);
        var floating = shown.FindAll(node => widgets.Any(node.Name.StartsWith));
        if (floating.All(View.IsInBar))
            return ["Neither the guide's widget nor the quest's can be seen."];
        return
            from widget in floating
            let solid = Finder.ShownBelow(widget).Where(IsSolid).Select(Inside).ToList()
            from node in shown
            // A bar lays out its own buttons.
            where !node.IsBelow(widget) && !(View.IsInBar(widget) && View.IsInBar(node))
            where Needed(node) is { } area && solid.Any(area.IntersectsWith)
            select $"'{widget.Name}' covers '{node.Path}'.";
    }

    /// <summary>No glow and no spark.</summary>
    static bool IsSolid(Node node) => node.Get<Picture>() is { TakesHits: true };

    static SKRect Inside(Node node) => SKRect.Inflate(node.Get<Visual>()!.Bounds, -Rim, -Rim).In(node.World);

    static SKRect? Needed(Node node) => node.Get<Mask>()?.WorldBounds ?? node.Get<HitBox>()?.WorldBounds ?? node.Get<Visual>() switch
    {
        Label { Text: not "" } label => label.WorldBounds,
        Picture when node.GetAbove<Button>() != null || IsDisplay(node) => Inside(node),
        _ => null,
    };

    static bool IsDisplay(Node node) => displays.Any(word => node.Path.Contains(word, StringComparison.OrdinalIgnoreCase));
}
