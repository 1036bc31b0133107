/*
 * Tests a text field by sending it typed text, keys and clicks, and reading back its text, its
 * labels and the caret. The constructor builds a box 400 wide with the children Text and
 * Placeholder, which must be there before TextInput is used, and collects submitted texts in
 * heard.
 */
namespace Parlune.Engine.Tests;

public sealed class TextInputTests : IDisposable
{
    readonly TestStage test = new();
    readonly TextInput input;
    readonly List<string> heard = [];

    public TextInputTests()
    {
        var canvas = test.Add("Canvas");
        canvas.Add<Canvas>();
        var node = test.Add("Input", canvas);
        node.AddLayout().Size = new(400, 60);
        node.Add<Picture>().TakesHits = true;
        foreach (string name in new[] { "Text", "Placeholder" })
        {
            var label = test.Add(name, node);
            label.AddLayout().Stretch();
            label.Add<Label>().Across = Align.Start;
        }
        input = node.Add<TextInput>();
        input.Submitted = heard.Add;
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Sends the text first and then the keys one by one, with a frame while each is down.
    /// </summary>
    void Type(string text, params string[] keys)
    {
        test.Stage.Keys.Type(text);
        test.Frames();
        foreach (string key in keys)
        {
            test.Stage.Keys.Press(key);
            test.Frames();
            test.Stage.Keys.Release(key);
        }
    }

    [Fact]
    public void Writes_at_the_caret_while_it_is_selected()
    {
        Type("lost");
        Assert.Equal("", input.Text);
        test.Stage.Pointer.Select(input.Node);
        // The line break is dropped, four steps left put the caret before "home", and Backspace
        // takes the "@".
        Type("player\n@home", "Left", "Left", "Left", "Left", "Backspace");
        // One Backspace has to remove both UTF-16 halves of the emoji.
        Type("😀", "Backspace");
        Type(" at ", "End");
        Assert.Equal("player at home", input.Node.Find<Label>("Text")!.Text);
        Assert.False(input.Node.Find("Placeholder")!.Active);
        input.Limit = 18;
        // The text has 14 characters, and ".co" makes 17. The emoji needs two more and would pass
        // 18, so it is left out whole, and the "m" after it too.
        Type(".co😀m", "Return");
        Assert.Equal(["player at home.co"], heard);
        test.Run(.5);
        // One unit inside the left edge at 490, so the click puts the caret before the first
        // letter.
        test.Stage.Pointer.Move(new(690 - 199, 384));
        test.Stage.Pointer.Press();
        test.Stage.Pointer.Release();
        test.Frames();
        // Zero lifts the limit, as the text now grows to 19.
        input.Limit = 0;
        Type("> ");
        Assert.Equal("> player at home.co", input.Text);
        test.Stage.Pointer.Select(null);
        Type("lost");
        Assert.Equal("> player at home.co", input.Text);
    }

    [Theory]
    [InlineData(40)]
    [InlineData(200)]
    public void The_caret_stays_behind_a_text_that_shrinks(int length)
    {
        input.Text = new string('m', length);
        // Both lengths expect the caret at half the width of 400, so it does not run on with the
        // letters.
        Assert.Equal(200, input.Node.Find("Text/Caret")!.Position.X, tolerance: 1f);
    }
}
