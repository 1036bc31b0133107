namespace Parlune.Engine.Tests;

public class BundleStoreTests
{
    [Fact]
    public async Task A_load_that_goes_on_after_the_end_opens_no_file()
    {
        string folder = Directory.CreateTempSubdirectory("parlune-").FullName;
        var bundle = BundleFile.Write(folder, "Cards", new NewAsset("Ace", AssetKind.Data, [1], []));
        var ace = bundle.Assets[0];
        ace.Bundle = bundle;
        var store = new BundleStore([folder], folder);
        Assert.Equal([1], await store.ReadAsync(ace));
        store.Dispose();
        await Assert.ThrowsAsync<ObjectDisposedException>(() => store.ReadAsync(ace));
        Directory.Delete(folder, recursive: true);
    }
}
