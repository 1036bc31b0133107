using System.Numerics;
using Hotfix;
using Parlune.Engine;
using Parlune.Shell;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests;

/// <summary>
/// The client on a stage without a window, with a few templates of the test's own. It stays in the loading scene.
/// Classes that use it belong to the collection of its name, as only one game runs at a time.
/// </summary>
sealed class TestGame : IDisposable
{
    // In Auckland, a minute before summer time begins. In UTC it is the day before.
    static readonly DateTimeOffset start = new(2030, 9, 28, 13, 59, 0, TimeSpan.Zero);
    static readonly TimeZoneInfo auckland = TimeZoneInfo.CreateCustomTimeZone("Auckland", TimeSpan.FromHours(12), null, null, null,
    [
        TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 2, 0, 0), month: 9, week: 5, DayOfWeek.Sunday),
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 3, 0, 0), month: 4, week: 1, DayOfWeek.Sunday)),
    ]);

    readonly HeadlessHost host;

    public TestGame(params Node[] templates) : this(new Settings(), templates) { }

    public TestGame(Settings settings, params Node[] templates)
    {
        var loading = Loading("LoadingView");
        // Without its bar, the loading view waits for ever.
        loading.Find("UI/LoadingBar")!.Active = false;
        Write(Folder, [loading, Panel("CoinFlyParticles"), Panel("ScreenLoadingView", Blocking(Image("circle"))), .. templates]);
        host = new HeadlessHost(new StageOptions
        {
            DataFolder = Folder, ContentFolders = [Folder], Seed = 1, Clock = new Clock(start, auckland),
        });
        Launch.Prepare(Stage, settings);
        Stage.Assets.Open();
        Run(.1);
        new Client().RunGame();
        Run(.1);
    }

    /// <summary>Holds the content and the player's data.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("parlune").FullName;

    public Stage Stage => host.Stage;
    public IReadOnlyList<string> Complaints => host.Complaints;

    public Node? Find(string path) => Stage.Find(path);

    public void Press(string path) => Stage.Find(path)!.Get<Button>()!.Clicked!();

    /// <summary>Clicks the node's middle with the pointer, once the player has seen it: whatever covers it takes the click.</summary>
    public void Click(string path)
    {
        Run(.5);
        var place = Stage.Find(path)!.WorldPosition;
        Stage.Pointer.Move(Stage.Screen.ToScreen(new Vector2(place.X, place.Y)));
        Stage.Pointer.Press();
        Stage.Pointer.Release();
        host.Step();
    }

    public void Run(double seconds) => host.Run(seconds);

    public bool Until(Func<bool> condition, double seconds = 10) => host.RunUntil(condition, seconds);

    public void Dispose()
    {
        DialogManager.CloseAllDialog();
        DialogPopExecutor.CanPopNextDialog = true;
        Client.ViewCtrl.RemoveAllSpecialView();
        Client.ViewCtrl.RemoveSceneView();
        host.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
