/*
 * Serves the files of a temporary folder over HTTP on the loopback address. The constructor opens
 * a listener and starts the answering loop in the background; tests put files into Folder and
 * fetch them under Address. Dispose closes the listener, which also ends the loop, and deletes the
 * folder.
 */
using System.Net;
using System.Net.Sockets;

namespace Parlune.Content.Tests;

/// <summary>Hands out the files of a folder.</summary>
sealed class FileServer : IDisposable
{
    readonly HttpListener listener;

    public FileServer()
    {
        (listener, Address) = Listen();
        // Not awaited: Serve returns at its first wait and goes on in the background.
        _ = Serve();
    }

    public string Address { get; }
    public string Folder { get; } = Directory.CreateTempSubdirectory("server-").FullName;

    public void Dispose()
    {
        listener.Close();
        // A test may dispose of the server early to take it offline, so a second call must find
        // nothing left to delete.
        if (Directory.Exists(Folder))
            Directory.Delete(Folder, recursive: true);
    }

    /// <summary>Listens on a free port. Another test run may take it first, then the next one is tried.</summary>
    public static (HttpListener, string) Listen()
    {
        while (true)
        {
            // Port 0 lets the system choose a free one. Its number is read before Stop, and the
            // port is given up so that HttpListener can take it.
            using var port = new TcpListener(IPAddress.Loopback, 0);
            port.Start();
            string address = $"http://127.0.0.1:{((IPEndPoint)port.LocalEndpoint).Port}/";
            port.Stop();
            var listener = new HttpListener();
            listener.Prefixes.Add(address);
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException)
            {
                listener.Close();
            }
        }
    }

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext request;
            try
            {
                // Closing the listener makes this wait throw, which is the normal end of the loop.
                request = await listener.GetContextAsync();
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            // Only the last part of the path counts: /a/b.txt gives b.txt from Folder itself.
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
