using System.Numerics;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Particles_fly_for_their_life_stand_while_paused_and_start_anew_when_shown()
    {
        var node = stage.Add("Spark");
        var particles = new Particles
        {
            Style = new ParticleStyle
            {
                Sprites = [Paper.Paint(50, 50, canvas => canvas.Clear(White))], Rate = 0, Burst = 1,
                Life = new Span(1, 1), Speed = new Span(200, 200), Angle = new Span(0, 0), Size = new Span(50, 50), FadeIn = 0, FadeOut = 0,
            },
        };
        node.Add(particles);
        Assert.Equal(White, stage.ColorAt(.2f, 0));

        stage.Run(.5);
        Assert.Equal((White, Black), (stage.ColorAt(1, 0), stage.ColorAt(0, 0)));

        particles.Paused = true;
        for (int i = 0; i < 30; i++)
            Frame();
        Assert.Equal(White, stage.ColorAt(1, 0));

        particles.Paused = false;
        stage.Run(.6);
        Assert.Equal(Black, stage.ColorAt(2, 0));
        node.Active = false;
        node.Active = true;
        Assert.Equal(White, stage.ColorAt(0, 0));

        void Frame()
        {
            stage.Frames();
            stage.Draw().Dispose();
        }
    }

    [Fact]
    public void A_trail_stays_where_its_node_has_passed_and_none_comes_while_it_stands()
    {
        var node = stage.Add("Comet");
        node.Scale = new Vector3(2, 2, 1);
        var style = new ParticleStyle
        {
            Sprites = [Paper.Paint(10, 10, canvas => canvas.Clear(White))], Trails = true, Rate = 1200,
            Life = new Span(9, 9), Speed = new Span(0, 0), Size = new Span(10, 10), FadeIn = 0, FadeOut = 0,
        };
        node.Add(new Particles { Style = style });
        stage.Run(.5);
        Assert.Equal(Black, stage.ColorAt(0, 0));

        node.Position = new Vector3(2, 0, 0);
        stage.Run(.5);
        using var picture = stage.Draw();
        Assert.Equal([Black, White, White, Black], new[] { -.5f, .5f, 1.5f, 2.5f }.Select(x => picture.At(x, 0)));
    }

    [Fact]
    public void They_come_at_their_rate_until_the_time_is_over()
    {
        var node = stage.Add("Rain");
        node.Position = new Vector3(0, 3, 0);
        var particles = new Particles
        {
            Style = new ParticleStyle
            {
                Sprites = [Paper.Paint(10, 10, canvas => canvas.Clear(White))], Rate = 2, Duration = 1.1f,
                Life = new Span(9, 9), Speed = new Span(100, 100), Angle = new Span(-90, -90), Size = new Span(10, 10), FadeIn = 0, FadeOut = 0,
            },
        };
        node.Add(particles);
        stage.Run(2.01);
        using var picture = stage.Draw();
        Assert.Equal([White, White, Black], new[] { 1.5f, 2f, 2.5f }.Select(y => picture.At(0, y)));
    }
}
