using System.Reflection;

namespace Hotfix;

/// <summary>Gives a dialog the id by which the queue and the server's pools ask for it, and names its templates.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PopupAttribute(int id, string address, string? portraitAddress = null) : Attribute
{
    public bool AllowMultiInstance { get; init; }

    public DialogInfo InfoFor(Type type) => new(id, type, address, portraitAddress, AllowMultiInstance);
}

/// <summary>A dialog's class and its templates for landscape and, where it has one, for portrait.</summary>
public sealed record DialogInfo(int id, Type type, string address, string? portraitAddress, bool allowMultiInstance);

/// <summary>What a dialog id stands for: the class that has it in its <see cref="PopupAttribute"/>.</summary>
public static class DialogInfoFactory
{
    static readonly Dictionary<int, DialogInfo> infos = typeof(BaseDialog).Assembly.GetTypes()
        .Select(type => type.GetCustomAttribute<PopupAttribute>()?.InfoFor(type))
        .OfType<DialogInfo>()
        .ToDictionary(info => info.id);

    public static DialogInfo? GetInfo(int id) => infos.GetValueOrDefault(id);
}
