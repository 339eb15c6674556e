namespace Cheat;

/// <summary>A number that a developer types.</summary>
public sealed class CheatInput : TextInput
{
    private readonly string complaint;

    /// <param name="hint">What it is for.</param>
    /// <param name="complaint">What is said when it holds no number; without it that counts as 1.</param>
    public CheatInput(string hint, string complaint)
    {
        this.complaint = complaint;
        Hint = hint;
        Style = CheatLook.Text;
        Background = CheatLook.Field;
        Height = CheatLook.Height;
        Padding = (12, 4);
    }

    public bool IsEmpty => Text.Length == 0;

    /// <summary>A whole number.</summary>
    public int Value => int.TryParse(Text, out var value) ? value : Missing;

    /// <summary>A number that may have a fraction.</summary>
    public double Real => double.TryParse(Text, out var value) && double.IsFinite(value) ? value : Missing;

    private int Missing => complaint.Length == 0 ? 1 : throw new CheatException(complaint);
}
