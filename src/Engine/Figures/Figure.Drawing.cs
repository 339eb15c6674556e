using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>How it looks: its pose, its pictures, and what it holds.</content>
public sealed partial class Figure
{
    private const float BladeLength = 165;
    private string skin = "";
    private FigureSkin? pictures;
    private bool isPosed;

    /// <summary>Colour ramps to swap, such as "steel>gold ruby>leaf".</summary>
    public string Skin
    {
        get => skin;
        set
        {
            if (skin != value)
            {
                skin = value;
                pictures = null;
            }
        }
    }

    public Tint Tint { get; set; }

    /// <summary>The canvas of the drawing, relative to the ground point between the feet.</summary>
    public SKRect Box => SKRect.Create(data.Box.Left - data.Ground.X, data.Box.Top - data.Ground.Y, data.Box.Width,
        data.Box.Height);

    /// <summary>The size of the figure without what it holds, in canvas units.</summary>
    public SKSize Size => data.Pieces.Length == 0 ? data.Box.Size : (pictures ??= data.Skin(skin)).Bounds.Size;

    /// <summary>The bounds of the figure as drawn, without what it holds, relative to the ground point.</summary>
    public SKRect RestBounds
    {
        get
        {
            var shape = data.Pieces.Length == 0 ? data.Box : (pictures ??= data.Skin(skin)).Bounds;
            shape.Offset(-data.Ground.X, -data.Ground.Y);
            return shape;
        }
    }

    /// <summary>The pictures that the figure consists of now, to have them baked before it is shown.</summary>
    public IEnumerable<Sprite> Sprites
    {
        get
        {
            var own = data.Pieces.Length == 0 ? null : pictures ??= data.Skin(skin);
            for (var i = 0; i < data.Pieces.Length; i++)
            {
                var sprite = heldSprites[i]?.Sprite ?? own![i];
                yield return FacesLeft ? sprite.Mirrored : sprite;
            }
        }
    }

    /// <summary>How far the present motion moves the figure, to the right and down, in canvas units.</summary>
    public Vector2 Shift
    {
        get
        {
            TakePose();
            return new Vector2(FacesLeft ? -pose[1] : pose[1], pose[2]);
        }
    }

    /// <summary>The opacity that the present motion gives the figure.</summary>
    public float Alpha
    {
        get
        {
            TakePose();
            return pose[5];
        }
    }

    /// <summary>Where the weapon is held and where it ends.</summary>
    internal (Vector2 Grip, Vector2 Tip) Blade
    {
        get
        {
            foreach (var (name, part, transform) in data.Slots)
            {
                if (name == "weapon")
                {
                    return (Place(part, transform.Translation), Place(part, Vector2.Transform(new Vector2(0, -BladeLength), transform)));
                }
            }

            return default;
        }
    }

    /// <summary>Puts another picture into a slot, or its own again.</summary>
    /// <param name="slot">Such as weapon.</param>
    /// <param name="key">A picture with data-grip, such as equipment_weapon/12; none for its own.</param>
    public void HoldPicture(string slot, string? key)
    {
        for (var i = 0; i < heldSprites.Length; i++)
        {
            if (data.Pieces[i].Slot == slot)
            {
                heldSprites[i] = key is null ? null : HeldSprite.Of(key, data, slot);
            }
        }
    }

    /// <summary>Hides a part, such as the trail of a projectile that waits, or shows it again.</summary>
    public void Hide(string part, bool isHidden = true)
    {
        if (data.Find(part) is > 0 and var index)
        {
            hidden[index] = isHidden;
        }
    }

    /// <summary>Hides all but one part, such as the hand that closes around what lies behind it.</summary>
    public void ShowOnly(string part)
    {
        var shown = data.Find(part);
        for (var i = 0; i < hidden.Length; i++)
        {
            hidden[i] = i != shown;
        }
    }

    /// <summary>
    /// Returns where a slot such as the muzzle is now, relative to the ground point, in canvas units. Without such a
    /// slot it is the chest.
    /// </summary>
    public Vector2 SlotPosition(string slot)
    {
        foreach (var (name, part, transform) in data.Slots)
        {
            if (name == slot)
            {
                return Place(part, transform.Translation);
            }
        }

        var chest = data.Find("torso") is > 0 and var torso ? torso : data.Find("body");
        return chest > 0
            ? Place(chest, new Vector2(data.Parts[chest].Pivot.X, (data.Box.Top + data.Ground.Y) / 2))
            : new Vector2(0, -data.Box.Height / 3);
    }

