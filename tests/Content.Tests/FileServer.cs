using System.Net;

namespace Parlune.Content.Tests;

/// <summary>Hands out the files of a folder.</summary>
sealed class FileServer : IDisposable
{
    readonly HttpListener listener = new();

    public FileServer()
    {
        var port = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        port.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)port.LocalEndpoint).Port}/";
        port.Stop();
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Serve();
    }

    public string Address { get; }
    public string Folder { get; } = Directory.CreateTempSubdirectory("server-").FullName;

    public void Dispose()
    {
        listener.Close();
        if (Directory.Exists(Folder))
            Directory.Delete(Folder, recursive: true);
    }

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext request;
            try
            {
                request = await listener.GetContextAsync();
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            string file = Path.Combine(Folder, Path.GetFileName(request.Request.Url!.LocalPath));
            if (File.Exists(file))
                request.Response.Close(File.ReadAllBytes(file), willBlock: false);
            else
            {
                request.Response.StatusCode = 404;
                request.Response.Close();
            }
        }
    }
}
