using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>
/// What a machine shows beside its reels, from several looks: texts, pictures, lit and grey buttons, and how full the bars
/// are. It tells whether a player who comes back finds the machine as it was.
/// </summary>
sealed partial class Snapshot
{
    // At uneven times, or something that swings would stand in the same place at each.
    static readonly double[] pauses = [3, .7, 1.1, 1.9, .4, 2.3];

    const float Faint = .05f;

    /// <summary>In every look, and in any.</summary>
    readonly HashSet<string> resting = [], seen = [];

    public static Snapshot Of(Game game)
    {
        var shot = new Snapshot();
        foreach (double pause in pauses)
        {
            game.Host.Run(pause);
            var look = new HashSet<string>();
            Look(game.View.MachineScene!, "", look);
            if (shot.seen.Count == 0)
                shot.resting.UnionWith(look);
            shot.resting.IntersectWith(look);
            shot.seen.UnionWith(look);
        }
        return shot;
    }

    /// <summary>What rested and is gone, and what rests now and was not there.</summary>
    public IEnumerable<string> ChangesTo(Snapshot later) =>
    [
        .. resting.Except(later.seen).Select(thing => $"gone: {thing}"),
        .. later.resting.Except(seen).Select(thing => $"new: {thing}"),
    ];

    static void Look(Node node, string path, HashSet<string> look)
    {
        if (!node.Active || node.Name == ReelWindow.Content || node.Get<Fade>()?.Alpha < Faint)
            return;
        path += $"/{node.Name.Replace("(Clone)", "")}";
        if (!MayDiffer().IsMatch(path) && Describe(node) is { } description)
        {
            // By its path alone, what moves or burns rests too.
            Add(path);
            Add($"{path} {description}");
        }
        foreach (var child in node.Children)
            Look(child, path, look);

        void Add(string thing)
        {
            int number = 1;
            while (!look.Add($"{thing} #{number}"))
                number++;
        }
    }

    static string? Describe(Node node)
    {
        if (node.Get<Mask>() is { } window)
            return $"{window.WorldBounds.Width:f2} x {window.WorldBounds.Height:f2}";
        if (node.Get<Visual>() is not { Color.Alpha: > Faint } visual)
            return null;
        string? what = visual switch
        {
            Label { Text: not "" } label => $"\"{label.Text}\"",
            Picture picture => $"{picture.Sprite?.Name} {picture.Fill:p0}",
            _ => null,
        };
        var area = visual.WorldBounds;
        string light = node.Get<Button>() is { Interactable: false } ? "grey" : "";
        return what != null && visual.Stage.Screen.Shows(new Vector2(area.MidX, area.MidY))
            ? $"{what} {light} {visual.Color}, {area.Width:f2} x {area.Height:f2} at {area.MidX:f2}, {area.MidY:f2}"
            : null;
    }

    /// <summary>
    /// What stays until the next spin: the last win, the shade behind its paylines, the wilds that Driftbloom's bubbles have
    /// become, and Plumepaw's tip after a change of the bet. The activities' widgets look for a free place anew.
    /// </summary>
    [GeneratedRegex("/WinText$|/Dim/|_112007_S3/|/betVsTitle/|_quest_widget/|/LevelDash")]
    private static partial Regex MayDiffer();
}
