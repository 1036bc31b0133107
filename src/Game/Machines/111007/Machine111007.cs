using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>What the machine's steps and views look up again and again.</summary>
static class Machine111007
{
    public const int GoldClock = 9, SilverClock = 10;
    public const int Rows = 4;

    const float MusicFadeTime = 1;

    /// <summary>By jackpot level.</summary>
    public static readonly string[] LevelNames = ["Mini", "Minor", "Major", "Grand"];

    public static ExtraInfoState111007 Extra(this MachineState state) => state.Get<ExtraInfoState111007>()!;
    public static PanelState111007 Panel(this MachineState state) => (PanelState111007)state.Panels[0];
    public static float Setting(this MachineState state, string key) => state.machineConfig.Get<float>(key);

    public static SlipperCollectView Meter(this ISlotLogicContext context) => context.GetView<SlipperCollectView>()!;
    public static FeatureView111007 Map(this ISlotLogicContext context) => context.GetView<FeatureView111007>()!;
    public static SymbolLockView Locks(this ISlotLogicContext context) => context.GetView<SymbolLockView>()!;

    public static SymbolContainerView CellAt(this ISlotLogicContext context, Coordinate cell) =>
        context.ActivePanelView.GetSymbolContainerView(cell.col, cell.row);

    public static void ShowSymbol(this ISlotLogicContext context, Coordinate cell, int symbolId) => context.CellAt(cell)
        .UpdateSymbol(context.ResourceProvider.GetSlotSymbol(context.MachineState.Panel().GetSymbolConfigSet().GetSymbol(symbolId)!));

    public static bool IsAt(this Coordinate cell, Coordinate other) => cell.col == other.col && cell.row == other.row;

    /// <summary>Puts a copy of one of the machine's templates below a node.</summary>
    public static Node Make(this ISlotResourceProvider provider, string name, Node parent)
    {
        var node = provider.GetSlotPrefab($"Slot_111007_{name}")!;
        node.SetParent(parent, keepWorld: false);
        return node;
    }

    /// <summary>The same for an effect that is gone after so many seconds.</summary>
    public static Node Effect(this ISlotResourceProvider provider, string name, Node parent, float seconds)
    {
        var effect = provider.Make(name, parent);
        effect.After(seconds, effect.Destroy);
        return effect;
    }

    /// <summary>A delay that ends with its node.</summary>
    public static void After(this Node node, float seconds, Action action) => Launch.Stage.Tweens.Call(node, seconds, action);

    public static void Play(this Node node, string state) => AnimationUtil.PlayAnimation(node, state);

    public static void PlaySound(string name) => AudioUtil.Instance.PlayAudioFx($"Slot_111007_Audio_{name}");
    public static void FadeMusicOut() => AudioUtil.Instance.FadeOutMusic(MusicFadeTime, -1);
    public static void FadeMusicIn() => AudioUtil.Instance.FadeInMusic(MusicFadeTime, -1);
}
