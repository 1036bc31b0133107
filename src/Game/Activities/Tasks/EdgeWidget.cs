using System.Numerics;
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;
using SkiaSharp;

namespace Hotfix;

/// <summary>A widget beside the reels. The player can drag it, and it comes to rest at the nearer side of the screen.</summary>
public abstract class EdgeWidget(string address) : UIView(address)
{
    // What the title bar and the spin panel take of the screen.
    const float TopMargin = 90;
    const float BottomMargin = 110;
    const float PortraitTopMargin = 160;
    const float PortraitBottomMargin = 260;

    const float SearchStep = 10;
    const float Clearance = 4;

    // A picture behind a text that takes more of the screen than this is scenery.
    const float LargestPlate = .08f;

    Vector2 mouseOffset;
    bool wasShown;
    bool hiddenSinceLoading;

    /// <summary>The child of the widget whose area must stay on the screen.</summary>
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
        drag.BindingBeginDragAction(notice => mouseOffset = Place - InParent(notice.PressPosition));
        drag.BindingDragAction(notice => Place = InParent(notice.Position) + mouseOffset);
        drag.BindingEndDragAction(_ => Snap());
        MoveToFreePlace();
    }

    /// <summary>A player who comes back into a feature finds other things on the screen than the widget will stand beside.</summary>
    public virtual void SetEnabled(bool enabled)
    {
        if (enabled && hiddenSinceLoading)
            MoveToFreePlace();
        hiddenSinceLoading = !enabled && !wasShown;
        wasShown |= enabled;
    }

    void MoveToFreePlace()
    {
        Place = FindFreePlace(Client.ViewCtrl.IsPortrait ? PortraitStartY : 0);
        Snap();
    }

    protected abstract void OnSnapped();

    protected void Snap()
    {
        Place = AtNearerEdge(Place);
        OnSnapped();
    }

    Vector2 AtNearerEdge(Vector2 place)
    {
        var room = transform.Parent!.Layout!.Size / 2;
        var half = Extent.Layout!.Size / 2;
        bool portrait = room.Y > room.X;
        float top = room.Y - half.Y - Extent.Position.Y - (portrait ? PortraitTopMargin : TopMargin);
        float bottom = half.Y - room.Y - Extent.Position.Y + (portrait ? PortraitBottomMargin : BottomMargin);
        return new Vector2(place.X < 0 ? half.X - room.X : room.X - half.X, Math.Max(bottom, Math.Min(place.Y, top)));
    }

    /// <summary>
    /// Every machine has its jackpots somewhere else. This is the place that hides least of what the player needs, and of
    /// several the nearest to the wanted height, left before right.
    /// </summary>
    Vector2 FindFreePlace(float wantedY)
    {
        var taken = TakenAreas();
        int steps = (int)(transform.Parent!.Layout!.Size.Y / SearchStep);
        var places =
            from step in Enumerable.Range(-steps, 2 * steps).OrderBy(Math.Abs)
            from side in (float[])[-1, 1]
            select AtNearerEdge(new Vector2(side, wantedY + step * SearchStep));
        return places.MinBy(place => HiddenArea(place, taken));
    }

    /// <summary>The machine's reels, its texts with the plates that they stand on, and all that can be pressed.</summary>
    SKRect[] TakenAreas()
    {
        var scene = Client.ViewCtrl.GetSceneView<SlotSceneView>()!.GetSlotContext()!.GetBackgroundTransform();
        var screen = transform.Parent!.Layout!.Size;
        float largestPlate = Area(SKRect.Create(screen.X, screen.Y).In(transform.Parent.World)) * LargestPlate;
        SKRect[] texts = [.. Others<Label>().Select(label => label.WorldBounds)];
        return
        [
            .. texts,
            .. Others<Mask>().Select(reels => reels.WorldBounds),
            .. Others<HitBox>().Select(box => box.WorldBounds),
            .. Others<Picture>().Where(IsPlateOrButton).Select(picture => picture.WorldBounds),
        ];

        IEnumerable<T> Others<T>() where T : Component => scene.GetAllBelow<T>().Where(part => !part.Node.IsBelow(transform));

        bool IsPlateOrButton(Picture picture) => Area(picture.WorldBounds) < largestPlate
            && (picture.Node.GetAbove<Button>() != null || texts.Any(text => picture.WorldBounds.Contains(text.MidX, text.MidY)));
    }

    static float Area(SKRect rect) => rect.Width * rect.Height;

    float HiddenArea(Vector2 place, SKRect[] taken)
    {
        var half = Extent.Layout!.Size / 2 + new Vector2(Clearance);
        var middle = place + new Vector2(Extent.Position.X, Extent.Position.Y);
        var covered = new SKRect(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y).In(transform.Parent!.World);
        return taken.Sum(area => Area(SKRect.Intersect(area, covered)));
    }

    Vector2 Place
    {
        get => new(transform.Position.X, transform.Position.Y);
        set => transform.Position = new Vector3(value, 0);
    }

    Vector2 InParent(Vector2 onScreen) => transform.Parent!.ToLocal(Launch.Stage.Screen.ToWorld(onScreen));
}
