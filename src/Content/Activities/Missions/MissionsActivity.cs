/*
 * Supplies the daily missions' atlases, dialog templates, sounds and entrance buttons.
 * MissionBoard and MissionRewards build the dialogs, while the two entrances are put together
 * here. Fill chooses between them by the entrance's kind, and the button on the spin panel takes
 * its sizes from the entrance it is given. That button carries named states whose tracks find
 * their nodes by path, such as "MissionBtn/Suo", so a node and the states that mention it must be
 * renamed together.
 */
using Parlune.Content.Audio;
using Parlune.Content.Audio.Effects;
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Missions;

sealed class MissionsActivity() : Activity("Missions")
{
    public override IEnumerable<string> Atlases => ["MissionsAtlas", "MissionsEntranceAtlas"];

    public override IEnumerable<Node> Templates => [MissionBoard.Dialog(), MissionRewards.OfMission(), MissionRewards.OfMilestone()];

    public override Recipes Sounds => new()
    {
        { "Slot_DailyMission", () => Effect.Sparkle() },
        { "Mission_Milestone", () => Effect.Win(tier: 3) },
    };

    /// <summary>
    /// A kind that is not listed gets an empty sequence, so this activity adds nothing to other
    /// entrances.
    /// </summary>
    public override IEnumerable<Node> Fill(Entrance entrance) => entrance.Kind switch
    {
        EntranceKind.BottomMissions => [InLobby()],
        EntranceKind.SpinPanelMissions => [OnSpinPanel(entrance)],
        _ => [],
    };

    static Node InLobby() => LockedEntrance("DailyMissionEntranceView", "DailyMissionBtn", "icon-missions", "MISSIONS",
        Area("LeftTimeObj",
            Image("Plate", "toast", width: 104, height: 22),
            Text("LeftTime_Txt", "", Styles.Gold(16), width: 90)).At(0, -14),
        Badge("NumObj", "", size: 34).At(40, 34));

    static Node OnSpinPanel(Entrance place)
    {
        var ring = Filled("jindu", "MissionsEntranceAtlas/ring", place.Width);
        // The filling is set on the ring's Picture once the node is built. The ! asserts that
        // Filled gave it one; without it this line would throw.
        ring.Get<Picture>()!.Filling = FillKind.Ring;
        float captionSize = place.Portrait ? Styles.SmallestInPortrait : 19;
        // Glow, padlock and check start hidden. "Locked" and "Complete" each swap the icon for one
        // mark and leave the ring alone. With a height of 100 the caption's middle lies at 6 - 50
        // = -44, just inside the lower edge.
        return Area("DaliyMission",
                Image("Light", "glow", place.Width * 1.9f).Hidden(),
                IconButton("MissionBtn", "MissionsEntranceAtlas/dial", place.Width).With(
                    ring,
                    Image("Icon", "icon-missions", place.Width * .6f),
                    Image("Suo", "padlock", place.Width * .55f).Hidden(),
                    Image("CompleteObj", "check", place.Width * .55f).Hidden()),
                Text("Caption", "", Styles.White(captionSize), place.Width + 12).At(0, 6 - place.Height / 2),
                Messages(place))
            .Plays(
                Once("Spin"),
                Once("Locked", Show("MissionBtn/Suo"), Hide("MissionBtn/Icon")),
                Once("Complete", Show("MissionBtn/CompleteObj"), Hide("MissionBtn/Icon")),
                Once("Number", Bump("Caption")),
                Loop("Claim", Show("Light"), Pulse("Light", to: 1.2f), Rattle("MissionBtn/Icon", time: .9f), Pulse("Caption", to: 1.15f)));
    }

    /// <summary>In landscape the button stands in the screen's corner, so its tips open sideways.</summary>
    static Node Messages(Entrance place)
    {
        // The open notice has no closing state, because its Show ends by itself at this time. The
        // locked tip is closed by a state of its own.
        const float unlockedTime = 4;
        return Area("Messages", Tip("LockTipObj", ""), Tip("LockTipObj1", "Daily missions are open!"))
            .Plays(
                Once("Rest"),
                Once("LockedMessageAppear", TipOpens("LockTipObj")),
                Once("LockedMessageClose", TipCloses("LockTipObj")),
                Once("UnLockMessageAppear", Show("LockTipObj1", until: unlockedTime), Grow("LockTipObj1")));

        // The outer parentheses make Hidden apply to both shapes, so neither tip is seen before a
        // state shows it.
        Node Tip(string name, string text) => (place.Portrait
            ? Bubble(name, text, width: 330, height: 66).At(0, place.Height / 2)
            : SideBubble(name, text, width: 290, height: 64, toRight: true).At(place.Width / 2, 10)).Hidden();
    }
}
