using System.Numerics;
using SkiaSharp;

namespace Engine;

// A node draws itself (Paint), then its children, then what lies above them (PaintAbove). Two things are left out:
// nodes outside the visible area, and all that lies behind a node which covers the whole window (FindCover,
// UIRoot.Skips).
public partial class Node
{
    // Outlines, shadows and small animations extend beyond a node's area by less than this.
    private const float Overhang = 96;

    private protected static readonly SKRect Everywhere = SKRect.Create(-1e6f, -1e6f, 2e6f, 2e6f);

    private string background = "";
    private string paletteSwap = "";
    private Sprite? backgroundSprite;

    /// <summary>The area that this node and its children cover, in its own space, as the layout placed them.</summary>
    internal SKRect SubtreeArea { get; private set; }

    /// <summary>The part of its area that the node itself paints without any transparency.</summary>
    protected virtual SKRect OpaqueArea => Fill.Alpha == 255 && CornerRadius == 0 ? Area : SKRect.Empty;

    /// <summary>Draws the node itself, below its children. The painter's origin is its upper left corner.</summary>
    protected virtual void Paint(Painter painter)
    {
        if (Fill.Alpha > 0)
        {
            painter.Fill(Area, Recolor(Fill), CornerRadius);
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

    /// <summary>
    /// Returns a colour of the palette after the <see cref="PaletteSwap"/> of this node or its nearest ancestor with
    /// one.
    /// </summary>
    protected SKColor Recolor(SKColor color) => Ramps.IsRecolored(color) ? Ramps.Recolor(color, FindPaletteSwap()) : color;

    /// <summary>Draws the parts of the node itself that lie above its children.</summary>
    protected virtual void PaintAbove(Painter painter)
    {
    }

    /// <summary>Draws this node and its children, as far as they are visible.</summary>
    /// <param name="painter">The painter, in the parent's space.</param>
    /// <param name="visibleArea">The visible part of the parent's space.</param>
    internal void PaintAll(Painter painter, in SKRect visibleArea)
    {
        var scale = Scale * ExtraScale;
        if (!IsShown(scale) || Game.Interface.IsCovered(this))
        {
            return;
        }

        var ownVisibleArea = Rotation == 0 ? ToOwnSpace(visibleArea, scale) : Everywhere;
        if (!IsNear(SubtreeArea, ownVisibleArea, Overhang))
        {
            return;
        }

        painter.Push(LocalMatrix);
        if (Alpha < 1)
        {
            PushAlpha(painter, ownVisibleArea);
        }

        if (IsNear(Area, ownVisibleArea, Overhang))
        {
            PaintOwn(painter, isAbove: false);
        }

        if (Clips)
        {
            painter.PushClip(Area, CornerRadius);
            ownVisibleArea.Intersect(Area);
        }

        PaintChildren(painter, ownVisibleArea);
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

    /// <summary>Returns the uppermost node in this branch that hides everything behind it, or null.</summary>
    /// <param name="visibleArea">The visible part of the parent's space.</param>
    internal Node? FindCover(in SKRect visibleArea)
    {
        var scale = Scale * ExtraScale;
        if (!IsShown(scale) || Alpha < 1 || Rotation != 0)
        {
            return null;
        }

        // Few branches are as large as the window, so that most end here.
        var ownVisibleArea = ToOwnSpace(visibleArea, scale);
        if (!SubtreeArea.Contains(ownVisibleArea))
        {
            return null;
        }

        var children = ChildrenInDrawOrder;
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (children[i].FindCover(ownVisibleArea) is { } cover)
            {
                return cover;
            }
        }

        return OpaqueArea.Contains(ownVisibleArea) ? this : null;
    }

    /// <summary>
    /// Returns the y below which this node and its children hide everything behind them, or the lower edge of the
    /// visible part if they hide nothing.
    /// </summary>
    /// <param name="visibleArea">The visible part of the parent's space.</param>
    internal float FindOpaqueTop(in SKRect visibleArea)
    {
        var scale = Scale * ExtraScale;
        var ownVisibleArea = ToOwnSpace(visibleArea, scale);
        if (!IsShown(scale) || Alpha < 1 || Rotation != 0 || scale.Y < 0 || !CoversBottom(SubtreeArea, ownVisibleArea))
        {
            return visibleArea.Bottom;
        }

        var top = CoversBottom(OpaqueArea, ownVisibleArea) ? OpaqueArea.Top : ownVisibleArea.Bottom;
        foreach (var child in ChildrenInDrawOrder)
        {
            top = Math.Min(top, child.FindOpaqueTop(ownVisibleArea));
        }

        top = Math.Max(top, Clips ? Math.Max(Area.Top, ownVisibleArea.Top) : ownVisibleArea.Top);
        return visibleArea.Top + ((top - ownVisibleArea.Top) * scale.Y);
    }

    private protected virtual void PaintChildren(Painter painter, in SKRect ownVisibleArea)
    {
        var children = ChildrenInDrawOrder;
        for (var i = 0; i < children.Count; i++)
        {
            children[i].PaintAll(painter, ownVisibleArea);
        }
    }

    // A node with children fades as one picture. Otherwise a panel would show through its buttons.
    private void PushAlpha(Painter painter, in SKRect ownVisibleArea)
    {
        if (ChildNodes.Count == 0)
        {
            painter.PushAlpha(Alpha);
            return;
        }

        var groupArea = SubtreeArea;
        groupArea.Inflate(Overhang, Overhang);
        groupArea.Intersect(ownVisibleArea);
        painter.PushGroup(groupArea, Alpha);
    }

    // If one node fails, the others are drawn all the same.
    private void PaintOwn(Painter painter, bool isAbove)
    {
        var stackDepth = painter.StackDepth;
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
            painter.PopTo(stackDepth);
            Log.ErrorOnce($"{GetType().Name} cannot be drawn", error);
        }
    }

    /// <summary>Clears what was cached in the old colours, in this node and all below it.</summary>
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
        while (node.PaletteSwap.Length == 0 && node.Parent is Node parent)
        {
            node = parent;
        }

        return node.PaletteSwap;
    }

    private bool IsShown(Vector2 scale) =>
        Active && Visible && Alpha >= 0.004f && scale.X != 0 && scale.Y != 0 && Game.Interface.DraggedNode != this;

    private static bool IsNear(in SKRect one, in SKRect other, float slack) =>
        one.Left - slack < other.Right && one.Right + slack > other.Left &&
        one.Top - slack < other.Bottom && one.Bottom + slack > other.Top;

    /// <summary>Whether an area covers the whole width and the lower edge of the visible part.</summary>
    private static bool CoversBottom(in SKRect area, in SKRect visibleArea) =>
        area.Left <= visibleArea.Left && area.Right >= visibleArea.Right && area.Bottom >= visibleArea.Bottom;

    /// <summary>Converts an area from the parent's space to this node's. Ignores the rotation.</summary>
    private SKRect ToOwnSpace(in SKRect visibleArea, Vector2 scale)
    {
        var pivot = Extent * Pivot;
        var center = origin + Position + ExtraOffset + pivot;
        float left = ((visibleArea.Left - center.X) / scale.X) + pivot.X, right = ((visibleArea.Right - center.X) / scale.X) + pivot.X;
        float top = ((visibleArea.Top - center.Y) / scale.Y) + pivot.Y, bottom = ((visibleArea.Bottom - center.Y) / scale.Y) + pivot.Y;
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
                    var childArea = child.SubtreeArea;
                    childArea.Offset(child.origin.X, child.origin.Y);
                    area.Union(childArea);
                }
            }
        }

        return area;
    }
}
