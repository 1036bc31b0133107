using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Hornwind.Machine112005;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>Opens each of the three kinds of free spins. It calls back twice: at the click, and when it has closed.</summary>
public class FreeSpinBeginDialog112005(Node node) : FreeSpinBeginDialog(node)
{
    Action? closedCallback;
    int freeTypeId;

    Button StartButton => Transform.Need<Button>(freeTypeId == WheelSpins ? "UI/Bg/StartBtn" : "UI/tanban_bg/start_Btn");

    public void InitializeDifferentFreeDialog(int inFreeTypeId)
    {
        freeTypeId = inFreeTypeId;
        StartButton.Clicked = OnStartClicked;
    }

    public void InitializeWith2CallBack(int freeSpinCount, Action closed, Action clicked)
    {
        InitializeWith(freeSpinCount, clicked);
        closedCallback = closed;
        if (freeTypeId == BonusSpins)
            Transform.Write("UI/moneybg/freetimes_Num", freeSpinCount);
    }

    /// <summary>Shows the one layout that tells all that the wheel has given.</summary>
    public void HandlerFreeSpinDisplay(int freeSpinCount, int clientRhinos, long clientRhinosWinChips, RefitRhinoInfo? refitRhinoInfo)
    {
        string name = clientRhinosWinChips > 0 ? "win_times_money" : "win_times";
        if (clientRhinos > 0)
            name += refitRhinoInfo is { collectLevel: >= 0 } ? $"_rhino{refitRhinoInfo.collectLevel + 1}" : "_rhino";
        foreach (var child in Transform.Need("UI/Object").Children)
            child.Active = child.Name == name;

        var layout = Transform.Need($"UI/Object/{name}");
        layout.Write("freetimes_Num", freeSpinCount);
        if (clientRhinos > 0)
            layout.Write("rhino_Num", $"*{clientRhinos}");
        if (clientRhinosWinChips > 0)
            layout.Write("win_Num", clientRhinosWinChips.GetAbbreviationFormat(2));
    }

    public override void OnClose()
    {
        StartButton.Interactable = false;
        if (freeTypeId == WheelSpins)
            PlaySound("Cutscene");
        AnimationUtil.PlayAnimation(Transform, "Close", () =>
        {
            closedCallback?.Invoke();
            Close();
        });
    }
}

/// <summary>Tells the win and the badges of the free spins. It calls back twice: at the click, and when it has closed.</summary>
public class FreeSpinEndDialog112005(Node node) : OneButtonDialog(node, "UI/Bg/collect_Btn")
{
    Action? closedCallback;

    public void InitializeWith2CallBack(long winNum, int freeCount, float delayTime, Action closed, Action clicked)
    {
        Transform.Write("UI/Object/freetimes_Num", freeCount);
        CountUp(Transform.Find<Label>("UI/Object/moneybg/Win_Num"), winNum, delayTime);
        Await(clicked);
        closedCallback = closed;
    }

    public void UpdateCollectNum(long collectNum) => Transform.Write("UI/Object/collect_Num", collectNum);

    protected override void OnClicked()
    {
        if (!Answer())
            return;
        AnimationUtil.PlayAnimation(Transform, "Close", () =>
        {
            closedCallback?.Invoke();
            Close();
        });
    }
}

/// <summary>Announces added free spins; whoever opens it closes it.</summary>
public class FreeSpinTriggerDialog112005(Node node) : SlotDialog(node)
{
    public void InitializeWith(int freeCount) => Transform.Write("UI/Node/freetimes_Num", freeCount);
}
