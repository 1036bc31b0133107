/*
 * Builds the quest map dialog as a tree of nodes with named clips. Dialog puts Content into a
 * clipped view that scrolls sideways, and Content sets machines and chests in turn along the road,
 * at the x that PlaceX works out. Machine and Chest each carry clips for their resting states and
 * for the changes between them. Those clips find their parts by node path, so a node can't be
 * renamed without changing the paths too. No progress is kept here; what a place shows depends on
 * which clip is played on it.
 */
using System.Numerics;
using Parlune.Content.Lobby;
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Quest;

/// <summary>The quest's map: three lands side by side, and a road with six machines and six chests in turn.</summary>
static class QuestMap
{
    const string Atlas = "QuestAtlas/";
    const int Lands = 3;
    const int Places = 12;
    /// <summary>
    /// Four places fill one land, as 4 × 337.5 = 1350, so a change to this width or to PlaceStep
    /// needs the other changed with it.
    /// </summary>
    const float LandWidth = 1350;
    const float MapWidth = 4049;
    const float RoadY = -176;
    /// <summary>
    /// About half a step in from the left edge. The last place, at 169 + 11 × 337.5 = 3881.5, then
    /// keeps nearly the same distance from the right edge at 4049.
    /// </summary>
    const float FirstPlaceX = 169;
    const float PlaceStep = 337.5f;
    const float MachineY = -206;
    const float ChestY = -126;
    const float ButtonY = -62;
    /// <summary>
    /// The path from a machine's root to the node that MachinePicture returns. The clips add
    /// "/Ring" or "/Key" to it, so it must match the names in both methods.
    /// </summary>
    const string Picture = "CCNode_1/_spSubjectBg";

    /// <summary>
    /// The title, prize, help button and progress bar are siblings of the scroll view, so they stay
    /// put while the map moves. The "Open" clip has no motion of its own, while "Close" fades the
    /// whole dialog out.
    /// </summary>
    public static Node Dialog() => View("dovid_quest_main_ui",
        Shade("ScrollView", "#3a1478").Blocking().With(new ScrollView { Horizontal = true, Vertical = false }).With(
            View("Viewport", Content()).With(new ClipArea())),
        View("_nodeTitleReward",
            Ribbon("Ribbon", Paint.Purple, 500, 104).At(0, 248),
            Text("Title", "PALACE ROAD", Styles.Gold(40), width: 320).At(0, 254),
            Area("CCNode_2",
                Panel("Panel", 300, 116).BordersScaled(.5f),
                Image("Treasure", "DovidQuestAtlas/treasure", 92).At(-92, 0),
                Text("Caption", "Final prize", Styles.Lilac(20), width: 170).At(46, 18),
                Text("_lbFinalRewards", "", Styles.Gold(28), width: 170).At(46, -16)).At(-524, 238),
            Area("CCMenu", IconButton("_btnHow", "round-help", 62)).At(643, -337)),
        Image("_nodeTitleRewardLine", "bar-frame", width: 420, height: 44).At(0, -338).With(
            Filled("ProgressBar", Atlas + "bar", width: 398, height: 24),
            Text("Text", "", Styles.White(21))),
        TitleBar.MainMenuTop())
        .Plays(Once("Open"), Once("Close", FadeOut()));

    /// <summary>A machine's key picture on a disc, with its logo below. The game puts in those of the right machine.</summary>
    public static Node MachinePicture() => Area("_spSubjectBg",
        Image("Disc", "DovidQuestAtlas/flagstone_111001"),
        Image("Ring", "DovidQuestAtlas/ring-now"),
        Image("Key", "DovidQuestAtlas/dovid_quest_main_111001"),
        Field("Plate", 204, 94).At(0, -92),
        Image("Logo", "DovidQuestAtlas/logo_111001").Scaled(.9f).At(0, -92));

    /// <summary>
    /// Runs from back to front: lands, roads, palace, places. Indexes count from 0 but node names
    /// from 1, so i = 0 is the machine CCNode_1 and i = 1 the chest CCNode_2. The last index, 11,
    /// is odd and so a chest, made larger (170 instead of 132) and set below the palace at the same
    /// x.
    /// </summary>
    static Node Content()
    {
        var lands = Enumerable.Range(0, Lands);
        var content = Area("Content", FromLeftEdge(Area("_nodeAll",
        [
            .. lands.Select(i => Image($"Land{i + 1}", $"{Atlas}land-{i + 1}").At(LandWidth * (i + .5f), 0)),
            .. lands.Select(i => Image($"Road{i + 1}", Atlas + "path").At(LandWidth * (i + .5f), RoadY)),
            Image("Palace", Atlas + "palace", 340).At(PlaceX(Places - 1), ChestY + 170),
            Area("_nodePoints", Enumerable.Range(0, Places).Select(i => i % 2 == 0
                ? Area($"CCNode_{i + 1}", Machine()).At(PlaceX(i), MachineY)
                : Area($"CCNode_{i + 1}", Chest(size: i == Places - 1 ? 170 : 132)).At(PlaceX(i), ChestY))),
        ])));
        // Puts the map's own left edge on the pin that FromLeftEdge sets. With a pivot in the
        // middle, half of the map would lie to the left of the start.
        content.Layout!.Pivot = new Vector2(0, .5f);
        return FromLeftEdge(content.Sized(MapWidth, Screen.Short));
    }

