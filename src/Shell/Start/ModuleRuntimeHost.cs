using System.Reflection;
using System.Runtime.Loader;
using System.Security.Cryptography;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// Holds the game module. Each load gets a context of its own and so fresh statics; the module before it stays in
/// memory, out of reach. The engine and the shell are shared by all.
/// </summary>
public static class ModuleRuntimeHost
{
    const string Address = "HotFix";
    const string FileName = "HotFix.dll";

    /// <summary>The module that runs now.</summary>
    public static Assembly? Module { get; private set; }

    /// <summary>Loads the module out of the content.</summary>
    public static void LoadHotFix(Action loaded, Action<string> failed)
    {
        Module = null;
        Launch.Stage.Assets.Load(Address).Completed += load =>
        {
            if (load.Get<DataAsset>() is not { } asset)
            {
                failed(load.Error ?? $"'{Address}' is no data.");
                return;
            }
            try
            {
                Init(asset.Bytes.Span);
            }
            catch (Exception exception)
            {
                failed($"The game module can't be loaded: {exception.Message}");
                return;
            }
            finally
            {
                load.Release();
            }
            loaded();
        };
    }

    /// <summary>Calls a static method of the module; nothing happens while there is no module.</summary>
    public static object? Call(string type, string method, params object[] arguments)
    {
        if (Module == null)
            return null;
        var found = Module.GetType(type)?.GetMethod(
            method, BindingFlags.Public | BindingFlags.Static, [.. arguments.Select(item => item.GetType())]);
        return found == null
            ? throw new MissingMethodException(type, method)
            : found.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    // Code that was compiled ahead of time only counts when it comes from a file.
    static void Init(ReadOnlySpan<byte> bytes)
    {
        string modules = Path.Combine(Launch.Stage.DataFolder, "modules");
        string folder = Path.Combine(modules, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        string file = Path.Combine(folder, FileName);
        var context = new AssemblyLoadContext(Address);
        if (!TryStore(file, bytes))
        {
            Module = context.LoadFromStream(new MemoryStream(bytes.ToArray()));
            return;
        }
        Module = context.LoadFromAssemblyPath(Path.GetFullPath(file));
        DropOthers(modules, folder);
    }

    static bool TryStore(string file, ReadOnlySpan<byte> bytes)
    {
        try
        {
            if (!File.Exists(file) || !bytes.SequenceEqual(File.ReadAllBytes(file)))
                PrivateFile.Write(file, bytes);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Launch.Stage.Log.Warning($"The game module can't be stored, so it starts more slowly: {exception.Message}");
            return false;
        }
    }

    static void DropOthers(string modules, string current)
    {
        foreach (string folder in Directory.GetDirectories(modules))
        {
            if (folder == current)
                continue;
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // A module that still runs can't be deleted everywhere; the next start does it.
            }
        }
    }
}
