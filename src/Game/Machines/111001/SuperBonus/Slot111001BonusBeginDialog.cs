/*
 * Lights the star of each kind that has spins, writes the number on it and lines the stars up,
 * then passes the start callback to Await.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>Shows the kinds of stars that have landed, each with its spins.</summary>
public class Slot111001BonusBeginDialog(Node node) : Slot111001FreeSpinBeginDialog(node)
{
    public void InitializeWith(IReadOnlyList<Slot111001BonusGameState.SuperBonusTipsInfo> kinds, Action startCallback)
    {
        var stars = Transform.Need("UI/Stars").Children;
        foreach (var star in stars)
            star.Active = false;
        for (int i = 0; i < kinds.Count; i++)
        {
            // The kind's index picks the child, so the children must stand in the same order as
            // the star ids.
            var star = stars[kinds[i].index];
            var layout = star.Layout!;
            star.Active = true;
            // Centres the row on 0: three stars of width 100 stand at -100, 0 and 100, two at -50
            // and 50, a single one at 0.
            layout.Anchored = new Vector2((i - (kinds.Count - 1) / 2f) * layout.Size.X, 0);
            star.Need<Label>("Spins").Text = kinds[i].count == 1 ? "1 SPIN" : $"{kinds[i].count} SPINS";
        }
        Await(startCallback);
    }
}
