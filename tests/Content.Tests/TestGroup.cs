using Parlune.Engine;

namespace Parlune.Content.Tests;

/// <summary>A label made up for a test.</summary>
sealed class TestGroup(string label, params IEnumerable<Node> templates) : Group(label)
{
    public string[] Lists { get; init; } = [];
    public override IEnumerable<string> Atlases => Lists;
    public override IEnumerable<Node> Templates => templates;
}
