using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>
/// The enemies on the rampart, with a label under the group of each kind and the cavalier before them. Higher kinds stand
/// nearer to him, at the head. The last enemy stands at the origin, so the queue grows towards the cavalier and pushes him back.
/// </summary>
public class BattleQueue
{
    public const int Capacity = 16;
    const float StepTime = .5f;
    const float multiPosYOff = -.41f;
    const float SlotsPerUnit = 16;
    const float LabelDelay = .6f;

    /// <summary>A group has room for a larger label than a single enemy.</summary>
    const float GroupLabelScale = 1.4f;

    const float BurstTime = 1.5f;
    const float FallDepth = 6.2f;
    const float CavalierFallTime = 1;
    const float LandingHeight = -.04f;

    readonly ISlotLogicContext context;
    readonly Node origin;
    readonly float posXOff;
    readonly List<Node> killListNode = [];
    readonly Dictionary<int, Node> multiNodeDictionary = [];

    public BattleQueue(ISlotLogicContext context, List<int> kinds)
    {
        this.context = context;
        origin = context.BattleOrigin();
        origin.Active = true;
        posXOff = -(context.Reels().PanelWidth + 1) / SlotsPerUnit;
        killListIds = [.. kinds];

        foreach (var (index, kind) in kinds.Index())
            killListNode.Add(LoadEnemyPrefab(kind, index, "Appear"));
        cavalierNode = context.AddToMachine("Slot_111002_SmallHero", origin);
        cavalierNode.Position = new Vector3(CavalierX, 0, 0);
        cavalierNode.Show("Active");

        for (int kind = LastEnemy; kind >= FirstEnemy; kind--)
        {
            multiNodeDictionary[kind] = context.AddToMachine($"Slot_111002_FreeTitle{kind - FirstEnemy + 1}", origin);
            multiNodeDictionary[kind].Active = false;
        }
        context.DelayCall(LabelDelay, () => killListIds.Distinct().ToList().ForEach(SetMultiLabel));
    }

    /// <summary>The kinds from the head on.</summary>
    public List<int> killListIds { get; }

    /// <summary>Null once he is defeated.</summary>
    public Node? cavalierNode { get; private set; }

    float CavalierX => posXOff * killListIds.Count;

    /// <summary>Where in the world an enemy of this kind would join.</summary>
    public Vector3 GetKillPosition(int kind) => new(origin.ToWorld(new Vector2(SlotX(JoinIndex(kind) - 1), LandingHeight)), 0);

    /// <summary>The x of the enemy in the middle of the head group; of two, the one farther from the head.</summary>
    public float GetKillKillPosition() => SlotX(GroupSize(killListIds[0]) / 2);

    /// <summary>Those before the new enemy's place step aside, and then he appears in it.</summary>
    public void AddKillList(int kind)
    {
        int index = JoinIndex(kind);
        foreach (var figure in killListNode.Take(index).Append(cavalierNode))
            figure?.TweenX(figure.Position.X + posXOff, StepTime);
        context.DelayCall(StepTime, () =>
        {
            killListIds.Insert(index, kind);
            killListNode.Insert(index, LoadEnemyPrefab(kind, index, "Active"));
            UpdateMultiBet(kind);
        });
    }

    /// <summary>Hides the head group's label, and returns it for the place where it was.</summary>
    public Node HideHeadLabel()
    {
        var label = multiNodeDictionary[killListIds[0]];
        label.Active = false;
        return label;
    }

    /// <summary>The enemies of the head group stagger, and after a while fall off the rampart.</summary>
    public void DropHead(float staggerTime, float fallTime)
    {
        foreach (var enemy in killListNode.Take(GroupSize(killListIds[0])))
        {
            enemy.Show("Drop");
            context.DelayCall(staggerTime, () => Fall(enemy, fallTime));
        }
    }

    public void RemoveHead()
    {
        int size = GroupSize(killListIds[0]);
        killListIds.RemoveRange(0, size);
        killListNode.RemoveRange(0, size);
    }

    public void StepForward(Action arrived)
    {
        cavalierNode?.TweenX(CavalierX, StepTime);
        context.DelayCall(StepTime, arrived);
    }

    public void KillCavalier()
    {
        cavalierNode?.Show("Die");
        Fall(cavalierNode!, CavalierFallTime);
        cavalierNode = null;
    }

    public void Destroy()
    {
        origin.Active = false;
        origin.DestroyChildren();
    }

    static void Fall(Node figure, float time) =>
        figure.TweenY(figure.Position.Y - FallDepth, time).Along(Curves.InCubic).OnEnd(figure.Destroy);

    float SlotX(float index) => posXOff * (killListIds.Count - 1 - index);

    int JoinIndex(int kind) => killListIds.Count(other => other >= kind);

    int GroupSize(int kind) => killListIds.Count(other => other == kind);

    float LabelX(int kind) => SlotX((killListIds.IndexOf(kind) + killListIds.LastIndexOf(kind)) / 2f);

    Node LoadEnemyPrefab(int kind, int index, string state)
    {
        var enemy = context.AddToMachine($"Slot_111002_SmallEnemy{kind - FirstEnemy + 1}", origin);
        enemy.Position = new Vector3(SlotX(index), 0, 0);
        enemy.Show(state);
        return enemy;
    }

    /// <summary>The labels follow their groups after an enemy has joined.</summary>
    void UpdateMultiBet(int joined)
    {
        foreach (int kind in killListIds.Where(kind => kind > joined).Distinct())
            multiNodeDictionary[kind].TweenX(LabelX(kind), StepTime);
        SetMultiLabel(joined);
        if (GroupSize(joined) > 1)
            CreateChipsParticle(multiNodeDictionary[joined]);
    }

    void SetMultiLabel(int kind)
    {
        var label = multiNodeDictionary[kind];
        // It may still be following the enemy who joined before.
        Launch.Stage.Tweens.Stop(label);
        label.Active = true;
        label.Position = new Vector3(LabelX(kind), multiPosYOff, 0);
        label.Scale = new Vector3(GroupSize(kind) > 1 ? GroupLabelScale : 1);
        double value = SpecialGameState111002.GroupValue(kind, GroupSize(kind), context.MachineState.Bet.TotalBet);
        label.Need<Label>("free_title_2").Text = value.GetAbbreviationFormat();
    }

    void CreateChipsParticle(Node label)
    {
        var particle = context.AddToMachine("Slot_111002_NumberChangeChipsEffect", label);
        particle.Name = "particle";
        context.DelayCall(BurstTime, particle.Destroy);
    }
}
