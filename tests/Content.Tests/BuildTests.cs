/*
 * Tests the content build: which files it writes again, when a stamp counts as current, and how
 * mistakes are worded. Most tests build small groups into a TestFolder and compare file names,
 * write times or messages, while some call Kit, MachineFiles or Recipes without building. xUnit
 * makes a new instance for each test, so the folder is not shared between them.
 */
using Parlune.Content.Audio;
using Parlune.Content.Build;
using Parlune.Content.Machines;
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public sealed class BuildTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static TestGroup Cards(string text = "Ace") => new("Cards", Kit.Text("Ace", text, Styles.White(20)));

    /// <summary>
    /// Maps file names to write times, so two equal results mean that no file came, went or was
    /// written again.
    /// </summary>
    Dictionary<string, DateTime> Files() =>
        Directory.GetFiles(folder.Content).ToDictionary(file => Path.GetFileName(file), File.GetLastWriteTimeUtc);

    [Fact]
    public void Only_what_has_changed_is_written()
    {
        var others = new TestGroup("Others", Kit.Area("King"));
        var before = folder.Build(Cards(), others);
        var files = Files();
        folder.Build(Cards(), others);
        Assert.Equal(files, Files());

        // Only the text of Cards differs now. Others must keep its write time, while Cards gets a
        // file of another name and its old file is removed.
        var after = folder.Build(Cards("King"), others);
        Assert.True(after.Created > before.Created);
        Assert.Equal(files[before.FindLabel("Others")!.File], Files()[after.FindLabel("Others")!.File]);
        Assert.DoesNotContain(before.FindLabel("Cards")!.File, Files().Keys);
    }

    [Fact]
    public void A_missing_file_is_noticed_and_made_again()
    {
        folder.Build(Cards());
        string[] files = Directory.GetFiles(folder.Content);
        var stamp = new Stamp(folder.Content, module: null);
        stamp.Write();
        // The stamp is written once, before the loop. Each turn begins by expecting it to be
        // current, so the rebuild of the turn before must have brought the deleted file back in a
        // form the stamp accepts.
        Assert.All(files, file =>
        {
            Assert.True(stamp.IsCurrent);
            File.Delete(file);
            Assert.False(stamp.IsCurrent);
            folder.Build(Cards());
            Assert.True(File.Exists(file));
        });
    }

    [Fact]
    public void Mistakes_are_told_with_their_names()
    {
        Fails("'Ace'", () => folder.Build(new TestGroup("Cards", Kit.Area("Ace"), Kit.Area("Ace"))));
        Fails("'LobbyAtlas'", () => folder.Build(new TestGroup("Cards", Kit.Image("Ace", "LobbyAtlas/background"))));
        // This mistake and the next are thrown while the template is being made, before any build.
        Fails("'ace'", () => Kit.Image("Ace", "LobbyAtlas/ace"));
        Fails("'Jack'", () => Kit.Area("Ace").Plays(Motion.Once("Win", Motion.Blink("Jack"))));

        static void Fails(string name, Action build) =>
            Assert.Contains(name, Assert.Throws<ContentException>(build).Message);
    }

    [Fact]
    public void Each_mistake_is_told_in_a_line_with_its_file()
    {
        var exception = Assert.Throws<AggregateException>(() =>
            folder.Build(new TestGroup("Cards", Broken("ace.svg")), new TestGroup("Others", Broken("king.json"))));
        // The line break inside the thrown message comes out as a space, which keeps each mistake
        // on one line. The lines are sorted because their order is not part of the test.
        Assert.Equal(["ace.svg : error : No number.", "king.json : error : No number."], Mistakes.Lines(exception).Order());

        // As an iterator it throws only when the templates are enumerated, so the mistakes arise
        // inside Build and not while the groups are made.
        static IEnumerable<Node> Broken(string file)
        {
            yield return ContentException.Naming<Node>(file, () => throw new FormatException("No\nnumber."));
        }
    }

    [Fact]
    public void A_value_of_the_wrong_kind_is_told_with_its_place()
    {
        var mistake = Assert.Throws<ContentException>(() => MachineFiles.Config(111001).EntriesAt("panels")[0].At<int>("PanelId/0"));
        Assert.Contains("$.panels[0].PanelId", mistake.Message);
        Assert.EndsWith("SlotConfig_111001.json", mistake.Place);
    }

    [Fact]
    public void A_sound_is_made_anew_when_its_recipe_or_what_that_uses_is_another()
    {
        // The lambda is the same code for both keys; only the key handed on to the effect differs,
        // and that must show in the recipe's Text.
        Recipes Named(string key) => new() { { "Ring", () => Audio.Effects.Effect.FreeRing(key) } };
        Assert.Equal(Named("C major").Single().Text, Named("C major").Single().Text);
        Assert.NotEqual(Named("C major").Single().Text, Named("D major").Single().Text);
    }
}
