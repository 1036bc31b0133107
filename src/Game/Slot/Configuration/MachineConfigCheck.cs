/*
 * Validate runs FindProblems to its end and throws one exception that names everything found, so a
 * file can be mended in one go; MachineConfig.Read calls it straight after parsing. The
 * machine-wide values are checked first, then each panel in turn. A panel's size and symbol set
 * must hold before its reels, paylines, drums and strips are looked at, since those checks index
 * by them. The checks only read the configuration.
 */
namespace Hotfix.Slot;

/// <summary>
/// Checks a machine's file before the machine is built. A mistake in it would otherwise show only in the middle of a
/// spin, perhaps weeks later, and leave the player stuck.
/// </summary>
public static class MachineConfigCheck
{
    /// <summary>The tuning values that every machine reads.</summary>
    static readonly string[] neededProperties =
    [
        "winLineBlinkDuration", "scatterBlinkDuration", "bonusBlinkDuration",
        "panelFreeChangeInDelay", "freeSpinBeginDelay", "panelFreeChangeOutDelay",
    ];

    /// <summary>Throws an exception that lists every problem.</summary>
    public static void Validate(MachineConfig config)
    {
        // The problems are yielded lazily; spreading them into an array walks all the checks
        // before the decision to throw.
        string[] problems = [.. FindProblems(config)];
        if (problems.Length > 0)
            throw new InvalidOperationException($"SlotConfig_{config.SubjectId} can't be played:\n{string.Join('\n', problems)}");
    }

    public static IEnumerable<string> FindProblems(MachineConfig config)
    {
        if (config.panels.Count == 0)
            yield return "there are no panels";
        // MachineConfig.Get has no default, so a missing name would otherwise throw only when the
        // value is first read.
        foreach (string name in neededProperties)
        {
            if (!config.customProperty.ContainsKey(name))
                yield return $"customProperty lacks \"{name}\"";
        }
        foreach (var symbol in config.GetSymbolsConfigs().Where(symbol => symbol.PrefabName.Length == 0 || symbol.Height < 1))
            yield return $"symbol {symbol.SymbolId} has no template or no height";
        foreach (var easing in config.easingConfig.OfType<CubicBezierSpinningEasingConfig>())
        {
            if (easing is not { easingStep: > 0, easingDuration: > 0, drumSpeedMultiplier: > 0, earlyStopSpeedMultiplier: > 0 })
                yield return "a timing curve has a length or speed that is not above 0";
        }
        foreach (var (index, panel) in config.panels.Index())
        {
            // A spin on several panels waits for each one by its id.
            if (panel.PanelId != index)
                yield return $"panel {index}: its PanelId must be {index}";
            foreach (string problem in FindProblems(config, panel))
                yield return $"panel {index}: {problem}";
        }
    }

    static IEnumerable<string> FindProblems(MachineConfig config, SpinPanelConfig panel)
    {
        // RowNum must hold one entry or one for each reel: with ColNum 5, a list of 1 or 5 passes
        // and one of 3 is refused. This problem is returned alone, because RowsOf could index past
        // the end of such a list in the later checks.
        if (panel.ColNum < 1 || (panel.RowNum.Count != 1 && panel.RowNum.Count != panel.ColNum) || panel.RowNum.Exists(rows => rows < 1))
            return ["ColNum and RowNum don't fit"];
        // ElementAtOrDefault gives null for a negative index as well as for one past the end, so
        // both are reported here.
        if (config.symbols.ElementAtOrDefault(panel.SymbolIndex) is not { } symbols)
            return [$"there is no symbol set {panel.SymbolIndex}"];
        return
        [
            .. CheckReels(panel, symbols),
            .. CheckLines(config, panel),
            .. CheckDrums(config, panel),
            .. CheckStrips(config, panel, symbols),
        ];
    }

    /// <summary>
    /// Each reel needs at least one symbol in each of the three modes; a different symbol may serve
    /// each mode.
    /// </summary>
    static IEnumerable<string> CheckReels(SpinPanelConfig panel, SymbolConfigSet symbols)
    {
        for (int reel = 0; reel < panel.ColNum; reel++)
        {
            var all = symbols.GetSymbolConfigs();
            if (!all.Exists(symbol => Has(symbol.BaseMask, reel)) || !all.Exists(symbol => Has(symbol.FreeMask, reel))
                || !all.Exists(symbol => Has(symbol.LinkMask, reel)))
                yield return $"reel {reel} may show no symbol in normal play, free spins or link games";
        }
    }

    /// <summary>
    /// The shift binds tighter than the &amp;, so this tests bit number reel. A mask of 5 (binary
    /// 101) allows reels 0 and 2; for reel 1 it gives 5 &amp; 2 = 0.
    /// </summary>
    static bool Has(int mask, int reel) => (mask & 1 << reel) != 0;

    static IEnumerable<string> CheckLines(MachineConfig config, SpinPanelConfig panel)
    {
        if (panel.WinLineIndex < 0)
            yield break;
        if (config.GetPanelWinLine(panel.WinLineIndex) is not { } lines)
        {
            yield return $"there is no payline set {panel.WinLineIndex}";
            yield break;
        }
        for (int i = 0; i < lines.Count; i++)
        {
            var rows = lines[i].rows;
            // Rows count from 0: on a reel with 3 rows, 0 to 2 fit and 3 leaves the panel. Entries
            // beyond ColNum are ignored, so a line may be longer than the panel is wide, but not
            // shorter.
            if (rows.Count < panel.ColNum || rows.Take(panel.ColNum).Where((row, reel) => row < 0 || row >= panel.RowsOf(reel)).Any())
                yield return $"payline {i} leaves the panel";
        }
    }

    /// <summary>Panels may share their groups: one whose symbols are not in a panel's own set is ignored there.</summary>
    static IEnumerable<string> CheckDrums(MachineConfig config, SpinPanelConfig panel)
    {
        // A panel whose index finds no drum configuration has nothing to check.
        foreach (var group in config.GetDrumGroupConfig(panel.DrumConfigIndex)?.drumGroupConfig ?? [])
        {
            foreach (int id in group.symbolIds ?? [])
            {
                // The column mask is needed only by groups that show the animation. Its keys are
                // ids written as text, and comparing with true makes a missing dictionary count as
                // a missing key.
                if (!config.symbols.Exists(set => set.GetSymbol(id) != null))
                    yield return $"symbol {id} of drumConfig is in no symbol set";
                else if (group.showDrumAnimation && group.validColumnMaskDict?.ContainsKey(id.ToString()) != true)
                    yield return $"symbol {id} of drumConfig is missing in validColumnMaskDict";
            }
        }
    }

    static IEnumerable<string> CheckStrips(MachineConfig config, SpinPanelConfig panel, SymbolConfigSet symbols)
    {
        // An index without a strip group, -1 among them, skips the check.
        foreach (var set in config.reelSymbolSeq.ElementAtOrDefault(panel.SimulateReelIndex) ?? [])
        {
            // A strip may hold ids that the panel doesn't know as long as one is in its symbol
            // set; a null or empty strip has none and is reported. The message comes once for each
            // bad set of the group.
            if (set.Count < panel.ColNum || set.Exists(strip => strip?.Exists(id => symbols.GetSymbol(id) != null) != true))
                yield return $"strip group {panel.SimulateReelIndex} has too few strips, or one without a symbol of the panel";
        }
    }
}
