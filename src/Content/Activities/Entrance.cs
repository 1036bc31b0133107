namespace Parlune.Content.Activities;

/// <summary>The places that the bars keep for activities, with the nodes that the game looks for there.</summary>
public enum EntranceKind
{
    /// <summary>"BuyObj".</summary>
    TitleBuy,

    /// <summary>"PiggyTitleView".</summary>
    TitlePiggy,

    /// <summary>"HotDayEntranceView".</summary>
    TitleHotDay,

    /// <summary>"FbBtn", "FBHeadFrame" and "FBHead"; in the lobby only.</summary>
    TitleSocial,

    /// <summary>"InboxBtn" and "InboxNum": the first row of the title bar's menu.</summary>
    MenuInbox,

    /// <summary>"num", "NewPrize" and "NewMail", on top of the menu's button.</summary>
    MenuMarks,

    /// <summary>"InboxBtn".</summary>
    BottomInbox,

    /// <summary>"DailyMissionEntranceView".</summary>
    BottomMissions,

    /// <summary>"QuestEntranceView".</summary>
    BottomQuest,

    /// <summary>"PiggyBottomEntranceView".</summary>
    BottomPiggy,

    /// <summary>"FreeBonusEntranceView".</summary>
    BottomFreeBonus,

    /// <summary>"DaliyMission".</summary>
    SpinPanelMissions,
}

/// <summary>A place in a bar. The same kind has another size in each title bar.</summary>
public readonly record struct Entrance(EntranceKind Kind, float Width, float Height, bool Portrait = false);
