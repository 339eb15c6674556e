using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text that fits itself into the space that its parent gives it.</summary>
/// <remarks>
/// A single line that is too long first gets a smaller font, down to <see cref="MinFontSize"/>, then narrower letters,
/// and is then cut off with an ellipsis. A text that <see cref="Wraps"/> takes more lines first. If these are too high
/// or more than <see cref="MaxLines"/>, it gets a smaller font, and is then cut off at that number of lines.
/// </remarks>
public class Label : Node
{
    private const float UnderlineThickness = 3;

    // The narrowest letters, as a factor of their normal width: what the layout assumes when it asks for the smallest
    // width, and the limit when a text is drawn.
    private const float MinLetterScaleInLayout = 0.85f;
    private const float MinLetterScale = 0.7f;

    private string text;
    private TextStyle style;
    private TextAlign align;
    private bool wraps;
    private int maxLines;
    private float minFontSize = TextStyle.SmallestSize;
    private SKColor? color;
    private TextStyle? coloredStyle;

    // The text at its normal size on one line, or more if it has line breaks.
    private TextBlock? naturalBlock;

    // The text after it was fitted into a room that is smaller than the natural size.
    private TextBlock? fittedBlock;
    private Vector2 fittedRoom;
    private IReadOnlyList<Link> links = [];
    private readonly List<(SKRect Box, int Link)> linkBoxes = [];
    private TextBlock? blockOfLinkBoxes;
    private int pressedLink = -1;

    public Label(TextStyle? style = null)
        : this("", style)
    {
    }

    public Label(string text, TextStyle? style = null)
    {
        this.text = text;
        this.style = (style ?? TextStyle.Body).Readable;
    }

