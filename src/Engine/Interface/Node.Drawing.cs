using System.Numerics;
using SkiaSharp;

namespace Engine;

public partial class Node
{
    // Outlines, shadows and small animations reach out of a node's area by less than this.
    private const float Overhang = 96;

    private protected static readonly SKRect Everywhere = SKRect.Create(-1e6f, -1e6f, 2e6f, 2e6f);

    private string background = "";
    private string paletteSwap = "";
    private Sprite? backgroundSprite;

    /// <summary>The area that this node and its children cover, in its own space, as the layout placed them.</summary>
    internal SKRect SubtreeArea { get; private set; }

    /// <summary>The part of its area that the node itself paints without any transparency.</summary>
    protected virtual SKRect OpaqueArea => Fill.Alpha == 255 && Corner == 0 ? Area : SKRect.Empty;

    /// <summary>Draws the node itself, below its children. The painter's origin is its upper left corner.</summary>
    protected virtual void Paint(Painter painter)
    {
        if (Fill.Alpha > 0)
        {
            painter.Fill(Area, Recolor(Fill), Corner);
        }

        if (background.Length > 0)
        {
            backgroundSprite ??= Game.Pictures.Get(background, FindPaletteSwap());
            if (backgroundSprite is not null)
            {
                painter.Draw(backgroundSprite, Area);
            }
        }
    }

    /// <summary>Returns a colour of the palette as <see cref="PaletteSwap"/>, here or further up, changes it.</summary>
    protected SKColor Recolor(SKColor color) => Ramps.IsRecolored(color) ? Ramps.Recolor(color, FindPaletteSwap()) : color;

    /// <summary>Draws what the node itself shows above its children.</summary>
    protected virtual void PaintAbove(Painter painter)
    {
    }

    /// <summary>Draws this node and its children, as far as they can be seen.</summary>
    /// <param name="painter">The painter, in the parent's space.</param>
    /// <param name="seen">The part of the parent's space that shows on the screen.</param>
    internal void PaintAll(Painter painter, in SKRect seen)
    {
        var scale = Scale * ExtraScale;
        if (!IsShown(scale) || Game.Interface.Skips(this))
        {
            return;
        }

        var inside = Rotation == 0 ? ToInside(seen, scale) : Everywhere;
        if (!Touches(SubtreeArea, inside, Overhang))
        {
            return;
        }

        painter.Push(LocalMatrix);
        if (Alpha < 1)
        {
            PushAlpha(painter, inside);
        }

        if (Touches(Area, inside, Overhang))
        {
            PaintOwn(painter, isAbove: false);
        }

        if (Clips)
        {
            painter.PushClip(Area, Corner);
            inside.Intersect(Area);
        }

        PaintChildren(painter, inside);
        if (Clips)
        {
            painter.PopClip();
        }

        PaintOwn(painter, isAbove: true);
        if (Alpha < 1)
        {
            painter.Pop();
        }

        painter.Pop();
    }

    /// <summary>Returns the uppermost node, this one or one in it, that covers all that can be seen, or null.</summary>
    /// <param name="seen">The part that can be seen, in the parent's space.</param>
    internal Node? FindCover(in SKRect seen)
    {
        var scale = Scale * ExtraScale;
        if (!IsShown(scale) || Alpha < 1 || Rotation != 0)
        {
            return null;
        }

        // Few nodes reach over the whole window, so that most are left out here.
        var inside = ToInside(seen, scale);
        if (!SubtreeArea.Contains(inside))
        {
            return null;
        }

        var drawn = ChildrenInDrawOrder;
        for (var i = drawn.Count - 1; i >= 0; i--)
        {
            if (drawn[i].FindCover(inside) is { } cover)
            {
                return cover;
            }
        }

        return OpaqueArea.Contains(inside) ? this : null;
    }

