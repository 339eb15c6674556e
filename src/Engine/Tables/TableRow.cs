using nietras.SeparatedValues;

namespace Engine;

/// <summary>One row of a table while it is being read.</summary>
public readonly ref struct TableRow
{
    private readonly SepReader.Row cells;
    private readonly TableCheck check;

    internal TableRow(SepReader.Row cells, TableCheck check)
    {
        this.cells = cells;
        this.check = check;
    }

    /// <summary>The names of all columns that are not notes.</summary>
    public IEnumerable<string> Columns => check.Columns;

    /// <summary>The cell in a column. It is empty if the row is too short.</summary>
    public TableCell this[string column]
    {
        get
        {
            var index = check.FindColumn(column);
            return new TableCell(index < cells.ColCount ? cells[index].Span : default, column, check);
        }
    }

    /// <summary>Reads a key: no other row may have the same keys in all of its key columns.</summary>
    public TableCell Key(string column)
    {
        var cell = this[column];
        check.AddKey(column, cell.Text);
        return cell;
    }

    /// <summary>
    /// Reads a level. Rows with the same keys must follow each other, with levels that start at
    /// <paramref name="first"/> and increase by 1.
    /// </summary>
    public int Level(string column, int first = 1)
    {
        var level = this[column].Int;
        check.SetLevel(column, level, first);
        return level;
    }
}
