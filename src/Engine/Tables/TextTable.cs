namespace Engine;

/// <summary>
/// A table of texts. Its column "key" has the keys, and each other column a language. In the cells, \n stands for a
/// line break.
/// </summary>
/// <param name="Name">The name of its file, without the extension.</param>
/// <param name="Languages">The codes of the languages, such as en and zh-Hans.</param>
/// <param name="Rows">The texts, in the order of the file.</param>
public sealed record TextTable(string Name, IReadOnlyList<string> Languages, IReadOnlyList<TextRow> Rows)
{
    internal static TextTable Read(string name, Table table)
    {
        IReadOnlyList<string> languages = [];
        var rows = table.Read(row =>
        {
            languages = languages.Count > 0 ? languages : [.. row.Columns.Where(static column => column != "key")];
            var texts = new string[languages.Count];
            for (var i = 0; i < texts.Length; i++)
            {
                texts[i] = row[languages[i]].Text.Replace("\\n", "\n");
            }

            return new TextRow(row.Key("key").Text, texts);
        }, mayBeEmpty: true);
        return new TextTable(name, languages, rows);
    }
}

/// <summary>One text in all languages.</summary>
/// <param name="Key">The key under which the game finds the text.</param>
/// <param name="Texts">The text in each language of the table; empty if it is not translated yet.</param>
public sealed record TextRow(string Key, IReadOnlyList<string> Texts);
