using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>Points at the machine that a new player is to enter first.</summary>
public class EnterSlotGuideDialog(string address) : BaseDialog(address)
{
    const int OrderAboveTile = 2;

    /// <summary>Where the highlighted tile stands; none while no tile has answered.</summary>
    public static Vector3? handPosition { get; set; }

    /// <summary>The canvas that lifts the highlighted tile above the dialog.</summary>
    public static Canvas? highlightedTile { get; set; }

    public override void BindingViewVariable()
    {
        var canvas = Get<Canvas>("Canvas");
        (canvas.SortsItself, canvas.Layer, canvas.Order) = (true, Layers.SystemDialog, OrderAboveTile);
    }

    /// <summary>Hand and tile go down to the lobby while a message lies over them.</summary>
    public override void OnCovered(bool covered)
    {
        Get<Canvas>("Canvas").SortsItself = !covered;
        highlightedTile?.SortsItself = !covered;
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventSwitchScene>(OnSwitchScene);
        Log.LogStateEvent("ShowGuideEnterSlot", stepId: StepId.ID_SHOW_SLOT_GUIDE);
    }

    public override void Show()
    {
        base.Show();
        Get("Canvas/TouchPoint").WorldPosition = handPosition ?? Vector3.Zero;
    }

    void OnSwitchScene(EventSwitchScene e)
    {
        Log.LogUiClickEvent("GuideEnterSlotClicked", stepId: StepId.ID_CLICK_SLOT_GUIDE);
        OnCloseClicked();
    }
}