    /// <summary>The text, which may have colour tags (<see cref="Markup"/>) and line breaks.</summary>
    public string Text
    {
        get => text;
        set
        {
            if (text != value)
            {
                text = value ?? "";
                ClearLayout();
            }
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style != value)
            {
                style = value.Readable;
                coloredStyle = null;
                ClearLayout();
            }
        }
    }

    /// <summary>A colour that replaces that of the style.</summary>
    public SKColor? Color
    {
        get => color;
        set
        {
            if (color != value)
            {
                color = value;
                coloredStyle = null;
                ClearLayout();
            }
        }
    }

    public TextAlign Align
    {
        get => align;
        set
        {
            if (align != value)
            {
                align = value;
                ClearLayout();
            }
        }
    }

    /// <summary>Whether lines that are too long are wrapped.</summary>
    public bool Wraps
    {
        get => wraps;
        set
        {
            if (wraps != value)
            {
                wraps = value;
                ClearLayout();
            }
        }
    }

    /// <summary>The highest number of lines of a text that wraps, or 0 for any number.</summary>
    public int MaxLines
    {
        get => maxLines;
        set
        {
            if (maxLines != value)
            {
                maxLines = value;
                ClearLayout();
            }
        }
    }

    /// <summary>The smallest size to which the font shrinks.</summary>
    public float MinFontSize
    {
        get => minFontSize;
        set
        {
            if (minFontSize != value)
            {
                minFontSize = value;
                ClearLayout();
            }
        }
    }

    /// <summary>Parts of the text that are underlined and can be clicked.</summary>
    public IReadOnlyList<Link> Links
    {
        get => links;
        set
        {
            links = value;
            blockOfLinkBoxes = null;
            Touchable = value.Count > 0;
        }
    }

    /// <summary>Called with the index of a link that was clicked.</summary>
    public Action<int>? LinkClicked { get; set; }

    /// <summary>The text as it is laid out now.</summary>
    public TextBlock Block
    {
        get
        {
            var contentArea = ContentArea;
            return GetFittedBlock(new Vector2(contentArea.Width, contentArea.Height));
        }
    }

    /// <summary>The horizontal scale of the letters: below 1 if the text doesn't fit at its smallest size.</summary>
    internal float HorizontalScale { get; private set; } = 1;

    private TextStyle ShownStyle => coloredStyle ??=
        Recolor(color is { } ownColor ? style with { Color = ownColor, LowerColor = null } : style);

    private TextBlock NaturalBlock => naturalBlock ??= new TextBlock(text, ShownStyle, float.PositiveInfinity, align);

    private Vector2 BlockCorner
    {
        get
        {
            var block = Block;
            var contentArea = ContentArea;

            // A fitted text is already aligned within its MaxWidth, which is larger than the content area if a word is.
            var offsetX = (align, block == naturalBlock) switch
            {
                (TextAlign.Center, true) => (contentArea.Width - block.Width) / 2,
                (TextAlign.Right, true) => contentArea.Width - block.Width,
                (TextAlign.Center, false) => (contentArea.Width - block.MaxWidth) / 2,
                _ => 0,
            };
            return new Vector2(contentArea.Left + offsetX, contentArea.Top + ((contentArea.Height - block.Height) / 2));
        }
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        if (text.Length == 0)
        {
            return new Vector2(0, style.Size * style.LineHeight);
        }

        if (wraps)
        {
            var block = GetFittedBlock(room);
            return new Vector2(block.Width, block.Height);
        }

        // A shrunk line keeps its height, so that nothing around it moves with its length.
        var minWidth = NaturalBlock.Width * Math.Min(minFontSize * MinLetterScaleInLayout / style.Size, 1);
        return new Vector2(Math.Clamp(room.X, minWidth, NaturalBlock.Width), NaturalBlock.Height);
    }

    // Soft and muted texts are tinted to match the panel behind them.
    private TextStyle Recolor(TextStyle originalStyle)
    {
        var newColor = Recolor(originalStyle.Color);
        return newColor == originalStyle.Color ? originalStyle : originalStyle with { Color = newColor };
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (text.Length == 0)
        {
            return;
        }

        var corner = BlockCorner;
        if (HorizontalScale < 1 && Block == fittedBlock)
        {
            corner.X = ContentArea.Left;
            painter.Push(Matrix3x2.CreateScale(HorizontalScale, 1, corner));
            painter.Draw(Block, corner.X, corner.Y);
            painter.Pop();
            return;
        }

        painter.Draw(Block, corner.X, corner.Y);
        foreach (var (box, link) in FindLinkBoxes())
        {
            // The underline is below the dots under Vietnamese letters, and does not touch Chinese characters.
            painter.Fill(SKRect.Create(corner.X + box.Left, corner.Y + box.Bottom - (box.Height * 0.03f), box.Width,
                UnderlineThickness), links[link].Color, UnderlineThickness / 2);
        }
    }

    protected internal override void TouchDown(Touch touch) => pressedLink = FindLink(touch.Position);

    protected internal override void TouchUp(Touch touch)
    {
        // The link where the finger went down counts, because a finger rolls a little when it is lifted.
        if (pressedLink >= 0 && Contains(touch.Position, 24))
        {
            LinkClicked?.Invoke(pressedLink);
        }

        pressedLink = -1;
    }

    protected internal override void TouchLost(Touch touch) => pressedLink = -1;

    /// <summary>Returns the index of the link at a point of the canvas, or of one very near to it, or -1.</summary>
    private int FindLink(Vector2 point)
    {
        const float maxDistance = 16;
        var position = FromCanvas(point) - BlockCorner;
        var (nearestLink, distance) = (-1, maxDistance);
        foreach (var (box, link) in FindLinkBoxes())
        {
            var boxDistance = Vector2.Max(Vector2.Max(new Vector2(box.Left, box.Top) - position,
                position - new Vector2(box.Right, box.Bottom)), Vector2.Zero).Length();
            if (boxDistance < distance)
            {
                (nearestLink, distance) = (link, boxDistance);
            }
        }

        return nearestLink;
    }

    /// <summary>Returns the areas of the links in the text, one for each line on which a link lies.</summary>
    private List<(SKRect Box, int Link)> FindLinkBoxes()
    {
        if (blockOfLinkBoxes != Block)
        {
            blockOfLinkBoxes = Block;
            linkBoxes.Clear();
            for (var i = 0; i < links.Count; i++)
            {
                foreach (var box in blockOfLinkBoxes.GetBoxes(links[i].Start, links[i].Length))
                {
                    linkBoxes.Add((box, i));
                }
            }
        }

        return linkBoxes;
    }

    private TextBlock GetFittedBlock(Vector2 room)
    {
        if (NaturalBlock.Width <= room.X + 0.5f && (!wraps || NaturalBlock.Height <= room.Y + 0.5f))
        {
            return NaturalBlock;
        }

        if (fittedBlock is null || fittedRoom != room)
        {
            fittedRoom = room;
            fittedBlock = wraps ? CreateWrappedBlock(room) : CreateShrunkLine(room.X);
        }

        return fittedBlock;
    }

    private TextBlock CreateShrunkLine(float width)
    {
        var minSize = Math.Min(minFontSize, ShownStyle.Size);
        HorizontalScale = Math.Clamp(ShownStyle.Size * width / NaturalBlock.Width / minSize, MinLetterScale, 1);
        return TextBlock.CreateShrunk(text, ShownStyle, width / HorizontalScale, minSize, align);
    }

    private TextBlock CreateWrappedBlock(Vector2 room)
    {
        var width = Math.Max(room.X, NaturalBlock.LongestWordWidth);
        for (var size = style.Size; ; size -= 1)
        {
            var shrunkStyle = size < style.Size ? ShownStyle with { Size = size } : ShownStyle;
            var block = new TextBlock(text, shrunkStyle, width, align);
            var fits = block.Height <= room.Y + 0.5f && (maxLines == 0 || block.LineCount <= maxLines);
            if (fits || size - 1 < minFontSize)
            {
                return fits || maxLines == 0 ? block.CreateBalanced()
                    : new TextBlock(text, shrunkStyle, width, align, maxLines);
            }
        }
    }

    private protected override void ResetColors()
    {
        coloredStyle = null;
        ClearLayout();
        base.ResetColors();
    }

    private void ClearLayout()
    {
        naturalBlock = fittedBlock = null;
        HorizontalScale = 1;
        Invalidate();
    }
}
