using System.Numerics;

namespace Engine;

/// <summary>All that is shown behind the interface, as its camera sees it.</summary>
/// <remarks>
/// Depth, the distance towards the viewer, is drawn downwards at a fifth of its length, so that all feet stay on the
/// path. Objects nearer to the viewer are in front.
/// </remarks>
public sealed class World
{
    private const float DepthOnPicture = 1 / 5f;

    private readonly List<(Visual Visual, long Life)> visuals = [];
    private readonly Canvas canvas;
    private readonly Clock clock;
    private readonly bool isDrawn;

    internal World(Clock clock, Canvas canvas, bool isDrawn)
    {
        this.clock = clock;
        this.canvas = canvas;
        this.isDrawn = isDrawn;
        Camera = new Camera(clock);
    }

    public Camera Camera { get; }

    /// <summary>
    /// The x coordinate on the canvas beyond which only the land is drawn, and nothing that stands on it.
    /// </summary>
    public float ClipRight { get; set; } = float.PositiveInfinity;

    /// <summary>Where a place of the world lies on the canvas.</summary>
    public Vector2 ToCanvas(Vector2 place, float depth = 0) => Vector2.Transform(Project(place, depth), Camera.View);

    /// <summary>Where an object's own place lies on the canvas.</summary>
    public Vector2 ToCanvas(SceneObject thing) => ToCanvas(thing.WorldPosition, thing.WorldDepth);

    /// <summary>The place of the world under a point of the canvas, on the middle line of the road.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(Camera.View, out var back) ? Vector2.Transform(point, back) : default;

    /// <summary>Draws everything that the camera sees, in canvas space.</summary>
    public void Draw(Painter painter)
    {
        Sort();
        var view = Camera.View;
        var passed = clock.StepPassed;
        var left = FromCanvas(new Vector2(canvas.Visible.Left, 0)).X;
        var right = FromCanvas(new Vector2(Math.Min(canvas.Visible.Right, ClipRight), 0)).X;
        var depth = painter.Depth;
        var isCut = ClipRight >= canvas.Visible.Right;
        for (var i = 0; i < visuals.Count; i++)
        {
            var visual = visuals[i].Visual;
            var transform = visual.Object.WorldMatrix;
            var radius = visual.DrawRadius * MathF.Sqrt(MathF.Abs(transform.GetDeterminant()));
            if (visual.Alpha > 0 && transform.M31 + radius > left && transform.M31 - radius < right)
            {
                // The land comes first, as it lies behind all others, and isn't clipped.
                if (!isCut && !visual.IsOnCanvas)
                {
                    painter.PushClip(canvas.Visible with { Right = ClipRight });
                    isCut = true;
                }

                transform.Translation = Project(transform.Translation + visual.Interpolation.Shift(passed), visual.SortDepth);
                Draw(visual, painter, visual.IsOnCanvas ? Matrix3x2.Identity : transform * view);
            }
        }

        painter.PopTo(depth);
    }

    internal void Add(Visual visual, long life)
    {
        if (isDrawn)
        {
            // Drawing removes visuals that are gone, but a hidden window isn't drawn for hours.
            if (visuals.Count == visuals.Capacity)
            {
                visuals.RemoveAll(static entry => entry.Visual.ActivationId != entry.Life);
                visuals.EnsureCapacity(2 * visuals.Count);
            }

            visual.Interpolation = new StepInterpolation();
            visuals.Add((visual, life));
        }
    }

    internal void BeforeStep()
    {
        Camera.BeforeStep();
        foreach (var (visual, _) in visuals)
        {
            visual.Interpolation.BeforeStep(visual.Object.WorldPosition);
        }
    }

    internal void AfterSteps()
    {
        Camera.AfterSteps();
        foreach (var (visual, _) in visuals)
        {
            visual.Interpolation.AfterSteps(visual.Object.WorldPosition);
        }
    }

    private static Vector2 Project(Vector2 place, float depth) => new(place.X, place.Y + (depth * DepthOnPicture));

    private static void Draw(Visual visual, Painter painter, in Matrix3x2 transform)
    {
        var depth = painter.Depth;
        try
        {
            painter.Push(transform);
            if (visual.Alpha < 1)
            {
                painter.PushAlpha(visual.Alpha);
            }

            visual.Draw(painter);
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{visual.GetType().Name} cannot be drawn", error);
        }

        painter.PopTo(depth);
    }

    private static bool IsInFront(Visual one, Visual other) => one.Layer != other.Layer
        ? one.Layer > other.Layer
        : one.SortDepth != other.SortDepth
            ? one.SortDepth > other.SortDepth
            : one.Order > other.Order;

    // An insertion sort: the order hardly changes from frame to frame, so this costs one comparison each.
    private void Sort()
    {
        var kept = 0;
        for (var i = 0; i < visuals.Count; i++)
        {
            var (visual, life) = visuals[i];
            if (visual.ActivationId != life)
            {
                continue;
            }

            visual.SortDepth = visual.Object.WorldDepth;
            var to = kept++;
            for (; to > 0 && IsInFront(visuals[to - 1].Visual, visual); to--)
            {
                visuals[to] = visuals[to - 1];
            }

            visuals[to] = (visual, life);
        }

        visuals.RemoveRange(kept, visuals.Count - kept);
    }
}
