using System.Numerics;

namespace Engine;

/// <summary>Draws a single picture in the world, with its middle at the position of the object.</summary>
public sealed class SpriteVisual(string key) : Visual
{
    private Sprite? sprite;

    public override void Draw(Painter painter)
    {
        sprite ??= painter.Pictures.Get(key);
        if (sprite is not null)
        {
            painter.Draw(sprite, Matrix3x2.CreateTranslation(-sprite.Box.MidX, -sprite.Box.MidY) *
                                 Matrix3x2.CreateScale(1 / Figure.UnitsPerWorldUnit));
        }
    }
}
