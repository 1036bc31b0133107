using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Parlune.Shell;

/// <summary>
/// Stands in for a social network. An account is a name on this installation, and a signed token vouches for it; the
/// same name on another computer is another account, as there is no password to tell its owner by.
/// </summary>
public sealed class PracticeNetwork : FaceBookAdaptor
{
    const string NameKey = "PracticeNetworkName";
    const string TokenPurpose = "account";
    const int IdBytes = 12;

    SignedToken? token;

    public override bool IsAvailable => true;

    static string Name => Launch.Stage.Preferences.Get(NameKey, "");

    public override bool IsLoginIn() => Name.Length > 0;

    public override void Login(Action<string?> onFbLogin)
    {
        if (IsLoginIn())
            Vouch(Name);
        else
            AccountSheet.Show(Launch.Stage, Vouch, cancel: () => onFbLogin(null));

        void Vouch(string name)
        {
            Launch.Stage.Preferences.Set(NameKey, name);
            token = SignedToken.Issue(Launch.Stage.DataFolder, TokenPurpose, new JsonObject { ["id"] = GetFbUserId(), ["name"] = name });
            onFbLogin(GetFbUserId());
        }
    }

    public override void LogOut()
    {
        Launch.Stage.Preferences.Set(NameKey, "");
        token = null;
    }

    public override string? GetFbUserId()
    {
        if (!IsLoginIn())
            return null;
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(SignedToken.PublicKey(Launch.Stage.DataFolder) + Name.ToUpperInvariant()));
        return Convert.ToHexStringLower(hash, 0, IdBytes);
    }

    public override string? GetUserInfoField(string fieldName) => fieldName switch
    {
        "name" when IsLoginIn() => Name,
        "token" => token?.Text,
        "signature" => token?.Signature,
        _ => null,
    };
}
