using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Parlune.Engine;
using Parlune.Server.Slots;

namespace Parlune.Scenarios;

/// <summary>
/// Reads what a machine shows while a round is played, and holds it against the server's answers: each amount of chips that
/// comes to rest, the counters of respins and picks, the sector under a wheel's pointer, the numbers and names in dialogs, and
/// what the bet has opened.
/// </summary>
sealed partial class Reader(Game game)
{
    // A number rests when it has not changed in three looks, nor moved if it lies on a reel. They come at uneven times, or a
    // rolling reel could bring the same symbol to the same place for each.
    const int LooksToRest = 3;
    static readonly int[] framesBetweenLooks = [8, 11, 13];

    // What was picked flies to its counter first, and a quick player has picked again by then.
    const double SecondsToCount = 1;

    // What a higher bet opens does so with a flourish.
    static readonly TimeSpan timeToOpen = TimeSpan.FromSeconds(1.5);

    static readonly JsonSerializerOptions asSent = new(JsonSerializerDefaults.Web);

    readonly NamedChips named = new();
    readonly Wheels wheels = new();
    readonly Dictionary<Label, Sight> sights = [];

    /// <summary>What no answer has explained yet. The one that confirms a sum may come only after the player has collected it.</summary>
    readonly Dictionary<(Label Label, Vector2 Place), Doubt> doubts = [];

    /// <summary>The sums of the machine's dialogs: a jackpot's stands on its plate, too.</summary>
    readonly HashSet<string> onPlates = [], inDialogsOnly = [];

    JsonElement? lastAnswer;
    long[] opening = [];
    Node? scene;
    bool hasSpun;
    int frames, looks;
    double answeredAt;

    double Now => game.Host.Stage.Clock.Time;

    /// <param name="IsOld">It was there before the reels were spun in this visit.</param>
    record struct Sight(string Text, Vector2 Place, int Looks, bool IsOld, int SeenAt = 0);

    sealed record Doubt(string Text, string Complaint, bool IsOnReels);

    /// <summary>A machine has answered, and the game has not heard it yet: it shows what the last answer has brought.</summary>
    public void Note(IMachine machine, Turn turn)
    {
        if (turn.Cost > 0)
        {
            Settle();
            if (game.Host.Stage.Clock.Now > game.Stakes.ChosenAt + timeToOpen)
                Report(Locks.Fault(game.Finder, turn.Cost, opening));
        }
        else if (lastAnswer is { } last && scene != null && Now > answeredAt + SecondsToCount)
            Report(Counters.Fault(scene, last));
        var answer = JsonSerializer.SerializeToElement(turn.Panel, asSent);
        named.Add(machine, turn, answer);
        wheels.Note(answer, game.Finder);
        (lastAnswer, answeredAt) = (answer, Now);
        hasSpun |= turn.Panel.PanelInfos != null;
    }

    /// <summary>Any feature has answered: the player has entered a machine, or turns the daily wheel.</summary>
    public void Note(object answer)
    {
        if (answer is RoomEntry entry)
        {
            if (entry.SubjectId != named.Machine?.SubjectId)
                Forget();
            var entered = game.Dev.Machines.First(machine => machine.SubjectId == entry.SubjectId);
            var state = JsonSerializer.SerializeToElement(entry, asSent);
            named.Add(entered, entry, state);
            // It tells of a running feature under another name than a spin's answer.
            lastAnswer = JsonSerializer.SerializeToElement(new { entry.FreeSpinInfo, entry.StepSpinInfo, ExtraInfo = entry.EnterExtra }, asSent);
            opening = entry.UnlockTotalBetList;
        }
        else
            wheels.Note(JsonSerializer.SerializeToElement(answer, asSent), game.Finder);
    }

    /// <summary>The round is over, and all that it has shown must have been named.</summary>
    public void Settle()
    {
        Report(doubts.Values.FirstOrDefault(doubt => doubt.IsOnReels || !named.Has(doubt.Text))?.Complaint);
        if (named.Jackpots.Intersect(inDialogsOnly).Except(onPlates).FirstOrDefault() is { } jackpot)
            Report($"A dialog has shown the jackpot \"{jackpot}\", which stood on no plate.");
        ForgetSights();
    }

    /// <summary>Another player comes, or the same one has gone into another machine and left his round behind.</summary>
    public void Forget()
    {
        named.Forget();
        ForgetSights();
    }

    void ForgetSights()
    {
        doubts.Clear();
        onPlates.Clear();
        inDialogsOnly.Clear();
    }

    void Report(string? fault)
    {
        if (fault != null)
            game.Report(fault);
    }

    /// <summary>After each frame.</summary>
    public void Look()
    {
        if (frames-- > 0)
            return;
        frames = framesBetweenLooks[looks++ % framesBetweenLooks.Length];
        var view = game.View;
        if (scene != view.MachineScene)
        {
            scene = view.MachineScene;
            hasSpun = false;
            ForgetRunningSums();
            sights.Clear();
        }
        bool waits = view.HasPopup || (scene != null && ShowsPayTable(scene));
        if (waits)
            StartLooksAnew();
        else if (scene != null)
            Look(scene, null);
        Report(wheels.Fault(machineWaits: waits));
    }

