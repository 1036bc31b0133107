/*
 * Shows one duel on screen: fights left, hero, enemy and wheel, whose single reel holds the
 * prizes. When the wheel has stopped, ShowResultEffect marks the winning cell. ResetResultEffect
 * then undoes the darkening and the raised order, while ClearWheelEffect removes the effect nodes.
 * Close does the clearing itself and fades the wheel out.
 */
using System.Globalization;
using Parlune.Engine;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>The screen of one duel: the wheel between the cavalier and his enemy.</summary>
public class FeatureView111002(Node node, ISlotLogicContext context) : SlotView(node)
{
    const string Highlight = "goldParticle";
    const int RaiseOrder = 4;
    const float FadeStepTime = 1 / 30f;
    static readonly int[] FadeOpacities = [210, 175, 125, 100, 50, 25, 0];

    readonly Node blackPanel = node.Need("BlackPanel");

    public PanelView Wheel { get; } = new(node.Need("Slot_111002_FeatureWheel"), hasLinkLayer: false);

    ReelView Reel => Wheel.ReelViews[0];

    public void ShowFightsLeft(int fights) => transform.Need<Label>("vs_left_font").Text = fights.ToString(CultureInfo.InvariantCulture);

    public Node AddHero() => context.AddToMachine("Slot_111002_MainCat", transform.Need("MainCatPoint"));

    public Node AddEnemy(int vsSymbolId)
    {
        // Ids from 1011 to 1014 give 0 to 3: 1012 becomes 1, so the plate shows "king" and the
        // figure is BigEnemy2.
        int kind = vsSymbolId - FirstChallenger;
        var plate = transform.Need<Picture>("panel_king");
        plate.Node.Active = true;
        plate.Sprite = context.PanelSprite($"Slot_111002_feature_panel_{EnemyNames[kind]}");
        return context.AddToMachine($"Slot_111002_BigEnemy{kind + 1}", transform.Need("EnemyPoint"));
    }

    /// <summary>Lights the cell that has won and darkens the others. A tall symbol is held by the row below the centre.</summary>
    public void ShowResultEffect(bool tall)
    {
        // A tall value under the centre fills rows 3 and 2 of the column, and its symbol hangs on
        // the lower of them, row 2.
        var cell = Reel.GetContainerByLogicIndex(tall ? WheelValues.CentreRow - 1 : WheelValues.CentreRow);
        if (cell.GetSymbolGameObject() is { } symbol)
            context.AddToMachine(tall ? "Slot_111002_FeaturePanelJackpot" : "Slot_111002_NumberEffect", symbol).Name = Highlight;
        // The raise is added to the present order, so ResetResultEffect has to run before another
        // cell is lit.
        cell.sortingGroup.Order += RaiseOrder;
        blackPanel.Active = true;
    }

    public void ResetResultEffect()
    {
        Reel.UpdateSymbolContainerViewsSortingOrder();
        blackPanel.Active = false;
    }

    public void ClearWheelEffect()
    {
        foreach (var cell in Reel.SymbolContainerViews)
            cell.GetSymbolGameObject()?.Find(Highlight)?.Destroy();
    }

    public void Close()
    {
        transform.Show("Close");
        var fade = Wheel.Transform.GetOrAdd<Fade>();
        // One step each thirtieth of a second: 210/255 at once, 0 after six steps, at 0.2 seconds.
        foreach (var (step, opacity) in FadeOpacities.Index())
            context.DelayCall(step * FadeStepTime, () => fade.Alpha = opacity / 255f);
        blackPanel.Active = false;
        ClearWheelEffect();
    }
}
