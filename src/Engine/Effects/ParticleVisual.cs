using System.Numerics;

namespace Engine;

/// <summary>A particle system in the world. Its particles don't move with the object.</summary>
public sealed class ParticleVisual : Visual, IUpdate
{
    private Vector2 lastPosition;

    /// <param name="style">The look and the movement of the particles.</param>
    /// <param name="maxCount">The highest number of particles.</param>
    public ParticleVisual(ParticleStyle style, int maxCount = 64)
    {
        Particles = new Particles(style, maxCount);
        Layer = WorldLayer.Front;
    }

    public Particles Particles { get; }

    /// <summary>The number of particles that start at once each time the component is switched on.</summary>
    public int BurstCount { get; init; }

    public void Update()
    {
        // Particles have no effect on the game, and are not computed if nothing is drawn.
        if (!Game.Options.Draws)
        {
            return;
        }

        var position = Object.WorldPosition;
        Particles.Shift((lastPosition - position) * Figure.UnitsPerWorldUnit);
        lastPosition = position;
        Particles.Advance(Clock.Delta);
    }

    public override void Draw(Painter painter)
    {
        painter.Push(Matrix3x2.CreateScale(1 / Figure.UnitsPerWorldUnit));
        Particles.Draw(painter);
        painter.Pop();
    }

    protected override void Enabled()
    {
        lastPosition = Object.WorldPosition;
        Particles.Clear();
        Particles.Burst(Game.Options.Draws ? BurstCount : 0);
    }
}
