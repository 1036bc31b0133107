using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// A handle on something that a machine shows: the machine ticks it, tells it about events and destroys it when the
/// player leaves.
/// </summary>
public class SlotView
{
    public SlotView()
    {
    }

    public SlotView(Node node) => transform = node;

    protected Node transform { get; private set; } = null!;

    public Node Transform => transform;

    public void BindTransform(Node node) => transform = node;

    public virtual void HandleEvent(SlotEventType eventType, object[] args)
    {
    }

    public virtual void Update()
    {
    }

    public virtual void OnDestroy()
    {
    }

    public virtual void SetActive(bool active) => transform.Active = active;

    public virtual void DestroyView() => transform.Destroy();
}
