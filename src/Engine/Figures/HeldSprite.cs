using System.Numerics;

namespace Engine;

/// <summary>A picture that replaces the one in a slot of a figure, such as an equipped weapon.</summary>
/// <param name="Sprite">The picture.</param>
/// <param name="Transform">Converts the units of the picture to the space of the figure's drawing.</param>
internal sealed record HeldSprite(Sprite Sprite, Matrix3x2 Transform)
{
    // The pictures are icons, which are smaller than what a figure holds.
    private const float Scale = 1.35f;

    /// <summary>
    /// Returns the picture of a key, placed with its grip in the slot, or null if there is no such picture.
    /// </summary>
    public static HeldSprite? Create(string key, FigureData figure, string slot)
    {
        if (Game.Current.Pictures.Open(key) is not { } drawing || Game.Current.Pictures.Get(key) is not { } sprite)
        {
            return null;
        }

        // The point at which the weapon is held, and the degrees by which its blade leans to the right.
        var grip = Drawing.ParseNumbers(drawing["grip"]) is [var x, var y, var leanDegrees]
            ? (Point: new Vector2(x, y), Lean: leanDegrees)
            : (new Vector2(drawing.Box.MidX, drawing.Box.MidY), 0);
        return new HeldSprite(sprite, Matrix3x2.CreateTranslation(-grip.Point) *
                                Matrix3x2.CreateRotation(-grip.Lean * (MathF.PI / 180)) *
                                Matrix3x2.CreateScale(Scale) * figure.GetSlotTransform(slot));
    }
}
