using System.Numerics;

namespace Engine;

/// <summary>The camera, which looks at the road from the side and follows its targets along it.</summary>
/// <remarks>The ground is always on the same line of the canvas: a larger view shows more road and more sky.</remarks>
public sealed class Camera : Component
{
    /// <summary>The default of <see cref="Size"/>.</summary>
    public const float DefaultSize = 8.5f;

    /// <summary>The canvas units per world unit at the default size, without magnification.</summary>
    public const float DefaultUnitSize = Canvas.Height / 2 / DefaultSize;

    private readonly List<Target> targets = [];
    private readonly List<ActiveShake> activeShakes = [];
    private readonly Clock clock;
    private Tween zoomTween;
    private Tween reframeTween;
    private float followSpeed;
    private int shakeCount;

    internal Camera(Clock clock) => this.clock = clock;

    /// <summary>Half the height of the view, in world units.</summary>
    public float Size { get; set; } = DefaultSize;

    /// <summary>The y of the ground on the canvas.</summary>
    public float GroundLine { get; set; } = 1308;

    /// <summary>A factor that enlarges the picture in addition to <see cref="Size"/>.</summary>
    public float Magnification { get; set; } = 1.3f;

    /// <summary>
    /// How far to the right of its targets the camera looks, as a share of half the canvas. Negative values are to the
    /// left.
    /// </summary>
    public float LookAhead { get; set; }

    /// <summary>Whether <see cref="LookAhead"/> is used. If not, the camera looks at the targets themselves.</summary>
    public bool LooksAhead { get; set; } = true;

    /// <summary>By how many seconds the camera lags behind its targets.</summary>
    public float Smoothness { get; set; } = 0.25f;

    /// <summary>How far the targets may move, in world units, before the camera follows.</summary>
    public float DeadZone { get; set; }

    /// <summary>
    /// The part of the road that the view may show. If this is narrower than the view, the camera looks at its middle.
    /// </summary>
    public (float Left, float Right) Limits { get; set; } = (float.NegativeInfinity, float.PositiveInfinity);

    /// <summary>The position on the road at which the camera looks.</summary>
    public float X { get; private set; }

    /// <summary>The canvas units per world unit.</summary>
    public float UnitSize => Canvas.Height / 2 / Size * Magnification;

    /// <summary>Converts positions in the world to the canvas.</summary>
    public Matrix3x2 View { get; private set; }

    /// <summary>Adds a target. The camera looks at the mean of all targets by weight.</summary>
    /// <param name="target">The object, which counts while it is switched on.</param>
    /// <param name="weight">The weight of the target.</param>
    /// <param name="seconds">The seconds until the target has its full weight.</param>
    public void Follow(SceneObject target, float weight = 1, float seconds = 0)
    {
        targets.RemoveAll(other => other.Object == target);
        targets.Add(new Target(target, weight, seconds));
    }

    /// <summary>Removes all targets: at once, or by reducing their weights over some seconds.</summary>
    public void RemoveTargets(float seconds = 0)
    {
        foreach (var target in targets)
        {
            target.FadeOut(seconds);
        }
    }

    /// <summary>Moves to the targets at once.</summary>
    public void SnapToTargets()
    {
        X = ApplyLimits(FindTargetX() ?? X);
        followSpeed = 0;
        UpdateView();
    }

    /// <summary>Animates <see cref="Size"/> to a new value.</summary>
    public Tween ZoomTo(float size, float seconds, Ease ease = Ease.Smooth)
    {
        zoomTween.Stop();
        return zoomTween = Object.Animate().Run(Size, size, seconds, value => Size = value, ease);
    }

    /// <summary>Moves the whole picture on the canvas, as when a sheet opens below it. Runs in real time.</summary>
    public Tween Reframe(float groundLine, float magnification, float seconds, Ease ease = Ease.Snap)
    {
        reframeTween.Stop();
        if (seconds <= 0)
        {
            // Set at once, so that another call in the same frame starts from the new values.
            (GroundLine, Magnification) = (groundLine, magnification);
        }

        var from = new Vector2(GroundLine, Magnification);
        var to = new Vector2(groundLine, magnification);
        return reframeTween = Object.Animate().UseRealTime().Run(0, 1, seconds, share =>
        {
            var values = Vector2.Lerp(from, to, share);
            (GroundLine, Magnification) = (values.X, values.Y);
        }, ease);
    }

    public void Shake(CameraShake shake) => activeShakes.Add(new ActiveShake(shake, ++shakeCount));

    /// <summary>Shakes the camera until <see cref="StopShake"/> is called.</summary>
    public void StartShake(CameraShake shake) => activeShakes.Add(new ActiveShake(shake, ++shakeCount) { IsLasting = true });

