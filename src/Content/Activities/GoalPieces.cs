using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities;

/// <summary>What the guide, the missions and the quest have in common.</summary>
static class GoalPieces
{
    const float TipTime = .2f;

    /// <summary>A light that turns behind a prize, with sparks.</summary>
    public static Node Rays(float size) => Area("Rays",
            Image("Light", "glow", size),
            CoinBurst.Sparks("Sparks", count: 10, rate: 7))
        .Plays(Loop("Idle", Turn("Light")));

    /// <summary>A bubble with the child "Text" that lies to the right of (0, 0) and points there, or to the left of it.</summary>
    public static Node SideBubble(string name, string text, float width, float height, bool toRight)
    {
        const float tipSize = 44;
        const float gap = 26;
        float side = toRight ? 1 : -1;
        float middle = side * (gap + width / 2);
        return Area(name,
            Image("Bubble", "bubble-light", width, height).BordersScaled(.8f).At(middle, 0),
            Image("Tip", toRight ? "bubble-tip-light-left" : "bubble-tip-light-right", tipSize).At(side * (gap - 8), 0),
            Paragraph("Text", text, Styles.Ink(Styles.SmallestInPortrait), width - 30, height - 14).At(middle, 0));
    }

    /// <summary>A hidden tip pops up.</summary>
    public static Track[] TipOpens(string path) => [.. Show(path), .. Grow(path, time: TipTime)];

    public static Track[] TipCloses(string path) =>
        [.. Show(path, until: TipTime), .. Scale(path, new Key(0, 1), new Key(TipTime, 0, KeyCurve.In))];

    /// <summary>Rocks quickly for a moment, then rests until the time is over.</summary>
    public static Track[] Rattle(string path, float time = .5f) =>
        Move(path, Channel.Rotation, new(0, 0), new(.08f, 8), new(.18f, -8), new(.28f, 6), new(.38f, -4), new(.46f, 0), new(time, 0));

    /// <summary>A button of the lobby's bottom bar with an open and a locked look.</summary>
    public static Node LockedEntrance(string name, string button, string icon, string caption, params IEnumerable<Node> marks)
    {
        const string tip = "LockObj/LockTipObj";
        var locked = Entrances.BottomButton($"{button}1", icon, caption);
        locked.Find("Icon")!.Tinted("#8878a8");
        var bubble = Bubble("LockTipObj", "", width: 240, height: 64).At(0, 44).Hidden();
        bubble.Find("Text")!.Name = "lobby_LockTipTxt1";
        return Area(name,
                Area("NormalObj", [Entrances.BottomButton(button, icon, caption), .. marks]).Hidden(),
                Area("LockObj",
                    locked,
                    Image("lobby_Suo", "padlock", 42).At(28, 2),
                    bubble))
            .Plays(
                Once("LockNormal"),
                Once("UnLock", Show("NormalObj"), Hide("LockObj")),
                Once("LockAppear", TipOpens(tip), Rattle("LockObj/lobby_Suo")),
                Once("LockClose", TipCloses(tip)));
    }

    /// <summary>Lies above the reels and below the title bar and the spin panel.</summary>
    public static Canvas BelowBars() => new() { SortsItself = true, Layer = Layers.UI, Order = -1 };
}
