using System.Numerics;

namespace Engine;

/// <summary>The trace that the weapon of a figure draws into the air when it is swung.</summary>
internal sealed class BladeTrail(Figure figure)
{
    private const float Lasts = 0.12f;
    private const int Steps = 4;

    /// <summary>Slower than this, in canvas units a second, the air stays clear.</summary>
    private const float Swing = 1200;

    /// <summary>How much of the blade leaves a trace, from its tip on.</summary>
    private const float Share = 0.62f;

    private readonly Ribbon ribbon = new(40, Lasts);
    private (Vector2 Grip, Vector2 Tip) last;

    /// <summary>Draws it in the figure's own space.</summary>
    public void Draw(Painter painter)
    {
        if (painter.Pictures.Get("particles/swing") is { } sprite)
        {
            ribbon.Draw(painter, sprite, default);
        }
    }

    public void Clear()
    {
        ribbon.Clear();
        last = figure.Blade;
    }

    public void Follow(float seconds)
    {
        ribbon.Advance(seconds);
        var now = figure.Blade;
        if (figure.IsStriking && (now.Tip - last.Tip).Length() > Swing * seconds)
        {
            // Between two frames a blade turns far: it runs on a curve, not across.
            var (from, to) = (last.Tip - last.Grip, now.Tip - now.Grip);
            var turn = MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));
            for (var i = 1; i <= Steps; i++)
            {
                var share = (float)i / Steps;
                var blade = Vector2.Transform(from, Matrix3x2.CreateRotation(turn * share));
                var tip = Vector2.Lerp(last.Grip, now.Grip, share) + blade;
                ribbon.Add(tip, tip - blade * Share);
            }
        }

        last = now;
    }
}
