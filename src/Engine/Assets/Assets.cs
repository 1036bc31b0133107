namespace Parlune.Engine;

/// <summary>
/// The game's content by address or label: templates, atlases, sounds and data out of the bundles that a catalog
/// lists. What the folders lack comes from the content server.
/// </summary>
public sealed class Assets : IDisposable
{
    internal Assets(Stage stage, IReadOnlyList<string> folders)
    {
    }

    /// <summary>Reads the catalog. Everything else needs it.</summary>
    public AssetLoad Open() => throw new NotImplementedException();

    /// <summary>Looks for a newer catalog on the content server and takes it when its signature is good.</summary>
    public AssetLoad Update(string server) => throw new NotImplementedException();

    public bool Has(string address) => throw new NotImplementedException();

    public bool HasLabel(string label) => throw new NotImplementedException();

    public AssetLoad Load(string address) => throw new NotImplementedException();

    public AssetLoad LoadLabel(string label) => throw new NotImplementedException();

    /// <summary>Fetches the label's bundles that the disk lacks; with nothing to fetch the total is 0 bytes.</summary>
    public AssetLoad Download(string label) => throw new NotImplementedException();

    internal void Clear()
    {
    }

    public void Dispose()
    {
    }
}
