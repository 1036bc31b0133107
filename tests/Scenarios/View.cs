using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>What a player makes of the screen: where he is, and what he can press.</summary>
sealed partial class View(Stage stage, Finder finder, Hand hand)
{
    public const string Spin = "Canvas/SpinButton";

    // The bars and their menu stay while a feature waits, and never lead on in it.
    static readonly string[] bars = ["SlotSpinUI", "GameTitleUI", "MainMenu"];

    // Eleven Chimes' map has a feature's music, and can be opened between rounds.
    const string openMap = "Map/DiTu";

    public Node? MachineScene => finder.FindShown("SlotSceneView");

    /// <summary>The id of the machine that the player is in; every machine names its reels after it.</summary>
    public int? Machine => MachineScene is { } scene && Finder.ShownBelow(scene).FirstOrDefault(node => Reels().IsMatch(node.Name)) is { } reels
        ? int.Parse(Reels().Match(reels.Name).Groups[1].Value)
        : null;

    public bool Loading => LoadingView != null;

    Node? LoadingView => finder.Shown().Find(node => node.Name.Contains("LoadingView") && node.Parent?.Get<Canvas>() != null);

    /// <summary>What lies over the machine's reels or its spin button, a dialog of its own too; null when the player sees both.</summary>
    public Node? Cover => LoadingView ?? OpenDialogs().LastOrDefault() ?? CoverAt(Vector2.Zero)
        ?? (finder.Find(Spin) is { } button ? CoverAt(Hand.Middle(button)) : null);

    Node? CoverAt(Vector2 place) => stage.Pointer.HitAt(place) is { } hit
        && (MachineScene is not { } scene || !hit.IsBelow(scene) || hit.IsBelow(scene.Find("DialogCanvas")!)) ? hit : null;

    public Node? SpinButton => Pressable(Spin);

    /// <summary>The win on the spin panel; the last round's is still there after it has faded.</summary>
    public string Win => Finder.LabelBelow(SpinPanel, "WinText") is { Alpha: > .01f } label ? label.Text : "";

    /// <summary>A feature's music that can be heard; every machine names it after the kind of feature.</summary>
    public string? FeatureMusic => finder.FindShown(openMap) != null ? null : MachineScene?.GetAllBelow<SoundSource>(hidden: true)
        .FirstOrDefault(source => source is { Playing: true, Volume: > 0, Clip.Name: var clip } && FeatureMusicName().IsMatch(clip))?.Clip!.Name;

    public string? Bet => Finder.LabelBelow(SpinPanel, "BetText")?.Text;

    /// <summary>Minus at the lowest bet and plus at the highest one are switched off.</summary>
    public bool CanChangeBet => (Pressable("NormalBet/AddButton") ?? Pressable("NormalBet/SubButton")) != null;

    Node? SpinPanel => finder.Find(Spin)?.Parent?.Parent;

    public string? Balance => finder.FindShown("CoinObj/CoinTxt")?.Get<Label>()?.Text;

    /// <summary>A dialog of the game lies over the lobby or the machine.</summary>
    public bool HasPopup => LostConnection != null || Dialogs?.Children.Any(node => node.Active) == true;

    /// <summary>The dialog that tells of it lies above all others.</summary>
    public Node? LostConnection => stage.Root.Find("Global/SpecialCanvas/HighPriorityDialog(Clone)");

    // The store's sheet lies above the dialogs, and is left like one.
    Node? Dialogs =>
        stage.Root.Find("Global/PurchaseSheet") ?? stage.Root.Find("Global/AccountSheet") ?? stage.Root.Find("Global/DialogCanvas");

    /// <summary>Without the dim layer, and without those that play their way out.</summary>
    public List<Node> OpenDialogs() =>
        [.. Dialogs?.Children.Where(node => node.Active && node.Name != "Closing" && !node.Name.StartsWith("AlphaBlack")) ?? []];

    public bool IsInPopup(Node node) => Dialogs is { } dialogs && node.IsBelow(dialogs);

    public Node? Pressable(string name) => finder.FindShown(name) is { } node && hand.Obstacle(node) == null ? node : null;

    /// <summary>All that can be pressed now: buttons, and boxes in the world.</summary>
    public List<Node> Targets() => Targets(finder.Shown());

    public List<Node> PopupTargets() => Dialogs is { } dialogs ? Targets(Finder.ShownBelow(dialogs)) : [];

    public List<Node> MachineTargets() => MachineScene is { } scene ? Targets(Finder.ShownBelow(scene).Where(node => !IsInBar(node))) : [];

    /// <summary>A text stands somewhere in the machine, in none of its dialogs or bars.</summary>
    public bool ShowsBesideDialogs(string text) => MachineScene is { } scene && Finder.ShownBelow(scene).Exists(node =>
        node.Get<Label>()?.Text == text && !IsInBar(node) && !node.IsBelow(scene.Find("DialogCanvas")!));

    /// <summary>The machine's dialog that a node is part of.</summary>
    public static Node? DialogOf(Node? node)
    {
        while (node != null && node.Parent?.Name != "DialogCanvas")
            node = node.Parent;
        return node;
    }

    List<Node> Targets(IEnumerable<Node> nodes) => [.. nodes.Where(node => Hand.TakesTaps(node) && hand.Obstacle(node) == null)];

    public static bool IsInBar(Node? node)
    {
        while (node != null && !IsBar(node))
            node = node.Parent;
        return node != null;
    }

    public static bool IsBar(Node node)
    {
        foreach (string bar in bars)
        {
            if (node.Name.StartsWith(bar, StringComparison.Ordinal))
                return true;
        }
        return false;
    }

    [GeneratedRegex(@"^Slot_(\d{6})_Wheel")]
    private static partial Regex Reels();

    [GeneratedRegex("_(Free|Link|Bonus|Scatter|Collect)Bg$")]
    private static partial Regex FeatureMusicName();
}
