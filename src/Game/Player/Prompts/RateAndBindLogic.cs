using Parlune.Shell;

namespace Hotfix;

/// <summary>Decides when the player is asked to rate the game, to give an e-mail address and to connect an account.</summary>
public sealed class RateAndBindLogic(Client client) : LogicBase(client)
{
    public const string RatedKey = "RateUsYes";

    const string RateTimeKey = "RateUsTime";
    const long SecondsBetweenRatePrompts = 121 * 60 * 60;

    /// <summary>The chain that waits for a binding dialog.</summary>
    Action? endCallBack;

    static IStorage Storage => Client.Storage;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventSpinRoundEnd>(CheckBindEmail, HandlerPriorityWhenSpinEnd.BindEmail));
        listeners.Add(EventBus.Subscribe<EventSpinRoundEnd>(CheckBindFackbook, HandlerPriorityWhenSpinEnd.BindFacebook));
        listeners.Add(EventBus.Subscribe<EventSpinRoundEnd>(CheckPopupRate, HandlerPriorityWhenSpinEnd.RateUs));
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnLobbyReady, HandlerPriorityWhenEnterLobby.BindEmail));
        listeners.Add(EventBus.Subscribe<EventRateAndBindEnd>(_ => InvokeEndCallBack()));
        listeners.Add(EventBus.Subscribe<EventBindEmailEnd>(_ => InvokeEndCallBack()));
        listeners.Add(EventBus.Subscribe<EventLastDialogClose>(_ => OnLastDialogClose()));
    }

    void CheckBindEmail(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        // Devices have the mark of level 25 under "30".
        string? mark = Client.Level?.level switch { 25 => "BindEmail30", 100 => "BindEmail100", 200 => "BindEmail200", _ => null };
        AskOnce(mark != null && !Client.Player.HaveBindEmail ? PlayersKey(mark) : null, RemindBindEmailDialog.Open, next);
    }

    void CheckBindFackbook(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        bool due = Client.Level?.level is 40 or 120 or 250 && !Client.Player.HaveBindFackbook && PTS.FaceBook?.IsAvailable == true;
        AskOnce(due ? $"BindFacebook_Lv{Client.Level!.level}" : null, RemindBindFackbookDialog.Open, next);
    }

    void OnLobbyReady(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler)
    {
        bool due = Client.Get<FeatureGuide>()?.GetGuideStepValue(FreeBonusGuide.WonderSlot2, false) == true
            && !Client.Player.HaveBindEmail && !Storage.HasItem(PlayersKey("LobbyBindEmail"));
        AskOnce(due ? PlayersKey("BindEmailInLobby") : null, RemindBindEmailDialog.Open, next);
    }

    static string PlayersKey(string name) => $"{Client.Player.id}{name}";

    /// <summary>Opens a dialog and holds the chain, unless there is no key or it was asked under that key before.</summary>
    void AskOnce(string? key, Action open, Action next)
    {
        if (key == null || Storage.HasItem(key))
        {
            next();
            return;
        }
        Storage.SetItem(key, 1);
        endCallBack = next;
        open();
    }

    /// <summary>
    /// A prompt that goes with all other dialogs sends no event of its own. The end of the dialog before it may have just
    /// brought it up.
    /// </summary>
    void OnLastDialogClose()
    {
        if (!DialogManager.IsBusy)
            InvokeEndCallBack();
    }

    void InvokeEndCallBack()
    {
        var next = endCallBack;
        endCallBack = null;
        next?.Invoke();
    }

    /// <summary>The round does not wait for this dialog.</summary>
    static void CheckPopupRate(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        if (e.finalWinChips > 0 && !Storage.HasItem(RatedKey) && CountWin(e.finalWinRate))
            DialogManager.ShowDialog<RateUsDialog>("RateUsDialog");
        next();
    }

    /// <summary>
    /// Whether this win is the moment to ask: the first above 200 bets, the fourth above 20, and after both every tenth above 50,
    /// with some days between.
    /// </summary>
    internal static bool CountWin(float rate)
    {
        long now = Utils.ToUnixTime(Launch.Stage.Clock.Now.DateTime);
        bool asks = false;
        if (rate > 200 && Reaches("RateUs200", 1))
        {
            Storage.SetItem(RateTimeKey, (float)now);
            asks = true;
        }
        if (rate > 20 && Reaches("RateUs20", 4))
            asks = true;
        // The last time may lie ahead, if somebody has corrected the clock since.
        if (rate > 50 && Storage.HasItem("RateUs20Yes") && Storage.HasItem("RateUs200Yes")
            && Count("RateUs50") >= 10 && Math.Abs(now - (long)Storage.GetItem(RateTimeKey, 0f)) >= SecondsBetweenRatePrompts)
        {
            Storage.SetItem(RateTimeKey, (float)now);
            Storage.SetItem("RateUs50", 0);
            asks = true;
        }
        return asks;
    }

    /// <summary>Counts a win for a rule that asks only once.</summary>
    static bool Reaches(string rule, int wins)
    {
        if (Storage.HasItem($"{rule}Yes") || Count(rule) != wins)
            return false;
        Storage.SetItem($"{rule}Yes", 1);
        return true;
    }

    static int Count(string key)
    {
        int count = Storage.GetItem(key, 0) + 1;
        Storage.SetItem(key, count);
        return count;
    }
}
