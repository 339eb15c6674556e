namespace Engine;

/// <summary>A container whose children lie on top of one another, each placed in the whole box by its anchor.</summary>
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
        set => SetLayoutField(ref align, value);
    }

    protected override Anchor ChildAnchor => align;
}
