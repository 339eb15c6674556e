using System.Numerics;

namespace Engine;

/// <summary>A picture that a figure holds in one of its slots instead of its own.</summary>
internal sealed record HeldSprite(Sprite Sprite, Matrix3x2 Place)
{
    // An icon is drawn smaller than what a figure holds, and its outline with it.
    private const float Scale = 1.35f;

    /// <summary>
    /// Returns the picture of a key, placed with its grip in the slot. Null if there is no such picture.
    /// </summary>
    public static HeldSprite? Of(string key, FigureData figure, string slot)
    {
        if (Game.Current.Pictures.Open(key) is not { } drawing || Game.Current.Pictures.Get(key) is not { } sprite)
        {
            return null;
        }

        // The point of its grip, and how far its blade leans to the right as drawn.
        var grip = Drawing.Numbers(drawing["grip"]) is [var x, var y, var lean]
            ? (Point: new Vector2(x, y), Lean: lean)
            : (new Vector2(drawing.Box.MidX, drawing.Box.MidY), 0);
        return new HeldSprite(sprite, Matrix3x2.CreateTranslation(-grip.Point) *
                                Matrix3x2.CreateRotation(-grip.Lean * (MathF.PI / 180)) *
                                Matrix3x2.CreateScale(Scale) * figure.Slot(slot));
    }
}
