/*
 * Stages the beginning, end and retrigger of free spins, with separate panels for ordinary and
 * super ones. The two handlers override single steps of their base handlers: which dialog opens,
 * what sounds, which cut scene plays, and how the town and spin panel look afterwards. The dialogs
 * answer those handlers when clicked, and play their closing state after that. The retrigger
 * dialog stands apart: its caller must hand it a count, a delay and a callback through
 * InitializeWith.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

public class Slot111003FreeSpinBeginLogicHandler(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    protected override string GetFreeSpinBeginAddress() =>
        MachineState.FreeSpin.IsSuper ? "Slots_111003_PanelSuperBonus" : "Slots_111003_PanelFree";

    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        PlaySound("FreeSpinStart");
        FadeOutMusic();
        return SlotDialogUtil.Instance.ShowDialog<Slot111003FreeSpinBeginDialog>(address);
    }

    protected override void PlayCutSceneAnimation(Action callback) => context.Effects().PlayFreeSpinCutScene(callback);

    protected override void UpdateFreeSpinState()
    {
        var free = MachineState.FreeSpin;
        context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
        // During a link game the town keeps the look it has, so free spins that resume around one
        // don't paint over it.
        if (!MachineState.LinkGame.IsInLinkGame)
            context.Town().UpdateSceneBackground(TownLook.Free);
        UpdateSpinViewUi(isAverage: MachineState.FreeSpin.IsSuper);
    }
}

public class Slot111003FreeSpinEndLogicHandler(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    /// <summary>
    /// Seconds the panel for a round without a win stays up; it closes by itself.
    /// </summary>
    const float BetterNextTimeShown = 2.5f;

    /// <summary>
    /// Wraps the continuation so that the normal music is already playing when the next step
    /// begins.
    /// </summary>
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) => base.HandleLogic(processType, args =>
    {
        PlayMusic(MusicType.Normal);
        continuation(args);
    });

    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.IsSuper ? "Slots_111003_PanelSuperBonusResult" : "Slots_111003_PanelFreeResult";

    protected override void ShowFreeSpinEndDialog()
    {
        if (MachineState.FreeSpin.totalWinChips > 0)
        {
            base.ShowFreeSpinEndDialog();
            return;
        }

        // Nothing was won, so the base dialog is skipped, and with it the click that would end the
        // round. The timer therefore calls OnFreeSpinEnd itself, and does so even when no dialog
        // could be opened.
        var dialog = SlotDialogUtil.Instance.ShowDialog<SlotDialog>("Slots_111003_PanelBetterNextTime");
        context.DelayCall(BetterNextTimeShown, () =>
        {
            OnFreeSpinEnd();
            dialog?.Close();
        });
    }

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        PlaySound("FreeWin");
        return SlotDialogUtil.Instance.ShowDialog<Slot111003FreeSpinEndDialog>(address);
    }

    protected override void OnFreeSpinEnd()
    {
        // The base ends the round first; then the town, the spin panel without its average flag,
        // and the sun counter return to their normal state.
        base.OnFreeSpinEnd();
        context.Town().UpdateSceneBackground(TownLook.Normal);
        UpdateSpinViewUi();
        context.BannerHandler().ShowSunCounter();
    }

    protected override void PlayCutSceneAnimation(Action callback)
    {
        FadeOutMusic();
        context.Effects().PlayFreeSpinCutScene(callback);
    }
}

public class Slot111003FreeSpinBeginDialog(Node node) : FreeSpinBeginDialog(node)
{
    public override void OnStartClicked()
    {
        PlaySound("FreeFinish");
        AnswerAfterClosing(state: "Finish");
    }
}

public class Slot111003FreeSpinEndDialog(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing(state: "Finish");
}

public class Slot111003FreeRetriggerDialog(Node node) : OneButtonDialog(node, "UI/StartBtn")
{
    float delayTime;

    /// <summary>
    /// Must run before the first click, since it sets both the delay used on leaving and the
    /// callback that the click answers.
    /// </summary>
    public void InitializeWith(int freeCount, float inDelayTime, Action callBack)
    {
        Transform.Need<Label>("UI/FreeGameNumberTxt").Text = Number(freeCount);
        delayTime = inDelayTime;
        Await(callBack);
        PlaySound("FreeWin");
        FadeOutMusic();
    }

    protected override void OnClicked()
    {
        // Only a click that Answer accepts starts the closing, so a refused one can't play it
        // again.
        if (Answer())
            Leave("Finish", delayTime, OnHidden);
    }

    void OnHidden()
    {
        // InitializeWith faded the music out; it comes back only once the panel has left.
        AudioUtil.Instance.UnPauseMusic();
        Close();
    }
}
