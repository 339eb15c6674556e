using System.Numerics;

namespace Engine;

/// <summary>A particle system in the world. Its particles stay behind when the object moves on.</summary>
public sealed class ParticleVisual : Visual, IUpdate
{
    private Vector2 last;

    /// <param name="style">One of the ready styles, or an own one.</param>
    /// <param name="most">How many there can be at once.</param>
    public ParticleVisual(ParticleStyle style, int most = 64)
    {
        Particles = new Particles(style, most);
        Layer = WorldLayer.Front;
    }

    public Particles Particles { get; }

    /// <summary>How many start at once each time it is shown.</summary>
    public int Burst { get; init; }

    public void Update()
    {
        // Particles have no effect on the game: without drawing there is nothing to compute.
        if (!Game.Options.Draws)
        {
            return;
        }

        var place = Object.WorldPosition;
        Particles.Shift((last - place) * Figure.UnitsPerWorldUnit);
        last = place;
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
        last = Object.WorldPosition;
        Particles.Clear();
        Particles.Burst(Game.Options.Draws ? Burst : 0);
    }
}
