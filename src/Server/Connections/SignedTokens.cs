using System.Security.Cryptography;
using System.Text;

namespace Parlune.Server.Connections;

/// <summary>Checks what the services that stand in for a platform's have signed, such as the store's receipts.</summary>
/// <param name="trustedKeys">Public keys in PEM. Without any, no token is believed.</param>
sealed class SignedTokens(IReadOnlyList<string> trustedKeys)
{
    /// <summary>The token's claims; null unless a trusted key has signed exactly this text for this purpose.</summary>
    public Fields? Read(string purpose, string text, string signature)
    {
        byte[] bytes = new byte[signature.Length];
        if (!Convert.TryFromBase64String(signature, bytes, out int length))
            return null;
        byte[] signed = Encoding.UTF8.GetBytes($"{purpose}\n{text}");
        if (!trustedKeys.Any(key => IsSignedBy(key, signed, bytes.AsSpan(0, length))))
            return null;
        using var claims = Wire.Parse(new(Encoding.UTF8.GetBytes(text)));
        return claims is null ? null : new Fields(claims.RootElement.Clone());
    }

    public static bool IsKey(string pem)
    {
        using var key = ECDsa.Create();
        try
        {
            key.ImportFromPem(pem);
            return true;
        }
        catch (Exception e) when (e is ArgumentException or CryptographicException)
        {
            return false;
        }
    }

    static bool IsSignedBy(string publicKey, byte[] data, ReadOnlySpan<byte> signature)
    {
        using var key = ECDsa.Create();
        key.ImportFromPem(publicKey);
        return key.VerifyData(data, signature, HashAlgorithmName.SHA256);
    }
}
