namespace UI;

/// <summary>Shows numbers of the game without allocating memory.</summary>
public static class NumberLabelExtension
{
    /// <summary>Shows a number in the notation of the game, such as 12.35A, rounded down.</summary>
    public static void Set(this NumberLabel label, in BigNumber number)
    {
        Span<char> text = stackalloc char[16];
        number.RoundDown().TryFormat(text, out var length);
        label.Set(text[..length]);
    }

    /// <summary>Shows an amount of items, such as x3, rounded down.</summary>
    public static void SetQuantity(this NumberLabel label, in BigNumber number)
    {
        Span<char> text = stackalloc char[20];
        text[0] = 'x';
        number.RoundDown().TryFormat(text[1..], out var length);
        label.Set(text[..(length + 1)]);
    }

    /// <summary>Shows a count and its maximum, such as 3/5.</summary>
    public static void Set(this NumberLabel label, int current, int max)
    {
        Span<char> text = stackalloc char[32];
        text.TryWrite($"{current}/{max}", out var length);
        label.Set(text[..length]);
    }
}
