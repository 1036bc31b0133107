/*
 * Runs the game against a local file server to check when a restart swaps in a published module.
 * Each test starts the stage with the owner's public key in its settings, publishes a patched
 * module with a signed catalog, restarts, then asks the running module for its edition. The server
 * folder and owner key are shared by the helpers within a test and released in Dispose.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Parlune.Content.Tests;
using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public sealed class UpdateTests : IDisposable
{
    const string FirstEdition = "first edition";
    const string NextEdition = "later edition";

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

    static object? Edition => ModuleRuntimeHost.Call("Hotfix.HotfixLaunch", "Edition");

    void Publish(ECDsa signer)
    {
        // Both texts have 13 characters, so 26 bytes of UTF-16 are overwritten in place and
        // nothing else in the module moves. Texts of different lengths would break this.
        var module = TestStage.Module;
        int text = module.AsSpan().IndexOf(Encoding.Unicode.GetBytes(FirstEdition));
        Encoding.Unicode.GetBytes(NextEdition).CopyTo(module, text);
        var catalog = TestStage.WriteContent(server.Folder, module, created: 2);
        File.WriteAllBytes(Path.Combine(server.Folder, Catalog.SignatureName), signer.SignData(catalog, HashAlgorithmName.SHA256));
    }

    /// <summary>
    /// The first wait lets the initial launch finish. The short run gives the restart time to
    /// begin, so that the last wait doesn't match the old screen.
    /// </summary>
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
        Assert.Equal(NextEdition, Edition);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_others_have_signed_or_changed_is_not_played()
    {
        using var game = Play();
        using var other = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        Publish(other);
        Restart(game);
        Assert.Equal(FirstEdition, Edition);
        Assert.Single(game.Errors);

        Publish(owner);
        string bundle = Directory.GetFiles(server.Folder, "*.zip").Single();
        var bytes = File.ReadAllBytes(bundle);
        // One bit changes after signing, so the catalog's signature still holds but the bundle no
        // longer matches what was published.
        bytes[^30] ^= 1;
        File.WriteAllBytes(bundle, bytes);
        Restart(game);
        Assert.Equal(FirstEdition, Edition);
        // Errors add up over the test: one from the foreign signature, one from the changed
        // bundle.
        Assert.Equal(2, game.Errors.Count());
    }

    [Fact]
    public void A_content_server_that_is_gone_can_be_asked_again()
    {
        using var game = Play();
        game.Until("Game 1");
        // Nothing has been published yet, so this restart ends in the dialog.
        Launch.Restart();
        game.Until("PackageBuildInCanvas/CommonDialog");
        Publish(owner);
        game.Click(game.Stage.Find("CommonDialog/Confirm")!);
        game.Until("Game 1");
        Assert.Equal(NextEdition, Edition);
    }

    [Fact]
    public void What_is_on_this_computer_is_asked_without_the_proxy()
    {
        var proxy = HttpClient.DefaultProxy;
        // Requests sent through this proxy would fail. The setting is process-wide, hence the
        // saved value.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        using var game = Play();
        Publish(owner);
        Restart(game);
        string? answer = null;
        Web.Get($"{server.Address}{Catalog.FileName}", TimeSpan.FromSeconds(10), text => answer = text);
        game.Until(() => answer != null);
        HttpClient.DefaultProxy = proxy;
        Assert.Equal(NextEdition, Edition);
    }
}
