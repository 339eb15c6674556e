using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A particle system: small pictures that fly, turn and fade. When it is full, new ones replace the oldest.
/// </summary>
public sealed class Particles(ParticleStyle style, int most = 64)
{
    private const float FadeIn = 0.12f;
    private const float FadeOut = 0.35f;
    private readonly Particle[] swarm = new Particle[most];
    private int next;
    private float due;

    // The state of a random generator of their own (xorshift). Particles never use the game's, so that a battle runs
    // the same whether it is drawn or not.
    private uint chance = 2463534242;

    /// <summary>How many start each second.</summary>
    public float Rate { get; set; }

    /// <summary>The area around the origin in which particles start.</summary>
    public SKRect Area { get; set; }

    /// <summary>How many are in the air.</summary>
    public int Count
    {
        get
        {
            var count = 0;
            foreach (ref readonly var one in swarm.AsSpan())
            {
                count += one.Left > 0 ? 1 : 0;
            }

            return count;
        }
    }

    /// <summary>Starts some at once.</summary>
    /// <param name="count">How many.</param>
    /// <param name="at">An offset to the area in which they start.</param>
    public void Burst(int count, Vector2 at = default)
    {
        for (; count > 0; count--)
        {
            var direction = (style.Direction + (NextRandom() - 0.5f) * style.Spread) * (MathF.PI / 180);
            var life = Between(style.Life);
            swarm[next] = new Particle
            {
                Place = at + new Vector2(Area.Left + Area.Width * NextRandom(), Area.Top + Area.Height * NextRandom()),
                Velocity = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * Between(style.Speed),
                Turn = style.Spin > 0 ? NextRandom() * 360 : 0,
                Spin = (NextRandom() * 2 - 1) * style.Spin,
                Size = Between(style.Size),
                Phase = NextRandom() * MathF.Tau,
                Color = style.Colors.Length > 0 ? style.Colors[next % style.Colors.Length] : SKColors.White,
                Life = life,
                Left = life,
            };
            next = (next + 1) % swarm.Length;
        }
    }

    /// <summary>Removes all particles.</summary>
    public void Clear()
    {
        Array.Clear(swarm);
        due = 0;
    }

    /// <summary>Moves the particles in the air, but not the place where new ones start.</summary>
    public void Shift(Vector2 delta)
    {
        if (delta == Vector2.Zero)
        {
            return;
        }

        foreach (ref var one in swarm.AsSpan())
        {
            one.Place += delta;
        }
    }

    public void Advance(float seconds)
    {
        due += Rate * seconds;
        if (due >= 1)
        {
            Burst(Math.Min((int)due, swarm.Length));
            due -= MathF.Floor(due);
        }

        var keep = MathF.Exp(-style.Drag * seconds);
        foreach (ref var one in swarm.AsSpan())
        {
            if (one.Left > 0)
            {
                one.Left -= seconds;
                one.Velocity = one.Velocity * keep + style.Gravity * seconds;
                one.Place += one.Velocity * seconds;
                one.Turn += one.Spin * seconds;
            }
        }
    }

    /// <summary>Draws them around the painter's origin.</summary>
    public void Draw(Painter painter)
    {
        if (painter.Pictures.Get(style.Picture) is not { } sprite)
        {
            return;
        }

        var middle = Matrix3x2.CreateTranslation(-sprite.Box.MidX, -sprite.Box.MidY);
        foreach (ref readonly var one in swarm.AsSpan())
        {
            if (one.Left <= 0)
            {
                continue;
            }

            var age = 1 - one.Left / one.Life;
            var size = one.Size * (1 + (style.Growth - 1) * age);
            var swing = style.Sway * MathF.Sin(one.Phase + (one.Life - one.Left) * 2.2f);
            var alpha = Math.Min(1, Math.Min(age / FadeIn, (1 - age) / FadeOut));
            var transform = middle * Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(one.Turn * (MathF.PI / 180));
            transform.Translation += one.Place + new Vector2(swing, 0);
            painter.Draw(sprite, transform, new Tint(one.Color.WithAlpha((byte)(alpha * 255))),
                isLively: true);
        }
    }

    private float Between((float Min, float Max) range) => range.Min + (range.Max - range.Min) * NextRandom();

    private float NextRandom()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance >> 8) / 16777216f;
    }

    private struct Particle
    {
        public Vector2 Place;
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
