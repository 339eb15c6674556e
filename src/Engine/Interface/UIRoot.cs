using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The root node of the interface. Runs its layout, draws it, and passes input on to its nodes.</summary>
public sealed class UIRoot : Box
{
    private readonly List<Node> animatedNodes = [];
    private readonly InputRouter inputRouter;
    private Node? focusedNode;
    private Node? coveringNode;

    internal UIRoot()
        : base("Interface") => inputRouter = new InputRouter(this);

    /// <summary>The node that receives keys and typed text.</summary>
    public Node? Focus
    {
        get => focusedNode;
        set
        {
            if (focusedNode != value)
            {
                var previousFocus = focusedNode;
                focusedNode = value;
                previousFocus?.FocusChanged(false);
                value?.FocusChanged(true);
            }
        }
    }

    /// <summary>Called after each click on a button, a switch or the like, to play its sound.</summary>
    public Action<Node>? Clicked { get; set; }

    /// <summary>
    /// Whether the running code may have been caused by the player: true while input is handled, and while animated
    /// nodes advance, because buttons that are held down click then.
    /// </summary>
    public bool IsHandlingInput { get; private set; }

    /// <summary>The node that the player drags now. It is drawn above all others and doesn't receive touches.</summary>
    internal Node? DraggedNode { get; set; }

    /// <summary>Finds the uppermost node that covers the window. The next call of Draw skips what it hides.</summary>
    /// <returns>Whether there is such a node, so that the world need not be drawn either.</returns>
    internal bool UpdateCover()
    {
        UpdateLayout();

        // Positions are sums of many floats, so that a node that fills the window may miss its edges by a little.
        var visibleArea = Game.Canvas.VisibleArea;
        visibleArea.Inflate(-0.1f, -0.1f);
        coveringNode = FindCover(visibleArea);
        return coveringNode is not null;
    }

    /// <summary>
    /// Returns the part of the window that shows the world: all above the nodes that hide its lower part, such as the
    /// menu.
    /// </summary>
    internal SKRect FindUncoveredArea()
    {
        // The menu's edge may lie within a pixel, so that the world has to be drawn one pixel further.
        var visibleArea = Game.Canvas.VisibleArea;
        var menuTop = FindOpaqueTop(SKRect.Inflate(visibleArea, -0.1f, -0.1f));
        return visibleArea with { Bottom = Math.Min(menuTop + (1 / Game.Canvas.Scale), visibleArea.Bottom) };
    }

    /// <summary>Draws the whole interface. One unit of the painter must be one unit of the canvas.</summary>
    public void Draw(Painter painter)
    {
        UpdateLayout();
        var draggedNode = DraggedNode;
        PaintAll(painter, Game.Canvas.VisibleArea);
        if (draggedNode is { IsActive: true, Parent: { } parent })
        {
            DraggedNode = null;
            painter.Push(parent.WorldMatrix);
            draggedNode.PaintAll(painter, Everywhere);
            painter.Pop();
            DraggedNode = draggedNode;
        }
    }

    /// <summary>Brings the layout up to date now, for callers that need a size or position in this frame.</summary>
    public void UpdateLayout()
    {
        // Nodes may add or change others while they are placed, which needs another pass.
        for (var pass = 0; IsLayoutStale && pass < 8; pass++)
        {
            var top = Game.Canvas.VisibleArea.Top;
            Arrange(new Vector2(0, top), new Vector2(Canvas.Width, Canvas.Height - top));
        }
    }

    /// <summary>Calls the <see cref="Node.Tick"/> of a node every frame, until that returns false.</summary>
    public void Animate(Node node)
    {
        if (!animatedNodes.Contains(node))
        {
            animatedNodes.Add(node);
        }
    }

    /// <summary>Returns the uppermost node that a touch on the canvas would reach.</summary>
    /// <param name="point">The point on the canvas.</param>
    /// <param name="ignoredNode">A node that is ignored, with all its children.</param>
    public Node? FindTouched(Vector2 point, Node? ignoredNode = null)
    {
        UpdateLayout();
        Node? nearNode = null;
        var nearDistance = float.PositiveInfinity;
        var touchedNode = FindTouched(point, ignoredNode, ref nearNode, ref nearDistance);
        return nearNode is null || (touchedNode is { HasMinTouchSize: true } && !touchedNode.IsAncestorOf(nearNode))
            ? touchedNode
            : nearNode;
    }

    /// <summary>Moves the focus to the next node that can have it, or with a step of -1 to the previous one.</summary>
    internal void MoveFocus(int step)
    {
        List<Node> nodes = [];
        FindFocusable(this, nodes);
        if (nodes.Count == 0)
        {
            return;
        }

        var index = focusedNode is null ? -1 : nodes.IndexOf(focusedNode);
        var nextNode = nodes[index < 0 ? (step < 0 ? ^1 : 0) : (index + step + nodes.Count) % nodes.Count];
        Focus = nextNode;
        nextNode.Typed(new InputEvent(InputKind.Key) { Key = Key.SelectAll });
        for (var ancestor = nextNode.Parent; ancestor is not null; ancestor = ancestor.Parent)
        {
            (ancestor as ScrollView)?.ScrollTo(nextNode);
        }
    }

    /// <summary>Whether a node need not be drawn, because the node that covers the window is drawn after it.</summary>
    internal bool IsCovered(Node node)
    {
        if (node == coveringNode)
        {
            coveringNode = null;
        }

        return coveringNode is not null && !node.IsAncestorOf(coveringNode);
    }

    /// <summary>Handles the player's input since the last frame, then advances all animated nodes.</summary>
    internal void Update(Input input, float seconds)
    {
        IsHandlingInput = true;
        inputRouter.Route(input);
        for (var i = animatedNodes.Count - 1; i >= 0; i--)
        {
            var node = animatedNodes[i];
            var isStillAnimated = false;
            try
            {
                if (node.IsActive)
                {
                    isStillAnimated = node.Tick(seconds);
                }
                else
                {
                    node.FinishAnimation();
                }
            }
            catch (Exception error)
            {
                Log.ErrorOnce($"The animation of {node.GetType().Name} failed", error);
            }

            if (!isStillAnimated)
            {
                animatedNodes.Remove(node);
            }
        }

        IsHandlingInput = false;
    }

    protected override void Created()
    {
        Game.Canvas.Resized += InvalidateWindowAreas;
        Game.Canvas.Moved += InvalidateWindowAreas;
    }

    private static void FindFocusable(Node node, List<Node> focusableNodes)
    {
        if (node is not { Active: true, Visible: true, Interactable: true })
        {
            return;
        }

        // Nodes below a backdrop can't be reached.
        if (node is Backdrop)
        {
            focusableNodes.Clear();
        }

        if (node.TakesFocus)
        {
            focusableNodes.Add(node);
        }

        foreach (var child in node.ChildrenInDrawOrder)
        {
            FindFocusable(child, focusableNodes);
        }
    }

    private static void InvalidateWindowAreas(Node node)
    {
        if (node is WindowArea)
        {
            node.Invalidate();
        }

        foreach (var child in node.ChildNodes)
        {
            InvalidateWindowAreas(child);
        }
    }

    private void InvalidateWindowAreas()
    {
        Invalidate();
        InvalidateWindowAreas(this);
    }
}