    /// <summary>
    /// Fixes a node to the middle of its parent's left edge. Content uses it for the map itself and
    /// for "_nodeAll" inside it, so x counts from the map's left edge.
    /// </summary>
    static Node FromLeftEdge(Node node) => node.Pinned(0, .5f).At(0, 0);

    static float PlaceX(int place) => FirstPlaceX + PlaceStep * place;

    static Node Base() => Image("Base", Atlas + "base-locked", 200).At(0, -12);

    /// <summary>
    /// One frame that lasts no time acts as a plain change of sprite, so a clip can set a state's
    /// picture beside its motions.
    /// </summary>
    static Track[] Look(string path, string sprite) => Frames(path, seconds: 0, sprite);

    static Node Machine()
    {
        const float pictureY = 112;
        // Shared by the lasting state and the clip that leads into it, so the picture doesn't jump
        // when "lock_unlock" hands over to "unlock". The tracks in done do the same for
        // "unlock_finished" and "finished".
        Track[] now = [.. Look("Base", Atlas + "base-now"), .. Show("CCNode_3/_btnSpin"), .. Show("Rays")];
        Track[] done = [.. Look("Base", Atlas + "base-done"), .. Look($"{Picture}/Ring", "DovidQuestAtlas/ring-done"), .. Show("Check")];
        // As built, the node already looks locked: grey parts aside, the rays, check, burst and
        // play button are hidden. The "lock" clip therefore changes just the ring and the key's
        // alpha. "_btnSpinMask" has a button of its own and no clip hides it, whereas "_btnSpin"
        // appears with the tracks in now.
        return Area("CCBFile",
                Rays(380).At(0, pictureY).Hidden(),
                Base(),
                Area("CCNode_1", MachinePicture()).At(0, pictureY),
                Area("CCNode_2", Padlock()).At(0, pictureY),
                Image("Check", "check", 66).At(78, pictureY + 60).Hidden(),
                CoinBurst.Sparks("Burst", count: 30).At(0, pictureY).Hidden(),
                Area("CCNode_3",
                    HitArea("_btnSpinMask", 200, 220).At(0, pictureY).With(new Button()),
                    Button("_btnSpin", "PLAY", Paint.Green, width: 170, height: 62).At(0, ButtonY).Hidden()))
            .Plays(
                Once("lock",
                    Look($"{Picture}/Ring", "DovidQuestAtlas/ring-locked"),
                    Move($"{Picture}/Key", Channel.Alpha, new Key(0, .45f))),
                Loop("unlock", now, Bob("CCNode_1", height: 10, time: 1.6f)),
                Once("finished", done),
                Then("unlock_finished", "finished", done,
                    Show("Burst"),
                    Bump("CCNode_1", to: 1.25f, time: .9f),
                    Grow("Check", at: .6f, time: .5f)),
                Then("lock_unlock", "unlock", now, Show("Burst", from: .6f), Grow("Rays", at: .6f), Grow("CCNode_3", at: .8f, time: .4f)));
    }

    /// <summary>
    /// Has its own clips, which the machine's clips don't start. In "lock_unlock" the lock doubles
    /// in size from .5 to .9 while it fades over the same .4 seconds, so it's gone just as it
    /// reaches full size.
    /// </summary>
    static Node Padlock() => Area("_ccbLock", Image("Lock", "padlock", 84)).Plays(
        Once("lock"),
        Once("unlock", Hide("Lock")),
        Once("shake", Rattle("Lock")),
        Once("lock_unlock", Rattle("Lock"), Scale("Lock", new Key(.5f, 1), new Key(.9f, 2)), FadeOut("Lock", at: .5f, time: .4f)));

    static Node Chest(float size)
    {
        // Lifts the chest's middle by half its size, so chests of 132 and 170 (middles at 66 and
        // 85) stand on the same base.
        float chestY = size / 2;
        Track[] waits = [.. Look("Base", Atlas + "base-now"), .. Show("Rays"), .. Show("_btnClaim")];
        Track[] done = [.. Look("Base", Atlas + "base-done"), .. Show("Check")];
        // The reward tip sits at the chest's full size above the base and has separate clips, so
        // it can open and close in any state of the chest. "finished" swaps in the empty chest;
        // "claim_finished" first shows the open one with the coins.
        return Area("CCBFile",
                Rays(340).At(0, chestY).Hidden(),
                Base(),
                Image("Chest", Atlas + "chest", size).At(0, chestY),
                Image("Check", "check", 60).At(size / 2, 26).Hidden(),
                CoinBurst.Coins("Coins").At(0, chestY).Hidden(),
                HitArea("_btnClaimMask", 170, 170).At(0, chestY).With(new Button()),
                Button("_btnClaim", "CLAIM", Paint.Green, width: 170, height: 62).At(0, ButtonY).Hidden(),
                Area("_ccbRewardTips", Bubble("Bubble", "", width: 150, height: 64).Hidden()).At(0, size)
                    .Plays(Once("rest"), Once("appear", TipOpens("Bubble")), Once("disappear", TipCloses("Bubble"))))
            .Plays(
                Once("normal"),
                Loop("claim", waits, Rattle("Chest", time: 1.4f)),
                Once("finished", done, Look("Chest", Atlas + "chest-empty")),
                Then("normal_claim", "claim", waits, Grow("Rays"), Bump("Chest", to: 1.3f, time: .7f), Grow("_btnClaim", at: .3f)),
                Then("claim_finished", "finished", done,
                    Look("Chest", Atlas + "chest-open"),
                    Show("Coins"),
                    Grow("Check", at: .6f, time: .4f)));
    }
}
