using SkiaSharp;

namespace UI;

/// <summary>Something light that falls over the view below it for as long as it is open.</summary>
public class FallingParticles : Node, IUpdate
{
    private const float BurstHeight = 1200;

    private readonly Particles particles;
    private readonly int burst;

    /// <param name="style">What falls.</param>
    /// <param name="most">The most of them at one time.</param>
    /// <param name="rate">How many come each second.</param>
    /// <param name="burst">How many come at once when the view opens.</param>
    public FallingParticles(ParticleStyle style, int most, float rate, int burst)
    {
        this.burst = burst;
        particles = new Particles(style, most) { Rate = rate, Area = SKRect.Create(-Canvas.Width / 2, 0, Canvas.Width, 40) };

        // Behind what the view says, before the light.
        Order = -1;
    }

    /// <summary>Whether it belongs to the battle, and leaves free what is open beside it.</summary>
    public bool IsOfBattle { get; init; }

    public void Update() => particles.Advance(Clock.RealDelta);

    protected override void Enabled()
    {
        particles.Clear();

        // What comes at once is all over the view, what follows falls in from above.
        var edge = particles.Area;
        particles.Area = edge with { Bottom = BurstHeight };
        particles.Burst(burst);
        particles.Area = edge;
    }

    protected override void Paint(Painter painter)
    {
        // Beside the canvas of a wide window the same falls once more.
        var seen = Game.Canvas.Visible;
        var sides = (int)MathF.Ceiling((Math.Max(-seen.Left, seen.Right - Canvas.Width) / Canvas.Width) - 0.05f);
        if (IsOfBattle)
        {
            painter.PushClip(seen with { Right = SheetRoom.BattleEnd });
        }

        for (var side = -sides; side <= sides; side++)
        {
            painter.Push(Matrix3x2.CreateTranslation((Extent.X / 2) + (side * Canvas.Width), -40));
            particles.Draw(painter);
            painter.Pop();
        }

        if (IsOfBattle)
        {
            painter.PopClip();
        }
    }
}
