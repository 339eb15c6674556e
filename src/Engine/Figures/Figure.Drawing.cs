using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <content>The pose of the figure, its pictures, and what it holds.</content>
public sealed partial class Figure
{
    // The length of every weapon, in canvas units.
    private const float BladeLength = 165;
    private string skin = "";
    private FigureSkin? figureSkin;
    private bool isPoseCurrent;

    /// <summary>Colour ramps to swap, such as "steel>gold ruby>leaf".</summary>
    public string Skin
    {
        get => skin;
        set
        {
            if (skin != value)
            {
                skin = value;
                figureSkin = null;
            }
        }
    }

    public Tint Tint { get; set; }

    /// <summary>The canvas of the drawing, relative to the ground point between the feet.</summary>
    public SKRect Box => SKRect.Create(data.Box.Left - data.GroundPoint.X, data.Box.Top - data.GroundPoint.Y, data.Box.Width,
        data.Box.Height);

    /// <summary>The size of the figure without the pictures in its slots, in canvas units.</summary>
    public SKSize Size => data.Pieces.Length == 0 ? data.Box.Size : (figureSkin ??= data.GetSkin(skin)).Bounds.Size;

    /// <summary>
    /// The bounds of the figure in the pose of its drawing, without the pictures in its slots, relative to the ground
    /// point.
    /// </summary>
    public SKRect RestBounds
    {
        get
        {
            var bounds = data.Pieces.Length == 0 ? data.Box : (figureSkin ??= data.GetSkin(skin)).Bounds;
            bounds.Offset(-data.GroundPoint.X, -data.GroundPoint.Y);
            return bounds;
        }
    }

    /// <summary>The sprites with which the figure is drawn now, to have them baked before it is shown.</summary>
    public IEnumerable<Sprite> Sprites
    {
        get
        {
            var ownSprites = data.Pieces.Length == 0 ? null : figureSkin ??= data.GetSkin(skin);
            for (var i = 0; i < data.Pieces.Length; i++)
            {
                var sprite = heldSprites[i]?.Sprite ?? ownSprites![i];
                yield return FacesLeft ? sprite.Mirrored : sprite;
            }
        }
    }

    /// <summary>How far the present pose moves the figure, to the right and down, in canvas units.</summary>
    public Vector2 PoseOffset
    {
        get
        {
            UpdatePose();
            var x = GetPoseValue(0, Channel.X);
            return new Vector2(FacesLeft ? -x : x, GetPoseValue(0, Channel.Y));
        }
    }

    /// <summary>The opacity of the figure in its present pose.</summary>
    public float Alpha
    {
        get
        {
            UpdatePose();
            return GetPoseValue(0, Channel.Alpha);
        }
    }

    /// <summary>The two ends of the weapon, relative to the ground point.</summary>
    internal (Vector2 Grip, Vector2 Tip) Blade
    {
        get
        {
            foreach (var (name, part, transform) in data.Slots)
            {
                if (name == "weapon")
                {
                    return (ToFigureSpace(part, transform.Translation),
                        ToFigureSpace(part, Vector2.Transform(new Vector2(0, -BladeLength), transform)));
                }
            }

            return default;
        }
    }

    /// <summary>Replaces the picture in a slot, or shows that of the drawing again.</summary>
    /// <param name="slot">The name of the slot, such as weapon.</param>
    /// <param name="key">
    /// A picture with data-grip, such as equipment_weapon/12, or null for that of the drawing.
    /// </param>
    public void HoldPicture(string slot, string? key)
    {
        for (var i = 0; i < heldSprites.Length; i++)
        {
            if (data.Pieces[i].Slot == slot)
            {
                heldSprites[i] = key is null ? null : HeldSprite.Create(key, data, slot);
            }
        }
    }

    /// <summary>Hides a part of the figure, such as the trail of a projectile that waits, or shows it again.</summary>
    public void Hide(string part, bool isHidden = true)
    {
        if (data.Find(part) is > 0 and var index)
        {
            isPartHidden[index] = isHidden;
        }
    }

    /// <summary>
    /// Hides all parts of the figure but one, such as the hand in front of something that the figure holds.
    /// </summary>
    public void ShowOnly(string part)
    {
        var index = data.Find(part);
        for (var i = 0; i < isPartHidden.Length; i++)
        {
            isPartHidden[i] = i != index;
        }
    }

    /// <summary>
    /// Returns the present position of a slot such as the muzzle, or of the chest if there is no such slot, relative to
    /// the ground point and in canvas units.
    /// </summary>
    public Vector2 SlotPosition(string slot)
    {
        foreach (var (name, part, transform) in data.Slots)
        {
            if (name == slot)
            {
                return ToFigureSpace(part, transform.Translation);
            }
        }

        var chest = data.Find("torso") is > 0 and var torso ? torso : data.Find("body");
        return chest > 0
            ? ToFigureSpace(chest, new Vector2(data.Parts[chest].Pivot.X, (data.Box.Top + data.GroundPoint.Y) / 2))
            : new Vector2(0, -data.Box.Height / 3);
    }

