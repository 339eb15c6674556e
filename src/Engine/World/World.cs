using System.Numerics;

namespace Engine;

/// <summary>Draws the visuals of the scene behind the interface, as the camera sees them.</summary>
/// <remarks>
/// Objects that are nearer to the viewer (<see cref="SceneObject.Depth"/>) are in front of others, and further down on
/// the canvas by a fifth of their depth, so that all of them stay on the path.
/// </remarks>
public sealed class World
{
    private const float YPerDepth = 1 / 5f;

    // The visuals with their ActivationId when they were added. An entry whose visual has another one is out of date.
    private readonly List<(Visual Visual, long ActivationId)> visuals = [];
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
    /// The x on the canvas beyond which only the scenery is drawn, and no other visuals.
    /// </summary>
    public float ClipRight { get; set; } = float.PositiveInfinity;

    /// <summary>Converts a position in the world to the canvas.</summary>
    public Vector2 ToCanvas(Vector2 position, float depth = 0) => Vector2.Transform(Project(position, depth), Camera.View);

    /// <summary>Returns the position of an object on the canvas.</summary>
    public Vector2 ToCanvas(SceneObject sceneObject) => ToCanvas(sceneObject.WorldPosition, sceneObject.WorldDepth);

    /// <summary>Converts a point on the canvas to a position in the world with a depth of 0.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(Camera.View, out var inverse) ? Vector2.Transform(point, inverse) : default;

    /// <summary>Draws everything that the camera sees, in canvas space.</summary>
    public void Draw(Painter painter)
    {
        Sort();
        var view = Camera.View;
        var stepProgress = clock.StepProgress;
        var visibleLeft = FromCanvas(new Vector2(canvas.VisibleArea.Left, 0)).X;
        var visibleRight = FromCanvas(new Vector2(Math.Min(canvas.VisibleArea.Right, ClipRight), 0)).X;
        var stackDepth = painter.StackDepth;
        var needsClip = ClipRight < canvas.VisibleArea.Right;
        for (var i = 0; i < visuals.Count; i++)
        {
            var visual = visuals[i].Visual;
            var transform = visual.Object.WorldMatrix;
            var radius = visual.DrawRadius * MathF.Sqrt(MathF.Abs(transform.GetDeterminant()));
            if (visual.Alpha > 0 && transform.M31 + radius > visibleLeft && transform.M31 - radius < visibleRight)
            {
                // The scenery comes first, because it is behind all others, and isn't clipped.
                if (needsClip && !visual.DrawsInCanvasSpace)
                {
                    painter.PushClip(canvas.VisibleArea with { Right = ClipRight });
                    needsClip = false;
                }

                transform.Translation = Project(transform.Translation + visual.Interpolation.GetOffset(stepProgress), visual.SortDepth);
                Draw(visual, painter, visual.DrawsInCanvasSpace ? Matrix3x2.Identity : transform * view);
            }
        }

        painter.PopTo(stackDepth);
    }

    internal void Add(Visual visual, long activationId)
    {
        if (isDrawn)
        {
            // Drawing removes entries that are out of date, but a hidden window may not be drawn for hours.
            if (visuals.Count == visuals.Capacity)
            {
                visuals.RemoveAll(static entry => entry.Visual.ActivationId != entry.ActivationId);
                visuals.EnsureCapacity(2 * visuals.Count);
            }

            visual.Interpolation = new StepInterpolation();
            visuals.Add((visual, activationId));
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

    private static Vector2 Project(Vector2 position, float depth) => new(position.X, position.Y + (depth * YPerDepth));

    private static void Draw(Visual visual, Painter painter, in Matrix3x2 transform)
    {
        var stackDepth = painter.StackDepth;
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

        painter.PopTo(stackDepth);
    }

    private static bool IsInFront(Visual one, Visual other) => one.Layer != other.Layer
        ? one.Layer > other.Layer
        : one.SortDepth != other.SortDepth
            ? one.SortDepth > other.SortDepth
            : one.Order > other.Order;

    // Removes entries that are out of date, and sorts the others from back to front. This is an insertion sort: the
    // order hardly changes from frame to frame, so that it mostly needs one comparison for each visual.
    private void Sort()
    {
        var keptCount = 0;
        for (var i = 0; i < visuals.Count; i++)
        {
            var (visual, activationId) = visuals[i];
            if (visual.ActivationId != activationId)
            {
                continue;
            }

            visual.SortDepth = visual.Object.WorldDepth;
            var index = keptCount++;
            for (; index > 0 && IsInFront(visuals[index - 1].Visual, visual); index--)
            {
                visuals[index] = visuals[index - 1];
            }

            visuals[index] = (visual, activationId);
        }

        visuals.RemoveRange(keptCount, visuals.Count - keptCount);
    }
}
