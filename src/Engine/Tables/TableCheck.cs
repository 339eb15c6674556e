using nietras.SeparatedValues;

namespace Engine;

/// <summary>Checks a table while it is being read. Its errors name the file, the line and the column.</summary>
internal sealed class TableCheck
{
    private readonly string file;
    private readonly string[] columns;
    private readonly bool[] isRead;

    // The number of the line in which each key stands.
    private readonly Dictionary<string, int> linesByKey = [];
    private int lineNumber = 1;

    // The index of the column that is probably read next.
    private int expectedColumn;

    // Of the current row: the texts of all its keys, the column of the last key, and the level.
    private string key = "";
    private string lastKeyColumn = "";
    private (string Column, int Value, int First)? level;
    private (string Key, int Value) previousLevel;

    public TableCheck(string file, SepReader.Row names)
    {
        this.file = file;
        columns = new string[names.ColCount];
        isRead = new bool[names.ColCount];
        for (var i = 0; i < columns.Length; i++)
        {
            columns[i] = names[i].ToString().Trim();
            isRead[i] = columns[i] is "" or ['#', ..];
            if (!isRead[i] && Array.IndexOf(columns, columns[i]) < i)
            {
                throw Error(columns[i], "there are two columns with this name");
            }
        }
    }

    public IEnumerable<string> Columns => columns.Where(static column => column is not ("" or ['#', ..]));

    public int Find(string column)
    {
        // All rows read their columns in the same order, so the next column is usually the right one.
        var index = expectedColumn < columns.Length && columns[expectedColumn] == column
            ? expectedColumn
            : Array.IndexOf(columns, column);
        if (index < 0)
        {
            lineNumber = 1;
            throw Error(column, "this column is missing");
        }

        expectedColumn = index + 1;
        isRead[index] = true;
        return index;
    }

    public void StartRow(int number)
    {
        lineNumber = number;
        expectedColumn = 0;
        key = lastKeyColumn = "";
        level = null;
    }

    public void AddKey(string column, string text)
    {
        key = key == "" ? text : $"{key}, {text}";
        lastKeyColumn = column;
    }

    public void SetLevel(string column, int value, int first) => level = (column, value, first);

    public void EndRow()
    {
        if (level is { } current)
        {
            var expected = previousLevel.Key == key ? previousLevel.Value + 1 : current.First;
            if (current.Value != expected)
            {
                throw Error(current.Column, $"expected level {expected}, not {current.Value}");
            }

            previousLevel = (key, current.Value);
            AddKey(current.Column, $"level {current.Value}");
        }

        if (key != "" && !linesByKey.TryAdd(key, lineNumber))
        {
            throw Error(lastKeyColumn, $"{key} is already in line {linesByKey[key]}");
        }
    }

    public void End()
    {
        var unreadColumn = Array.IndexOf(isRead, false);
        if (unreadColumn >= 0)
        {
            lineNumber = 1;
            throw Error(columns[unreadColumn], "the game does not read this column");
        }
    }

    public InvalidDataException Error(string column, string problem) =>
        new($"{file}, line {lineNumber}, column \"{column}\": {problem}.");
}