    /// <summary>Draws the figure with its ground point at the painter's origin, in canvas units.</summary>
    public void Draw(Painter painter)
    {
        UpdatePose();
        var alpha = GetPoseValue(0, Channel.Alpha);
        if (data.Pieces.Length == 0 || alpha <= 0)
        {
            return;
        }

        // A figure that fades is drawn as one layer, so that its parts don't show through each other.
        var isTransparent = alpha * painter.Alpha < 1;
        if (isTransparent)
        {
            painter.PushGroup(FindBounds(), alpha);
        }

        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (!isPartHidden[data.Pieces[i].Part])
            {
                DrawPiece(painter, i);
            }
        }

        if (isTransparent)
        {
            painter.PopGroup();
        }
    }

    /// <summary>Draws one part alone, even if it is hidden.</summary>
    internal void DrawPart(Painter painter, int part)
    {
        UpdatePose();
        painter.PushAlpha(GetPoseValue(0, Channel.Alpha));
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
        if (FindSprite(piece, out var transform) is { } sprite)
        {
            painter.PushAlpha(GetPoseValue(data.Pieces[piece].Part, Channel.Alpha));
            painter.Draw(transform.GetDeterminant() * painter.Matrix.GetDeterminant() < 0 ? sprite.Mirrored : sprite, transform, Tint,
                isAnimated: heldSprites[piece] is null);
            painter.PopAlpha();
        }
    }

    // Returns the sprite of a piece and its matrix, or null while the motion hides the piece.
    private Sprite? FindSprite(int piece, out Matrix3x2 transform)
    {
        var part = data.Pieces[piece].Part;
        transform = FacesLeft ? partTransforms[part] * new Matrix3x2(-1, 0, 0, 1, 0, 0) : partTransforms[part];
        if (part > 0 && GetPoseValue(part, Channel.Alpha) <= 0)
        {
            return null;
        }

        if (heldSprites[piece] is { } held)
        {
            transform = held.Transform * transform;
            return held.Sprite;
        }

        return (figureSkin ??= data.GetSkin(skin))[piece];
    }

    private SKRect FindBounds()
    {
        var bounds = SKRect.Empty;
        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (isPartHidden[data.Pieces[i].Part] || FindSprite(i, out var transform) is not { } sprite)
            {
                continue;
            }

            var box = sprite.Box;
            var middle = Vector2.Transform(new Vector2(box.MidX, box.MidY), transform);
            var halfWidth = (MathF.Abs(transform.M11) * box.Width + MathF.Abs(transform.M21) * box.Height) / 2;
            var halfHeight = (MathF.Abs(transform.M12) * box.Width + MathF.Abs(transform.M22) * box.Height) / 2;
            var area = new SKRect(middle.X - halfWidth, middle.Y - halfHeight, middle.X + halfWidth, middle.Y + halfHeight);
            bounds = bounds.IsEmpty ? area : SKRect.Union(bounds, area);
        }

        return bounds;
    }

    // Part 0 is the whole figure.
    private float GetPoseValue(int part, Channel channel) => pose[part * Pose.ValuesPerPart + (int)channel];

    /// <summary>
    /// Converts a point of a part in the drawing to its present position, relative to the ground point.
    /// </summary>
    private Vector2 ToFigureSpace(int part, Vector2 point)
    {
        UpdatePose();
        var position = Vector2.Transform(point, partTransforms[part]);
        return FacesLeft ? position with { X = -position.X } : position;
    }

    /// <summary>Combines the poses of all tracks, and computes the matrices of the parts.</summary>
    private void UpdatePose()
    {
        if (isPoseCurrent)
        {
            return;
        }

        isPoseCurrent = true;
        Pose.SetToRest(pose);
        foreach (var track in tracks)
        {
            if (track?.Motion is not null)
            {
                track.Write(scratchPose, extrapolatedSeconds);
                Pose.Combine(scratchPose, pose);
            }
        }

        ragdoll.Write(pose);
        foreach (var i in data.ParentsFirst)
        {
            var part = data.Parts[i];
            var (sin, cos) = MathF.SinCos(GetPoseValue(i, Channel.Turn) * (MathF.PI / 180));
            var (sx, sy) = (GetPoseValue(i, Channel.Sx), GetPoseValue(i, Channel.Sy));
            var transform = new Matrix3x2(sx * cos, sx * sin, -sy * sin, sy * cos, 0, 0);
            transform.Translation = part.Pivot + new Vector2(GetPoseValue(i, Channel.X), GetPoseValue(i, Channel.Y)) -
                                Vector2.Transform(part.Pivot, transform);
            partTransforms[i] = transform * (i == 0 ? Matrix3x2.CreateTranslation(-data.GroundPoint) : partTransforms[part.Parent]);
        }
    }
}