    /// <summary>Returns the y below which this node and its children hide all that is behind them.</summary>
    /// <param name="seen">What can be seen, in the parent's space. If nothing is hidden, returns its lower
    /// edge.</param>
    internal float FindOpaqueTop(in SKRect seen)
    {
        var scale = Scale * ExtraScale;
        var inside = ToInside(seen, scale);
        if (!IsShown(scale) || Alpha < 1 || Rotation != 0 || scale.Y < 0 || !Underlies(SubtreeArea, inside))
        {
            return seen.Bottom;
        }

        var floor = Underlies(OpaqueArea, inside) ? OpaqueArea.Top : inside.Bottom;
        foreach (var child in ChildrenInDrawOrder)
        {
            floor = Math.Min(floor, child.FindOpaqueTop(inside));
        }

        floor = Math.Max(floor, Clips ? Math.Max(Area.Top, inside.Top) : inside.Top);
        return seen.Top + ((floor - inside.Top) * scale.Y);
    }

    private protected virtual void PaintChildren(Painter painter, in SKRect inside)
    {
        var drawn = ChildrenInDrawOrder;
        for (var i = 0; i < drawn.Count; i++)
        {
            drawn[i].PaintAll(painter, inside);
        }
    }

    // A node with children fades as one picture. Otherwise a panel would shine through its buttons.
    private void PushAlpha(Painter painter, in SKRect inside)
    {
        if (ChildNodes.Count == 0)
        {
            painter.PushAlpha(Alpha);
            return;
        }

        var covered = SubtreeArea;
        covered.Inflate(Overhang, Overhang);
        covered.Intersect(inside);
        painter.PushGroup(covered, Alpha);
    }

    // If one node fails, the others are drawn all the same.
    private void PaintOwn(Painter painter, bool isAbove)
    {
        var depth = painter.Depth;
        try
        {
            if (isAbove)
            {
                PaintAbove(painter);
            }
            else
            {
                Paint(painter);
            }
        }
        catch (Exception error)
        {
            painter.PopTo(depth);
            Log.ErrorOnce($"{GetType().Name} cannot be drawn", error);
        }
    }

    /// <summary>Drops what was cached in the old colours, here and in all children.</summary>
    private protected virtual void ResetColors()
    {
        backgroundSprite = null;
        foreach (var child in ChildNodes)
        {
            child.ResetColors();
        }
    }

    private string FindPaletteSwap()
    {
        var node = this;
        while (node.PaletteSwap.Length == 0 && node.Parent is Node holder)
        {
            node = holder;
        }

        return node.PaletteSwap;
    }

    private bool IsShown(Vector2 scale) =>
        Active && Visible && Alpha >= 0.004f && scale.X != 0 && scale.Y != 0 && Game.Interface.DraggedNode != this;

    private static bool Touches(in SKRect one, in SKRect other, float slack) =>
        one.Left - slack < other.Right && one.Right + slack > other.Left &&
        one.Top - slack < other.Bottom && one.Bottom + slack > other.Top;

    private static bool Underlies(in SKRect area, in SKRect seen) =>
        area.Left <= seen.Left && area.Right >= seen.Right && area.Bottom >= seen.Bottom;

    private SKRect ToInside(in SKRect seen, Vector2 scale)
    {
        var pivot = Extent * Pivot;
        var place = origin + Position + ExtraOffset + pivot;
        float left = ((seen.Left - place.X) / scale.X) + pivot.X, right = ((seen.Right - place.X) / scale.X) + pivot.X;
        float top = ((seen.Top - place.Y) / scale.Y) + pivot.Y, bottom = ((seen.Bottom - place.Y) / scale.Y) + pivot.Y;
        return new SKRect(Math.Min(left, right), Math.Min(top, bottom), Math.Max(left, right), Math.Max(top, bottom));
    }

    private SKRect FindSubtreeArea()
    {
        var area = Area;
        if (!Clips)
        {
            foreach (var child in ChildNodes)
            {
                if (child.Active)
                {
                    var below = child.SubtreeArea;
                    below.Offset(child.origin.X, child.origin.Y);
                    area.Union(below);
                }
            }
        }

        return area;
    }
}
