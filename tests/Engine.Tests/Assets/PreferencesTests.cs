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
        before.Flush();
        var after = Open();
        Assert.Equal(("ä\"b", .1f, "text"), (after.Get("RandomId", ""), after.Get("Volume", 0f), after.Get("Changed", "")));
        Assert.Equal((7, 7), (after.Get("Changed", 7), after.Get("Last", 7)));
        Assert.False(after.Has("Count"));
    }

    [Fact]
    public void Other_users_of_the_computer_cannot_read_them()
    {
        var preferences = Open();
        preferences.Set("Key", "secret");
        preferences.Flush();
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));
    }

    [Fact]
    public void A_write_that_was_cut_off_loses_nothing()
    {
        var preferences = Open();
        preferences.Set("Level", 12);
        preferences.Flush();
        string whole = File.ReadAllText(FilePath);
        File.WriteAllText(FilePath + ".new", whole[..(whole.Length / 2)]);
        Assert.Equal(12, Open().Get("Level", 0));
    }

    [Fact]
    public void A_crash_at_any_moment_leaves_a_whole_file_that_is_never_older_than_the_last()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows replaces no file that is being read.");
        const int last = 200;
        log.Written += (_, text) => Assert.Fail(text);
        var preferences = Open();
        for (int i = 1; i <= last; i++)
            preferences.Set("Count", i);
        for (int seen = 0, now; seen < last; seen = now)
            Assert.InRange(now = Open().Get("Count", seen), seen, last);
    }

    [Fact]
    public void A_write_that_has_failed_is_reported_and_tried_again()
    {
        var errors = new List<string>();
        log.Written += (_, text) => errors.Add(text);
        var preferences = Open();
        Directory.CreateDirectory(FilePath);
        preferences.Set("Level", 12);
        preferences.Flush();
        Assert.Single(errors);
        Directory.Delete(FilePath);
        preferences.Flush();
        Assert.Equal(12, Open().Get("Level", 0));
    }

    [Fact]
    public void A_deleted_key_stays_deleted_after_quitting()
    {
        using (var stage = new Stage(new StageOptions { DataFolder = folder }))
            stage.Preferences.Set("Key", 1);
        Assert.True(Open().Has("Key"));
        using (var stage = new Stage(new StageOptions { DataFolder = folder }))
            stage.Preferences.Delete("Key");
        Assert.False(Open().Has("Key"));
    }

    [Theory]
    [InlineData((byte)'x')]
    [InlineData((byte)'"')]
    [InlineData(0)]
    [InlineData(0xff)]
    public void One_damaged_byte_costs_at_most_one_entry(byte damage)
    {
        var before = Open();
        before.Set("First", "a \"text\"");
        before.Set("Count", 12);
        before.Set("Volume", .5f);
        before.Set("Second", "text");
        before.Set("Last", "end");
        before.Flush();
        byte[] whole = File.ReadAllBytes(FilePath);
        for (int i = 0; i < whole.Length; i++)
        {
            File.WriteAllBytes(FilePath, [.. whole[..i], damage, .. whole[(i + 1)..]]);
            var after = Open();
            bool[] kept =
            [
                after.Get("First", "") == "a \"text\"", after.Get("Count", 0) == 12, after.Get("Volume", 0f) == .5f,
                after.Get("Second", "") == "text", after.Get("Last", "") == "end",
            ];
            Assert.True(kept.Count(entry => !entry) <= 1, File.ReadAllText(FilePath));
        }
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
        preferences.Flush();
        Assert.Equal(6, Open().Get("Level", 5));
        Assert.Equal(content, File.ReadAllText(FilePath + ".damaged"));
        Assert.Single(warnings);
    }
}
