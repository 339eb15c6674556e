/*
 * Keeps the typed values in the same order as their option texts, so the selected Index leads back
 * from a text to its value.
 */
namespace Cheat;

/// <summary>A drop-down list in the developers' panel.</summary>
public sealed class CheatChoice<T> : DropDown
{
    private readonly IReadOnlyList<T> values;

    public CheatChoice(IReadOnlyList<T> values)
        : base([.. values.Select(static value => $"{value}")])
    {
        this.values = values;
        Style = CheatStyle.Text;
        Background = CheatStyle.FieldBackground;
        Height = CheatStyle.ControlHeight;
        Padding = (12, 4, 4, 4);
    }

    public T Value => values[Index];
}
