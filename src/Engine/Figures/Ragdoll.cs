using System.Numerics;

namespace Engine;

/// <summary>
/// The physics of a figure that was thrown: the body flies, bounces and comes to rest, while its parts swing around
/// their pivots.
/// </summary>
internal sealed class Ragdoll
{
    private const float Gravity = 2900;
    private const float MaxStepSeconds = 1 / 60f;
    private const float FadeSeconds = 0.4f;

    // The pose in which the figure was thrown.
    private readonly float[] startPose;

    // The angle of each part in radians, relative to that pose, its speed, and how easily the part swings.
    private readonly float[] partAngles;
    private readonly float[] partSpeeds;
    private readonly float[] partLooseness;
    private float halfHeight;
    private float halfWidth;
    private Vector2 position;
    private Vector2 velocity;
    private float angle;
    private float angularSpeed;
    private float groundSeconds;
    private float restSeconds;
    private float recoveredSeconds;
    private float recoverySeconds;
    private bool isActive;

    public Ragdoll(FigureData data)
    {
        startPose = new float[data.Parts.Length * Pose.ValuesPerPart];
        partAngles = new float[data.Parts.Length];
        partSpeeds = new float[data.Parts.Length];
        partLooseness =
        [
            .. data.Parts.Select(static part => part.Name switch
            {
                "torso" or "robe" or "body" or "face" or "jaw" => 0.12f,
                "head" => 0.4f,
                _ => 1,
            }),
        ];
    }

    /// <param name="pose">The present pose.</param>
    /// <param name="size">The size of the body.</param>
    /// <param name="startVelocity">The velocity in canvas units a second.</param>
    /// <param name="secondsOnGround">The seconds on the ground before the figure fades.</param>
    public void Start(ReadOnlySpan<float> pose, Vector2 size, Vector2 startVelocity, float secondsOnGround)
    {
        restSeconds = secondsOnGround;
        // A little smaller than the figure: plumes and corners may sink into the ground.
        halfHeight = size.Y * 0.46f;
        halfWidth = size.X * 0.4f;
        pose.CopyTo(startPose);
        startPose[5] = 1;
        isActive = true;
        position = new Vector2(pose[1], pose[2]);
        velocity = startVelocity;
        angle = pose[0] * (MathF.PI / 180);
        angularSpeed = startVelocity.X / (halfHeight * 2.2f);
        groundSeconds = recoveredSeconds = recoverySeconds = 0;
        Array.Clear(partAngles);
        for (var i = 0; i < partSpeeds.Length; i++)
        {
            partSpeeds[i] = i % 2 == 0 ? 9 : -7;
        }
    }

    public void Stop() => isActive = false;

    /// <summary>Blends back to the motions.</summary>
    public void Recover(float seconds)
    {
        recoverySeconds = seconds;
        isActive &= seconds > 0;
    }

    public void Advance(float seconds)
    {
        while (isActive && seconds > 0)
        {
            var step = Math.Min(seconds, MaxStepSeconds);
            seconds -= step;
            if (recoverySeconds > 0)
            {
                recoveredSeconds += step;
                isActive = recoveredSeconds < recoverySeconds;
            }
            else
            {
                Step(step);
            }
        }
    }

    /// <summary>Replaces the pose of the motions with that of the ragdoll.</summary>
    public void Write(Span<float> pose)
    {
        if (!isActive)
        {
            return;
        }

        var ragdollShare = recoverySeconds > 0 ? 1 - Ease.Smooth.At(recoveredSeconds / recoverySeconds) : 1;
        var (sin, cos) = MathF.SinCos(angle);
        for (var i = 0; i < pose.Length; i++)
        {
            var part = i / Pose.ValuesPerPart;
            var value = (i % Pose.ValuesPerPart, part) switch
            {
                (0, 0) => angle * (180 / MathF.PI),
                (1, 0) => position.X - halfHeight * sin,
                (2, 0) => position.Y + halfHeight * (cos - 1),
                (5, 0) => Math.Clamp(1 - (groundSeconds - restSeconds) / FadeSeconds, 0, 1),
                (0, _) => startPose[i] + partAngles[part] * (180 / MathF.PI),
                _ => startPose[i],
            };
            pose[i] += (value - pose[i]) * ragdollShare;
        }
    }

    private void Step(float seconds)
    {
        velocity.Y += Gravity * seconds;
        position += velocity * seconds;
        angle += angularSpeed * seconds;

        // The body is an ellipse that comes to rest on its long side.
        var (sin, cos) = MathF.SinCos(angle);
        var heightAboveGround = MathF.Sqrt(halfHeight * halfHeight * cos * cos + halfWidth * halfWidth * sin * sin);
        var impactSpeed = 0f;
        if (position.Y + heightAboveGround > halfHeight)
        {
            position.Y = halfHeight - heightAboveGround;
            impactSpeed = Math.Max(0, velocity.Y);
            velocity.Y = impactSpeed > 260 ? -impactSpeed * 0.38f : 0;
            velocity.X *= impactSpeed > 260 ? 0.7f : MathF.Exp(-7 * seconds);
            var slope = (halfWidth * halfWidth - halfHeight * halfHeight) * sin * cos / heightAboveGround;
            angularSpeed -= slope * Gravity / (halfHeight * halfHeight) * 1.6f * seconds;
            angularSpeed *= MathF.Exp(-5 * seconds);
            groundSeconds += seconds;
        }

        for (var i = 1; i < partAngles.Length; i++)
        {
            var swingDirection = i % 2 == 0 ? 1 : -1;
            partSpeeds[i] += (-90 * partAngles[i] - angularSpeed * 14) * seconds + swingDirection * impactSpeed * 0.006f;
            partSpeeds[i] *= MathF.Exp(-4.5f * seconds);
            partAngles[i] = Math.Clamp(partAngles[i] + partSpeeds[i] * partLooseness[i] * seconds, -1.1f, 1.1f);
        }
    }
}
