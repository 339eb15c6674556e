namespace Cheat;

/// <summary>A field for a number in the developers' panel.</summary>
public sealed class CheatInput : TextInput
{
    private readonly string errorMessage;

    /// <param name="hint">The text that is shown while the field is empty.</param>
    /// <param name="errorMessage">
    /// The error message if the value is read while the field holds no number. If this is empty, the value is 1 then.
    /// </param>
    public CheatInput(string hint, string errorMessage)
    {
        this.errorMessage = errorMessage;
        Hint = hint;
        Style = CheatStyle.Text;
        Background = CheatStyle.FieldBackground;
        Height = CheatStyle.ControlHeight;
        Padding = (12, 4);
    }

    public bool IsEmpty => Text.Length == 0;

    /// <summary>The number as an integer.</summary>
    public int Value => int.TryParse(Text, out var value) ? value : ValueWithoutNumber;

    /// <summary>The number, which may have a fraction.</summary>
    public double DecimalValue => double.TryParse(Text, out var value) && double.IsFinite(value) ? value : ValueWithoutNumber;

    private int ValueWithoutNumber => errorMessage.Length == 0 ? 1 : throw new CheatException(errorMessage);
}
