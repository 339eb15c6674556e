using System.Numerics;

namespace Engine;

internal enum TweenKind { Delay, Position, Scale, Rotation, Alpha, Number }

/// <summary>One step of an animation: a property that runs from one value to another.</summary>
internal struct TweenStep(TweenKind kind, float seconds, Ease ease)
{
    public readonly TweenKind Kind = kind;
    public readonly float Seconds = MathF.Max(seconds, 0);
    public readonly Ease Ease = ease;

    /// <summary>The seconds from the start of the animation to the start of the step.</summary>
    public double Start;

    public Vector4 From;
    public Vector4 To;
    public Action<float>? Set;

    /// <summary>Sets <see cref="From"/> to the present value of the object.</summary>
    public void CaptureStart(SceneObject target) => From = Kind switch
    {
        TweenKind.Position => new Vector4(target.Position, 0, 0),
        TweenKind.Scale => new Vector4(target.Scale, 0, 0),
        TweenKind.Rotation => new Vector4(target.Rotation),
        TweenKind.Alpha => new Vector4(target is Node node ? node.Alpha : target.Get<Visual>()?.Alpha ?? 1),
        _ => From,
    };

    /// <summary>Sets the value of the object at a share of the step's time, from 0 to 1.</summary>
    public readonly void Apply(SceneObject target, float progress)
    {
        var value = progress >= 1 ? To : Vector4.Lerp(From, To, Ease.At(progress));
        switch (Kind)
        {
            case TweenKind.Position:
                target.Position = new Vector2(value.X, value.Y);
                break;
            case TweenKind.Scale:
                target.Scale = new Vector2(value.X, value.Y);
                break;
            case TweenKind.Rotation:
                target.Rotation = value.X;
                break;
            case TweenKind.Alpha when target is Node node:
                node.Alpha = value.X;
                break;
            case TweenKind.Alpha:
                foreach (var component in target.Components)
                {
                    if (component is Visual visual)
                    {
                        visual.Alpha = value.X;
                    }
                }

                break;
            case TweenKind.Number:
                Set!(value.X);
                break;
        }
    }
}
