using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>A component of which there is one on the stage: a second one destroys its own node.</summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>
{
    /// <summary>Null once it is destroyed, as a restart clears the stage and builds it again.</summary>
    public static T? instance { get => field is { Gone: false } ? field : null; private set; }

    protected override void OnCreated()
    {
        if (instance == null)
            instance = (T)this;
        else
            Node.Destroy();
    }
}
