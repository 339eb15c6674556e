/*
 * Tests a FigureVisual as a component of a scene object, with a TestHost that runs the frames. The
 * constructor adds the object and runs one frame, so tests start with a figure that is already in
 * the scene. They check how the visual stops events, converts slot positions and derives the
 * ground speed from the movement of its object.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class FigureVisualTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly Figure figure = TestFigure.Make("""
        "blow": { "length": 0.05, "parts": {}, "events": [
            { "time": 0.01, "name": "one" }, { "time": 0.02, "name": "two" } ] }
        """);

    private readonly FigureVisual visual;

    public FigureVisualTests()
    {
        visual = new FigureVisual(figure);
        host.Root.Add(new SceneObject("Actor") { Components = [visual] });
        host.RunFrames(1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Figure_that_is_removed_during_an_event_raises_no_more_events(bool isDestroyed)
    {
        var events = new List<string>();
        figure.EventRaised += (_, name) =>
        {
            events.Add(name);
            if (isDestroyed)
            {
                visual.Object.Destroy();
            }
            else
            {
                visual.Object.Active = false;
            }
        };
        figure.Play("blow").OnEnd(() => events.Add("end"));

        // One frame of 0.1 seconds covers the whole motion. "two" and "end" are therefore due in
        // the same frame as "one", and removing the object has to stop them at once.
        host.RunFrames(2, 0.1);

        Assert.Equal(["one"], events);
    }

    [Fact]
    public void Slot_positions_are_converted_to_the_scene()
    {
        visual.Object.Position = new Vector2(3, 1);
        visual.Object.Scale = new Vector2(-2, 2);

        var wristPosition = visual.SlotPosition("wrist");

        // The wrist is at (30, -50) in the figure. The scale of -2 mirrors and doubles x, while y
        // keeps its direction.
        Assert.Equal(3 - (2 * 30 / Figure.UnitsPerWorldUnit), wristPosition.X, 4);
        Assert.Equal(1 - (2 * 50 / Figure.UnitsPerWorldUnit), wristPosition.Y, 4);
    }

    [Fact]
    public void Ground_speed_follows_the_movement_of_the_object()
    {
        // The object moves two units a second. As with physics, it moves in whole steps, and not in each frame.
        for (var frame = 1; frame <= 120; frame++)
        {
            // A frame is shorter than a step, so about every sixth frame brings no movement. The
            // speed of a single frame would be 0 or 2.4 units a second, both outside the range
            // below, so only a smoothed value passes.
            visual.Object.Position = new Vector2(2 * MathF.Floor(frame / 60f / 0.02f) * 0.02f, 0);
            host.RunFrames(1);
        }

        Assert.InRange(figure.GroundSpeed, 1.7f * Figure.UnitsPerWorldUnit, 2.3f * Figure.UnitsPerWorldUnit);
    }

    public void Dispose() => host.Dispose();
}
