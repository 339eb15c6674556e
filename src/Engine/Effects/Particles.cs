using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A particle system: small pictures that fly, turn and fade.
/// </summary>
/// <param name="style">The look and the movement of the particles.</param>
/// <param name="maxCount">The highest number of particles. New ones replace the oldest.</param>
public sealed class Particles(ParticleStyle style, int maxCount = 64)
{
    private const float FadeIn = 0.12f;
    private const float FadeOut = 0.35f;
    private readonly Particle[] particles = new Particle[maxCount];
    private int next;
    private float pending;

    // The state of a random number generator (xorshift). Particles don't use that of the game, so that a battle takes
    // the same course whether it is drawn or not.
    private uint randomState = 2463534242;

    /// <summary>The number of particles that start each second.</summary>
    public float Rate { get; set; }

    /// <summary>The area around the origin in which particles start.</summary>
    public SKRect Area { get; set; }

    /// <summary>The number of particles in the air.</summary>
    public int Count
    {
        get
        {
            var count = 0;
            foreach (ref readonly var particle in particles.AsSpan())
            {
                count += particle.Left > 0 ? 1 : 0;
            }

            return count;
        }
    }

    /// <summary>Starts particles at once.</summary>
    /// <param name="count">The number of particles.</param>
    /// <param name="offset">An offset of the area in which they start.</param>
    public void Burst(int count, Vector2 offset = default)
    {
        for (; count > 0; count--)
        {
            var direction = (style.Direction + (NextRandom() - 0.5f) * style.Spread) * (MathF.PI / 180);
            var life = Between(style.Life);
            particles[next] = new Particle
            {
                Position = offset + new Vector2(Area.Left + Area.Width * NextRandom(), Area.Top + Area.Height * NextRandom()),
                Velocity = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * Between(style.Speed),
                Turn = style.Spin > 0 ? NextRandom() * 360 : 0,
                Spin = (NextRandom() * 2 - 1) * style.Spin,
                Size = Between(style.Size),
                Phase = NextRandom() * MathF.Tau,
                Color = style.Colors.Length > 0 ? style.Colors[next % style.Colors.Length] : SKColors.White,
                Life = life,
                Left = life,
            };
            next = (next + 1) % particles.Length;
        }
    }

    /// <summary>Removes all particles.</summary>
    public void Clear()
    {
        Array.Clear(particles);
        pending = 0;
    }

    /// <summary>Moves the particles in the air, but not the area where new ones start.</summary>
    public void Shift(Vector2 delta)
    {
        if (delta == Vector2.Zero)
        {
            return;
        }

        foreach (ref var particle in particles.AsSpan())
        {
            particle.Position += delta;
        }
    }

    public void Advance(float seconds)
    {
        pending += Rate * seconds;
        if (pending >= 1)
        {
            Burst(Math.Min((int)pending, particles.Length));
            pending -= MathF.Floor(pending);
        }

        var keep = MathF.Exp(-style.Drag * seconds);
        foreach (ref var particle in particles.AsSpan())
        {
            if (particle.Left > 0)
            {
                particle.Left -= seconds;
                particle.Velocity = particle.Velocity * keep + style.Gravity * seconds;
                particle.Position += particle.Velocity * seconds;
                particle.Turn += particle.Spin * seconds;
            }
        }
    }

    /// <summary>Draws the particles around the painter's origin.</summary>
    public void Draw(Painter painter)
    {
        if (painter.Pictures.Get(style.Picture) is not { } sprite)
        {
            return;
        }

        var middle = Matrix3x2.CreateTranslation(-sprite.Box.MidX, -sprite.Box.MidY);
        foreach (ref readonly var particle in particles.AsSpan())
        {
            if (particle.Left <= 0)
            {
                continue;
            }

            var age = 1 - particle.Left / particle.Life;
            var size = particle.Size * (1 + (style.Growth - 1) * age);
            var sway = style.Sway * MathF.Sin(particle.Phase + (particle.Life - particle.Left) * 2.2f);
            var alpha = Math.Min(1, Math.Min(age / FadeIn, (1 - age) / FadeOut));
            var transform = middle * Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(particle.Turn * (MathF.PI / 180));
            transform.Translation += particle.Position + new Vector2(sway, 0);
            painter.Draw(sprite, transform, new Tint(particle.Color.WithAlpha((byte)(alpha * 255))),
                isAnimated: true);
        }
    }

    private float Between((float Min, float Max) range) => range.Min + (range.Max - range.Min) * NextRandom();

    private float NextRandom()
    {
        randomState ^= randomState << 13;
        randomState ^= randomState >> 17;
        randomState ^= randomState << 5;
        return (randomState >> 8) / 16777216f;
    }

    private struct Particle
    {
        public Vector2 Position;
        public Vector2 Velocity;
        public float Turn;
        public float Spin;
        public float Size;
        public float Phase;
        public SKColor Color;
        public float Life;
        public float Left;
    }
}
