/*
 * Opens PlayerStore on folders of its own and checks what happens to a damaged or read-only file,
 * an odd folder name and a change that fails. Stores are closed before their file is touched or
 * opened again, so that the tests see what was really written.
 */
using Parlune.Server.Players;

namespace Parlune.Server.Tests;

public class PlayerStoreTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public void Damaged_file_is_named_and_left_as_it_is(int offset)
    {
        string folder = TestServer.NewFolder(), file = Path.Combine(folder, "players.db");
        using (var store = new PlayerStore(folder))
            store.FindOrAdd([1], new Player());
        byte[] damaged = File.ReadAllBytes(file);
        // Overwrites 16 bytes, once at the very start and once further in, where the start of the
        // file is still intact.
        damaged.AsSpan(offset, 16).Fill(0xff);
        File.WriteAllBytes(file, damaged);

        Assert.Contains($"{folder} is damaged", Assert.Throws<IOException>(() => new PlayerStore(folder)).Message);
        // The failed opening must not have changed a byte.
        Assert.Equal(damaged, File.ReadAllBytes(file));
    }

    [Fact]
    public void Read_only_file_is_called_so()
    {
        // Root may write to read-only files on Unix, so the opening would not fail there.
        Assert.SkipWhen(Environment.IsPrivilegedProcess && !OperatingSystem.IsWindows(), "Nothing is read-only to root.");
        string folder = TestServer.NewFolder(), file = Path.Combine(folder, "players.db");
        new PlayerStore(folder).Dispose();
        File.SetAttributes(file, FileAttributes.ReadOnly);
        Assert.Contains("read-only", Assert.Throws<IOException>(() => new PlayerStore(folder)).Message);
        File.SetAttributes(file, FileAttributes.Normal);
    }

    [Fact]
    public void Any_folder_will_do_whatever_its_name()
    {
        // These characters have a meaning in connection strings; a name put in unquoted would lead
        // elsewhere or fail.
        string folder = Path.Combine(TestServer.NewFolder(), "a;b='c'");
        new PlayerStore(folder).Dispose();
        Assert.True(File.Exists(Path.Combine(folder, "players.db")));
    }

    [Fact]
    public async Task Change_that_cannot_be_stored_harms_no_other()
    {
        string folder = TestServer.NewFolder();
        Player[] players;
        using (var store = new PlayerStore(folder))
        {
            // All start with 1 chip, so a change that was not stored can be told from one that
            // was.
            players = [.. Enumerable.Range(0, 50).Select(i => store.FindOrAdd([(byte)i], new Player { Chips = 1 }))];
            // Up to eight threads start saves at once, and the one for id 25 fails because of its
            // negative chips.
            var saves = players.AsParallel().WithDegreeOfParallelism(8)
                .Select(player => store.SaveAsync(player with { Chips = player.Id == 25 ? -1 : player.Id }, [("a", $"{player.Id}")]))
                .ToArray();
            // WhenAll waits for all the saves even when one fails, so the count below is final.
            await Assert.ThrowsAnyAsync<Exception>(() => Task.WhenAll(saves));
            Assert.Equal(1, saves.Count(save => save.IsFaulted));
        }

        using var reopened = new PlayerStore(folder);
        for (int i = 0; i < players.Length; i++)
        {
            long id = players[i].Id;
            // The player whose save failed keeps the old chip and has no state either: both halves
            // of the change are dropped together.
            Assert.Equal(id == 25 ? 1 : id, reopened.Find([(byte)i])!.Chips);
            Assert.Equal(id == 25 ? null : $"{id}", reopened.FindState(id, "a"));
        }
    }
}
