namespace Hotfix.Slot;

/// <summary>The scene in which a machine stands.</summary>
public class SlotSceneView(string address) : SceneView(address)
{
    public override bool IsCanvasView() => false;
}
