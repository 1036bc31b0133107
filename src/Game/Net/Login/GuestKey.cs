using System.Text;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The guest's only key to his account. Only the game server learns it, so it is not the id that the statistics know.
/// It has a file of its own that is written once: the preferences are rewritten all the time and may get damaged.
/// </summary>
static class GuestKey
{
    const string Format = "N";

    // Earlier versions kept the key in the preferences.
    const string FormerPreference = "GuestId";

    static string FilePath => Path.Combine(Launch.Stage.DataFolder, "guest.key");

    /// <summary>Reads the key, or makes one at the first start. A key that can't be read is never replaced: this throws.</summary>
    public static string Load()
    {
        if (!File.Exists(FilePath))
        {
            string first = Client.Storage.GetItem(FormerPreference, Guid.NewGuid().ToString(Format));
            PrivateFile.Write(FilePath, Encoding.UTF8.GetBytes(first));
        }
        string key = File.ReadAllText(FilePath).Trim();
        return Guid.TryParseExact(key, Format, out _)
            ? key
            : throw new IOException($"{FilePath} is damaged. Restore it from a backup, or remove it to start as a new player.");
    }
}
