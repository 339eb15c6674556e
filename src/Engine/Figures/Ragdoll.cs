using System.Numerics;

namespace Engine;

/// <summary>
/// The physics of a figure that was thrown: the body flies, bounces and comes to rest, while its parts swing around
/// their pivots.
/// </summary>
internal sealed class Ragdoll
{
    private const float Gravity = 2900;
    private const float LongestStep = 1 / 60f;
    private const float FadeSeconds = 0.4f;

    // The pose at the start.
    private readonly float[] start;

    // The angle of each part in radians, relative to that pose, its speed, and how easily the part swings.
    private readonly float[] turns;
    private readonly float[] swings;
    private readonly float[] looseness;
    private float halfHeight;
    private float halfWidth;
    private Vector2 shift;
    private Vector2 velocity;
    private float turn;
    private float spin;
    private float onGround;
    private float restSeconds;
    private float recovered;
    private float recoverySeconds;
    private bool isActive;

    public Ragdoll(FigureData data)
    {
        start = new float[data.Parts.Length * Pose.Size];
        turns = new float[data.Parts.Length];
        swings = new float[data.Parts.Length];
        looseness =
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
    /// <param name="seconds">The seconds on the ground before the figure fades.</param>
    public void Start(ReadOnlySpan<float> pose, Vector2 size, Vector2 startVelocity, float seconds)
    {
        restSeconds = seconds;
        // A little smaller than the figure: plumes and corners may sink into the ground.
        halfHeight = size.Y * 0.46f;
        halfWidth = size.X * 0.4f;
        pose.CopyTo(start);
        start[5] = 1;
        isActive = true;
        shift = new Vector2(pose[1], pose[2]);
        velocity = startVelocity;
        turn = pose[0] * (MathF.PI / 180);
        spin = startVelocity.X / (halfHeight * 2.2f);
        onGround = recovered = recoverySeconds = 0;
        Array.Clear(turns);
        for (var i = 0; i < swings.Length; i++)
        {
            swings[i] = i % 2 == 0 ? 9 : -7;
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
            var step = Math.Min(seconds, LongestStep);
            seconds -= step;
            if (recoverySeconds > 0)
            {
                recovered += step;
                isActive = recovered < recoverySeconds;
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

        var share = recoverySeconds > 0 ? 1 - Ease.Smooth.At(recovered / recoverySeconds) : 1;
        var (sin, cos) = MathF.SinCos(turn);
        for (var i = 0; i < pose.Length; i++)
        {
            var part = i / Pose.Size;
            var value = (i % Pose.Size, part) switch
            {
                (0, 0) => turn * (180 / MathF.PI),
                (1, 0) => shift.X - halfHeight * sin,
                (2, 0) => shift.Y + halfHeight * (cos - 1),
                (5, 0) => Math.Clamp(1 - (onGround - restSeconds) / FadeSeconds, 0, 1),
                (0, _) => start[i] + turns[part] * (180 / MathF.PI),
                _ => start[i],
            };
            pose[i] += (value - pose[i]) * share;
        }
    }

    private void Step(float seconds)
    {
        velocity.Y += Gravity * seconds;
        shift += velocity * seconds;
        turn += spin * seconds;

        // The body is an ellipse that comes to rest on its long side.
        var (sin, cos) = MathF.SinCos(turn);
        var reach = MathF.Sqrt(halfHeight * halfHeight * cos * cos + halfWidth * halfWidth * sin * sin);
        var impact = 0f;
        if (shift.Y + reach > halfHeight)
        {
            shift.Y = halfHeight - reach;
            impact = Math.Max(0, velocity.Y);
            velocity.Y = impact > 260 ? -impact * 0.38f : 0;
            velocity.X *= impact > 260 ? 0.7f : MathF.Exp(-7 * seconds);
            var slope = (halfWidth * halfWidth - halfHeight * halfHeight) * sin * cos / reach;
            spin -= slope * Gravity / (halfHeight * halfHeight) * 1.6f * seconds;
            spin *= MathF.Exp(-5 * seconds);
            onGround += seconds;
        }

        for (var i = 1; i < turns.Length; i++)
        {
            var side = i % 2 == 0 ? 1 : -1;
            swings[i] += (-90 * turns[i] - spin * 14) * seconds + side * impact * 0.006f;
            swings[i] *= MathF.Exp(-4.5f * seconds);
            turns[i] = Math.Clamp(turns[i] + swings[i] * looseness[i] * seconds, -1.1f, 1.1f);
        }
    }
}
