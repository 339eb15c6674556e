using System.Numerics;

namespace Engine;

/// <summary>Looks at the road from the side and follows its targets along it.</summary>
/// <remarks>The ground stays on one line of the canvas: a wider view shows more road and more sky.</remarks>
public sealed class Camera : Component
{
    /// <summary>The usual size of the view.</summary>
    public const float DefaultSize = 8.5f;

    /// <summary>The canvas units that one world unit takes at the usual size, unmagnified.</summary>
    public const float DefaultUnitSize = Canvas.Height / 2 / DefaultSize;

    private readonly List<Target> targets = [];
    private readonly List<Tremor> tremors = [];
    private readonly Clock clock;
    private Tween zoom;
    private Tween framing;
    private float speed;
    private int shakes;

    internal Camera(Clock clock) => this.clock = clock;

    /// <summary>Half the height of the world that fits the canvas, in world units.</summary>
    public float Size { get; set; } = DefaultSize;

    /// <summary>The line of the canvas on which the ground lies.</summary>
    public float GroundLine { get; set; } = 1308;

    /// <summary>The factor by which the picture is larger than <see cref="Size"/> alone would make it.</summary>
    public float Magnification { get; set; } = 1.3f;

    /// <summary>
    /// How far ahead of its targets it looks, as a share of half the canvas; to the right if positive.
    /// </summary>
    public float Ahead { get; set; }

    /// <summary>Whether <see cref="Ahead"/> applies. Without it the camera looks at its targets themselves.</summary>
    public bool LooksAhead { get; set; } = true;

    /// <summary>The time in seconds by which it lags behind.</summary>
    public float Smoothness { get; set; } = 0.25f;

    /// <summary>How far the targets may move, in world units, before the camera follows.</summary>
    public float DeadZone { get; set; }

    /// <summary>
    /// The part of the road that it may show. If this is narrower than the view, it stands in the middle.
    /// </summary>
    public (float Left, float Right) Limits { get; set; } = (float.NegativeInfinity, float.PositiveInfinity);

    /// <summary>The place on the road at which it looks.</summary>
    public float X { get; private set; }

    /// <summary>The canvas units that one world unit takes.</summary>
    public float UnitSize => Canvas.Height / 2 / Size * Magnification;

    /// <summary>From the world to the canvas.</summary>
    public Matrix3x2 View { get; private set; }

    /// <summary>Adds a target. The camera looks at the mean of all targets by weight.</summary>
    /// <param name="target">What to follow, as long as it is switched on.</param>
    /// <param name="weight">Its share among all targets.</param>
    /// <param name="seconds">The time until it has its full weight.</param>
    public void Follow(SceneObject target, float weight = 1, float seconds = 0)
    {
        targets.RemoveAll(other => other.Object == target);
        targets.Add(new Target(target, weight, seconds));
    }

    /// <summary>Removes all targets, at once or little by little.</summary>
    public void RemoveTargets(float seconds = 0)
    {
        foreach (var target in targets)
        {
            target.Leave(seconds);
        }
    }

    /// <summary>Goes to its targets at once.</summary>
    public void SnapToTargets()
    {
        X = Limit(FindAim() ?? X);
        speed = 0;
        UpdateView();
    }

    /// <summary>Changes the size of the view little by little.</summary>
    public Tween ZoomTo(float size, float seconds, Ease ease = Ease.Smooth)
    {
        zoom.Stop();
        return zoom = Object.Animate().Run(Size, size, seconds, value => Size = value, ease);
    }

    /// <summary>Moves the whole picture on the canvas, as when a sheet opens below it. Runs in real time.</summary>
    public Tween Reframe(float groundLine, float magnification, float seconds, Ease ease = Ease.Snap)
    {
        framing.Stop();
        if (seconds <= 0)
        {
            // Another move in the same frame has to start from the new place.
            (GroundLine, Magnification) = (groundLine, magnification);
        }

        var from = new Vector2(GroundLine, Magnification);
        var to = new Vector2(groundLine, magnification);
        return framing = Object.Animate().OnRealTime().Run(0, 1, seconds, share =>
        {
            var now = Vector2.Lerp(from, to, share);
            (GroundLine, Magnification) = (now.X, now.Y);
        }, ease);
    }

    public void Shake(CameraShake shake) => tremors.Add(new Tremor(shake, ++shakes));

    /// <summary>Shakes until it is told to stop.</summary>
    public void StartShake(CameraShake shake) => tremors.Add(new Tremor(shake, ++shakes) { IsLasting = true });

    /// <summary>Lets the shakes of <see cref="StartShake"/> die down.</summary>
    public void StopShake(float seconds)
    {
        foreach (var tremor in tremors)
        {
            tremor.Fade(seconds);
        }
    }

