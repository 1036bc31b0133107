using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

public enum TownLook { Normal = 1, Free = 2, Link = 3 }

public class Slot111003SceneBackgroundView : SceneBackgroundView
{
    public Slot111003SceneBackgroundView(Node node) : base(node) => node.Position = Vector3.UnitY;

    public void UpdateSceneBackground(TownLook look) => ShowLook(look.ToString());
}

/// <summary>A fountain of coins over the spin panel.</summary>
public class Slot111003SpinUIWinView(Node node) : SlotView(node)
{
    public const string Address = "Slot_111003_LinkUI_End";

    public void PlayWinAnime() => transform.Show(Address);
}

/// <summary>Plays effects over the machine, and removes each when its time is up.</summary>
public class Slot111003EffectShowView(ISlotLogicContext context) : SlotView(context.GetTransform())
{
    /// <summary>The template is shown at a node for so many seconds, or else for as long as its clips last.</summary>
    public void ShowEffect(string address, Node at, float? time = null)
    {
        var effect = context.AddToMachine(address);
        effect.WorldPosition = at.WorldPosition;
        context.DelayCall(time ?? effect.Get<Animator>()!.States.Sum(state => state.Clip.Length), effect.Destroy);
    }

    public void ShowStarEffect(string address, Node from, Node to, float time, Action? arrived = null)
    {
        PlaySound("Fly");
        Fly(address, from, to.WorldPosition, time, arrived);
    }

    public void Fly(string address, Node from, Vector3 to, float time, Action? arrived = null) =>
        Flight.Play(context, address, from.WorldPosition, to, time, arrived: arrived, look: new(Straight: true));

    public void PlayFreeSpinCutScene(Action callback)
    {
        float time = context.MachineState.Seconds("freeCutSceneDuring");
        PlaySound("ChangeScene");
        ShowEffect("Slot_111003_StateChangeFree", transform, time);
        context.DelayCall(time, callback);
    }

    /// <summary>Nothing can be pressed while it plays.</summary>
    public void PlayBonusCutScene(Action callback)
    {
        const int dialogShade = 160;
        float time = context.MachineState.Seconds("bonusCutSceneDuring");
        PlaySound("BonusChangeScene");
        ShowEffect("Slot_111003_StateChangeBonus", transform, time);
        SlotDialogUtil.Instance.SetGrayMaskState(true, 0);
        context.DelayCall(time, () =>
        {
            SlotDialogUtil.Instance.SetGrayMaskState(false, dialogShade);
            callback();
        });
    }
}
