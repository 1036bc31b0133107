using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content;

/// <summary>
/// What lies under one label, and so in one bundle. The build finds every class derived from this one. Names are
/// addresses: a template's is that of its root node.
/// </summary>
public abstract class Group(string label)
{
    public string Label { get; } = label;

    /// <summary>"MainUIAtlas" stands for the sprites listed in MainUIAtlas.atlas.</summary>
    public virtual IEnumerable<string> Atlases => [];

    public virtual IEnumerable<Node> Templates => [];

    public virtual Recipes Sounds => [];

    /// <summary>"SlotConfig_111001" stands for the file SlotConfig_111001.json.</summary>
    public virtual IEnumerable<string> Data => [];
}