    /// <summary>What the player last saw may have been a sum that was still being added up, and now never comes to its end.</summary>
    void ForgetRunningSums()
    {
        if (sights.Count == 0)
            return;
        int last = sights.Values.Max(sight => sight.SeenAt);
        foreach (var key in doubts.Keys.Where(key => sights.TryGetValue(key.Label, out var sight) && sight.SeenAt == last).ToList())
            doubts.Remove(key);
    }

    /// <summary>Counters and sums that are just being added up stand still while the machine waits.</summary>
    void StartLooksAnew()
    {
        answeredAt = Now;
        foreach (var (label, sight) in sights.Where(item => item.Value.Looks < LooksToRest).ToList())
            sights[label] = sight with { Looks = 0 };
    }

    /// <summary>Behind it, as behind a message, the machine waits, and its reels stand wherever they were.</summary>
    static bool ShowsPayTable(Node scene) =>
        scene.Find("DialogCanvas")?.Children.Any(dialog => dialog.Active && dialog.Name.Contains("PayTable")) == true;

    void Look(Node node, ReelWindow? window)
    {
        if (View.IsBar(node))
            return;
        if (node.Name == ReelWindow.Content)
            window = new ReelWindow(node.Parent!, window);
        if (node.Get<Label>() is { Alpha: > 0 } label && (Amount().IsMatch(label.Text) || IsCount(label)))
            Look(label, window);
        var children = node.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i].Active)
                Look(children[i], window);
        }
    }

    void Look(Label label, ReelWindow? window)
    {
        var world = label.Node.World;
        var place = window == null ? default : new Vector2(MathF.Round(world.M31, 2), MathF.Round(world.M32, 2));
        if (!sights.TryGetValue(label, out var sight) || sight.Text != label.Text || sight.Place != place)
            sight = new Sight(label.Text, place, 0, !hasSpun);
        sight = sight with { Looks = sight.Looks + 1, SeenAt = looks };
        sights[label] = sight;
        if (sight.Looks == LooksToRest && window?.Shows(place) != false)
            Read(label, sight, window);
    }

    void Read(Label label, Sight sight, ReelWindow? window)
    {
        if (IsCount(label))
        {
            Report(lastAnswer is { } answer ? Counters.Fault(label, answer) : null);
            return;
        }
        string path = label.Node.Path;
        bool isInDialog = path.Contains("/DialogCanvas/");
        // Reels that have not been spun in this visit show anything, and a jackpot's plate climbs.
        if ((sight.IsOld && !isInDialog && (window == null || path.Contains("/ReelLayer/")))
            || (!named.JackpotsStand && Plate().IsMatch(path)) || Unnamed().IsMatch(path))
            return;
        if (isInDialog)
        {
            (game.View.ShowsBesideDialogs(sight.Text) ? onPlates : inDialogsOnly).Add(sight.Text);
            Report(Plates.Fault(scene!, View.DialogOf(label.Node)!, sight.Text));
        }
        var cell = IsEnlarged(label.Node) ? null : window?.CellAt(sight.Place);
        var there = cell is { } known ? named.On(known) : null;
        if (there?.Contains(sight.Text) ?? named.Has(sight.Text))
            doubts.Remove((label, sight.Place));
        else
            doubts[(label, sight.Place)] = new Doubt(sight.Text, Complaint(), IsOnReels: there != null);

        string Complaint() => $"After {Now:f1} s '{path}' has shown \"{sight.Text}\""
            + (there == null ? ", which the server has not named." : $" on {cell}. There the server has named {string.Join(" or ", there)}.");
    }

    static bool IsCount(Label label) => int.TryParse(label.Text, out _) && View.DialogOf(label.Node) != null;

    /// <summary>It has left its cell to be looked at.</summary>
    static bool IsEnlarged(Node? node)
    {
        const float muchLarger = 1.5f;
        while (node != null && node.Name != ReelWindow.Content && node.Scale.X < muchLarger)
            node = node.Parent;
        return node?.Scale.X >= muchLarger;
    }

    [GeneratedRegex(@"^(\d{1,3}(,\d{3})+|\d+(\.\d+)?[KMBT])$")]
    private static partial Regex Amount();

    [GeneratedRegex("MachineContext/.*(?i:jackpot|_111001_Title)")]
    private static partial Regex Plate();

    /// <summary>
    /// Pay tables, the bets that open jackpots, sums that only the game itself adds up, and the prizes of wheels, which are
    /// read under the pointer.
    /// </summary>
    [GeneratedRegex("JackpotWin\\d|tree/Bet|betVsTitle|free_title_2|_lbWinChips|JadeWin|LinkCollect|WheelBottomPanel"
        + "|win_times_money|wheel_inside|FeatureWheel")]
    private static partial Regex Unnamed();
}
