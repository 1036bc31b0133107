using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>One pooled copy of a symbol's template.</summary>
public class SymbolView : SlotView
{
    // Filled and emptied within one call; symbols change their masking while the reels spin.
    static readonly List<Mask> masks = new(8);
    static readonly List<Visual> visuals = new(128);

    readonly SymbolPool pool;
    readonly Animator? animator;
    readonly Node? art;
    readonly Node? streak;
    readonly Masking visibleMask;
    Masking interaction;
    bool played;

    public SymbolView(Node node, SymbolConfig inSymbolConfig, SymbolPool inPool) : base(node)
    {
        pool = inPool;
        SymbolConfig = inSymbolConfig;
        node.Position = default;
        node.Scale = System.Numerics.Vector3.One;
        visibleMask = inSymbolConfig.VisibleMask;
        animator = node.GetBelow<Animator>(hidden: true);
        art = node.Find("Art");
        streak = node.Find("Rolling");
        UpdateMaskInteraction(visibleMask, force: true);
    }

    public Node Symbol => transform;
    public SymbolConfig SymbolConfig { get; private set; }
    public int SymbolId => SymbolConfig.SymbolId;
    public int ZOffset => SymbolConfig.ZOffset;
    public SymbolExtraInfo? extraInfo { get; private set; }

    /// <summary>Set this after moving or restyling the symbol, so that the pool resets it to its template.</summary>
    public bool transformDirty { get; set; }

    /// <summary>Shows the symbol with motion blur, if its template has such a picture.</summary>
    public bool Rolling
    {
        set
        {
            if (art == null || streak == null || streak.Active == value)
                return;
            (art.Active, streak.Active) = (!value, value);
        }
    }

    /// <summary>Another configuration that uses the same template.</summary>
    public void UpdateConfig(SymbolConfig config) => SymbolConfig = config;

    public void UpdateParent(Node parent)
    {
        transform.SetParent(parent, keepWorld: false);
        transform.Active = true;
        UpdateMaskInteraction(visibleMask);
    }

    /// <summary>Plays a state; the callback comes at the next clip end. Outside the mask it may leave its cell.</summary>
    public void PlayAnimation(string timeLine, bool visibleOutside, Action? onEnd = null)
    {
        if (animator == null)
            return;
        played = true;
        if (visibleOutside)
            UpdateMaskInteraction(Masking.None);
        animator.DropCallback();
        animator.Play(timeLine, onEnd);
    }

    public void StopAnimation()
    {
        if (animator == null)
            return;
        UpdateMaskInteraction(visibleMask);
        animator.DropCallback();
        animator.Play("Normal");
    }

    public bool CheckAnimationExist(string timeLine) => animator?.HasClip(timeLine) ?? false;

    /// <summary>Pictures that a mask inside the symbol controls keep their own setting; all others follow the reel's.</summary>
    public void UpdateMaskInteraction(Masking value, bool force = false)
    {
        if (transform.Gone || (!force && value == interaction))
            return;
        interaction = value;
        transform.Collect(masks, hidden: true);
        transform.Collect(visuals, hidden: true);
        foreach (var visual in visuals)
        {
            if (!IsSpriteMaskedBySpriteMask(visual.Order, masks))
                visual.Masking = value;
        }
        masks.Clear();
        visuals.Clear();
    }

    public static bool IsSpriteMaskedBySpriteMask(int sortingOrder, List<Mask>? masks)
    {
        if (masks == null)
            return false;
        foreach (var mask in masks)
        {
            if (mask.BackOrder < sortingOrder && sortingOrder <= mask.FrontOrder)
                return true;
        }
        return false;
    }

    public void UpdateSymbolExtraData(SymbolExtraInfo? info)
    {
        extraInfo = info;
        info?.UpdateExtraInfo(this);
    }

    public void Recycle() => pool.Recycle(this);

    /// <summary>Machines change alphas, scales and orders of what they animate; the next cell gets the symbol as it was drawn.</summary>
    internal void Reset()
    {
        if (!played && !transformDirty)
            return;
        played = transformDirty = false;
        transform.Restore();
        transform.Position = default;
        UpdateMaskInteraction(visibleMask, force: true);
    }
}
