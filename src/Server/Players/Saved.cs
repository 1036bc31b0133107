using System.Text.Json.Nodes;
using Parlune.Server.Features;

namespace Parlune.Server.Players;

/// <summary>A kind of state that is stored per player, under a name that never changes.</summary>
interface ISavedState
{
    string Name { get; }

    /// <summary>Null gives the state of a player who has none yet.</summary>
    object Load(string? text);
    string Save(object state);
}

/// <summary>What a feature keeps for each player. A new player has <c>new T()</c>.</summary>
/// <param name="catchUp">
/// Brings the state up to the request's time whenever it is read: ends a period, drops what has expired. It returns an
/// equal state when there is nothing to do.
/// </param>
/// <param name="upgrades">See <see cref="StateFormat{T}"/>.</param>
sealed class Saved<T>(string name, Func<Request, T, T>? catchUp = null, Action<JsonObject>[]? upgrades = null) : ISavedState
    where T : class, new()
{
    readonly StateFormat<T> format = new(upgrades ?? []);

    public string Name => name;

    public T Get(Request request)
    {
        var state = (T)request.Read(this);
        var current = catchUp?.Invoke(request, state) ?? state;
        if (!current.Equals(state))
            Set(request, current);
        return current;
    }

    public void Set(Request request, T state) => request.Write(this, state);

    object ISavedState.Load(string? text) => format.Read(text);
    string ISavedState.Save(object state) => format.Write((T)state);
}
