using System.Numerics;
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A widget beside the reels. The player can drag it, and it comes to rest at the nearer side of the screen.</summary>
public abstract class EdgeWidget(string address) : UIView(address)
{
    // What the title bar and the spin panel take of the screen.
    const float TopMargin = 90;
    const float BottomMargin = 110;
    const float PortraitTopMargin = 160;
    const float PortraitBottomMargin = 260;

    Vector2 mouseOffset;

    /// <summary>The part of the widget that must stay on the screen.</summary>
    protected abstract Node Extent { get; }

    protected abstract float PortraitStartY { get; }

    protected bool AtLeftEdge => transform.Position.X < 0;

    /// <summary>Loads it into the machine, with which it ends. False when the player is in none.</summary>
    public bool LoadIntoMachine(Action loaded)
    {
        if (Client.ViewCtrl.GetSceneView<SlotSceneView>() is not { } scene || scene.GetSlotContext() is not { } context)
            return false;
        scene.AddChildView(this).Load(context.UICanvas[0], callback: loaded);
        return true;
    }

    public override void OnViewReady()
    {
        var drag = transform.GetOrAdd<DragDropEventCustomHandler>();
        drag.onBeginDragAction = notice => mouseOffset = Place - InParent(notice.PressPosition);
        drag.onDragAction = notice => Place = InParent(notice.Position) + mouseOffset;
        drag.onEndDragAction = _ => Snap();
        Place = new Vector2(-1, Client.ViewCtrl.IsPortrait ? PortraitStartY : 0);
        Snap();
    }

    protected abstract void OnSnapped();

    protected void Snap()
    {
        var room = transform.Parent!.Layout!.Size / 2;
        var half = Extent.Layout!.Size / 2;
        bool portrait = room.Y > room.X;
        float top = room.Y - half.Y - Extent.Position.Y - (portrait ? PortraitTopMargin : TopMargin);
        float bottom = half.Y - room.Y - Extent.Position.Y + (portrait ? PortraitBottomMargin : BottomMargin);
        Place = new Vector2(AtLeftEdge ? half.X - room.X : room.X - half.X, Math.Max(bottom, Math.Min(Place.Y, top)));
        OnSnapped();
    }

    Vector2 Place
    {
        get => new(transform.Position.X, transform.Position.Y);
        set => transform.Position = new Vector3(value, 0);
    }

    Vector2 InParent(Vector2 onScreen) => transform.Parent!.ToLocal(Launch.Stage.Screen.ToWorld(onScreen));
}
