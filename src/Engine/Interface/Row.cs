using System.Numerics;

namespace Engine;

/// <summary>A container that places its children side by side. By default they are centred in its height.</summary>
public class Row : LinearLayout
{
    private bool wraps;
    private int lines;

    public Row()
        : base(isColumn: false, Anchor.Left)
    {
    }

    /// <summary>
    /// Whether children that do not fit continue on another line. They neither grow nor shrink then, and
    /// <see cref="LinearLayout.Spread"/> divides left-over height among the lines, up to the maximum heights of their
    /// children.
    /// </summary>
    public bool Wraps
    {
        get => wraps;
        set => Change(ref wraps, value);
    }

    protected override Vector2 MeasureContent(Vector2 room) => wraps ? Flow(room, isFinal: false) : base.MeasureContent(room);

    protected override void ArrangeContent()
    {
        if (wraps)
        {
            var room = new Vector2(ContentArea.Width, ContentArea.Height);
            var rest = Spread ? room.Y - Flow(room, isFinal: false).Y : 0;
            Flow(room, isFinal: true, MathF.Floor(Math.Max(rest, 0) / Math.Max(lines, 1)));
        }
        else
        {
            base.ArrangeContent();
        }
    }

    /// <summary>Divides the children into lines, and returns the size of all lines together.</summary>
    /// <param name="room">The room.</param>
    /// <param name="isFinal">Whether the children are placed too.</param>
    /// <param name="extraHeight">How much higher each line may become than its children need.</param>
    private Vector2 Flow(Vector2 room, bool isFinal, float extraHeight = 0)
    {
        lines = 0;
        var total = Vector2.Zero;
        var first = 0;
        while (first < ChildNodes.Count)
        {
            var line = Vector2.Zero;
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
                var width = line.X + (line.X > 0 ? Gap : 0) + child.AllocatedSize.X;
                if (line.X > 0 && width > room.X + 0.5f)
                {
                    break;
                }

                line = new Vector2(width, Math.Max(line.Y, child.AllocatedSize.Y));
                maxHeight = Math.Max(maxHeight, child.MaxHeight + child.Margin.Vertical);
            }

            line.Y = Math.Max(Math.Min(line.Y + extraHeight, maxHeight), line.Y);
            lines += line.Y > 0 ? 1 : 0;
            total.Y += total.Y > 0 && line.Y > 0 ? Gap : 0;
            if (isFinal)
            {
                PlaceLine(first, end, line, total.Y);
            }

            total = new Vector2(Math.Max(total.X, line.X), total.Y + line.Y);
            first = end;
        }

        return total;
    }

    private void PlaceLine(int first, int end, Vector2 line, float top)
    {
        var position = new Vector2(ContentArea.Left + ((ContentArea.Width - line.X) * Align.X), ContentArea.Top + top);
        for (var i = first; i < end; i++)
        {
            var child = ChildNodes[i];
            if (IsInLine(child))
            {
                PlaceChild(child, position, line.Y);
                position.X += child.AllocatedSize.X + Gap;
            }
            else if (child.Active)
            {
                child.ArrangeIn(Area, child.Anchor.Or(ChildAnchor));
            }
        }
    }
}
