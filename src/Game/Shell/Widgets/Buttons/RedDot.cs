using System.Numerics;
using Engine;

namespace UI;

/// <summary>The red dot on the corner of whatever waits for the player. It pops when it appears.</summary>
public sealed class RedDot : Picture
{
    private const float PopTime = 0.25f;

    public RedDot()
        : base("ui/dot_red")
    {
        Size = 32;
        Floats = true;
        Anchor = Anchor.At(1, 0);
        Offset = new Vector2(-14, 8);
    }

    protected override void Enabled()
    {
        Scale = Vector2.Zero;
        Animate().ScaleTo(1, PopTime, Ease.Back);
    }

    protected override void Disabled() => Scale = Vector2.One;
}
