namespace Game.Tests.Common;

public class SoundTests
{
    [Fact]
    public void Every_sound_named_in_a_table_has_a_file()
    {
        var content = new Content(ContentFolder.Find());

        // A key such as blade_{0} stands for three sounds.
        var missing =
            from table in content.List("tables", ".csv")
            from key in content.ReadTable(table).Read(ReadSounds).SelectMany(static keys => keys).Distinct()
            from clip in Enumerable.Range(1, 3).Select(number => string.Format(null, key, number)).Distinct()
            where !content.Has($"sounds/{clip}.ogg")
            select $"{table}.csv: {clip}";
        Assert.Empty(missing);
    }

    private static List<string> ReadSounds(TableRow row)
    {
        var sounds = new List<string>();
        foreach (var column in row.Columns)
        {
            if (row[column].Text is { Length: > 0 } key && column.EndsWith("sound", StringComparison.Ordinal))
            {
                sounds.Add(key);
            }
        }

        return sounds;
    }
}
