using nietras.SeparatedValues;

namespace Engine;

// FILE FORMAT
//
// A table is a CSV file in UTF-8 with commas between the cells, as spreadsheets save it. A cell in quotation marks may
// contain commas, line breaks and doubled quotation marks.
//
// - The first row has the names of the columns. A column without a name, or with a name that starts with #, is a note.
// - Rows whose first cell starts with #, and empty rows, are notes.
// - Every other column must be read by the game, and every column that the game reads must exist.
//
// Cells have no types of their own; the code that reads them decides (see TableCell):
//
//   number    with a decimal point: 1234.5 or 1.5E3
//   bool      TRUE or FALSE, in upper or lower case
//   enum      the name of the value in the code
//   list      entries with semicolons between them, and colons between the parts of an entry: money:0:500;gacha_chest:2:1

/// <summary>A table of the game's content, which designers edit in a spreadsheet.</summary>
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
/// IReadOnlyList&lt;HeroLevelCsv&gt; levels = content.ReadTable("hero_levels").Read(HeroLevelCsv.Read);
/// </code>
/// </example>
public sealed class Table(string path)
{
    /// <summary>Reads all rows. No column may be unused, no key may be repeated, and no level may be missing.</summary>
    /// <param name="read">Reads one row.</param>
    /// <param name="mayBeEmpty">Whether the table may be without rows.</param>
    /// <exception cref="InvalidDataException">The table has an error. The message names file, line and column.</exception>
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
            else if (!IsComment(cells))
            {
                check.StartRow(cells.LineNumberFrom);
                rows.Add(read(new TableRow(cells, check)));
                check.EndRow();
            }
        }

        if (rows.Count > 0)
        {
            check!.CheckUnreadColumns();
        }
        else if (!mayBeEmpty)
        {
            throw new InvalidDataException($"{Path.GetFileName(path)} has no rows.");
        }

        return rows;
    }

    private static bool IsComment(SepReader.Row cells)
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