    internal void BeforeStep()
    {
        foreach (var target in targets)
        {
            target.Interpolation.BeforeStep(target.Object.WorldPosition);
        }
    }

    internal void AfterSteps()
    {
        foreach (var target in targets)
        {
            target.Interpolation.AfterSteps(target.Object.WorldPosition);
        }
    }

    /// <summary>Follows what has moved in this frame.</summary>
    internal void Update()
    {
        var seconds = clock.Delta;
        for (var i = targets.Count - 1; i >= 0; i--)
        {
            if (!targets[i].Advance(seconds))
            {
                targets.RemoveAt(i);
            }
        }

        if (FindAim() is { } aim && seconds > 0)
        {
            aim = Limit(MathF.Abs(aim - X) <= DeadZone ? X : aim - MathF.CopySign(DeadZone, aim - X));
            X = Approach(X, aim, ref speed, Smoothness, seconds);
        }

        for (var i = tremors.Count - 1; i >= 0; i--)
        {
            if (!tremors[i].Advance(seconds))
            {
                tremors.RemoveAt(i);
            }
        }

        UpdateView();
    }

    protected override void Created() => UpdateView();

    // A critically damped spring.
    private static float Approach(float from, float to, ref float speed, float time, float seconds)
    {
        if (time <= 0.001f)
        {
            speed = 0;
            return to;
        }

        var pull = 2 / time;
        var decay = MathF.Exp(-pull * seconds);
        var gap = from - to;
        var drive = (speed + (pull * gap)) * seconds;
        speed = (speed - (pull * drive)) * decay;
        return to + ((gap + drive) * decay);
    }

    private void UpdateView()
    {
        var shift = Vector2.Zero;
        foreach (var tremor in tremors)
        {
            shift += tremor.Shift;
        }

        var unit = UnitSize;
        Object.Position = new Vector2(X, 0);
        View = new Matrix3x2(unit, 0, 0, unit, (Canvas.Width / 2) + ((shift.X - X) * unit), GroundLine + (shift.Y * unit));
    }

    private float? FindAim()
    {
        float sum = 0, weights = 0;
        foreach (var target in targets)
        {
            if (target.Object.IsEnabled)
            {
                sum += (target.Object.WorldPosition + target.Interpolation.Shift(clock.StepPassed)).X * target.Weight;
                weights += target.Weight;
            }
        }

        return weights > 0 ? (sum / weights) + ((LooksAhead ? Ahead : 0) * Canvas.Width / 2 / UnitSize) : null;
    }

    private float Limit(float x)
    {
        var half = Canvas.Width / 2 / UnitSize;
        var (left, right) = (Limits.Left + half, Limits.Right - half);
        return left <= right ? Math.Clamp(x, left, right) : (left + right) / 2;
    }

    private sealed class Target
    {
        private float goal;
        private float change;

        public StepInterpolation Interpolation = new();

        public Target(SceneObject thing, float weight, float seconds)
        {
            Object = thing;
            goal = weight;
            Weight = seconds > 0 ? 0 : weight;
            change = seconds > 0 ? weight / seconds : 0;
        }

        public SceneObject Object { get; }

        public float Weight { get; private set; }

        public void Leave(float seconds)
        {
            goal = 0;
            change = seconds > 0 ? Weight / seconds : 0;
            Weight = seconds > 0 ? Weight : 0;
        }

        /// <summary>Returns false when it can be removed.</summary>
        public bool Advance(float seconds)
        {
            Weight += Math.Clamp(goal - Weight, -change * seconds, change * seconds);
            return Object.IsAlive && (Weight > 0 || goal > 0);
        }
    }

    private sealed class Tremor(CameraShake shake, int number)
    {
        private float age;
        private float strength = 1;
        private float fading = float.PositiveInfinity;

        public bool IsLasting { get; init; }

        public Vector2 Shift
        {
            get
            {
                // Two swings of different speed, so that the way never repeats; each shake begins elsewhere.
                var swing = (age * shake.Swings * MathF.Tau) + (number * 2.4f);
                return shake.Strength * strength * new Vector2(MathF.Sin(swing * 0.83f), MathF.Cos(swing));
            }
        }

        public void Fade(float seconds)
        {
            if (IsLasting)
            {
                fading = MathF.Min(fading, MathF.Max(seconds, 0.001f));
            }
        }

        public bool Advance(float seconds)
        {
            age += seconds;
            if (!IsLasting)
            {
                var left = 1 - (age / shake.Seconds);
                strength = left * left;
                return left > 0;
            }

            strength = float.IsFinite(fading) ? strength - (seconds / fading) : 1;
            return strength > 0;
        }
    }
}
