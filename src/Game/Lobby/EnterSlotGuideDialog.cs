using System.Numerics;

namespace Hotfix;

/// <summary>Points at the machine that a new player is to enter first.</summary>
public class EnterSlotGuideDialog(string address) : BaseDialog(address)
{
    /// <summary>Where the highlighted tile stands; none while no tile has answered.</summary>
    public static Vector3? handPosition { get; set; }
}
