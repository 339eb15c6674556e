using SkiaSharp;

namespace UI;

/// <summary>Particles that fall over a view for as long as it is open.</summary>
public class FallingParticles : Node, IUpdate
{
    private const float BurstHeight = 1200;

    private readonly Particles particles;
    private readonly int burstCount;

    /// <param name="style">The kind of particles.</param>
    /// <param name="maxCount">The largest number of particles at one time.</param>
    /// <param name="rate">The number of new particles each second.</param>
    /// <param name="burstCount">The number of particles that appear at once when the view opens.</param>
    public FallingParticles(ParticleStyle style, int maxCount, float rate, int burstCount)
    {
        this.burstCount = burstCount;
        particles = new Particles(style, maxCount)
        {
            ParticlesPerSecond = rate,
            Area = SKRect.Create(-Canvas.Width / 2, 0, Canvas.Width, 40),
        };

        // The particles fall behind the view's texts, but in front of its light.
        Order = -1;
    }

    /// <summary>Whether the particles cover only the battle, and not a sheet that is open beside it.</summary>
    public bool CoversBattleOnly { get; init; }

    public void Update() => particles.Advance(Clock.RealDelta);

    protected override void Enabled()
    {
        particles.Clear();

        // The first particles are spread over the upper part of the view. Those that follow fall in from above.
        var upperEdge = particles.Area;
        particles.Area = upperEdge with { Bottom = BurstHeight };
        particles.Burst(burstCount);
        particles.Area = upperEdge;
    }

    protected override void Paint(Painter painter)
    {
        // If the window is wider than the canvas, the same particles are drawn again on both sides.
        var visibleArea = Game.Canvas.VisibleArea;
        var copiesPerSide = (int)MathF.Ceiling((Math.Max(-visibleArea.Left, visibleArea.Right - Canvas.Width) / Canvas.Width) - 0.05f);
        if (CoversBattleOnly)
        {
            painter.PushClip(visibleArea with { Right = SheetLayout.BattleRight });
        }

        for (var side = -copiesPerSide; side <= copiesPerSide; side++)
        {
            painter.Push(Matrix3x2.CreateTranslation((Extent.X / 2) + (side * Canvas.Width), -40));
            particles.Draw(painter);
            painter.Pop();
        }

        if (CoversBattleOnly)
        {
            painter.PopClip();
        }
    }
}
