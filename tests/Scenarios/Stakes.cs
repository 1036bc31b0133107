using System.Globalization;
using System.Runtime.CompilerServices;
using Parlune.Engine;
using Parlune.Server.Slots;

namespace Parlune.Scenarios;

/// <summary>Holds every paid spin, as it reaches the server, against what the player sees at that moment and has pressed.</summary>
sealed class Stakes(Game game)
{
    /// <summary>Hornwind's album is no button, and a press on its lock raises the bet to the one that opens it.</summary>
    const string AlbumLock = "collectBtn";

    static readonly string[] betButtons = ["AddButton", "SubButton", "MaxBetButton"];

    readonly ConditionalWeakTable<Button, object> watched = [];
    string? coverAtPress;
    int? spinsSinceStop;

    /// <summary>The bet that the player has chosen last, as he saw it.</summary>
    public string? Chosen { get; private set; }

    public DateTimeOffset ChosenAt { get; private set; }

    /// <summary>The next player has chosen nothing yet.</summary>
    public void Forget() => Chosen = null;

    /// <summary>The player is about to press a node. Only the button itself knows whether a click comes of it.</summary>
    public void Watch(Node node)
    {
        // This press may begin new spins, and the last one may have led to an offer in place of a spin.
        if (View.IsInBar(node))
            (spinsSinceStop, coverAtPress) = (null, null);
        if (node.Name == AlbumLock)
        {
            // Without a lock the press opens the album, and leaves the bet as it is.
            string? before = game.View.Bet;
            node.GetOrAdd<ClickNote>().Clicked = () => Choose(game.View.Bet == before ? Chosen : game.View.Bet);
        }
        if (node.Get<Button>() is not { } button || watched.TryGetValue(button, out _))
            return;
        watched.Add(button, this);
        if (node.Parent?.Name.StartsWith("SelectBetDialog") == true && Finder.LabelBelow(node, "Text2") is { } offer)
            button.Clicked += () => Choose(offer.Text);
        else if (betButtons.Contains(node.Name) && View.IsInBar(node))
            button.Clicked += () => Choose(game.View.Bet);
        else if (node == game.Finder.Find(View.Spin))
            button.Clicked += () => coverAtPress = game.View.Cover?.Path;
        else if (node.Name == "AutoStopButton")
            button.Clicked += () => spinsSinceStop = 0;
    }

    void Choose(string? bet) => (Chosen, ChosenAt) = (bet, game.Host.Stage.Clock.Now);

    public void Check(int machine, Turn turn)
    {
        if (turn.Cost == 0)
            return;
        var view = game.View;
        string bet = turn.Cost.ToString("N0", CultureInfo.InvariantCulture);
        Chosen ??= view.Bet;
        if (view.Machine != machine)
            game.Report($"A spin for {bet} was paid in machine {machine}, while the player was in {view.Machine?.ToString() ?? "none"}.");
        // One that was begun behind a dialog may be sent only after it.
        if ((view.Cover?.Path ?? coverAtPress) is { } cover)
            game.Report($"A spin for {bet} was paid while '{cover}' covered the machine.");
        if (bet != Chosen || bet != view.Bet)
            game.Report($"A spin for {bet} was paid. The player has chosen a bet of {Chosen}, and sees {view.Bet}.");
        // The spin that is due still comes.
        if (spinsSinceStop++ > 0)
            game.Report($"A spin for {bet} was paid after the player had stopped auto spin.");
        coverAtPress = null;
    }

    sealed class ClickNote : Component, IPointerClick
    {
        public Action? Clicked { get; set; }

        void IPointerClick.PointerClick(PointerNotice notice) => Clicked?.Invoke();
    }
}
