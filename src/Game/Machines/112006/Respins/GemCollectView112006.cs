using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>The five towers over the link reels, and the gems in their sockets.</summary>
public class GemCollectView112006(Node node, ISlotLogicContext context) : SlotView(node)
{
    /// <summary>Seconds from one tower's new gems to the next one's, and the pause when there are none at all.</summary>
    const float Interval = 2, EmptyPause = 1;
    const float FlightTime = .7f, FlightGap = .2f;

    readonly Node[] towers = [.. Jackpots.Select(name => node.Need($"position/All{name}"))];
    readonly List<Node> showGems = [];

    /// <summary>The gems of each tower, those that are on their way included.</summary>
    readonly int[] showCountArray = new int[Jackpots.Length];

    public IReadOnlyList<Node> GetPosByIndex(int index) => towers[index].Children;

    public static string GetGemNameByIndex(int index) => $"Slot_112006_Gem{Jackpots[index]}";

    public void ShowGem(int colIndex, int rowIndex)
    {
        var gem = context.AddToMachine(GetGemNameByIndex(colIndex), transform);
        gem.WorldPosition = GetPosByIndex(colIndex)[rowIndex].WorldPosition;
        showGems.Add(gem);
        int missing = GetPosByIndex(colIndex).Count - rowIndex - 1;
        PlayTower(colIndex, missing switch { 0 => "Full", 1 => "Nearly", _ => "Hit" });
    }

    public void ClearAllGems()
    {
        showGems.ForEach(gem => gem.Destroy());
        showGems.Clear();
        Array.Clear(showCountArray);
        for (int tower = 0; tower < towers.Length; tower++)
            PlayTower(tower, "Normal");
    }

    /// <summary>Shows so many gems in each tower at once.</summary>
    public void SetGemShow(List<int> showGemArray)
    {
        for (int tower = 0; tower < towers.Length; tower++)
        {
            foreach (int socket in CountNewGems(tower, showGemArray))
                ShowGem(tower, socket);
        }
    }

    /// <summary>Lets the new gems of the first so many towers fly in, one tower after another.</summary>
    public void UpdateGemShow(List<int> showGemArray, Action callback, int lastIndex)
    {
        float time = 0;
        foreach (int tower in Enumerable.Range(0, Math.Clamp(lastIndex, 0, towers.Length)))
        {
            if (CountNewGems(tower, showGemArray) is not [_, ..] sockets)
                continue;
            context.DelayCall(time, () => FlyGems(tower, sockets));
            time += Interval;
        }
        context.DelayCall(time > 0 ? time : EmptyPause, callback);
    }

    /// <summary>The sockets that the new gems take.</summary>
    int[] CountNewGems(int tower, List<int> counts)
    {
        int before = showCountArray[tower];
        showCountArray[tower] = Math.Clamp(counts.ElementAtOrDefault(tower), before, GetPosByIndex(tower).Count);
        return [.. Enumerable.Range(before, showCountArray[tower] - before)];
    }

    void FlyGems(int tower, int[] sockets)
    {
        var reel = context.PanelViews[LinkPanel].ReelViews[tower];
        SymbolContainerView[] landed =
        [
            .. Enumerable.Range(0, reel.RowCount).Reverse().Select(reel.GetContainerByLogicIndex)
                .Where(cell => cell.symbolView?.SymbolId == FirstGem + tower),
        ];
        PlaySound("GemLand");
        foreach (var (index, socket) in sockets.Index())
        {
            var cell = landed.ElementAtOrDefault(index);
            context.DelayCall(index * FlightGap, () =>
            {
                cell?.PlayAnimation("Collect", visibleOutside: false);
                PlaySound("GemFly");
                Flight.Play(context, $"{GetGemNameByIndex(tower)}_Fly", (cell?.Transform ?? reel.Transform).WorldPosition,
                    GetPosByIndex(tower)[socket].WorldPosition, FlightTime, arrived: () =>
                    {
                        ShowGem(tower, socket);
                        PlaySound("GemSet");
                    });
            });
        }
    }

    void PlayTower(int tower, string state) => AnimationUtil.PlayAnimation(transform.Need(Jackpots[tower]), state);
}
