using nietras.SeparatedValues;

namespace Engine;

/// <summary>Checks a table while it is being read. Its errors name the file, the line and the column.</summary>
internal sealed class TableCheck
{
    private readonly string file;
    private readonly string[] columns;
    private readonly bool[] isRead;
    private readonly Dictionary<string, int> lines = [];
    private int line = 1;
    private int expected;
    private string key = "";
    private string keyColumns = "";
    private (string Column, int Value, int First)? level;
    private (string Key, int Value) last;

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
                throw Error(columns[i], "there are two columns of this name");
            }
        }
    }

    public IEnumerable<string> Columns => columns.Where(static column => column is not ("" or ['#', ..]));

    public int Find(string column)
    {
        // All rows read their columns in the same order, so the next column is usually the right one.
        var index = expected < columns.Length && columns[expected] == column
            ? expected
            : Array.IndexOf(columns, column);
        if (index < 0)
        {
            line = 1;
            throw Error(column, "this column is missing");
        }

        expected = index + 1;
        isRead[index] = true;
        return index;
    }

    public void StartRow(int number)
    {
        line = number;
        expected = 0;
        key = keyColumns = "";
        level = null;
    }

    public void AddKey(string column, string text)
    {
        key = key == "" ? text : $"{key}, {text}";
        keyColumns = column;
    }

    public void SetLevel(string column, int value, int first) => level = (column, value, first);

    public void EndRow()
    {
        if (level is { } now)
        {
            var next = last.Key == key ? last.Value + 1 : now.First;
            if (now.Value != next)
            {
                throw Error(now.Column, $"level {next} should stand here, not {now.Value}");
            }

            last = (key, now.Value);
            AddKey(now.Column, $"level {now.Value}");
        }

        if (key != "" && !lines.TryAdd(key, line))
        {
            throw Error(keyColumns, $"{key} stands in line {lines[key]} already");
        }
    }

    public void End()
    {
        var unread = Array.IndexOf(isRead, false);
        if (unread >= 0)
        {
            line = 1;
            throw Error(columns[unread], "the game knows no such column");
        }
    }

    public InvalidDataException Error(string column, string what) =>
        new($"{file}, line {line}, column \"{column}\": {what}.");
}
