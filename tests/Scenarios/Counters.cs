using System.Text.Json;
using System.Text.RegularExpressions;
using Parlune.Engine;
using Parlune.Server.Slots;

namespace Parlune.Scenarios;

/// <summary>What the counters of free spins, respins, picks and fights show while the next one is asked for, and the free spins' bet.</summary>
static partial class Counters
{
    /// <summary>A bonus game's stage, which the answers call "newCount".</summary>
    const int Finished = 3;

    /// <summary>Stands for a number until it is drawn.</summary>
    const string NotDrawn = "?";

    /// <summary>By the end of the counter's path. Null while it may show anything.</summary>
    static readonly (string Name, Func<JsonElement, object?> Count)[] counters =
    [
        ("Tips/Awarded/PlayingObject", answer => StarSpinsLeft(answer) - 1),
        ("Slot_111002_FeaturePanel/vs_left_font", answer => Extra(answer, "leftVsGameTimes")),
        ("Slot_111003_RespinCounter/UI/num", answer => Left(answer)),
        ("Slot_111003_PickCounter/UI/num", answer => Left(answer)),
        ("Slot_111004_RespinTitle/respin_num", answer => Left(answer) - 1),
        ("Respin_Counter_bg/SpinRemaining_number", answer => Left(answer) - 1),
        ("Slot_111008_RespinCount/Text", answer => Left(answer) - 1),
        ("Slot_112001_RespinTitle/UI/LeftCountText", answer => Extra(answer, "linkBonus", "totalCount") - Left(answer) + 1),
        ("Slot_112001_RespinTitle/UI/TotalCountText", answer => Extra(answer, "linkBonus", "totalCount")),
        ("Slot_112002_RespinTitle/Sign", answer => Left(answer) - 1),
        ("Slot_112003_title2/CCNode/Spins", answer => Left(answer)),
        ("Slot_112004_Respin/CCNode/WinLabel", answer => Left(answer) - 1),
        ("Slot_112006_WheelBonus/UI/Num1", answer =>
            Extra(answer, "linkStatus") is 2 or 3 ? Extra(answer, "linkInfo", "currentRespinCount") + 1 : null),
        ("Slot_112006_WheelBonus/UI/Num2", answer => Extra(answer, "linkInfo", "respinTotalCount")),
        ("Slot_112006_GemCollect", answer => Extra(answer, "linkStatus") is 2 or 3
            ? answer.Part("extraInfo", "linkInfo", "currentRespinResult")?.EnumerateArray().Sum(gems => gems.GetInt32()) : null),
        ("Slot_112006_FreeSpinBeginDialog_5_Num", answer => Extra(answer, "freeSpinRandomChoose", "spinCount")),
        ("Slot_112007_PickGames/Pick/PickNum", answer => Extra(answer, "pickExtraInfo", "pickIndex")),
        ("Slot_112007_PickGames/Pick/PickNum1", answer => Extra(answer, "pickExtraInfo", "currentPickCount")),
        ("Slot_112007_PickGames/FreeGames/FreeNum2", answer => Extra(answer, "pickExtraInfo", "currentFreeSpinCount")),
        ("FreeCountText", FreeSpin),
        ("FreeBetText", answer => FreeSpin(answer) != null ? $"{answer.Chips("freeSpinInfo", "totalBet"):N0}" : null),
    ];

    /// <summary>What dialogs tell beside free spins, which all call them alike.</summary>
    static readonly (string Name, Func<JsonElement, int?> Count)[] numbersInDialogs =
    [
        ("Slot_112001_BonusBegin/UI/BonusNumTxt", answer => Extra(answer, "linkBonus", "totalCount")),
        ("Slot_112004_FreespinBegin/Node/UI/FreeNumTxt", Left),
        ("Slot_112006_LinkBeginDialog/UI/TxtNum", answer => Extra(answer, "linkInfo", "respinTotalCount")),
        ("Object/collect_Num", answer =>
            Extra(answer, "refitRhinoInfo", "collectItemCount") is > 0 and var gold ? gold : Extra(answer, "totalCollectItemCount")),
        ("PickNumTxt", answer => Extra(answer, "pickExtraInfo", "currentPickCount") - Extra(answer, "pickExtraInfo", "pickIndex")),
    ];

