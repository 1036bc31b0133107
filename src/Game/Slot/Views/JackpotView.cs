using System.Globalization;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>A jackpot meter: one label a level, each a share of the jackpot's value.</summary>
public class JackpotView : SlotView
{
    const int RefreshFrames = 5;

    protected IJackpotValueProvider provider = null!;
    protected MachineState machineState = null!;
    protected Dictionary<int, Label> jackpotLevelTextDict = [];
    protected string jackpotId = "";
    protected List<double> jackpotLevelRatios = [];

    public JackpotView(Node node) : base(node) => InitializeView();

    public void InitializeView(int inJackpotId, MachineState inMachineState)
    {
        jackpotId = inJackpotId.ToString(CultureInfo.InvariantCulture);
        provider = inMachineState.Jackpot;
        machineState = inMachineState;
        jackpotLevelRatios = provider.GetJackpotLevelRatios(jackpotId) ?? [];
    }

    public virtual void InitializeView() => InitializeViewUseTextMeshPro();

    public virtual void InitializeViewUseTextMeshPro()
    {
        jackpotLevelTextDict = [];
        for (int level = 1; transform.Find($"jackpotLevel{level}") is { } child; level++)
        {
            if (child.Get<Label>() is { } label)
                jackpotLevelTextDict.Add(level, label);
        }
    }

    public override void Update()
    {
        if (Launch.Stage.Clock.Frame % RefreshFrames == 0 && transform.Active)
            UpdateJackpotValue();
    }

    public override void SetActive(bool active)
    {
        if (active)
            UpdateJackpotValue();
        base.SetActive(active);
    }

    public virtual void UpdateJackpotValue()
    {
        double value = provider.GetJackpotValue(jackpotId);
        foreach (var (level, label) in jackpotLevelTextDict)
        {
            int ratio = GetRatioIndex(level);
            if (ratio < jackpotLevelRatios.Count)
                label.Write($"{ShareOf(value, ratio):N0}");
        }
    }

    /// <summary>What one level pays of the jackpot's value, rounded as the server does.</summary>
    protected long ShareOf(double value, int ratioIndex) => (long)Math.Round(jackpotLevelRatios[ratioIndex] * value);

    /// <summary>A level's index in the jackpot's list of ratios.</summary>
    protected virtual int GetRatioIndex(int level) => level - 1;

    /// <summary>The bet unlocks the levels up to this one; -1 for none.</summary>
    public virtual void UpdateJackpotLockStatus(int jackpotLevel)
    {
    }
}
