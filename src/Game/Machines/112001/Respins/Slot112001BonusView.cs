/*
 * Shows the pick of extra respins as a dialog with three envelopes. InitBonusView has to run
 * first: it stores the state and the callback, wires the buttons and plays the opening, after
 * which clicks count. The first click then puts the won number on the clicked envelope and the
 * remaining numbers on the others, and calls back so that the respin handler can close the dialog.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>Three envelopes with extra respins. The answer has decided already: the one that is picked shows what was won.</summary>
public class Slot112001BonusView(Node node) : SlotDialog(node)
{
    static readonly string[] Places = ["GameObject", "GameObject (1)", "GameObject (2)"];

    readonly Node[] btnTransforms = [.. Places.Select(place => node.Need($"UI/{place}/Slot_111003_Button"))];
    MachineState machineState = null!;
    Action callback = null!;
    bool canSelected;

    IEnumerable<Button> Buttons => btnTransforms.Select(envelope => envelope.Need<Button>("Node/Button"));

    /// <param name="picked">Called after the one pick that counts.</param>
    public void InitBonusView(MachineState state, Action picked)
    {
        (machineState, callback) = (state, picked);
        foreach (var (index, button) in Buttons.Index())
            button.Clicked = () => OnSelectedClicked(index);
        AnimationUtil.PlayAnimation(Transform, "Open", PrepareSelectItems);
    }

    void PrepareSelectItems() => canSelected = true;

    void OnSelectedClicked(int index)
    {
        // Clicks during the opening, or after the first pick, end here.
        if (!canSelected)
            return;
        canSelected = false;
        PlaySound("Pick");

        var link = machineState.Link();
        SetReSpinCount(btnTransforms[index], link.extraReSpinTimes);
        AnimationUtil.PlayAnimation(btnTransforms[index], "Selected");

        // An envelope for which the answer has no number stays shut.
        foreach (var (envelope, count) in btnTransforms.Where((_, other) => other != index).Zip(link.extraReSpinTimesList!))
        {
            // The pairs run in order and stop with the shorter side: after a click on index 1,
            // with 5 and 2 left in the list, envelope 0 shows 5 and envelope 2 shows 2.
            SetReSpinCount(envelope, count);
            AnimationUtil.PlayAnimation(envelope, "Disabled");
        }
        callback();
        DisableAllButtons();
    }

    void SetReSpinCount(Node envelope, int count)
    {
        void Show(string path, string sprite) =>
            envelope.Need<Picture>(path).Sprite = machineState.Context.ResourceProvider.FeatureSprite(sprite);

        // A count of 3 gives the sprites ending in _3 and _3an and the plural word; a count of 1
        // gives the singular word.
        string number = $"Slot_112001_bouns_respin_{count}";
        string word = count > 1 ? "Slot_112001_bonus_respin_freespins" : "Slot_112001_bonus_respin_freespin";
        Show("Node/1", number);
        Show("Node/1_1", $"{number}an");
        Show("Node/freespin", word);
        Show("Node/freespin2", $"{word}_an");
    }

    void DisableAllButtons()
    {
        foreach (var button in Buttons)
            button.Interactable = false;
    }
}
