namespace Engine;

/// <summary>Empty room in a row or column: all that is left over, or so much.</summary>
public sealed class Spacer : Node
{
    public Spacer() => Grow = 1;

    public Spacer(float length) => Size = length;
}
