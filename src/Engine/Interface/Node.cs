using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A piece of the interface: it has a place, draws itself and its children, and may take touches.</summary>
/// <remarks>
/// The layout gives it its <see cref="Frame"/>. <see cref="SceneObject.Position"/>, <see cref="SceneObject.Scale"/> and
/// <see cref="SceneObject.Rotation"/> move it away from there around its <see cref="Pivot"/>, for animations: they
/// never cause a new layout. A node that is not <see cref="SceneObject.Active"/> takes no room in the layout; one that
/// is not <see cref="Visible"/> does.
/// </remarks>
public partial class Node : SceneObject
{
    private readonly List<Node> nodes = [];
    private List<Node>? byOrder;
    private bool hasNewChildren;
    private bool isBuilt;
    private float order;

    public Node(string name = "")
        : base(name)
    {
    }

    /// <summary>Whether it is drawn and touched. A hidden one keeps its room.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>The opacity of this node and its children.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The z-order among siblings: higher is drawn above and touched first; equal ones by index.</summary>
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

    /// <summary>The point around which it turns and grows, as shares of its size.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Whether children are cut off at its edges, and at its round corners if it has some.</summary>
    public bool Clips { get; set; }

    /// <summary>
    /// A plain colour behind everything else. <see cref="PaletteSwap"/> changes it if it's one of a panel's.
    /// </summary>
    public SKColor Fill { get; set; }

    /// <summary>The radius of the corners of its colour and of its clip.</summary>
    public float Corner { get; set; }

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

    /// <summary>Colour ramps to swap in the backgrounds of this node and its children, such as "violet>leaf".</summary>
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
            var place = origin + Position + ExtraOffset;
            var scale = Scale * ExtraScale;
            if (Rotation == 0 && scale == Vector2.One)
            {
                return Matrix3x2.CreateTranslation(place);
            }

            var pivot = Extent * Pivot;
            var matrix = Matrix3x2.CreateScale(scale);
            if (Rotation != 0)
            {
                matrix *= Matrix3x2.CreateRotation(Rotation * (MathF.PI / 180));
            }

            matrix.Translation = place + pivot - Vector2.TransformNormal(pivot, matrix);
            return matrix;
        }
    }

    /// <summary>Its middle on the canvas, with all animations applied.</summary>
    public Vector2 Center => ToCanvas(Extent / 2);

    /// <summary>Its area on the canvas. Wrong for a rotated node.</summary>
    internal SKRect AreaOnCanvas
    {
        get
        {
            Vector2 one = ToCanvas(Vector2.Zero), other = ToCanvas(Extent);
            return new SKRect(one.X, one.Y, other.X, other.Y);
        }
    }

    /// <summary>A shift by scrolling or a press. <see cref="SceneObject.Position"/> belongs to animations.</summary>
    internal Vector2 ExtraOffset { get; set; }

    /// <summary>A scale by a press. <see cref="SceneObject.Scale"/> belongs to animations.</summary>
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

            return nodes;
        }
    }

    /// <summary>The children in the order in which they are drawn.</summary>
    internal List<Node> ChildrenInDrawOrder => ChildNodes is var own && byOrder is { Count: > 0 } sorted ? sorted : own;

    /// <summary>Converts a point of this node's space to the canvas.</summary>
    public Vector2 ToCanvas(Vector2 point) => Vector2.Transform(point, WorldMatrix);

    /// <summary>Converts a point of the canvas to this node's space.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(WorldMatrix, out var back) ? Vector2.Transform(point, back) : default;

    /// <summary>Shifts the node so that its middle lies on a point of the canvas.</summary>
    public void MoveCenterTo(Vector2 point)
    {
        if (Parent is not null && Matrix3x2.Invert(Parent.WorldMatrix, out var back))
        {
            Position += Vector2.Transform(point, back) - Vector2.Transform(Extent / 2, LocalMatrix);
        }
    }

    /// <summary>Creates the node's own content. Children that were added from outside lie above it.</summary>
    /// <remarks>
    /// Called once, when the node is first given to a parent: its properties are set, but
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
        nodes.Clear();
        byOrder?.Clear();
        var isSorted = true;
        foreach (var child in Children)
        {
            if (child is Node node)
            {
                isSorted &= nodes.Count == 0 || nodes[^1].order <= node.order;
                nodes.Add(node);
            }
        }

        if (!isSorted)
        {
            byOrder ??= [];
            foreach (var node in nodes)
            {
                var at = byOrder.Count;
                while (at > 0 && byOrder[at - 1].order > node.order)
                {
                    at--;
                }

                byOrder.Insert(at, node);
            }
        }
    }
}
