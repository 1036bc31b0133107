using System.Security.Cryptography;

namespace Parlune.Engine;

/// <summary>Where bundles come from: the folders beside the program, the folder of downloads, and the content server.</summary>
sealed class BundleStore(IReadOnlyList<string> folders, string downloads) : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly Lock gate = new();
    readonly Dictionary<string, Bundle> open = [];
    readonly Dictionary<string, Task> fetching = [];
    readonly CancellationTokenSource closing = new();
    readonly Lazy<HttpClient> client = new(() => OutsideProxy.CreateClient());

    /// <summary>Address of the content server; empty without one.</summary>
    public string Server { get; set; } = "";

    public bool Has(BundleEntry bundle) => Locate(bundle) != null;

    /// <summary>
    /// An asset's bytes, for workers. Its bundle is fetched first when the disk lacks it, and anew when the asset is
    /// damaged in it. Without a server that asset is lost, but no other one.
    /// </summary>
    public async Task<byte[]> ReadAsync(AssetEntry asset)
    {
        if (Has(asset.Bundle))
        {
            try
            {
                return Read(asset);
            }
            catch (InvalidDataException) when (Server.Length > 0)
            {
                // The file is damaged; try a fresh download.
            }
        }
        await FetchAsync(asset.Bundle, _ => { });
        return Read(asset);
    }

    /// <summary>Downloads a bundle and keeps it when its hash is the catalog's. Tells how many more bytes have come.</summary>
    public async Task FetchAsync(BundleEntry bundle, Action<long> came)
    {
        bool shared;
        Task? running;
        lock (gate)
        {
            shared = fetching.TryGetValue(bundle.File, out running);
            running ??= fetching[bundle.File] = FetchOnceAsync(bundle, came);
        }
        await running;
        if (shared)
            came(bundle.Size);
    }

    /// <summary>A small file of the content server.</summary>
    public async Task<byte[]> AskForAsync(string name)
    {
        using var time = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
        time.CancelAfter(patience);
        return await AskAsync(async () => await client.Value.GetByteArrayAsync(AddressOf(name), time.Token));
    }

    /// <summary>Closes all bundles; they open again when they are needed.</summary>
    public void Close()
    {
        lock (gate)
        {
            foreach (string file in open.Keys.ToArray())
                Close(file);
        }
    }

    public void Dispose()
    {
        closing.Cancel();
        Close();
        if (client.IsValueCreated)
            client.Value.Dispose();
    }

    byte[] Read(AssetEntry asset) => Open(Locate(asset.Bundle)!).Read(asset);

    Bundle Open(string file)
    {
        lock (gate)
        {
            // A worker may still be at a load when the stage ends.
            ObjectDisposedException.ThrowIf(closing.IsCancellationRequested, this);
            if (!open.TryGetValue(file, out var bundle))
                open[file] = bundle = new Bundle(file);
            return bundle;
        }
    }

    void Close(string file)
    {
        lock (gate)
        {
            if (open.Remove(file, out var bundle))
                bundle.Dispose();
        }
    }

    // A bundle that was fetched takes the place of a damaged one beside the program.
    string? Locate(BundleEntry bundle) => folders.Prepend(downloads)
        .Select(folder => Path.Combine(folder, bundle.File))
        .FirstOrDefault(file => new FileInfo(file) is { Exists: true } found && found.Length == bundle.Size);

    Uri AddressOf(string name) => Server.Length > 0
        ? new Uri($"{Server.TrimEnd('/')}/{Uri.EscapeDataString(name)}")
        : throw new FileNotFoundException($"'{name}' is missing, and there is no content server to ask");

    async Task FetchOnceAsync(BundleEntry bundle, Action<long> came)
    {
        await Task.Yield();
        try
        {
            await DownloadAsync(bundle, came);
        }
        finally
        {
            lock (gate)
                fetching.Remove(bundle.File);
        }
    }

    async Task DownloadAsync(BundleEntry bundle, Action<long> came)
    {
        closing.Token.ThrowIfCancellationRequested();
        Directory.CreateDirectory(downloads);
        string file = Path.Combine(downloads, bundle.File);
        string part = file + ".part";
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        await AskAsync(async () =>
        {
            using var time = CancellationTokenSource.CreateLinkedTokenSource(closing.Token);
            time.CancelAfter(patience);
            await using var source = await client.Value.GetStreamAsync(AddressOf(bundle.File), time.Token);
            await using var target = File.Create(part);
            var buffer = new byte[1 << 16];
            long total = 0;
            while (true)
            {
                time.CancelAfter(patience);
                int count = await source.ReadAsync(buffer, time.Token);
                total += count;
                if (count == 0 || total > bundle.Size)
                    return total;
                hash.AppendData(buffer, 0, count);
                await target.WriteAsync(buffer.AsMemory(0, count), time.Token);
                came(count);
            }
        });
        if (Convert.ToHexStringLower(hash.GetHashAndReset()) != bundle.Hash)
        {
            File.Delete(part);
            throw new InvalidDataException($"'{bundle.File}' came from the content server with a wrong hash");
        }
        lock (gate)
        {
            Close(file);
            File.Move(part, file, overwrite: true);
        }
    }

    async Task<T> AskAsync<T>(Func<Task<T>> ask)
    {
        try
        {
            return await ask();
        }
        catch (OperationCanceledException)
        {
            throw new IOException($"the content server {Server} is silent");
        }
        catch (HttpRequestException exception)
        {
            throw new IOException($"the content server {Server} gives no content: {exception.Message}");
        }
    }
}
