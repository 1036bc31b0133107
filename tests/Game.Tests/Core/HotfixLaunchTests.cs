using Hotfix;
using Xunit;

namespace Parlune.Game.Tests.Core;

public class HotfixLaunchTests
{
    [Theory]
    [InlineData("\"0.0.3\"", true)]
    [InlineData("\"0.0.2\"", true)]
    [InlineData("\"0.0.4\"", false)]
    [InlineData("\"0.0.10\"", false)]
    [InlineData("\"0.1\"", false)]
    [InlineData("\"\"", true)]
    [InlineData("\"soon\"", true)]
    [InlineData("4", true)]
    [InlineData("null", true)]
    [InlineData("{}", true)]
    public void Only_an_older_package_must_be_updated(string oldest, bool supported)
    {
        string answer = $$"""{"data": {"serverInfo": {"supportClientVersions": {"3": {{oldest}} } } } }""";
        Assert.Equal(supported, HotfixLaunch.IsSupported("0.0.3", answer));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not found")]
    [InlineData("[]")]
    [InlineData("""{"data":[1]}""")]
    public void An_answer_without_a_version_lets_the_game_begin(string answer) =>
        Assert.True(HotfixLaunch.IsSupported("0.0.3", answer));
}
