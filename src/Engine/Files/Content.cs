namespace Engine;

/// <summary>The folder with all that designers make: pictures, tables, texts, sounds and motions.</summary>
public sealed class Content(string folder)
{
    public string Folder { get; } = folder;

    /// <summary>Opens a file for reading, such as sounds/button.ogg.</summary>
    public Stream Open(string path) => File.OpenRead(Path.Combine(Folder, path));

    public bool Has(string path) => File.Exists(Path.Combine(Folder, path));

    /// <summary>
    /// The names of the files of a folder and those below it, without the ending and always in the same order.
    /// </summary>
    /// <param name="path">The folder, such as texts.</param>
    /// <param name="ending">The ending that they share, such as .csv.</param>
    public IReadOnlyList<string> List(string path, string ending)
    {
        var root = Path.Combine(Folder, path);
        if (!Directory.Exists(root))
        {
            return [];
        }

        return [.. Directory.EnumerateFiles(root, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(root, file)[..^ending.Length].Replace('\\', '/'))
            .Order(StringComparer.Ordinal)];
    }

    /// <summary>The table of content/tables with a name, such as hero_levels.</summary>
    public Table Table(string name) => new(Path.Combine(Folder, "tables", name + ".csv"));

    /// <summary>The table of content/texts with a name, such as buttons.</summary>
    public TextTable Text(string name) => TextTable.Read(name, new Table(Path.Combine(Folder, "texts", name + ".csv")));

    /// <summary>All tables of texts, in the order of their names.</summary>
    public IEnumerable<TextTable> Texts() => List("texts", ".csv").Select(Text);
}
