using Parlune.Engine;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>How a symbol moves while it wins. Give each the one that suits what it shows.</summary>
enum WinMove
{
    /// <summary>Swells twice: card ranks, faces, tall symbols.</summary>
    Pulse,

    /// <summary>Swells while light runs over it: gold, gems, lettering.</summary>
    Gleam,

    /// <summary>Rocks to and fro: bells, lanterns, fans.</summary>
    Swing,

    /// <summary>Crouches and jumps: fruit, animals.</summary>
    Hop,

    /// <summary>Turns over like a coin.</summary>
    Flip,

    /// <summary>Goes once round: stars, suns, wheels.</summary>
    Spin,

    /// <summary>Trembles: lightning, drums, whatever roars.</summary>
    Shake,
}

static class WinMoves
{
    /// <summary>All take equally long, so that the symbols of a line keep time.</summary>
    public const float Time = .84f;

    static readonly float HopHeight = Standing.Units(18);

    /// <summary>The movement for a piece that was itself brought to the stage.</summary>
    public static Track[] Of(this WinMove move, string path)
    {
        Track[] Go(Channel channel, params float[] values) => Through(path, channel, Time, values);
        var swell = Pulse(path, 1.14f, Time);
        return move switch
        {
            WinMove.Gleam => [.. swell, .. Go(Channel.Shine, 0, 1)],
            WinMove.Swing => [.. swell, .. Go(Channel.Rotation, 0, 16, -16, 11, -7, 0)],
            WinMove.Hop =>
            [
                .. Go(Channel.ScaleX, 1, 1.14f, .96f, 1.06f, 1.14f, 1),
                .. Go(Channel.ScaleY, 1, .86f, 1.16f, 1.1f, .9f, 1),
                .. Go(Channel.Y, 0, -HopHeight / 2, HopHeight, HopHeight * .8f, -HopHeight / 3, 0),
            ],
            WinMove.Flip => [.. Go(Channel.ScaleX, 1, 1.14f, .05f, 1.14f, 1), .. Go(Channel.ScaleY, 1, 1.14f, 1)],
            WinMove.Spin => [.. swell, .. Go(Channel.Rotation, 0, -360)],
            WinMove.Shake => [.. swell, .. Go(Channel.Rotation, 0, 0, 6, -6, 6, -6, 6, -6, 4, -2, 0, 0)],
            _ => Blink(path),
        };
    }
}
