using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How a picture fits into a node of another shape.</summary>
public enum PictureFit
{
    /// <summary>As large as possible without being cut off, in the middle.</summary>
    Contain,

    /// <summary>Fills the node; what extends beyond it is cut off.</summary>
    Cover,

    /// <summary>Stretched to the size of the node. A nine-patch picture keeps its edges as they are.</summary>
    Stretch,
}

/// <summary>A picture of content/art. Without a size of its own it is as large as it was drawn.</summary>
public class Picture : Node
{
    private string key;
    private string ramps = "";
    private Sprite? sprite;
    private bool isLoaded;

    public Picture(string key = "") => this.key = key;

    /// <summary>Folder and name, such as icon_currency/gold; empty for none.</summary>
    public string Key
    {
        get => key;
        set
        {
            if (key != value)
            {
                key = value;
                ClearSprite();
            }
        }
    }

    /// <summary>Colour ramps to swap, such as "steel>gold ruby>leaf".</summary>
    public string Ramps
    {
        get => ramps;
        set
        {
            if (ramps != value)
            {
                ramps = value;
                ClearSprite();
            }
        }
    }

    /// <summary>The sprite of the key. It can also be set directly, for example to a part of another picture.</summary>
    public Sprite? Sprite
    {
        get
        {
            if (!isLoaded)
            {
                isLoaded = true;
                sprite = key.Length > 0 ? Game.Pictures.Get(key, ramps) : null;
            }

            return sprite;
        }
        set
        {
            if (!isLoaded || sprite != value)
            {
                isLoaded = true;
                sprite = value;
                Invalidate();
            }
        }
    }

    public PictureFit Fit { get; set; }

    public Tint Tint { get; set; }

    /// <summary>Whether the picture is mirrored. Its light still comes from the upper left.</summary>
    public bool Mirrored { get; set; }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var content = base.MeasureContent(room);
        if (Sprite is not { } shownSprite)
        {
            return content;
        }

        // The picture is as large as it was drawn, or smaller where there is no room for that. A row that asks for the
        // smallest size (a room of 0) gets the full one, so that pictures don't shrink before texts do. If one side is
        // given, the other follows.
        var size = new Vector2(shownSprite.Box.Width, shownSprite.Box.Height);
        var scale = room.X > 0 && room.Y > 0 ? Math.Min(room.X / size.X, room.Y / size.Y) : 1;
        size *= float.IsNaN(Width) && float.IsNaN(Height) ? Math.Min(scale, 1)
            : float.IsNaN(Width) ? room.Y / size.Y
            : room.X / size.X;
        return Vector2.Max(content, size);
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (Sprite is not { } shownSprite)
        {
            return;
        }

        var room = ContentArea;
        if (Fit != PictureFit.Stretch)
        {
            float widthScale = room.Width / shownSprite.Box.Width, heightScale = room.Height / shownSprite.Box.Height;
            var scale = Fit == PictureFit.Contain ? Math.Min(widthScale, heightScale) : Math.Max(widthScale, heightScale);
            var size = new SKSize(shownSprite.Box.Width * scale, shownSprite.Box.Height * scale);
            room = SKRect.Create(room.MidX - (size.Width / 2), room.MidY - (size.Height / 2), size.Width, size.Height);
        }

        var needsClip = Fit == PictureFit.Cover && !Clips;
        if (needsClip)
        {
            painter.PushClip(ContentArea, CornerRadius);
        }

        if (Mirrored)
        {
            painter.Push(new Matrix3x2(-1, 0, 0, 1, room.Left + room.Right, 0));
            painter.Draw(shownSprite.Mirrored, room, Tint);
            painter.Pop();
        }
        else
        {
            painter.Draw(shownSprite, room, Tint);
        }

        if (needsClip)
        {
            painter.PopClip();
        }
    }

    private void ClearSprite()
    {
        isLoaded = false;
        sprite = null;
        Invalidate();
    }
}
