namespace Hotfix;

/// <summary>What the game remembers on this device. A set value is saved at once.</summary>
public interface IStorage
{
    void SetItem(string key, int value);
    void SetItem(string key, float value);
    void SetItem(string key, string value);
    int GetItem(string key, int defaultValue);
    float GetItem(string key, float defaultValue);
    string GetItem(string key, string defaultValue);
    bool HasItem(string key);
    void DeleteItem(string key);
    void DeleteAll();
}