    /// <summary>Draws the figure with its ground point at the painter's origin, in canvas units.</summary>
    public void Draw(Painter painter)
    {
        TakePose();
        if (data.Pieces.Length == 0 || pose[5] <= 0)
        {
            return;
        }

        // A figure that fades is drawn as one layer, so that its parts don't shine through each other.
        var isFaint = pose[5] * painter.Alpha < 1;
        if (isFaint)
        {
            painter.PushGroup(FindBounds(), pose[5]);
        }

        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (!hidden[data.Pieces[i].Part])
            {
                DrawPiece(painter, i);
            }
        }

        if (isFaint)
        {
            painter.PopGroup();
        }
    }

    /// <summary>Draws one part alone, even if it is hidden.</summary>
    internal void DrawPart(Painter painter, int part)
    {
        TakePose();
        painter.PushAlpha(pose[5]);
        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (data.Pieces[i].Part == part)
            {
                DrawPiece(painter, i);
            }
        }

        painter.PopAlpha();
    }

    private void DrawPiece(Painter painter, int piece)
    {
        if (Find(piece, out var transform) is { } sprite)
        {
            painter.PushAlpha(pose[data.Pieces[piece].Part * Pose.Size + 5]);
            painter.Draw(transform.GetDeterminant() * painter.Matrix.GetDeterminant() < 0 ? sprite.Mirrored : sprite, transform, Tint,
                isLively: heldSprites[piece] is null);
            painter.PopAlpha();
        }
    }

    // Returns the picture of a piece and its place, or null while the motion hides it.
    private Sprite? Find(int piece, out Matrix3x2 transform)
    {
        var part = data.Pieces[piece].Part;
        transform = FacesLeft ? places[part] * new Matrix3x2(-1, 0, 0, 1, 0, 0) : places[part];
        if (part > 0 && pose[part * Pose.Size + 5] <= 0)
        {
            return null;
        }

        if (heldSprites[piece] is { } other)
        {
            transform = other.Place * transform;
            return other.Sprite;
        }

        return (pictures ??= data.Skin(skin))[piece];
    }

    private SKRect FindBounds()
    {
        var bounds = SKRect.Empty;
        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (hidden[data.Pieces[i].Part] || Find(i, out var transform) is not { } sprite)
            {
                continue;
            }

            var box = sprite.Box;
            var middle = Vector2.Transform(new Vector2(box.MidX, box.MidY), transform);
            var x = (MathF.Abs(transform.M11) * box.Width + MathF.Abs(transform.M21) * box.Height) / 2;
            var y = (MathF.Abs(transform.M12) * box.Width + MathF.Abs(transform.M22) * box.Height) / 2;
            var area = new SKRect(middle.X - x, middle.Y - y, middle.X + x, middle.Y + y);
            bounds = bounds.IsEmpty ? area : SKRect.Union(bounds, area);
        }

        return bounds;
    }

    private Vector2 Place(int part, Vector2 point)
    {
        TakePose();
        var place = Vector2.Transform(point, places[part]);
        return FacesLeft ? place with { X = -place.X } : place;
    }

    private void TakePose()
    {
        if (isPosed)
        {
            return;
        }

        isPosed = true;
        Pose.SetToRest(pose);
        foreach (var track in tracks)
        {
            if (track?.Motion is not null)
            {
                track.Write(scratch, ahead);
                Pose.Combine(scratch, pose);
            }
        }

        ragdoll.Write(pose);
        foreach (var i in data.Order)
        {
            var part = data.Parts[i];
            var (sin, cos) = MathF.SinCos(pose[i * Pose.Size] * (MathF.PI / 180));
            float sx = pose[i * Pose.Size + 3], sy = pose[i * Pose.Size + 4];
            var transform = new Matrix3x2(sx * cos, sx * sin, -sy * sin, sy * cos, 0, 0);
            transform.Translation = part.Pivot + new Vector2(pose[i * Pose.Size + 1], pose[i * Pose.Size + 2]) -
                                Vector2.Transform(part.Pivot, transform);
            places[i] = transform * (i == 0 ? Matrix3x2.CreateTranslation(-data.Ground) : places[part.Parent]);
        }
    }
}
