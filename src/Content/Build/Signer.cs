using System.Security.Cryptography;
using Parlune.Engine;

namespace Parlune.Content.Build;

/// <summary>Signs catalogs with the developer's own key, which is made when it is needed first and never leaves the home folder.</summary>
sealed class Signer : IDisposable
{
    readonly ECDsa key;

    public Signer(string file)
    {
        if (File.Exists(file))
        {
            key = PrivateFile.ReadKey(file, "then games that trust the old key refuse your content");
            return;
        }
        key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var writer = new StreamWriter(file, options);
        writer.Write(key.ExportPkcs8PrivateKeyPem());
    }

    public static string DefaultFile { get; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.Create), "Parlune.Content", "key.pem");

    /// <summary>What the game's settings need to trust this developer's content.</summary>
    public string PublicKey => Convert.ToBase64String(key.ExportSubjectPublicKeyInfo());

    public byte[] Sign(byte[] bytes) => key.SignData(bytes, HashAlgorithmName.SHA256);

    public void Dispose() => key.Dispose();
}
