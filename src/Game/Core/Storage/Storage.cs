/*
 * Implements IStorage on the engine's preferences by passing each call straight through, so
 * defaults and saving are left to them.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public sealed class Storage : IStorage
{
    /// <summary>
    /// Fetched while the object is constructed, so Launch.Stage must be there before that; later
    /// calls keep using this same object.
    /// </summary>
    readonly Preferences preferences = Launch.Stage.Preferences;

    public void SetItem(string key, int value) => preferences.Set(key, value);
    public void SetItem(string key, float value) => preferences.Set(key, value);
    public void SetItem(string key, string value) => preferences.Set(key, value);
    public int GetItem(string key, int defaultValue) => preferences.Get(key, defaultValue);
    public float GetItem(string key, float defaultValue) => preferences.Get(key, defaultValue);
    public string GetItem(string key, string defaultValue) => preferences.Get(key, defaultValue);
    public bool HasItem(string key) => preferences.Has(key);
    public void DeleteItem(string key) => preferences.Delete(key);
    public void DeleteAll() => preferences.DeleteAll();
}
