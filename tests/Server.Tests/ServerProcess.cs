/*
 * Runs the server under dotnet in a separate process, so that a test can end it abruptly and start
 * another on the same folder. StartAsync returns once the server has printed its game port; after
 * that Command writes lines to its input. Dispose kills the process if it still runs.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Parlune.Server.Tests;

/// <summary>The server as a process of its own, which can die like one.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process process;

    ServerProcess(Process process) => this.process = process;

    public int Port { get; private set; }

    public static async Task<ServerProcess> StartAsync(string folder)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Parlune.Server.dll");
        // Port 0 lets the system pick a free port, so the real one has to be read from the output.
        var process = new Process
        {
            StartInfo = new ProcessStartInfo("dotnet", [program, "--data", folder, "--port", "0", "--http", "0", "--dev"])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            },
        };
        var port = new TaskCompletionSource<int>();
        process.OutputDataReceived += (_, line) =>
        {
            // Data is null when the output ends, hence the empty string.
            if (Regex.Match(line.Data ?? "", @"game socket at port (\d+)") is { Success: true } match)
                port.TrySetResult(int.Parse(match.Groups[1].Value));
        };
        process.Start();
        process.BeginOutputReadLine();
        // Nobody looks at the errors, but an unread pipe would fill up and block the server.
        process.BeginErrorReadLine();
        var server = new ServerProcess(process);
        try
        {
            server.Port = await port.Task.WaitAsync(TimeSpan.FromMinutes(2));
            return server;
        }
        catch
        {
            // A server that never reports its port is ended here, not left running.
            server.Dispose();
            throw;
        }
    }

    public void Command(string line) => process.StandardInput.WriteLine(line);

    public void Kill()
    {
        process.Kill();
        // Kill only asks for the end; waiting ensures the process is gone before its folder is
        // used again.
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited)
            Kill();
        process.Dispose();
    }
}
