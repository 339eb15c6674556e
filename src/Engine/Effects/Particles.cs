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
    private const float FadeInShare = 0.12f;
    private const float FadeOutShare = 0.35f;
    private readonly Particle[] particles = new Particle[maxCount];
    private int nextIndex;
    private float dueParticles;

    // The state of a random number generator (xorshift). Particles don't use that of the game, so that a battle takes
    // the same course whether it is drawn or not.
    private uint randomState = 2463534242;

    /// <summary>The number of particles that start each second.</summary>
    public float ParticlesPerSecond { get; set; }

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
                count += particle.SecondsLeft > 0 ? 1 : 0;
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
            var lifeSeconds = PickRandom(style.LifeSeconds);
            particles[nextIndex] = new Particle
            {
                Position = offset + new Vector2(Area.Left + Area.Width * NextRandom(), Area.Top + Area.Height * NextRandom()),
                Velocity = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * PickRandom(style.Speed),
                Angle = style.Spin > 0 ? NextRandom() * 360 : 0,
                Spin = (NextRandom() * 2 - 1) * style.Spin,
                Size = PickRandom(style.Size),
                Phase = NextRandom() * MathF.Tau,
                Color = style.Colors.Length > 0 ? style.Colors[nextIndex % style.Colors.Length] : SKColors.White,
                LifeSeconds = lifeSeconds,
                SecondsLeft = lifeSeconds,
            };
            nextIndex = (nextIndex + 1) % particles.Length;
        }
    }

    /// <summary>Removes all particles.</summary>
    public void Clear()
    {
        Array.Clear(particles);
        dueParticles = 0;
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
        dueParticles += ParticlesPerSecond * seconds;
        if (dueParticles >= 1)
        {
            Burst(Math.Min((int)dueParticles, particles.Length));
            dueParticles -= MathF.Floor(dueParticles);
        }

        var speedFactor = MathF.Exp(-style.Drag * seconds);
        foreach (ref var particle in particles.AsSpan())
        {
            if (particle.SecondsLeft > 0)
            {
                particle.SecondsLeft -= seconds;
                particle.Velocity = particle.Velocity * speedFactor + style.Gravity * seconds;
                particle.Position += particle.Velocity * seconds;
                particle.Angle += particle.Spin * seconds;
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

        var centering = Matrix3x2.CreateTranslation(-sprite.Box.MidX, -sprite.Box.MidY);
        foreach (ref readonly var particle in particles.AsSpan())
        {
            if (particle.SecondsLeft <= 0)
            {
                continue;
            }

            var age = 1 - particle.SecondsLeft / particle.LifeSeconds;
            var size = particle.Size * (1 + (style.Growth - 1) * age);
            var sway = style.Sway * MathF.Sin(particle.Phase + (particle.LifeSeconds - particle.SecondsLeft) * 2.2f);
            var alpha = Math.Min(1, Math.Min(age / FadeInShare, (1 - age) / FadeOutShare));
            var transform = centering * Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(particle.Angle * (MathF.PI / 180));
            transform.Translation += particle.Position + new Vector2(sway, 0);
            painter.Draw(sprite, transform, new Tint(particle.Color.WithAlpha((byte)(alpha * 255))),
                isAnimated: true);
        }
    }

    private float PickRandom((float Min, float Max) range) => range.Min + (range.Max - range.Min) * NextRandom();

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
        public float Angle;
        public float Spin;
        public float Size;
        public float Phase;
        public SKColor Color;
        public float LifeSeconds;
        public float SecondsLeft;
    }
}
