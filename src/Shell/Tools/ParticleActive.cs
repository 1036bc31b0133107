using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Marks a node that carries particles; it does nothing itself.</summary>
public sealed class ParticleActive : Component;
