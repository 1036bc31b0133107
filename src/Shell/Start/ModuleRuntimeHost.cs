using System.Reflection;
using System.Runtime.Loader;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// Holds the game module. Each load gets a context of its own and so fresh statics. The engine and the shell are shared
/// by all.
/// </summary>
public static class ModuleRuntimeHost
{
    const string Address = "HotFix";

    static AssemblyLoadContext? context;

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
                Module = NextContext().LoadFromStream(new MemoryStream(asset.Bytes.ToArray()));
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

    /// <summary>
    /// Gives the module before back to the system. The first one of a program stays: code that can be unloaded takes
    /// longer to compile, and a start is to be quick.
    /// </summary>
    static AssemblyLoadContext NextContext()
    {
        if (context is { IsCollectible: true })
            context.Unload();
        return context = new AssemblyLoadContext(Address, isCollectible: Launch.Restarted);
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
}
