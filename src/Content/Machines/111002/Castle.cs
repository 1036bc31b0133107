using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>What hangs on the walls of the gate and the hall.</summary>
static class Castle
{
    /// <param name="colours">"guard" for the cat's, "crown" for his enemies'.</param>
    public static Node Banner(string name, string colours, float time) =>
        Image(name, $"{Sprites.Panel}banner-{colours}").Swaying(degrees: 2, time);

    public static Node Torch(string name, float time) => Area(name,
        Image("Flame", Sprites.Panel + "flame").Burning(time),
        Image("Holder", Sprites.Panel + "torch"));
}
