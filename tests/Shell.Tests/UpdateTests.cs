using System.Security.Cryptography;
using Parlune.Content.Tests;
using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public sealed class UpdateTests : IDisposable
{
    // What follows the code in its file changes nothing but the file.
    static readonly byte[] newModule = [.. TestStage.Module, 1];

    readonly FileServer server = new();
    readonly ECDsa owner = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    public void Dispose()
    {
        server.Dispose();
        owner.Dispose();
    }

    TestStage Play() => new(settings: new Settings
    {
        ContentAddress = server.Address, ContentKey = Convert.ToBase64String(owner.ExportSubjectPublicKeyInfo()),
    });

    void Publish(ECDsa signer)
    {
        var catalog = TestStage.WriteContent(server.Folder, newModule, created: 2);
        File.WriteAllBytes(Path.Combine(server.Folder, Catalog.SignatureName), signer.SignData(catalog, HashAlgorithmName.SHA256));
    }

    static void Restart(TestStage game)
    {
        game.Until("Game 1");
        Launch.Restart();
        game.Run(.1);
        game.Until("Game 1");
    }

    [Fact]
    public void A_restart_brings_a_newer_module()
    {
        using var game = Play();
        Publish(owner);
        Restart(game);
        Assert.Equal(newModule, game.LoadedModule);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_others_have_signed_or_changed_is_not_played()
    {
        using var game = Play();
        using var other = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        Publish(other);
        Restart(game);
        Assert.Equal(TestStage.Module, game.LoadedModule);
        Assert.Single(game.Errors);

        Publish(owner);
        string bundle = Directory.GetFiles(server.Folder, "*.zip").Single();
        var bytes = File.ReadAllBytes(bundle);
        bytes[^30] ^= 1;
        File.WriteAllBytes(bundle, bytes);
        Restart(game);
        Assert.Equal(TestStage.Module, game.LoadedModule);
        Assert.Equal(2, game.Errors.Count());
    }

    [Fact]
    public void A_content_server_that_is_gone_can_be_asked_again()
    {
        using var game = Play();
        game.Until("Game 1");
        Launch.Restart();
        game.Until("PackageBuildInCanvas/CommonDialog");
        Publish(owner);
        game.Click(game.Stage.Find("CommonDialog/Confirm")!);
        game.Until("Game 1");
        Assert.Equal(newModule, game.LoadedModule);
    }
}
