using Parlune.Engine;

namespace Hotfix;

/// <summary>The title bar of lobby and machines.</summary>
public class CommonTitleView(Node node) : UIView(node)
{
    /// <summary>Where flying coins go.</summary>
    public Picture? coinImg { get; protected set; }
}
