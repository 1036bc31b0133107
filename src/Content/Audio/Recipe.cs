using System.Collections;
using System.Runtime.CompilerServices;

namespace Parlune.Content.Audio;

/// <summary>A sound before it is made: its name, and what it is made by, as code and as the text of that code.</summary>
public sealed record Recipe(string Name, Func<Sound> Make, string Text);

/// <summary>Sounds by name: <c>new() { { "Slot_Click01", () => Button() }, { "Lobby_Bgm", Lobby.Bgm } }</c>.</summary>
public sealed class Recipes : IEnumerable<Recipe>
{
    readonly List<Recipe> recipes = [];

    /// <summary>The recipe may use constants only: a sound is made anew when its text or the instruments have changed.</summary>
    public void Add(string name, Func<Sound> make, [CallerArgumentExpression(nameof(make))] string text = "") =>
        recipes.Add(new Recipe(name, make, text));

    public IEnumerator<Recipe> GetEnumerator() => recipes.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
