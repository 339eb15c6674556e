using nietras.SeparatedValues;

namespace Engine;

/// <summary>
/// A CSV file as a designer keeps it in a spreadsheet: the first row names the columns. Rows and columns that start
/// with # are notes.
/// </summary>
/// <example>
/// <code>
/// public sealed record HeroLevelCsv(int Id, int Level, float Attack, Rarity Rarity, IReadOnlyList&lt;int&gt; Skills)
/// {
///     public static HeroLevelCsv Read(TableRow row) => new(
///         row.Key("id").Int,
///         row.Level("level"),
///         row["attack"].Float,
///         row["rarity"].Enum&lt;Rarity&gt;(),
///         row["skills"].List(skill => skill.Int));
/// }
///
/// IReadOnlyList&lt;HeroLevelCsv&gt; levels = content.Table("hero_levels").Read(HeroLevelCsv.Read);
/// </code>
/// </example>
public sealed class Table(string path)
{
    /// <summary>Reads and checks all rows: no column may be unused, no key repeated, and no level left out.</summary>
    /// <param name="read">Reads one row.</param>
    /// <param name="mayBeEmpty">Whether the game also runs with a table that has no rows yet.</param>
    /// <exception cref="InvalidDataException">Something is wrong; the message names file, line and column.</exception>
    public IReadOnlyList<T> Read<T>(Func<TableRow, T> read, bool mayBeEmpty = false)
    {
        using var reader = Sep.New(',').Reader(static options => options with
        {
            HasHeader = false,
            Unescape = true,
            DisableColCountCheck = true,
        }).FromFile(path);

        var rows = new List<T>();
        TableCheck? check = null;
        foreach (var cells in reader)
        {
            if (check is null)
            {
                check = new TableCheck(Path.GetFileName(path), cells);
            }
            else if (!IsNote(cells))
            {
                check.StartRow(cells.LineNumberFrom);
                rows.Add(read(new TableRow(cells, check)));
                check.EndRow();
            }
        }

        if (rows.Count > 0)
        {
            check!.End();
        }
        else if (!mayBeEmpty)
        {
            throw new InvalidDataException($"{Path.GetFileName(path)} has no rows.");
        }

        return rows;
    }

    private static bool IsNote(SepReader.Row cells)
    {
        if (cells.ColCount > 0 && cells[0].Span is ['#', ..])
        {
            return true;
        }

        for (var i = 0; i < cells.ColCount; i++)
        {
            if (!cells[i].Span.IsWhiteSpace())
            {
                return false;
            }
        }

        return true;
    }
}
