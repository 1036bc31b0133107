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
    public Node? Find(string name)
    {
        var (path, number) = Split(name);
        var found = All(path);
        var shown = found.Where(node => node.ActiveInTree).Skip(number - 1).FirstOrDefault();
        return shown ?? (number == 1 ? found.FirstOrDefault() : null);
    }

    public IEnumerable<Node> Shown() => Everything().Where(node => node.ActiveInTree);

    public Node? FindShown(string name) => Find(name) is { ActiveInTree: true } node ? node : null;

    /// <summary>Says what is there in place of a node that can't be found or seen.</summary>
    public string Explain(string name)
    {
        if (Find(name) is { } hidden)
            return hidden.ActiveInTree ? $"'{hidden.Path}' is there." : $"'{HiddenBy(hidden).Path}' is hidden.";
        var (path, _) = Split(name);
        string last = path[^1];
        if (path.Length > 1)
        {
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
        string name = node.Active ? node.Name : $"({node.Name})";
        string shown = node.Get<Label>() is { Text.Length: > 0 } label ? $"  \"{label.Text}\"" : "";
        text.Append(' ', depth * 2).AppendLine(name + shown);
        foreach (var child in node.Children)
            text.Append(Tree(child, depth + 1));
        return text.ToString();
    }

    static (string[] Path, int Number) Split(string name)
    {
        int bracket = name.EndsWith(']') ? name.LastIndexOf('[') : -1;
        return bracket > 0 && int.TryParse(name[(bracket + 1)..^1], out int number)
            ? (name[..bracket].Split('/'), number)
            : (name.Split('/'), 1);
    }

    List<Node> All(string[] path)
    {
        var found = new List<Node>();
        Collect(stage.Root);
        return found;

        // Asked for in every frame while a step waits.
        void Collect(Node parent)
        {
            foreach (var node in parent.Children)
            {
                if (Ends(node, path))
                    found.Add(node);
                Collect(node);
            }
        }
    }

    static bool Ends(Node node, string[] path)
    {
        Node? at = node;
        for (int i = path.Length - 1; i >= 0; i--, at = at.Parent)
        {
            if (at == null || !IsCalled(at.Name, path[i]))
                return false;
        }
        return true;
    }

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

    static Node HiddenBy(Node node)
    {
        while (node.Active && node.Parent is { } parent)
            node = parent;
        return node;
    }

    /// <summary>What the layers of the scene show.</summary>
    IEnumerable<Node> Views() => Everything().Where(node => node.ActiveInTree && node.Parent?.Get<Canvas>() is { Outermost: true });

    static string List(IEnumerable<Node> nodes)
    {
        string[] names = [.. nodes.Select(node => node.ActiveInTree ? $"'{node.Name}'" : $"'{node.Name}' (hidden)").Distinct()];
        return names.Length == 0 ? "nothing" : string.Join(", ", names.Take(30)) + (names.Length > 30 ? " and more" : "");
    }
}
