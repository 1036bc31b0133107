using System.Reflection;

namespace Hotfix;

/// <summary>A manager of which there is one, made on first use on the game's thread, with hooks for its owner to call.</summary>
public abstract class ManagerBase<T> where T : ManagerBase<T>, new()
{
    public static T instance => field ??= new T();

    public virtual void Init() { }
    public virtual void Start() { }
    public virtual void Update() { }
    public virtual void LateUpdate() { }
    public virtual void FixedUpdate() { }
    public virtual void OnApplicationQuit() { }
}

/// <summary>Gives a class the name under which a manager creates it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ManagerAttribute(string value) : Attribute
{
    public string value { get; } = value;
}

public class UIAttribute(string url, bool isDontDestroyOnLoad = false) : ManagerAttribute(url)
{
    public bool isDontDestroyOnLoad { get; } = isDontDestroyOnLoad;
}

public sealed record AttributeData(ManagerAttribute attribute, Type type);

/// <summary>Registers classes under the value of their attribute, and creates them by that value.</summary>
public abstract class ManagerBaseWithAttr<T, TAttribute> : ManagerBase<T>
    where T : ManagerBaseWithAttr<T, TAttribute>, new()
    where TAttribute : ManagerAttribute
{
    readonly Dictionary<string, AttributeData> attributeData = [];

    public virtual void CheckType(Type type)
    {
        if (type.GetCustomAttributes<TAttribute>(inherit: false).FirstOrDefault() is { } attribute)
            SaveAttribute(attribute.value, new AttributeData(attribute, type));
    }

    public void SaveAttribute(string name, AttributeData data) => attributeData[name] = data;

    public virtual AttributeData? GetAtrributeData(string attrValue) => attributeData.GetValueOrDefault(attrValue);

    /// <summary>Null when nothing is registered under the value, or something of another type.</summary>
    public virtual TResult? CreateInstance<TResult>(string attrValue) where TResult : class
    {
        if (GetAtrributeData(attrValue) is { } data)
            return Activator.CreateInstance(data.type, GetInstanceParams(data)) as TResult;
        GameDebugLog.LogError($"没有找到:{attrValue} -{typeof(TResult).Name}");
        return null;
    }

    /// <summary>The arguments of a registered class's constructor.</summary>
    public virtual object[] GetInstanceParams(AttributeData data) => [data.attribute.value];
}