    /// <summary>Fades out the shakes of <see cref="StartShake"/>.</summary>
    public void StopShake(float seconds)
    {
        foreach (var activeShake in activeShakes)
        {
            activeShake.FadeOut(seconds);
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

    /// <summary>Follows the targets, after they have moved in this frame.</summary>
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

        if (FindTargetX() is { } targetX && seconds > 0)
        {
            targetX = ApplyLimits(MathF.Abs(targetX - X) <= DeadZone ? X : targetX - MathF.CopySign(DeadZone, targetX - X));
            X = SmoothDamp(X, targetX, ref followSpeed, Smoothness, seconds);
        }

        for (var i = activeShakes.Count - 1; i >= 0; i--)
        {
            if (!activeShakes[i].Advance(seconds))
            {
                activeShakes.RemoveAt(i);
            }
        }

        UpdateView();
    }

    protected override void Created() => UpdateView();

    // Returns the next position of a critically damped spring.
    private static float SmoothDamp(float from, float to, ref float speed, float smoothTime, float seconds)
    {
        if (smoothTime <= 0.001f)
        {
            speed = 0;
            return to;
        }

        var stiffness = 2 / smoothTime;
        var decay = MathF.Exp(-stiffness * seconds);
        var distance = from - to;
        var movement = (speed + (stiffness * distance)) * seconds;
        speed = (speed - (stiffness * movement)) * decay;
        return to + ((distance + movement) * decay);
    }

    private void UpdateView()
    {
        var shakeOffset = Vector2.Zero;
        foreach (var activeShake in activeShakes)
        {
            shakeOffset += activeShake.Offset;
        }

        var unitSize = UnitSize;
        Object.Position = new Vector2(X, 0);
        View = new Matrix3x2(unitSize, 0, 0, unitSize, (Canvas.Width / 2) + ((shakeOffset.X - X) * unitSize),
            GroundLine + (shakeOffset.Y * unitSize));
    }

    private float? FindTargetX()
    {
        float sum = 0, weights = 0;
        foreach (var target in targets)
        {
            if (target.Object.IsEnabled)
            {
                sum += (target.Object.WorldPosition + target.Interpolation.GetOffset(clock.StepProgress)).X * target.Weight;
                weights += target.Weight;
            }
        }

        return weights > 0 ? (sum / weights) + ((LooksAhead ? LookAhead : 0) * Canvas.Width / 2 / UnitSize) : null;
    }

    private float ApplyLimits(float x)
    {
        var halfWidth = Canvas.Width / 2 / UnitSize;
        var (left, right) = (Limits.Left + halfWidth, Limits.Right - halfWidth);
        return left <= right ? Math.Clamp(x, left, right) : (left + right) / 2;
    }

    private sealed class Target
    {
        private float targetWeight;
        private float weightPerSecond;

        public StepInterpolation Interpolation = new();

        public Target(SceneObject sceneObject, float weight, float seconds)
        {
            Object = sceneObject;
            targetWeight = weight;
            Weight = seconds > 0 ? 0 : weight;
            weightPerSecond = seconds > 0 ? weight / seconds : 0;
        }

        public SceneObject Object { get; }

        public float Weight { get; private set; }

        public void FadeOut(float seconds)
        {
            targetWeight = 0;
            weightPerSecond = seconds > 0 ? Weight / seconds : 0;
            Weight = seconds > 0 ? Weight : 0;
        }

        /// <summary>Returns false when the target has no weight left or was destroyed, and can be removed.</summary>
        public bool Advance(float seconds)
        {
            Weight += Math.Clamp(targetWeight - Weight, -weightPerSecond * seconds, weightPerSecond * seconds);
            return Object.IsAlive && (Weight > 0 || targetWeight > 0);
        }
    }

    private sealed class ActiveShake(CameraShake shake, int shakeNumber)
    {
        private float age;
        private float strength = 1;
        private float fadeSeconds = float.PositiveInfinity;

        public bool IsLasting { get; init; }

        public Vector2 Offset
        {
            get
            {
                // Both directions swing at different speeds, so that the path never repeats. Each shake begins at
                // another point of it.
                var swing = (age * shake.Swings * MathF.Tau) + (shakeNumber * 2.4f);
                return shake.Strength * strength * new Vector2(MathF.Sin(swing * 0.83f), MathF.Cos(swing));
            }
        }

        public void FadeOut(float seconds)
        {
            if (IsLasting)
            {
                fadeSeconds = MathF.Min(fadeSeconds, MathF.Max(seconds, 0.001f));
            }
        }

        public bool Advance(float seconds)
        {
            age += seconds;
            if (!IsLasting)
            {
                var remainingShare = 1 - (age / shake.Seconds);
                strength = remainingShare * remainingShare;
                return remainingShare > 0;
            }

            strength = float.IsFinite(fadeSeconds) ? strength - (seconds / fadeSeconds) : 1;
            return strength > 0;
        }
    }
}
