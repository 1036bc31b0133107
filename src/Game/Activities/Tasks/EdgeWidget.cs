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

    // A picture that takes more of the screen than this is a backdrop.
    const float LargestPiece = .08f;

    // How much it matters to hide a picture without a text, beside what the player needs.
    const float PieceWeight = .03f;
    const float SceneryWeight = .001f;

    readonly record struct Taken(SKRect Area, float Weight);

    Vector2 mouseOffset;
    bool placedInFeature;

    /// <summary>The child of the widget whose area must stay on the screen.</summary>
    protected abstract Node Extent { get; }

    protected abstract float PortraitStartY { get; }

    protected bool AtLeftEdge => transform.Position.X < 0;

    static SlotContext Machine => Client.ViewCtrl.GetSceneView<SlotSceneView>()!.GetSlotContext()!;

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

    /// <summary>For a player who has come back into a feature, the base game's free place is known only afterwards.</summary>
    public virtual void SetEnabled(bool enabled)
    {
        if (enabled && placedInFeature)
            MoveToFreePlace();
    }

    void MoveToFreePlace()
    {
        placedInFeature = Machine.MachineState.Bet.NextSpinNotCostBet;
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

    /// <summary>Reels, texts with the plates that they stand on, and all that can be pressed; then meters and figures.</summary>
    Taken[] TakenAreas()
    {
        var scene = Machine.GetBackgroundTransform();
        var scenery = Machine.BackgroundView?.Transform;
        var screen = transform.Parent!.Layout!.Size;
        float largest = Area(SKRect.Create(screen.X, screen.Y).In(transform.Parent.World)) * LargestPiece;
        SKRect[] texts = [.. Others<Label>().Select(label => label.WorldBounds)];
        SKRect[] needed = [.. texts, .. Others<Mask>().Select(reels => reels.WorldBounds), .. Others<HitBox>().Select(box => box.WorldBounds)];
        var pieces = Others<Picture>().Where(picture => Area(picture.WorldBounds) < largest);
        return [.. needed.Select(area => new Taken(area, 1)), .. pieces.Select(piece => new Taken(piece.WorldBounds, WeightOf(piece)))];

        IEnumerable<T> Others<T>() where T : Component => scene.GetAllBelow<T>().Where(part => !part.Node.IsBelow(transform));

        float WeightOf(Picture piece) =>
            piece.Node.GetAbove<Button>() != null || texts.Any(text => piece.WorldBounds.Contains(text.MidX, text.MidY)) ? 1
            : scenery != null && piece.Node.IsBelow(scenery) ? SceneryWeight
            : PieceWeight;
    }

    static float Area(SKRect rect) => rect.Width * rect.Height;

    float HiddenArea(Vector2 place, Taken[] taken)
    {
        var half = Extent.Layout!.Size / 2 + new Vector2(Clearance);
        var middle = place + new Vector2(Extent.Position.X, Extent.Position.Y);
        var covered = new SKRect(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y).In(transform.Parent!.World);
        return taken.Sum(other => other.Weight * Area(SKRect.Intersect(other.Area, covered)));
    }

    Vector2 Place
    {
        get => new(transform.Position.X, transform.Position.Y);
        set => transform.Position = new Vector3(value, 0);
    }

    Vector2 InParent(Vector2 onScreen) => transform.Parent!.ToLocal(Launch.Stage.Screen.ToWorld(onScreen));
}
