using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>An element of the interface. It draws itself and its children, and may react to input.</summary>
/// <remarks>
/// The layout sets its <see cref="Frame"/>, see Node.Layout.cs. <see cref="SceneObject.Position"/>,
/// <see cref="SceneObject.Scale"/> and <see cref="SceneObject.Rotation"/> are added to that for animations, around the
/// <see cref="Pivot"/>, and never cause a new layout. A node that is not <see cref="SceneObject.Active"/> takes no room
/// in the layout; one that is not <see cref="Visible"/> does.
/// </remarks>
public partial class Node : SceneObject
{
    private readonly List<Node> childNodes = [];
    private List<Node>? nodesInDrawOrder;
    private bool hasNewChildren;
    private bool isBuilt;
    private float order;

    public Node(string name = "")
        : base(name)
    {
    }

    /// <summary>Whether the node is drawn and can be clicked. A hidden node keeps its room in the layout.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>The opacity of this node and its children.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The z-order among siblings: the highest is drawn on top. Equal ones are drawn by index.</summary>
    public float Order
    {
        get => order;
        set
        {
            if (order != value)
            {
                order = value;
                (Parent as Node)?.ChildrenChanged();
            }
        }
    }

    /// <summary>The point around which the node is rotated and scaled, as shares of its size.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Whether children are cut off at its edges, and at its round corners if it has some.</summary>
    public bool Clips { get; set; }

    /// <summary>
    /// A plain colour behind everything else. <see cref="PaletteSwap"/> changes it if it is a colour of panels.
    /// </summary>
    public SKColor Fill { get; set; }

    /// <summary>
    /// The radius of the corners of <see cref="Fill"/> and of the area that <see cref="Clips"/> uses.
    /// </summary>
    public float CornerRadius { get; set; }

    /// <summary>The key of a picture that is stretched behind its content, or empty for none.</summary>
    public string Background
    {
        get => background;
        set
        {
            if (background != value)
            {
                background = value;
                backgroundSprite = null;
            }
        }
    }

    /// <summary>
    /// Colour ramps to swap in this node and its children, such as "dusk>dusk_leaf". This changes backgrounds, and the
    /// colours of panels in fills and texts.
    /// </summary>
    public string PaletteSwap
    {
        get => paletteSwap;
        set
        {
            if (paletteSwap != value)
            {
                paletteSwap = value;
                ResetColors();
            }
        }
    }

    public override Matrix3x2 LocalMatrix
    {
        get
        {
            var corner = origin + Position + ExtraOffset;
            var scale = Scale * ExtraScale;
            if (Rotation == 0 && scale == Vector2.One)
            {
                return Matrix3x2.CreateTranslation(corner);
            }

            var pivot = Extent * Pivot;
            var matrix = Matrix3x2.CreateScale(scale);
            if (Rotation != 0)
            {
                matrix *= Matrix3x2.CreateRotation(Rotation * (MathF.PI / 180));
            }

            matrix.Translation = corner + pivot - Vector2.TransformNormal(pivot, matrix);
            return matrix;
        }
    }

    /// <summary>The middle of the node on the canvas, with all animations applied.</summary>
    public Vector2 Center => ToCanvas(Extent / 2);

    /// <summary>The node's area on the canvas. Wrong for a rotated node.</summary>
    internal SKRect AreaOnCanvas
    {
        get
        {
            Vector2 upperLeft = ToCanvas(Vector2.Zero), lowerRight = ToCanvas(Extent);
            return new SKRect(upperLeft.X, upperLeft.Y, lowerRight.X, lowerRight.Y);
        }
    }

    /// <summary>
    /// An offset that scroll views and buttons set, apart from <see cref="SceneObject.Position"/>, which is for
    /// animations.
    /// </summary>
    internal Vector2 ExtraOffset { get; set; }

    /// <summary>
    /// A scale that buttons and <see cref="ScalingBox"/> set, apart from <see cref="SceneObject.Scale"/>, which is for
    /// animations.
    /// </summary>
    internal float ExtraScale { get; set; } = 1;

    /// <summary>The children that are nodes, in their order.</summary>
    protected internal IReadOnlyList<Node> Nodes => ChildNodes;

    internal List<Node> ChildNodes
    {
        get
        {
            if (hasNewChildren)
            {
                CollectChildren();
            }

            return childNodes;
        }
    }

    /// <summary>The children in the order in which they are drawn.</summary>
    internal List<Node> ChildrenInDrawOrder =>
        ChildNodes is var unsorted && nodesInDrawOrder is { Count: > 0 } sorted ? sorted : unsorted;

    /// <summary>Converts a point of this node's space to the canvas.</summary>
    public Vector2 ToCanvas(Vector2 point) => Vector2.Transform(point, WorldMatrix);

    /// <summary>Converts a point of the canvas to this node's space.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(WorldMatrix, out var inverse) ? Vector2.Transform(point, inverse) : default;

    /// <summary>Changes the node's position so that its middle lies on a point of the canvas.</summary>
    public void MoveCenterTo(Vector2 point)
    {
        if (Parent is not null && Matrix3x2.Invert(Parent.WorldMatrix, out var inverse))
        {
            Position += Vector2.Transform(point, inverse) - Vector2.Transform(Extent / 2, LocalMatrix);
        }
    }

    /// <summary>Creates the node's own content. Children that were added from outside lie above it.</summary>
    /// <remarks>
    /// Called once, when the node is first added to a parent: its properties are set, but
    /// <see cref="Behaviour.Created"/> has not run yet.
    /// </remarks>
    protected virtual Node? Build() => null;

    protected override void BeforeAdded()
    {
        if (!isBuilt)
        {
            isBuilt = true;
            if (Build() is { } content)
            {
                Add(content, 0);
            }
        }
    }

    protected override void ChildrenChanged()
    {
        hasNewChildren = true;
        Invalidate();
    }

    private void CollectChildren()
    {
        hasNewChildren = false;
        childNodes.Clear();
        nodesInDrawOrder?.Clear();
        var isSorted = true;
        foreach (var child in Children)
        {
            if (child is Node node)
            {
                isSorted &= childNodes.Count == 0 || childNodes[^1].order <= node.order;
                childNodes.Add(node);
            }
        }

        if (!isSorted)
        {
            nodesInDrawOrder ??= [];
            foreach (var node in childNodes)
            {
                var index = nodesInDrawOrder.Count;
                while (index > 0 && nodesInDrawOrder[index - 1].order > node.order)
                {
                    index--;
                }

                nodesInDrawOrder.Insert(index, node);
            }
        }
    }
}
