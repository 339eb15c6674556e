namespace Engine;

/// <summary>Lays its children on top of one another. Each is placed in the whole room by its anchor.</summary>
public class Box : Node
{
    private Anchor align = Anchor.Fill;

    public Box(string name = "")
        : base(name)
    {
    }

    /// <summary>The anchor of children that have none.</summary>
    public Anchor Align
    {
        get => align;
        set => Change(ref align, value);
    }

    protected override Anchor ChildAnchor => align;
}