    public static string? Fault(Node scene, JsonElement answer)
    {
        foreach (var node in Finder.ShownBelow(scene))
        {
            var counter = Array.Find(counters, counter => Finder.Ends(node, counter.Name.Split('/')));
            if (counter.Count?.Invoke(answer) is { } count && TextOf(node) is var text && text != NotDrawn && text != $"{count}")
                return $"'{node.Path}' shows \"{text}\", and the server counts {count}.";
        }
        return null;
    }

    /// <summary>A dialog tells the player how many free spins, respins or picks he has.</summary>
    public static string? Fault(Label told, JsonElement answer)
    {
        var number = Array.Find(numbersInDialogs, number => Finder.Ends(told.Node, number.Name.Split('/')));
        int? count = number.Count != null ? number.Count(answer) : FreeSpins().IsMatch(told.Node.Name) ? FreeSpinsWon(answer) : null;
        return count != null && told.Text != $"{count}"
            ? $"'{told.Node.Path}' shows \"{told.Text}\", and the server has given {count}."
            : null;
    }

    /// <summary>Those that are won during others are told alone.</summary>
    static int? FreeSpinsWon(JsonElement answer) =>
        answer.Number("freeSpinInfo", "newCount") is > 0 and var more ? more : answer.Number("freeSpinInfo", "totalCount");

    [GeneratedRegex("(?i)free.*num")]
    private static partial Regex FreeSpins();

    /// <summary>
    /// Pearldeep counts with beads, and Stonehiss with gems. Sevens Aglow's stars show a spin and the number of them, which
    /// begin anew for a player who comes back: what is left after this spin stays the same.
    /// </summary>
    static string TextOf(Node counter) =>
        counter.Get<Label>()?.Text
        ?? (counter.Find<Label>("Text1") is { } spin ? $"{int.Parse(counter.Find<Label>("Text2")!.Text) - int.Parse(spin.Text)}" : null)
        ?? $"{counter.Children.Count(child => child.Active && (child.Name.StartsWith("Bead") || child.Name.StartsWith("Slot_112006_Gem")))}";

    /// <summary>The respins or picks that are left. After the last one the counter may show anything.</summary>
    static int? Left(JsonElement answer) =>
        answer.Part("extraInfo", "linkBonus") is { ValueKind: JsonValueKind.Object } game
        && game.GetProperty("status").GetString() is LinkBonus.Start or LinkBonus.Respin or LinkBonus.Pick
            ? game.Number("leftCount")
            : null;

    /// <summary>The next one and their number. A bonus game inside the free spins is finished first.</summary>
    static string? FreeSpin(JsonElement answer) =>
        answer.Number("stepSpinInfo", "newCount") is null or Finished && answer.Number("freeSpinInfo", "leftCount") is > 0 and var left
        && answer.Number("freeSpinInfo", "totalCount") is { } total
            ? $"{total - left + 1}/{total}"
            : null;

    /// <summary>Each star on Sevens Aglow's reels has won a spin, and one kind is played after the other.</summary>
    static int? StarSpinsLeft(JsonElement answer)
    {
        const int firstStar = 2001;
        if (answer.Number("stepSpinInfo", "currentCount") is not { } played)
            return null;
        var reels = answer.Part("stepSpinInfo", "triggerSymbolPanels")!.Value[0].GetProperty("panel").EnumerateArray();
        var stars = reels.SelectMany(reel => reel.EnumerateArray()).Select(symbol => symbol.GetInt32()).Where(symbol => symbol >= firstStar);
        foreach (var (_, count) in stars.CountBy(star => star).OrderBy(kind => kind.Key))
        {
            if (played < count)
                return count - played;
            played -= count;
        }
        return null;
    }

    static int? Extra(JsonElement answer, params string[] path) => answer.Number(["extraInfo", .. path]);
}
