using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class FigureVisualTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly Figure figure = Puppet.Make("""
        "blow": { "length": 0.05, "parts": {}, "events": [
            { "time": 0.01, "name": "one" }, { "time": 0.02, "name": "two" } ] }
        """);

    private readonly FigureVisual visual;

    public FigureVisualTests()
    {
        visual = new FigureVisual(figure);
        stage.Root.Add(new SceneObject("Actor") { Components = [visual] });
        stage.Frames(1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Actor_may_leave_in_the_middle_of_its_blow(bool forGood)
    {
        var told = new List<string>();
        figure.EventRaised += (_, name) =>
        {
            told.Add(name);
            if (forGood)
            {
                visual.Object.Destroy();
            }
            else
            {
                visual.Object.Active = false;
            }
        };
        figure.Play("blow").OnEnd(() => told.Add("end"));

        stage.Frames(2, 0.1);

        Assert.Equal(["one"], told);
    }

    [Fact]
    public void Slots_are_found_in_the_scene()
    {
        visual.Object.Position = new Vector2(3, 1);
        visual.Object.Scale = new Vector2(-2, 2);

        var wrist = visual.SlotPosition("wrist");

        Assert.Equal(3 - (2 * 30 / Figure.UnitsPerWorldUnit), wrist.X, 4);
        Assert.Equal(1 - (2 * 50 / Figure.UnitsPerWorldUnit), wrist.Y, 4);
    }

    [Fact]
    public void Figure_knows_how_fast_the_ground_passes()
    {
        // Two units a second, moved as physics does it: in whole steps, not each frame.
        for (var frame = 1; frame <= 120; frame++)
        {
            visual.Object.Position = new Vector2(2 * MathF.Floor(frame / 60f / 0.02f) * 0.02f, 0);
            stage.Frames(1);
        }

        Assert.InRange(figure.GroundSpeed, 1.7f * Figure.UnitsPerWorldUnit, 2.3f * Figure.UnitsPerWorldUnit);
    }

    public void Dispose() => stage.Dispose();
}
