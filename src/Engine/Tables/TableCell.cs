using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>One cell of a table, or one entry of a list inside it.</summary>
public readonly ref struct TableCell
{
    private readonly ReadOnlySpan<char> text;
    private readonly string column;
    private readonly TableCheck check;

    internal TableCell(ReadOnlySpan<char> text, string column, TableCheck check)
    {
        this.text = text.Trim();
        this.column = column;
        this.check = check;
    }

    public bool IsEmpty => text.IsEmpty;

    public string Text => text.ToString();

    public int Int => ParseNumber<int>(NumberStyles.Integer);

    public long Long => ParseNumber<long>(NumberStyles.Integer);

    public float Float => ParseNumber<float>(NumberStyles.Float);

    public double Double => ParseNumber<double>(NumberStyles.Float);

    public bool Bool => bool.TryParse(text, out var value) ? value : throw Error("is neither TRUE nor FALSE");

    /// <summary>A part of an entry such as money:0:500, or an empty cell if the entry has fewer parts.</summary>
    public TableCell this[int partIndex]
    {
        get
        {
            foreach (var range in text.Split(':'))
            {
                if (partIndex-- == 0)
                {
                    return new TableCell(text[range], column, check);
                }
            }

            return new TableCell(default, column, check);
        }
    }

    /// <summary>Reads the name of an enum's value.</summary>
    public T Enum<T>()
        where T : struct, Enum =>
        !text.IsEmpty && char.IsLetter(text[0]) && System.Enum.TryParse<T>(text, out var value)
            ? value
            : throw Error($"is no {typeof(T).Name}");

    /// <summary>Reads a value of any other type with its own parser, such as <c>BigNumber.Parse</c>.</summary>
    public T Value<T>(Func<string, T> parse)
    {
        try
        {
            return parse(Text);
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            throw Error($"is no {typeof(T).Name}");
        }
    }

    /// <summary>Reads the entries of a list such as money:0:500;gacha_chest:2:1.</summary>
    public IReadOnlyList<T> List<T>(Func<TableCell, T> read)
    {
        var entries = new List<T>();
        foreach (var range in text.Split(';'))
        {
            var entry = new TableCell(text[range], column, check);
            if (!entry.IsEmpty)
            {
                entries.Add(read(entry));
            }
        }

        return entries;
    }

    /// <summary>Returns an exception to throw, which names the file, the line and the column of this cell.</summary>
    /// <param name="problem">What is wrong, such as "is no hero". The message has the text of the cell before it.</param>
    public InvalidDataException Error(string problem) =>
        check.Error(column, IsEmpty ? "the cell is empty" : $"\"{text}\" {problem}");

    private T ParseNumber<T>(NumberStyles style)
        where T : INumber<T> =>
        T.TryParse(text, style, CultureInfo.InvariantCulture, out var value) && T.IsFinite(value)
            ? value
            : throw Error(style == NumberStyles.Integer ? "is no whole number" : "is no number");
}
