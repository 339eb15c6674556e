namespace Engine;

/// <summary>Reads the folder "content", with the pictures, tables, texts, sounds and motions of the game.</summary>
public sealed class Content(string folder)
{
    public string Folder { get; } = folder;

    /// <summary>Opens a file for reading, such as sounds/blade_1.ogg.</summary>
    public Stream Open(string path) => File.OpenRead(Path.Combine(Folder, path));

    public bool Has(string path) => File.Exists(Path.Combine(Folder, path));

    /// <summary>
    /// Returns the paths of all files in a folder and its subfolders, relative to it and without the extension, in
    /// alphabetical order.
    /// </summary>
    /// <param name="path">The folder, such as texts.</param>
    /// <param name="ending">The extension of the files, such as .csv.</param>
    public IReadOnlyList<string> List(string path, string ending)
    {
        var searchFolder = Path.Combine(Folder, path);
        if (!Directory.Exists(searchFolder))
        {
            return [];
        }

        return [.. Directory.EnumerateFiles(searchFolder, "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(searchFolder, file)[..^ending.Length].Replace('\\', '/'))
            .Order(StringComparer.Ordinal)];
    }

    /// <summary>Reads a table of the folder "tables" by its name, such as hero_levels.</summary>
    public Table ReadTable(string name) => new(Path.Combine(Folder, "tables", name + ".csv"));

    /// <summary>Reads a table of the folder "texts" by its name, such as buttons.</summary>
    public TextTable ReadTextTable(string name) => TextTable.Read(name, new Table(Path.Combine(Folder, "texts", name + ".csv")));

    /// <summary>Reads all tables of texts, in the order of their names.</summary>
    public IEnumerable<TextTable> ReadTextTables() => List("texts", ".csv").Select(ReadTextTable);
}
