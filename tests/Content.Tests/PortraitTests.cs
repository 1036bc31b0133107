using System.Text.RegularExpressions;
using Parlune.Content.Build;
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public sealed partial class PortraitTests
{
    [Fact]
    public void No_text_of_a_portrait_template_is_too_small_to_read()
    {
        var tooSmall =
            from bundle in Groups.All
            from template in bundle.Templates
            where Portrait().IsMatch(template.Name) || Portrait().IsMatch(bundle.Label)
            from label in template.GetAllBelow<Label>(hidden: true)
            where label.Style.Size < Styles.SmallestInPortrait
            select $"{label.Node.Path} has size {label.Style.Size}";
        Assert.Empty(tooSmall);
    }

    /// <summary>The portrait form of a shared template, or what belongs to a portrait machine. Its lobby tile is seen in landscape.</summary>
    [GeneratedRegex(@"(V|_v|Vertical)$|^(Slot|MachineLoadingView)_112\d{3}")]
    private static partial Regex Portrait();
}
