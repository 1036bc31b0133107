/*
 * Builds all groups of the game once and plays the result in headless stages. Play asks for the
 * built folder, so the first test that needs a player sets off the build and the others reuse it.
 * The theories take their cases from Groups.All or from lists of template paths, and each test
 * opens a player of its own.
 */
using System.Numerics;
using Parlune.Content.Build;
using Parlune.Content.Machines;
using Parlune.Engine;
using SkiaSharp;
using Xunit;

namespace Parlune.Content.Tests;

/// <summary>The game's own content, as it is delivered.</summary>
public sealed class ContentTests
{
    /// <summary>
    /// Lazy runs the build once even when several tests ask at the same time. If it throws, the
    /// same exception is given to each test that asks later.
    /// </summary>
    static readonly Lazy<string> built = new(() =>
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "content");
        using var signer = new Signer(Signer.DefaultFile);
        new Builder(folder, new Cache(Cache.DefaultFolder), signer, Console.Out).Build(Groups.All, module: null, onlySome: false);
        return folder;
    });

    /// <summary>
    /// The cases come from the groups themselves, so a new group is tested without a change here.
    /// </summary>
    public static TheoryData<string> Labels => new(Groups.All.Select(group => group.Label));

    [Theory]
    [MemberData(nameof(Labels))]
    public void Everything_under_a_label_loads_shows_and_plays_its_states(string label)
    {
        using var player = Play();
        // The load may bring other assets than templates, such as atlases; OfType below passes
        // over them.
        var load = player.Finish(player.Assets.LoadLabel(label));
        Assert.Null(load.Error);
        var canvas = new Node("Canvas", player.Stage.Root);
        canvas.Add<Canvas>();
        foreach (var template in load.Items.Select(item => item.Content).OfType<Node>())
        {
            var copy = template.Copy(canvas);
            player.Run(.1);
            // Animators under inactive nodes are included, so states of parts that start hidden
            // are played too.
            foreach (var animator in copy.GetAllBelow<Animator>(hidden: true))
            {
                foreach (var state in animator.States)
                {
                    animator.Play(state.Name);
                    player.Run(.05);
                }
            }
            // Drawing brings out faults that running alone would not. They are gathered in
            // Complaints and checked once, after the last template.
            player.Draw();
            copy.Destroy();
        }
        Assert.Empty(player.Complaints);
    }

    public static TheoryData<string> Machines => new(Groups.All.OfType<Machine>().Select(machine => machine.Label));

    /// <summary>A wall stands behind each scene and takes every press that reaches it. It is hidden where its colour makes no difference.</summary>
    [Theory]
    [MemberData(nameof(Machines))]
    public void What_a_cut_scene_hides_can_not_be_pressed_until_it_has_gone(string label)
    {
        // Seconds between two looks at the screen; a shorter gap finds briefer openings but draws
        // more pictures.
        const double step = .1;
        using var player = Play();
        // Labels that start with Slot_112 are played in portrait, the others in landscape.
        player.Stage.Screen.Turn(portrait: label.StartsWith("Slot_112", StringComparison.Ordinal));
        var scenes = player.Finish(player.Assets.LoadLabel(label)).Items.Select(item => item.Content).OfType<Node>()
            .SelectMany(template => template.GetAllBelow<Animator>(hidden: true)).Where(IsCutScene);
        // The wall is what a press hits when the scene lets it through, so finding its node means
        // that the press was not stopped.
        var wall = new Node("Wall", player.Stage.Root) { Scale = new Vector3(50) }.Add<Picture>();
        wall.TakesHits = true;
        foreach (var scene in scenes)
        {
            var copy = scene.Node.Copy(player.Stage.Root);
            copy.Active = true;
            var animator = copy.Get<Animator>()!;
            foreach (var state in animator.States)
            {
                animator.Play(state.Name);
                // The steps add up to at least the length of the clip: one of .25 seconds gets
                // three steps, which is .3 seconds. The check after the loop thus sees the state
                // at its end.
                for (double time = 0; time < state.Clip.Length; time += step)
                {
                    player.Run(step);
                    // If a white and a black wall give the same colours at the places, the scene
                    // covers the wall there and must stop presses. Under a half transparent scene
                    // the two pictures differ, and nothing is asserted for that step.
                    if (ColorsBefore(SKColors.White).SequenceEqual(ColorsBefore(SKColors.Black)))
                        Assert.DoesNotContain(wall.Node, Pressed());
                }
                // Once the state has run out, a press at any of the places must reach the wall,
                // even if the scene is still active but invisible.
                Assert.All(Pressed(), node => Assert.Equal(wall.Node, node));
            }
            copy.Destroy();
        }

        // Evaluated anew on each call, for the 25 places at the present moment.
        IEnumerable<Node?> Pressed() => places.Select(place => player.Stage.Pointer.HitAt(player.Stage.Screen.ToWorld(Pixel(place))));

        SKColor[] ColorsBefore(SKColor color)
        {
            wall.Color = color;
            using var picture = player.Picture();
            using var pixels = picture.PeekPixels();
            // Places count upwards from the bottom and picture rows downwards from the top, hence
            // 1 - Y: a place at .95 is read a twentieth of the height below the top edge.
            return [.. places.Select(place => pixels.GetPixelColor((int)(place.X * picture.Width), (int)((1 - place.Y) * picture.Height)))];
        }

        Vector2 Pixel(Vector2 place) => place * new Vector2(player.Stage.Screen.Width, player.Stage.Screen.Height);
    }

    /// <summary>Parts of the screen's width and height, also in the corners, where the way home and the spin button are.</summary>
    static readonly Vector2[] places =
        [.. from x in (float[])[.05f, .3f, .52f, .7f, .95f] from y in (float[])[.1f, .3f, .52f, .7f, .95f] select new Vector2(x, y)];

    /// <summary>
    /// A cut scene's first state does not loop, and it owns a visual in the UI layer at the cut
    /// scene order. Comparing the visual's own animator keeps an outer animator from counting
    /// because of a scene nested in it. The animator must have at least one state.
    /// </summary>
    static bool IsCutScene(Animator animator) => !animator.States[0].Loop && animator.Node.GetAllBelow<Visual>(hidden: true)
        .Exists(visual => (visual.Layer, visual.Order) == (Layers.UI, Orders.CutScene) && visual.Node.GetAbove<Animator>() == animator);

    /// <summary>What the game looks for in the templates, by path.</summary>
    [Theory]
    [InlineData("LoadingView", "UI/LoadingBar/ProgressBar:Picture UI/LoadingBar/TipText:Label ContactUsBtn:Button body")]
    [InlineData("ScreenLoadingView", "circle:Picture")]
    [InlineData("CommonDialog", "Title:Label Content:Label Yes:Button No:Button Confirm:Button Yes/Text:Label No/Text:Label Confirm/Text:Label")]
    [InlineData("HighPriorityDialog", "Title:Label Content:Label Yes:Button No:Button Confirm:Button Yes/Text:Label No/Text:Label Confirm/Text:Label")]
    [InlineData("SelectDialog", "closeBtn:Button Title:Label ScrollView/Viewport/Content/SelectItem/ItemDesc:Label ScrollView/Viewport/Content/SelectItem/SelectButton:Button")]
    [InlineData("SystemTextTips", "Text:Label TextMask:Picture")]
    [InlineData("LoginView", "guestBtn:Button facebookBtn:Button ContactUsBtn:Button")]
    [InlineData("ImportantNotice", "AgreeBtn:Button DisagreeBtn:Button PrivacyBtn:Button TremBtn:Button")]
    [InlineData("MachineLoadingView_111001", "UI/LoadingBar/ProgressBar:Picture UI/Back/Button:Button UI/tips body")]
    [InlineData("MachineLoadingView_112007", "UI/LoadingBar/ProgressBar:Picture UI/Back/Button:Button UI/tips body")]
    public void Templates_have_what_the_game_binds(string address, string paths)
    {
        using var player = Play();
        var template = player.Finish(player.Assets.Load(address)).Get<Node>()!;
        Assert.Equal(address, template.Name);
        // Entries are parted by spaces, and a colon parts a path from a component.
        // "Yes/Text:Label" wants a node Text under Yes with a component whose type is named
        // exactly Label; "body" only wants the node.
        Assert.All(paths.Split(' '), path =>
        {
            var parts = path.Split(':');
            var node = template.Find(parts[0]);
            Assert.NotNull(node);
            Assert.True(parts.Length == 1 || node.Components.Any(component => component.GetType().Name == parts[1]), $"{path} is missing");
        });
    }

    [Fact]
    public void The_way_back_to_the_lobby_offers_no_way_back()
    {
        // The machine loading views must have a button at this same path; this view must not.
        using var player = Play();
        Assert.Null(player.Finish(player.Assets.Load("LoadingView")).Get<Node>()!.Find("UI/Back/Button"));
    }

    [Fact]
    public void The_coin_has_all_its_frames()
    {
        using var player = Play();
        var atlas = player.Finish(player.Assets.Load("MainUIAtlas")).Get<Atlas>()!;
        // The frames run from 00 to 24 with two digits, so frame 3 is system_reward_coins_03. The
        // picture behind the entry is checked as well as the entry.
        Assert.All(Enumerable.Range(0, 25), frame => Assert.NotNull(atlas[$"system_reward_coins_{frame:00}"]?.Image));
    }

    /// <summary>
    /// Players share one data folder in the temporary directory, which outlives the test run.
    /// </summary>
    static TestPlayer Play() => new(built.Value, Path.Combine(Path.GetTempPath(), "content-tests-data"));
}
