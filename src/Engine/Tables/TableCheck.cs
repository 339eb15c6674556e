using nietras.SeparatedValues;

namespace Engine;

/// <summary>Checks a table while it is being read. Its errors name the file, the line and the column.</summary>
internal sealed class TableCheck
{
    private readonly string file;
    private readonly string[] columns;
    private readonly bool[] isColumnRead;

    // The number of the line in which each key stands.
    private readonly Dictionary<string, int> linesByKey = [];
    private int lineNumber = 1;

    // The index of the column that is probably read next.
    private int expectedColumn;

    // Of the current row: the texts of all its keys, the column of the last key, and the level.
    private string rowKey = "";
    private string lastKeyColumn = "";
    private (string Column, int Value, int First)? rowLevel;
    private (string Key, int Value) previousLevel;

    public TableCheck(string file, SepReader.Row names)
    {
        this.file = file;
        columns = new string[names.ColCount];
        isColumnRead = new bool[names.ColCount];
        for (var i = 0; i < columns.Length; i++)
        {
            columns[i] = names[i].ToString().Trim();
            isColumnRead[i] = columns[i] is "" or ['#', ..];
            if (!isColumnRead[i] && Array.IndexOf(columns, columns[i]) < i)
            {
                throw Error(columns[i], "there are two columns with this name");
            }
        }
    }

    public IEnumerable<string> Columns => columns.Where(static column => column is not ("" or ['#', ..]));

    public int FindColumn(string column)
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
        isColumnRead[index] = true;
        return index;
    }

    public void StartRow(int number)
    {
        lineNumber = number;
        expectedColumn = 0;
        rowKey = lastKeyColumn = "";
        rowLevel = null;
    }

    public void AddKey(string column, string text)
    {
        rowKey = rowKey == "" ? text : $"{rowKey}, {text}";
        lastKeyColumn = column;
    }

    public void SetLevel(string column, int value, int first) => rowLevel = (column, value, first);

    public void EndRow()
    {
        if (rowLevel is { } currentLevel)
        {
            var expectedLevel = previousLevel.Key == rowKey ? previousLevel.Value + 1 : currentLevel.First;
            if (currentLevel.Value != expectedLevel)
            {
                throw Error(currentLevel.Column, $"expected level {expectedLevel}, not {currentLevel.Value}");
            }

            previousLevel = (rowKey, currentLevel.Value);
            AddKey(currentLevel.Column, $"level {currentLevel.Value}");
        }

        if (rowKey != "" && !linesByKey.TryAdd(rowKey, lineNumber))
        {
            throw Error(lastKeyColumn, $"{rowKey} is already in line {linesByKey[rowKey]}");
        }
    }

    public void CheckUnreadColumns()
    {
        var unreadColumn = Array.IndexOf(isColumnRead, false);
        if (unreadColumn >= 0)
        {
            lineNumber = 1;
            throw Error(columns[unreadColumn], "the game does not read this column");
        }
    }

    public InvalidDataException Error(string column, string problem) =>
        new($"{file}, line {lineNumber}, column \"{column}\": {problem}.");
}
