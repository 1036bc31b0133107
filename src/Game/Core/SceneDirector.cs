namespace Hotfix;

/// <summary>Leads the player from one scene to the next.</summary>
public sealed class SceneDirector(Client client) : LogicBase(client)
{
    public static SceneType ActiveSceneType { get; private set; }
    public static SceneType LastSceneType { get; private set; }

    /// <summary>The number of the latest switch; what makes a scene ready sends it along.</summary>
    public static int SwitchActionId { get; private set; }

    /// <summary>Where the running switch leads, TYPE_INVALID when none runs.</summary>
    public SceneType GetSwitchSceneType() => SceneType.TYPE_INVALID;
}
