using SkiaSharp;

namespace UI;

/// <summary>Coloured paper that bursts once over the view below it, and then falls on for as long as it is open.</summary>
public sealed class Confetti : Node, IUpdate
{
    private readonly Particles paper = new(ParticleStyle.Confetti, 90)
    {
        Rate = 8,
        Area = SKRect.Create(-Canvas.Width / 2, 0, Canvas.Width, 40),
    };

    // Behind the big word, before the light.
    public Confetti() => Order = -1;

    public void Update() => paper.Advance(Clock.RealDelta);

    protected override void Enabled()
    {
        paper.Clear();
        paper.Burst(60);
    }

    protected override void Paint(Painter painter)
    {
        painter.Push(Matrix3x2.CreateTranslation(Extent.X / 2, -40));
        paper.Draw(painter);
        painter.Pop();
    }
}
