/*
 * Tests how a stage loads templates, atlases and labels from built bundles, and what it does when
 * they are damaged or missing. A test builds small groups into its own TestFolder, changes the
 * files on disk if it needs a fault, and only then opens a player. Finish runs the stage until a
 * load has ended, and the player's Complaints show what was reported.
 */
using Parlune.Engine;
using Xunit;

namespace Parlune.Content.Tests;

public sealed class LoadingTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// Has a hidden label, two pictures from the same atlas entry and two linked states, which are
    /// the things the round trip below compares.
    /// </summary>
    static Node Card(string name) => Kit.Image(name, "LobbyAtlas/background", 300, 200).With(
        Kit.Text("Title", "Ace", Styles.Gold(40)).Hidden(),
        Kit.Image("Copy", "LobbyAtlas/background")).Plays(Motion.Then("Start", "Idle", Motion.Grow("Title")), Motion.Loop("Idle", Motion.Bob()));

    [Fact]
    public void A_template_comes_back_as_it_was_written()
    {
        // The atlas must be listed in the group, since the card takes its pictures from it.
        folder.Build(new TestGroup("Cards", Card("Ace")) { Lists = ["LobbyAtlas"] });
        using var player = folder.Play();
        var card = player.Finish(player.Assets.Load("Ace")).Get<Node>()!;

        var title = card.Find<Label>("Title")!;
        Assert.Equal(("Ace", 40, false), (title.Text, title.Style.Size, title.Node.Active));
        Assert.Equal(new(300, 200), card.Layout!.Size);
        var picture = card.Get<Picture>()!.Sprite!;
        Assert.NotNull(picture.Image);
        // Two uses of one atlas entry must share a single sprite object.
        Assert.Same(picture, card.Find<Picture>("Copy")!.Sprite);
        var states = card.Get<Animator>()!.States;
        Assert.Equal(["Start", "Idle"], states.Select(state => state.Name));
        Assert.Equal(("Idle", false, true), (states[0].Next, states[0].Loop, states[1].Loop));
        // The first track of Start comes from Motion.Grow, and its curve must survive writing and
        // reading.
        Assert.Equal(KeyCurve.Back, states[0].Clip.Tracks[0].Keys[1].Curve);
    }

    [Fact]
    public void A_load_ends_after_the_call_and_a_released_one_says_nothing()
    {
        folder.Build(new TestGroup("Cards", Card("Ace"), Card("King")) { Lists = ["LobbyAtlas"] });
        using var player = folder.Play();
        player.Finish(player.Assets.Load("Ace"));
        var known = player.Assets.Load("Ace");
        // Ace is loaded already, yet the new load is not done on return. A caller thus has time to
        // attach to Completed.
        Assert.False(known.Done);
        var dropped = player.Assets.Load("King");
        dropped.Completed += _ => Assert.Fail("It was released.");
        dropped.Release();
        // A second release must do no harm.
        dropped.Release();
        player.Finish(known);
        // The two cards and the one listed atlas make three.
        Assert.Equal(3, player.Finish(player.Assets.LoadLabel("Cards")).Items.Count);
    }

    [Fact]
    public void Pictures_stay_until_the_last_who_uses_them_has_gone()
    {
        folder.Build(new TestGroup("Cards", Card("Ace"), Card("King")) { Lists = ["LobbyAtlas"] });
        using var player = folder.Play();
        var ace = player.Finish(player.Assets.Load("Ace"));
        var king = player.Finish(player.Assets.Load("King"));
        var sprite = ace.Get<Node>()!.Get<Picture>()!.Sprite!;
        // The copy stays on the stage but does not count as a user of the picture: only the two
        // loads keep it alive.
        var shown = ace.Get<Node>()!.Copy(player.Stage.Root);
        ace.Release();
        Assert.NotNull(sprite.Image);
        king.Release();
        // With both loads released the picture goes, though the copy still shows it. The copy must
        // stand and be drawn without complaint.
        Assert.Null(sprite.Image);
        player.Draw();
        Assert.Empty(player.Complaints);
        Assert.False(shown.Gone);
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("missing")]
    [InlineData("cut off")]
    public void A_bad_bundle_is_reported_once_and_stops_nobody(string how)
    {
        var catalog = folder.Build(new TestGroup("Cards", Kit.Area("Ace")), new TestGroup("Others", Kit.Area("King")));
        string file = Path.Combine(folder.Content, catalog.FindLabel("Cards")!.File);
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        // Flipping one bit in the middle leaves the size as it was, so length alone can not give
        // the damage away. The cut off file keeps its first 20 bytes, and the missing one is not
        // written back.
        if (how == "damaged")
            bytes[bytes.Length / 2] ^= 1;
        if (how != "missing")
            File.WriteAllBytes(file, how == "cut off" ? bytes[..20] : bytes);

        using var player = folder.Play();
        var load = player.Finish(player.Assets.Load("Ace"));
        Assert.True(load.Failed);
        // Assert.Single checks that there is just one complaint and hands it on, to be searched
        // for the file's name.
        Assert.Contains(Path.GetFileName(file), Assert.Single(player.Complaints));
        Assert.False(player.Finish(player.Assets.Load("King")).Failed);
    }

    [Fact]
    public void A_damaged_asset_spoils_no_other_in_its_bundle()
    {
        string[] cards = ["Ace", "Jack", "King", "Queen", "Ten"];
        string file = Path.Combine(
            folder.Content, folder.Build(new TestGroup("Cards", [.. cards.Select(card => Kit.Area(card))])).FindLabel("Cards")!.File);
        var bytes = File.ReadAllBytes(file);
        // Changes one bit in the part of the bundle that belongs to Ace, as the expected results
        // show: the first load fails and the other four do not.
        bytes[40] ^= 1;
        File.WriteAllBytes(file, bytes);

        using var player = folder.Play();
        // The five loads are begun before the first is finished, so the failure happens while the
        // others are under way.
        AssetLoad[] loads = [.. cards.Select(player.Assets.Load)];
        Assert.Equal([true, false, false, false, false], loads.Select(load => player.Finish(load).Failed));
        Assert.False(player.Finish(player.Assets.Load("Jack")).Failed);
    }

    [Fact]
    public void What_nobody_has_made_is_a_reported_failure()
    {
        folder.Build(new TestGroup("Cards", Kit.Area("Ace")));
        using var player = folder.Play();
        Assert.True(player.Finish(player.Assets.Load("Joker")).Failed);
        Assert.True(player.Finish(player.Assets.LoadLabel("Jokers")).Failed);
        Assert.True(player.Finish(player.Assets.Download("Jokers")).Failed);
        // One complaint for each of the three requests: an address, a label and a download.
        Assert.Equal(3, player.Complaints.Count);
        Assert.Equal((true, false, true, false),
            (player.Assets.Has("Ace"), player.Assets.Has("Joker"), player.Assets.HasLabel("Cards"), player.Assets.HasLabel("Jokers")));
    }

    [Fact]
    public void A_folder_without_content_is_a_reported_failure()
    {
        using var player = folder.Play();
        // Nothing was built, so opening already fails, with one complaint. The player still comes
        // into being because Finish waits for the end of a load and not for its success.
        Assert.Single(player.Complaints);
        Assert.True(player.Finish(player.Assets.Load("Ace")).Failed);
    }
}
