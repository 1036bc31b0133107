/*
 * Binds the free spin and jackpot dialogs to their nodes by path and gives their buttons a sound.
 * Each click handler plays it and then calls AnswerAfterClosing, which leaves the answer to the
 * base dialog. The jackpot dialog gets its amount and callback through InitializeWith after it is
 * opened. ShowSuperTitle is called from outside, by the steps that open the free spin dialogs.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.EmberRoost;

static class SuperTitle
{
    /// <summary>Free spins that the eggs have brought are called SUPER BONUS.</summary>
    public static void ShowSuperTitle(this SlotDialog dialog)
    {
        var ui = dialog.Transform.Need("UI");
        ui.Need("Head").Active = ui.Need("Word").Active = false;
        ui.Need("Super").Active = true;
    }
}

public class FreeSpinBeginDialog111006(Node node) : FreeSpinBeginDialog(node, "UI/Node6/StartBtn", "UI/Node5/Freegames_number")
{
    public override void OnStartClicked()
    {
        PlaySound("BaseFeature");
        AnswerAfterClosing();
    }
}

/// <summary>Ends free spins with their sum, or with a word of comfort and another button.</summary>
public class FreeSpinEndDialog1110006(Node node)
    : FreeSpinEndDialog(node, node.Find(CollectPath) != null ? CollectPath : "UI/Node3/OkBtn", "UI/Node2/FreeSpinWin_bg/WinNumTxt")
{
    /// <summary>
    /// The constructor looks for this node first and takes the OkBtn path when it is absent, so one
    /// class serves both layouts.
    /// </summary>
    const string CollectPath = "UI/Node5/CollectBtn";

    public override void OnCollectClicked()
    {
        PlaySound("BaseFeature");
        AnswerAfterClosing();
    }
}

/// <summary>The grand jackpot.</summary>
public class JackpotDialog111006(Node node) : OneButtonDialog(node, "UI/Node1/CollectBtn")
{
    readonly Label? txtWinNum = node.Find<Label>("UI/Node2/Slot_111006_JackPotDialog_prizebg/JackPotDialog_js_num");

    public void InitializeWith(long winNum, float delayTime, Action inCollectClickCallback)
    {
        CountUp(txtWinNum, winNum, delayTime);
        Await(inCollectClickCallback);
    }

    protected override void OnClicked()
    {
        PlaySound("BaseFeature");
        AnswerAfterClosing();
    }
}
