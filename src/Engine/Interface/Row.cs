using System.Numerics;

namespace Engine;

/// <summary>A container that places its children side by side. By default they are centred in its height.</summary>
public class Row : LinearLayout
{
    private bool wraps;
    private int lineCount;

    public Row()
        : base(isColumn: false, Anchor.Left)
    {
    }

    /// <summary>
    /// Whether children that do not fit continue on another line. They neither grow nor shrink then, and
    /// <see cref="LinearLayout.SpreadsChildren"/> divides left-over height among the lines, up to the maximum heights of their
    /// children.
    /// </summary>
    public bool Wraps
    {
        get => wraps;
        set => SetLayoutField(ref wraps, value);
    }

    protected override Vector2 MeasureContent(Vector2 room) => wraps ? LayOutLines(room, isFinal: false) : base.MeasureContent(room);

    protected override void ArrangeContent()
    {
        if (wraps)
        {
            var room = new Vector2(ContentArea.Width, ContentArea.Height);
            var unusedHeight = SpreadsChildren ? room.Y - LayOutLines(room, isFinal: false).Y : 0;
            LayOutLines(room, isFinal: true, MathF.Floor(Math.Max(unusedHeight, 0) / Math.Max(lineCount, 1)));
        }
        else
        {
            base.ArrangeContent();
        }
    }

    /// <summary>Divides the children into lines, and returns the size of all lines together.</summary>
    /// <param name="room">The space for the children.</param>
    /// <param name="isFinal">Whether the children are placed too.</param>
    /// <param name="extraHeight">How much higher each line may become than its children need.</param>
    private Vector2 LayOutLines(Vector2 room, bool isFinal, float extraHeight = 0)
    {
        lineCount = 0;
        var totalSize = Vector2.Zero;
        var first = 0;
        while (first < ChildNodes.Count)
        {
            var lineSize = Vector2.Zero;
            var maxHeight = 0f;
            var end = first;
            for (; end < ChildNodes.Count; end++)
            {
                if (!IsInLine(ChildNodes[end]))
                {
                    continue;
                }

                var child = ChildNodes[end];
                child.AllocatedSize = child.MeasureOuter(room);
                var width = lineSize.X + (lineSize.X > 0 ? Gap : 0) + child.AllocatedSize.X;
                if (lineSize.X > 0 && width > room.X + 0.5f)
                {
                    break;
                }

                lineSize = new Vector2(width, Math.Max(lineSize.Y, child.AllocatedSize.Y));
                maxHeight = Math.Max(maxHeight, child.MaxHeight + child.Margin.Vertical);
            }

            lineSize.Y = Math.Max(Math.Min(lineSize.Y + extraHeight, maxHeight), lineSize.Y);
            lineCount += lineSize.Y > 0 ? 1 : 0;
            totalSize.Y += totalSize.Y > 0 && lineSize.Y > 0 ? Gap : 0;
            if (isFinal)
            {
                PlaceLine(first, end, lineSize, totalSize.Y);
            }

            totalSize = new Vector2(Math.Max(totalSize.X, lineSize.X), totalSize.Y + lineSize.Y);
            first = end;
        }

        return totalSize;
    }

    private void PlaceLine(int first, int end, Vector2 lineSize, float top)
    {
        var position = new Vector2(ContentArea.Left + ((ContentArea.Width - lineSize.X) * Align.X), ContentArea.Top + top);
        for (var i = first; i < end; i++)
        {
            var child = ChildNodes[i];
            if (IsInLine(child))
            {
                PlaceChild(child, position, lineSize.Y);
                position.X += child.AllocatedSize.X + Gap;
            }
            else if (child.Active)
            {
                child.ArrangeIn(Area, child.Anchor.Or(ChildAnchor));
            }
        }
    }
}
