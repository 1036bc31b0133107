using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Parlune.Content.Audio;

/// <summary>A sound before it is made: its name and what makes it. Its source text and file show when it has changed.</summary>
public sealed record Recipe(string Name, Func<Sound> Make, string Text, string File)
{
    /// <summary>The score, where it is music.</summary>
    public Func<Song>? Score { get; init; }
}

/// <summary>Sounds by name: <c>new() { { "Slot_Click01", () => Button() }, { "Lobby_Bgm", Lounge.Bgm } }</c>.</summary>
public sealed class Recipes(params IEnumerable<Recipe> others) : IEnumerable<Recipe>
{
    readonly List<Recipe> recipes = [.. others];

    public void Add(string name, Func<Sound> make, [CallerArgumentExpression(nameof(make))] string text = "", [CallerFilePath] string file = "") =>
        recipes.Add(new Recipe(name, make, text + Captured(make.Target), file));

    public void Add(string name, Func<Song> score, [CallerArgumentExpression(nameof(score))] string text = "", [CallerFilePath] string file = "") =>
        recipes.Add(new Recipe(name, () => score().Render(), text, file) { Score = score });

    public IEnumerator<Recipe> GetEnumerator() => recipes.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The values that the code takes from outside its text.</summary>
    static string Captured(object? value) => value switch
    {
        null => "",
        string or ValueType => $" {value}",
        Delegate code => $" {code.Method.Name}",
        _ => string.Concat(FieldsOf(value.GetType()).Select(field => Captured(field.GetValue(value)))),
    };

    static IEnumerable<FieldInfo> FieldsOf(Type? type) => type == null ? [] : FieldsOf(type.BaseType)
        .Concat(type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
}
