using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The title of the free spins: the gold rhinos that the next level needs, and the four animals that turn into rhinos.</summary>
public class FreeTitleView12005(Node node, ISlotLogicContext context) : SlotView(node)
{
    public static readonly int[] levelNeedList = [4, 3, 6, 2];

    const int NoLevel = -1;
    const int LastLevel = 3;
    const float CountStep = .7f;
    const float NewCountDelay = .7f;
    const float LevelTime = 1;
    const float CollectedDelay = .3f;
    const float RestoreDelay = .1f;

    /// <summary>A start far beyond the end of a clip, so that its last pose shows at once.</summary>
    const float EndPose = 30;

    /// <summary>The animal that each level turns: its node, and its sprite.</summary>
    static readonly string[] animals = ["M5", "M4", "M3", "M2"];
    static readonly string[] animalTextures =
        ["Slot_112005_M5zebra", "Slot_112005_M4leopard", "Slot_112005_M3elephant", "Slot_112005_M2lion"];

    int needGoldRioNum;

    /// <summary>Where the gold rhinos fly.</summary>
    public Node RhinoLogo => transform.Need("UI/Panel_left/Collecting/Logo_rihno");

    int Level
    {
        get => context.MachineState.Free().collectLevel;
        set => context.MachineState.Free().collectLevel = value;
    }

    /// <summary>Shows the record at once (<paramref name="isReconnect"/>), or counts up to it. Without one, nothing is collected.</summary>
    public void InitViewContent(RefitRhinoInfo? record, bool isReconnect, Action? handleEndCallback = null)
    {
        int level = record?.collectLevel ?? NoLevel;
        int needed = record?.upLevelRhinoCount ?? levelNeedList[0];
        needGoldRioNum = needed;
        if (!isReconnect)
        {
            ChangeNumberAnimation(levelNeedList[0], NoLevel, needed, level, () => handleEndCallback?.Invoke());
            return;
        }
        Level = level;
        ShowCount(needed);
        ChangeAnimalLeftTextureState(level);
        handleEndCallback?.Invoke();
        context.DelayCall(RestoreDelay, () => ChangeAnimalRightAniState(level));
    }

    /// <summary>One gold rhino has arrived.</summary>
    public void ChangeViewContent(Action callback)
    {
        needGoldRioNum = Math.Max(0, needGoldRioNum - 1);
        ShowCount(needGoldRioNum);
        if (needGoldRioNum > 0 || Level >= LastLevel)
        {
            context.DelayCall(context.MachineState.Seconds("trailFlyTime"), callback);
            return;
        }
        needGoldRioNum = ReachLevel(Level + 1, "Act");
        if (Level < LastLevel)
        {
            context.DelayCall(LevelTime, callback);
            return;
        }
        context.DelayCall(CollectedDelay, () =>
        {
            AnimationUtil.Play(transform, "Collected");
            callback();
        });
    }

    /// <summary>After a spin's last gold rhino, the server's count holds.</summary>
    public void Correct(RefitRhinoInfo? record)
    {
        if (record != null && (record.collectLevel, record.upLevelRhinoCount) != (Level, needGoldRioNum))
            InitViewContent(record, isReconnect: true);
    }

    public void PlayCollectRhinoAnimation() => AnimationUtil.Play(RhinoLogo, "Win");

    void ChangeNumberAnimation(int number, int level, int targetNumber, int targetLevel, Action callback)
    {
        ShowCount(number);
        if (level >= targetLevel && number <= targetNumber)
        {
            callback();
        }
        else if (number > 0)
        {
            context.DelayCall(CountStep, () =>
            {
                PlayCollectRhinoAnimation();
                ChangeNumberAnimation(number - 1, level, targetNumber, targetLevel, callback);
            });
        }
        else
        {
            int next = ReachLevel(level + 1, level + 1 < LastLevel ? "Act" : "Collected");
            context.DelayCall(LevelTime, () => ChangeNumberAnimation(next, level + 1, targetNumber, targetLevel, callback));
        }
    }

    /// <summary>Turns the level's animal, and returns the gold rhinos that the next level needs.</summary>
    int ReachLevel(int level, string titleState)
    {
        int needed = levelNeedList.ElementAtOrDefault(level + 1);
        Level = level;
        AnimationUtil.Play(transform, titleState);
        ChangeAnimalLeftTextureState(level);
        ChangeTwoRightAnimalAni(level);
        context.DelayCall(NewCountDelay, () => ShowCount(needed));
        return needed;
    }

    void ShowCount(int count) => transform.Write("UI/Panel_left/Collecting/Rhino_Num", count);

    void ChangeAnimalLeftTextureState(int level)
    {
        if (level < LastLevel)
        {
            transform.Need<Picture>("UI/Panel_left/Collecting/Symbol").Sprite =
                context.ResourceProvider.GetSpriteFromAtlas("SlotFeatureAtlas_112005", animalTextures[level + 1]);
        }
    }

    /// <summary>The level's animal turns, and the one after it lights up.</summary>
    void ChangeTwoRightAnimalAni(int level)
    {
        PlaySound("SymbolChange");
        for (int animal = level; animal <= Math.Min(level + 1, LastLevel); animal++)
            PlayAnimal(animal, level, from: 0);
    }

    void ChangeAnimalRightAniState(int level)
    {
        for (int animal = 0; animal <= LastLevel; animal++)
            PlayAnimal(animal, level, EndPose);
        AnimationUtil.Play(transform, level < LastLevel ? "Normal" : "Collected");
    }

    /// <summary>An animal is plain, lit as the next one ("Up1"), or turned. The first is lit from the start.</summary>
    void PlayAnimal(int animal, int level, float from)
    {
        string state = (animal, level - animal) switch
        {
            (0, >= 0) => "Up",
            (_, >= 0) => "Up2",
            ( > 0, -1) => "Up1",
            _ => "Normal",
        };
        AnimationUtil.Play(transform.Need($"UI/Panel_right/{animals[animal]}"), $"{animals[animal]}_{state}", startFrame: from);
    }
}
