/*
 * Turns a name such as "Menu/Row[2]" into a node of the stage's tree, and describes the tree in
 * words when that fails. A name is split into path parts and a number, and nodes are then compared
 * with the parts from the end upwards. Searches for visible nodes pass over hidden branches whole,
 * while the fallback and the messages look at hidden nodes too. No result is kept between calls,
 * so an answer holds only for the tree as it was then.
 */
using System.Text;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>
/// Finds nodes as people name them: by name or the end of the path, without "(Clone)". "Row[2]" is the second one that
/// can be seen.
/// </summary>
sealed class Finder(Stage stage)
{
    /// <summary>The node, one that can be seen if there is any.</summary>
    public Node? Find(string name) =>
        FindShown(name) ?? (Split(name) is (var path, 1) ? Everything().FirstOrDefault(node => Ends(node, path)) : null);

    /// <summary>
    /// The count is shared by the whole recursion, parents before children: with "Row[2]" the first
    /// visible Row takes it from 2 to 1, and the next, in whatever branch, to 0. "Row[0]" finds
    /// nothing.
    /// </summary>
    public Node? FindShown(string name)
    {
        var (path, number) = Split(name);
        return Search(stage.Root);

        // Runs in every frame while a step waits.
        Node? Search(Node parent)
        {
            var children = parent.Children;
            for (int i = 0; i < children.Count; i++)
            {
                var node = children[i];
                if (!node.ActiveInTree)
                    continue;
                if (Ends(node, path) && --number == 0)
                    return node;
                if (Search(node) is { } found)
                    return found;
            }
            return null;
        }
    }

    /// <summary>The label of this name below a node, hidden or not.</summary>
    public static Label? LabelBelow(Node? top, string name) => top?.GetAllBelow<Label>(hidden: true).Find(label => label.Node.Name == name);

    public List<Node> Shown() => ShownBelow(stage.Root);

    /// <summary>
    /// The top node itself is left out, and a parent comes before its children.
    /// </summary>
    public static List<Node> ShownBelow(Node top)
    {
        var shown = new List<Node>();
        Collect(top);
        return shown;

        void Collect(Node parent)
        {
            foreach (var node in parent.Children)
            {
                if (!node.ActiveInTree)
                    continue;
                shown.Add(node);
                Collect(node);
            }
        }
    }

    /// <summary>Says what is there in place of a node that can't be found or seen.</summary>
    public string Explain(string name)
    {
        if (Find(name) is { } hidden)
            return hidden.ActiveInTree ? $"'{hidden.Path}' is there." : $"'{HiddenBy(hidden).Path}' is hidden.";
        var (path, _) = Split(name);
        string last = path[^1];
        if (path.Length > 1)
        {
            // One part is dropped at a time: if "A/B/C" is asked for and A has no B, the second
            // round finds A and names B as missing.
            string above = string.Join('/', path[..^1]);
            return Find(above) is { } parent ? $"'{parent.Path}' has no '{last}'. It has {List(parent.Children)}." : Explain(above);
        }
        var alike = Everything().Where(node => node.Name.Contains(last, StringComparison.OrdinalIgnoreCase)).ToList();
        return alike.Count > 0
            ? $"There is no '{name}', but {List(alike)}."
            : $"There is no '{name}'. On the screen {List(Views())}.";
    }

    /// <summary>The tree below a node, with texts; hidden nodes in brackets.</summary>
    public static string Tree(Node node, int depth = 0)
    {
        var text = new StringBuilder();
        // Brackets follow the node's own switch, so an active child of a hidden node has none.
        string name = node.Active ? node.Name : $"({node.Name})";
        string shown = node.Get<Label>() is { Text.Length: > 0 } label ? $"  \"{label.Text}\"" : "";
        text.Append(' ', depth * 2).AppendLine(name + shown);
        foreach (var child in node.Children)
            text.Append(Tree(child, depth + 1));
        return text.ToString();
    }

    /// <summary>
    /// "Row[2]" gives Row and 2, "Row" gives 1. Without a whole number in the brackets, or with
    /// nothing before them, the text stays a plain name.
    /// </summary>
    static (string[] Path, int Number) Split(string name)
    {
        int bracket = name.EndsWith(']') ? name.LastIndexOf('[') : -1;
        return bracket > 0 && int.TryParse(name[(bracket + 1)..^1], out int number)
            ? (name[..bracket].Split('/'), number)
            : (name.Split('/'), 1);
    }

    /// <summary>
    /// Each part must fit the direct parent of the next, so "Menu/Row" misses a Row one level
    /// deeper. A path longer than the branch fails at the missing parent.
    /// </summary>
    public static bool Ends(Node node, string[] path)
    {
        Node? at = node;
        for (int i = path.Length - 1; i >= 0; i--, at = at.Parent)
        {
            if (at == null || !IsCalled(at.Name, path[i]))
                return false;
        }
        return true;
    }

    /// <summary>
    /// "Row" fits "Row(Clone)(Clone)" but not "Rows", because only whole clone marks may follow.
    /// </summary>
    static bool IsCalled(string name, string wanted)
    {
        if (!name.StartsWith(wanted, StringComparison.Ordinal))
            return false;
        var rest = name.AsSpan(wanted.Length);
        while (rest.StartsWith("(Clone)"))
            rest = rest["(Clone)".Length..];
        return rest.IsEmpty;
    }

    IEnumerable<Node> Everything() => stage.Root.Children.SelectMany(Below);

    static IEnumerable<Node> Below(Node node) => node.Children.SelectMany(Below).Prepend(node);

    /// <summary>
    /// Climbs to the nearest node that is switched off itself, which may be the node or one far
    /// above it.
    /// </summary>
    static Node HiddenBy(Node node)
    {
        while (node.Active && node.Parent is { } parent)
            node = parent;
        return node;
    }

    /// <summary>What the layers of the scene show.</summary>
    IEnumerable<Node> Views() => Everything().Where(node => node.ActiveInTree && node.Parent?.Get<Canvas>() is { Outermost: true });

    public static string List(IEnumerable<Node> nodes)
    {
        // Repeats are dropped after formatting, so ten visible rows of one name take one of the 30
        // places.
        string[] names = [.. nodes.Select(node => node.ActiveInTree ? $"'{node.Name}'" : $"'{node.Name}' (hidden)").Distinct()];
        return names.Length == 0 ? "nothing" : string.Join(", ", names.Take(30)) + (names.Length > 30 ? " and more" : "");
    }
}
