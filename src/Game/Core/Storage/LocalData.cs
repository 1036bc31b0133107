/*
 * Wraps the shared storage in typed properties and in general methods that take a key. The
 * properties fall back to a default when their key is missing, while the GetItemString, GetItemInt
 * and GetItemFloat methods throw. Nothing is cached here, so each read and write goes to the
 * store.
 */
namespace Hotfix;

/// <summary>Typed access to a fixed set of keys in <see cref="Client.Storage"/>. No feature may use these keys for anything else.</summary>
public sealed class LocalData : Singleton<LocalData>
{
    static IStorage Store => Client.Storage;

    /// <summary>
    /// The f suffix picks the float overload; a plain 0 would compile too, but read the key as an
    /// int.
    /// </summary>
    public float totalBet { get => Store.GetItem("totalBet", 0f); set => SetItem("totalBet", value); }
    public int fte_complete { get => Store.GetItem("fte_complete", 0); set => SetItem("fte_complete", value); }
    /// <summary>
    /// A device that has never saved this reads 1, not 0, and the same goes for musicSwitch.
    /// </summary>
    public int soundSwitch { get => Store.GetItem("sound_switch", 1); set => SetItem("sound_switch", value); }
    public int musicSwitch { get => Store.GetItem("music_switch", 1); set => SetItem("music_switch", value); }
    public string userData { get => Store.GetItem("user_data", ""); set => SetItem("user_data", value); }
    public string rate_status { get => Store.GetItem("rate_status", "0"); set => SetItem("rate_status", value); }
    public string device_id { get => Store.GetItem("device_id", ""); set => SetItem("device_id", value); }

    public void SetItem(string key, string value) => Store.SetItem(key, value);
    public void SetItem(string key, int value) => Store.SetItem(key, value);
    public void SetItem(string key, float value) => Store.SetItem(key, value);

    public string GetItemString(string key) => Store.GetItem(Existing(key), "");
    public int GetItemInt(string key) => Store.GetItem(Existing(key), 0);
    public float GetItemFloat(string key) => Store.GetItem(Existing(key), 0f);

    public void DeleteKey(string key) => Store.DeleteItem(key);
    /// <summary>
    /// Empties the whole store, including keys that other code has put there.
    /// </summary>
    public void ClearAll() => Store.DeleteAll();

    /// <summary>
    /// Hands the key back so that the check runs before the read.
    /// </summary>
    static string Existing(string key) => Store.HasItem(key) ? key : throw new KeyNotFoundException($"There is no {key} in storage");
}
