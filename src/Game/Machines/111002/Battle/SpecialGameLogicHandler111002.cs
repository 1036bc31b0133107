/*
 * Plays one clash after a spin: enemies from the reels join the queue one by one, then either the
 * cavalier falls or the strikes begin. The server's result in the battle state has already settled
 * the outcome, and the steps here play it out and change the BattleQueue to match. They are
 * chained by delayed calls, with PlayAddNpcAnimation and OnPlayKillNpcAnimation calling themselves
 * with the next index. Both ways out end in EndSpecialGame, which runs the continuation kept by
 * HandleLogic. The queue changes during these delays, so what concerns the head group must be read
 * before it is removed.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>One clash of the battle: the enemies on the reels fly to the queue, then each cavalier strikes the group at its head.</summary>
public class SpecialGameLogicHandler111002 : SpecialGameLogicHandler
{
    const float AppearDelay = .1f, FlightsDelay = 1;
    const float GhostScale = .38f;
    const int StrikeLift = 50;
    const float StrikeLiftTime = 1.35f;
    const float StaggerTime = 1;
    const float CountTime = 1;
    const float CoinY = -5;
    const float PlateRise = .35f, PlateSink = 1;

    Action<IProcessArgs?>? onSpecialAnimationEnd;

    public SpecialGameLogicHandler111002(ISlotLogicContext context) : base(context) =>
        blockers = [ProcessBlockType.TYPE_WIN_LINE_ANIMATION];

    SpecialGameState111002 Battle => MachineState.Battle();
    BattleQueue Queue => Battle.Queue!;

    /// <summary>
    /// A clash needs a cavalier and an enemy on the reels, and a cavalier still standing before the
    /// queue; after a defeat cavalierNode is null and nothing more is played.
    /// </summary>
    public override bool HasLogicToHandle(ProcessType processType) => Battle.HasSpecialGame() && Battle.Queue?.cavalierNode != null;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onSpecialAnimationEnd = continuation;
        context.DelayCall(AppearDelay, () =>
        {
            Battle.killSymbolPositions.ForEach(cell => PlayCell(cell.col, cell.row, "Appear"));
            Battle.cavalierPositions.ForEach(cell => PlayCell(cell.col, cell.row, "Appear"));
        });
        context.DelayCall(FlightsDelay, () => PlayAddNpcAnimation(0));
    }

    void EndSpecialGame() => onSpecialAnimationEnd?.Invoke(null);

    SymbolContainerView PlayCell(int col, int row, string state)
    {
        var cell = context.Reels().GetSymbolContainerView(col, row);
        cell.PlayAnimation(state, visibleOutside: true);
        return cell;
    }

    /// <summary>Lets the enemies fly one after another, from this one on, as long as the queue has room.</summary>
    void PlayAddNpcAnimation(int index)
    {
        // Enemies beyond the capacity of 16 neither fly nor join.
        if (index == Battle.killSymbolPositions.Count || Queue.killListIds.Count >= BattleQueue.Capacity)
        {
            PlayKillNpcAnimation();
            return;
        }
        var enemy = Battle.killSymbolPositions[index];
        var cell = PlayCell(enemy.col, enemy.row, "Normal");
        PlayKillFlyAnimation(cell.Transform.WorldPosition, Queue.GetKillPosition(enemy.symbolId), enemy.symbolId);
        Queue.AddKillList(enemy.symbolId);
        // AddKillList inserts the enemy only after its half-second step, so a shorter wait here
        // would place the next one by the old list.
        context.DelayCall(MachineState.Seconds("feimaoyanshi"), () => PlayAddNpcAnimation(index + 1));
    }

    /// <summary>The enemy's picture flies with a trail of fainter ones.</summary>
    void PlayKillFlyAnimation(Vector3 startPos, Vector3 endPos, int kind)
    {
        PlaySound("EnemyFly");
        var config = MachineState.machineConfig;
        int count = config.Get<int>("flyNpcCount");
        // The list needs at least flyNpcCount entries, on a scale of 0 to 255.
        var opacities = (JsonArray)config.customProperty["npcOpacitys"]!;
        float interval = MachineState.Seconds("npcFlyInterval"), time = MachineState.Seconds("npcFlyTime");
        var sprite = context.ResourceProvider.GetSpriteFromAtlas("SlotSymbolAtlas_111002", $"Slot_111002_M{kind - FirstEnemy + 2}");

        foreach (int i in Enumerable.Range(0, count))
        {
            context.DelayCall(interval * i, () =>
            {
                var ghost = context.AddToMachine("Slot_111002_FlyEnemy");
                var picture = ghost.Need<Picture>("sprite");
                (picture.Sprite, picture.Order) = (sprite, count - i);
                ghost.WorldPosition = startPos;
                ghost.TweenWorldPosition(endPos, time);
                ghost.TweenScale(GhostScale, time);
                picture.TweenAlpha((int)opacities[i]! / 255f, time);
                // Ghost i starts i intervals late and lives that much shorter, so the whole trail
                // vanishes together: with 4 ghosts, an interval of .1 and a flight of .5, at .9
                // seconds after the start.
                context.DelayCall(time + (count - i) * interval, ghost.Destroy);
            });
        }
    }

    void PlayKillNpcAnimation()
    {
        if (!Battle.IsDefeat)
        {
            OnPlayKillNpcAnimation(0);
            return;
        }
        // Defeat skips the strikes and the check against the server's list.
        PlaySound("Defeat");
        Queue.KillCavalier();
        context.AddToMachine("Slot_111002_FreegameFailTxt", context.BattleOrigin());
        context.DelayCall(MachineState.Seconds("freeFailDelayTime"), EndSpecialGame);
    }

    void OnPlayKillNpcAnimation(int killNpcIndex)
    {
        // The strikes stop early once the queue is empty, even if cavaliers are left.
        if (killNpcIndex == Battle.cavalierPositions.Count || Queue.killListIds.Count == 0)
        {
            EndStrikes();
            return;
        }
        var position = Battle.cavalierPositions[killNpcIndex];
        var group = PlayCell(position.col, position.row, "Attack").sortingGroup;
        int order = group.Order;
        group.Order += StrikeLift;
        context.DelayCall(StrikeLiftTime, () => group.Order = order);
        PlaySound("FreeAttack");

        // Read now, since by the time the coin appears the head group may already be gone, and the
        // next one would give another x.
        float coinX = Queue.GetKillKillPosition();
        // A strike without an entry counts as 0: nothing is collected, but the coin is still
        // shown.
        long reward = Battle.killRewardChips.ElementAtOrDefault(killNpcIndex);
        KillKillList(() => OnPlayKillNpcAnimation(killNpcIndex + 1));
        context.DelayCall(MachineState.Seconds("npcHitDelayTime") + StaggerTime + MachineState.Seconds("chujinbishijian"),
            () => PlayFightWinEffectAnimation(coinX, reward));
    }

    void KillKillList(Action next)
    {
        float hit = MachineState.Seconds("npcHitDelayTime");
        float plateShown = hit + StaggerTime + MachineState.Seconds("dropWordDelayTime");
        int kind = Queue.killListIds[0];
        var label = Queue.HideHeadLabel();
        Queue.cavalierNode?.Show("Attack");
        PlaySound("FreeAttack");

        context.DelayCall(hit, () => Queue.DropHead(StaggerTime, MachineState.Seconds("luomaoshijian")));
        context.DelayCall(plateShown, () => ShowKillPlate(kind, label));
        // The plate stays for dieNameStopTime and then fades for dieNameDispearTime. The two waits
        // here add up to the same sum, so he steps forward just as it is gone: with 1 and .5
        // seconds, the head leaves the list at .5 and he sets off at 1.5.
        context.DelayCall(plateShown + MachineState.Seconds("dieNameDispearTime"), () =>
        {
            // Must come after DropHead, which finds the falling enemies through the same list, and
            // before StepForward, which reckons his place from the enemies left: three killed out
            // of ten bring him to seven slots from the origin.
            Queue.RemoveHead();
            context.DelayCall(MachineState.Seconds("dieNameStopTime"), () => Queue.StepForward(next));
        });
    }

    void ShowKillPlate(int kind, Node label)
    {
        var plate = context.AddToMachine("Slot_111002_DieName");
        plate.WorldPosition = new Vector3(label.ToWorld(new Vector2(0, PlateRise)), 0);
        var picture = plate.Need<Picture>("sprite");
        picture.Sprite = context.PanelSprite($"Slot_111002_free_panel_{EnemyNames[kind - FirstEnemy]}");
        context.DelayCall(MachineState.Seconds("dieNameStopTime"), () =>
        {
            float time = MachineState.Seconds("dieNameDispearTime");
            picture.TweenAlpha(0, time);
            plate.TweenY(plate.Position.Y - PlateSink, time).OnEnd(plate.Destroy);
        });
    }

    void PlayFightWinEffectAnimation(float x, long reward)
    {
        if (reward > 0)
            CollectPrize(reward, CountTime);
        PlaySound("FreeAttackCoin");
        var coin = context.AddToMachine("Slot_111002_DropWinCoin", context.BattleOrigin());
        coin.Position = new Vector3(x, CoinY, 0);
        coin.Need<Label>("Amount").Text = reward.GetCommaFormat();
        context.DelayCall(MachineState.Seconds("freeHitIntervalTime"), coin.Destroy);
    }

    void EndStrikes()
    {
        if (Queue.killListIds.Count == 0)
        {
            Queue.cavalierNode?.Show("Victory");
            context.AddToMachine("Slot_111002_FreegameWinTxt", Queue.cavalierNode!);
        }
        // A mismatch with the server is only logged; the queue stays as shown.
        Battle.VerifyKillList(Queue.killListIds);
        context.DelayCall(MachineState.Seconds(Queue.killListIds.Count == 0 ? "freeVictoryDelayTime" : "freeWinDelayTime"), EndSpecialGame);
    }
}
