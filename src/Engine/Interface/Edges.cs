namespace Engine;

/// <summary>Distances on the four sides of a node, such as its margin or its padding.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    internal float Horizontal => Left + Right;

    internal float Vertical => Top + Bottom;

    /// <summary>The same distance on all sides.</summary>
    public static implicit operator Edges(float all) => new(all, all, all, all);

    /// <summary>The first distance is used left and right, the second at the top and bottom.</summary>
    public static implicit operator Edges((float Across, float Down) sides) =>
        new(sides.Across, sides.Down, sides.Across, sides.Down);

    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) sides) =>
        new(sides.Left, sides.Top, sides.Right, sides.Bottom);
}
