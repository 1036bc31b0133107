namespace Hotfix;

/// <summary>The one instance of a class, made when it is first asked for, on whatever thread that is.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly Lock _syncobj = new();
    static volatile T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance is { } made)
                return made;
            lock (_syncobj)
                return _instance ??= new T();
        }
    }

    /// <summary>The instance, if anybody has asked for it yet.</summary>
    public static T? GetInstance() => _instance;
}
