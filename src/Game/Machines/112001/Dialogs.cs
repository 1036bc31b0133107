/*
 * Dialogs of the Coinscale machine. The begin and end dialogs answer their caller after their
 * closing animation, so the game goes on once they are gone; the end dialog can also be dressed
 * for a jackpot.
 */
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>Opens free spins and respins.</summary>
public class Slot112001FreeSpinBeginDialog(Node node) : FreeSpinBeginDialog(node)
{
    public override void OnStartClicked() => AnswerAfterClosing("Slot_112001_PopupEnd");
}

/// <summary>Ends free spins and respins, and pays a jackpot.</summary>
public class Slot112001FreeSpinEndDialog(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing("Slot_112001_PopupEnd");

    /// <summary>
    /// The name goes into both sprite names: "grand" gives Slot_112001_jackpotend_grand and
    /// Slot_112001_jackpot_grandbg.
    /// </summary>
    public void ShowJackpot(ISlotResourceProvider resources, string jackpot)
    {
        Show("UI/Grand", resources.FeatureSprite($"Slot_112001_jackpotend_{jackpot}"));
        Show("UI/bg", resources.FeatureSprite($"Slot_112001_jackpot_{jackpot}bg"));
    }

    void Show(string path, Sprite? sprite)
    {
        var picture = Transform.Need<Picture>(path);
        picture.Sprite = sprite;
        // The frame takes the size of each sprite, and shrinks to zero when the sprite is missing.
        picture.Node.Layout!.Size = sprite?.Size ?? Vector2.Zero;
    }
}

/// <summary>Announces that both panels respin.</summary>
public class Slot112001BonusPowerDialog(Node node) : SlotDialog(node)
{
    const float NarrowScreenRise = 50;

    public void AdjustPosOffset()
    {
        // Adds to the present position, so a second call would raise the dialog by another 50.
        if (IsNarrowScreen)
            Transform.Position += Vector3.UnitY * NarrowScreenRise;
    }
}
