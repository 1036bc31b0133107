namespace Parlune.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("parlune-").FullName;
    readonly Log log = new();

    string FilePath => Path.Combine(folder, "preferences.json");

    Preferences Open() => new(folder, log);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_set_value_is_there_after_a_crash_with_its_type()
    {
        var before = Open();
        before.Set("RandomId", "ä\"b");
        before.Set("Count", int.MinValue);
        before.Set("Volume", .1f);
        before.Set("Changed", 1);
        before.Set("Changed", "text");
        before.Delete("Count");
        before.Set("Last", 3f);
        var after = Open();
        Assert.Equal(("ä\"b", .1f, "text"), (after.Get("RandomId", ""), after.Get("Volume", 0f), after.Get("Changed", "")));
        Assert.Equal((7, 7), (after.Get("Changed", 7), after.Get("Last", 7)));
        Assert.False(after.Has("Count"));
    }

    [Fact]
    public void Other_users_of_the_computer_cannot_read_them()
    {
        Open().Set("Key", "secret");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));
    }

    [Fact]
    public void A_write_that_was_cut_off_loses_nothing()
    {
        Open().Set("Level", 12);
        string whole = File.ReadAllText(FilePath);
        File.WriteAllText(FilePath + ".new", whole[..(whole.Length / 2)]);
        Assert.Equal(12, Open().Get("Level", 0));
    }

    [Theory]
    [InlineData("{\"Level\": {\"int\"")]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("{\"Level\": null}")]
    public void A_damaged_file_is_kept_aside_and_the_game_starts(string content)
    {
        var warnings = new List<string>();
        log.Written += (_, text) => warnings.Add(text);
        File.WriteAllText(FilePath, content);
        var preferences = Open();
        Assert.Equal(5, preferences.Get("Level", 5));
        preferences.Set("Level", 6);
        Assert.Equal(6, Open().Get("Level", 5));
        Assert.Equal(content, File.ReadAllText(FilePath + ".damaged"));
        Assert.Single(warnings);
    }
}
