/*
 * Tests how a player fetches content from a server and what it keeps on disk. The constructor
 * builds "old" content into the player's folder, Publish puts "new" content on the server, and
 * Play opens a player that knows the server's address. The text of the Ace card then tells which
 * content is in use. Tests often open a second player on the same folders to see what has lasted.
 */
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public sealed class UpdateTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly FileServer server = new();

    public UpdateTests() => folder.Build(Cards("old"));

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    static TestGroup Cards(string text) => new("Cards", Kit.Text("Ace", text, Styles.White(20)));

    static string Ace(TestPlayer player) => player.Finish(player.Assets.Load("Ace")).Get<Node>()!.Get<Label>()!.Text;

    /// <summary>Newer content than the player's, on the server.</summary>
    Catalog Publish(bool bySomeoneElse = false, params Group[] more)
    {
        Group[] groups = [Cards("new"), .. more];
        // The server's folder starts with the player's files, and the newer content is then built
        // over them.
        foreach (string file in Directory.GetFiles(folder.Content))
            File.Copy(file, Path.Combine(server.Folder, Path.GetFileName(file)));
        return bySomeoneElse ? folder.BuildBySomeoneElse(server.Folder, groups) : folder.Build(server.Folder, groups);
    }

    TestPlayer Play()
    {
        var player = folder.Play();
        // The player has already opened what is on the disk; the server matters only for what is
        // asked after this.
        player.Assets.Server = server.Address;
        return player;
    }

    [Fact]
    public void New_content_comes_with_progress_and_stays()
    {
        var news = Publish(more: new TestGroup("Extra", Kit.Area("Joker")));
        using (var player = Play())
        {
            var update = player.Finish(player.Assets.Update());
            Assert.Null(update.Error);
            // Cards has changed and Extra is new, so no bundle of the new catalog is on the disk
            // yet and the total is the sum of them all.
            Assert.Equal(news.Bundles.Sum(bundle => bundle.Size), update.TotalBytes);
            Assert.Equal(update.TotalBytes, update.LoadedBytes);
            Assert.Equal("new", Ace(player));
            // The same player asks again and must find nothing left to fetch.
            Assert.Equal(0, player.Finish(player.Assets.Update()).TotalBytes);
        }
        // With the server gone, the later player can have the new text only from the disk.
        server.Dispose();
        using var later = Play();
        Assert.Equal("new", Ace(later));
    }

    [Fact]
    public void A_label_that_the_disk_lacks_comes_from_the_server()
    {
        var catalog = folder.Build(Cards("old"), new TestGroup("Extra", Kit.Area("Joker")));
        var extra = catalog.FindLabel("Extra")!;
        // The catalog still names the bundle, but its file now lies only on the server.
        File.Move(Path.Combine(folder.Content, extra.File), Path.Combine(server.Folder, extra.File));
        using var player = Play();
        var download = player.Assets.Download("Extra");
        // The size is known as soon as the call returns, before any of the download has run. After
        // it has finished, the same question gives 0.
        Assert.Equal(extra.Size, download.TotalBytes);
        Assert.Null(player.Finish(download).Error);
        Assert.Equal(0, player.Assets.Download("Extra").TotalBytes);
        Assert.False(player.Finish(player.Assets.Load("Joker")).Failed);
    }

    [Fact]
    public void A_damaged_bundle_is_replaced_for_good()
    {
        // Builds the same content as the constructor did, to get a catalog that tells the bundle's
        // file name.
        string bundle = folder.Build(Cards("old")).FindLabel("Cards")!.File;
        string file = Path.Combine(folder.Content, bundle);
        File.Copy(file, Path.Combine(server.Folder, bundle));
        var bytes = File.ReadAllBytes(file);
        // Damages the player's file after the sound one was copied to the server, so the first
        // player must fetch it there. The second has no server and shows that the repair was kept.
        bytes[40] ^= 1;
        File.WriteAllBytes(file, bytes);
        using (var player = Play())
            Assert.Equal("old", Ace(player));
        server.Dispose();
        using var later = Play();
        Assert.Equal("old", Ace(later));
    }

    [Theory]
    [InlineData("changed catalog")]
    [InlineData("changed bundle")]
    [InlineData("signed by someone else")]
    [InlineData("no signature")]
    [InlineData("gone")]
    public void What_is_not_ours_leaves_the_old_content(string fault)
    {
        var catalog = Publish(bySomeoneElse: fault == "signed by someone else");
        // Used only by the two faults that start with "changed".
        string file = Path.Combine(server.Folder, fault == "changed bundle" ? catalog.FindLabel("Cards")!.File : Catalog.FileName);
        if (fault.StartsWith("changed"))
        {
            var bytes = File.ReadAllBytes(file);
            // Flips one bit of the thirtieth byte from the end, so the file keeps its size.
            bytes[^30] ^= 1;
            File.WriteAllBytes(file, bytes);
        }
        if (fault == "no signature")
            File.Delete(Path.Combine(server.Folder, Catalog.SignatureName));
        if (fault == "gone")
            server.Dispose();

        using (var player = Play())
        {
            // The failed update gives one complaint, and the player goes on with its old content.
            Assert.True(player.Finish(player.Assets.Update()).Failed);
            Assert.Single(player.Complaints);
            Assert.Equal("old", Ace(player));
        }
        using var later = Play();
        Assert.Equal("old", Ace(later));
        // No complaint here means that the failed update left nothing behind that troubles the
        // next start.
        Assert.Empty(later.Complaints);
    }

    [Fact]
    public void Downloaded_content_that_was_changed_on_the_disk_is_left_aside()
    {
        Publish();
        using (var player = Play())
            player.Finish(player.Assets.Update());
        string file = Path.Combine(folder.Data, "content", Catalog.FileName);
        // The replacement is as long as the original text, so only the content differs from what
        // was signed.
        File.WriteAllText(file, File.ReadAllText(file).Replace("Ace", "Aca"));
        using var later = Play();
        Assert.Equal("old", Ace(later));
        // The changed catalog is reported once, and the player falls back to the content it was
        // delivered with.
        Assert.Single(later.Complaints);
    }
}
