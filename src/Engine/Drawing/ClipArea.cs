namespace Parlune.Engine;

/// <summary>Cuts everything below its node at the node's rectangle; what is cut off takes no pointer.</summary>
public sealed class ClipArea : Component;
