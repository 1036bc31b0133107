using Parlune.Engine;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>
/// Jackpots on plates that are grey while the bet is too low for them. Each plate is a child with its label "jackpotLevel1"
/// and so on, and may have a "Padlock".
/// </summary>
public class JackpotPlatesView : JackpotView
{
    public static readonly SKColorF LockedColor = new(.6f, .6f, .6f);

    readonly Node[] plates;
    readonly bool[] shownLocked;

    /// <param name="names">The plates from the lowest jackpot up.</param>
    public JackpotPlatesView(Node node, IEnumerable<string> names) : base(node)
    {
        plates = [.. names.Select(name => node.Need(name))];
        shownLocked = new bool[plates.Length];
        foreach (var (level, plate) in plates.Index())
            jackpotLevelTextDict[level + 1] = plate.Need<Label>($"jackpotLevel{level + 1}");
    }

    /// <summary>Greys a piece with all below it, or gives it its colours back.</summary>
    public static void Grey(Node piece, bool locked)
    {
        foreach (var visual in piece.GetAllBelow<Visual>(hidden: true))
            visual.Color = locked ? LockedColor : SKColors.White;
    }

    public override void UpdateJackpotValue()
    {
        base.UpdateJackpotValue();
        for (int level = 0; level < plates.Length; level++)
        {
            bool locked = machineState.Bet.IsJackpotLocked(level);
            if (locked == shownLocked[level])
                continue;
            shownLocked[level] = locked;
            ShowLock(level, locked);
        }
    }

    /// <summary>The bet has crossed a jackpot's limit. Plates begin unlocked.</summary>
    protected virtual void ShowLock(int level, bool locked)
    {
        Grey(plates[level], locked);
        if (plates[level].Find("Padlock") is not { } padlock)
            return;
        padlock.Active = locked;
        Grey(padlock, locked: false);
    }
}
