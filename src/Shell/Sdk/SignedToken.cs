using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// What a service that stands in for a platform's vouches for, such as a purchase. It is signed with a key that this
/// installation makes at its first start; a server believes it when it has been given the public half.
/// </summary>
public readonly record struct SignedToken(string Text, string Signature)
{
    /// <param name="purpose">Is signed too, so that a token of one service is worth nothing as another's.</param>
    public static SignedToken Issue(string dataFolder, string purpose, JsonObject claims)
    {
        using var key = OpenKey(dataFolder);
        string text = claims.ToJsonString();
        byte[] signature = key.SignData(Encoding.UTF8.GetBytes($"{purpose}\n{text}"), HashAlgorithmName.SHA256);
        return new SignedToken(text, Convert.ToBase64String(signature));
    }

    public static string PublicKey(string dataFolder)
    {
        using var key = OpenKey(dataFolder);
        return key.ExportSubjectPublicKeyInfoPem();
    }

    static ECDsa OpenKey(string dataFolder)
    {
        string file = Path.Combine(dataFolder, "signing.key");
        if (!File.Exists(file))
        {
            using var made = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            PrivateFile.Write(Path.ChangeExtension(file, "pub"), Encoding.ASCII.GetBytes(made.ExportSubjectPublicKeyInfoPem()));
            PrivateFile.Write(file, Encoding.ASCII.GetBytes(made.ExportPkcs8PrivateKeyPem()));
        }
        return PrivateFile.ReadKey(file, "then you can come back as a guest, but not through the social network");
    }
}
