namespace Engine;

/// <summary>Empty room in a row or column: a given length, or all that the other children leave.</summary>
public sealed class Spacer : Node
{
    public Spacer() => Grow = 1;

    public Spacer(float length) => Size = length;
}
