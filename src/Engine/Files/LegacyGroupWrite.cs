using System.Text.Json;

namespace Engine;

/// <summary>
/// Reads what earlier versions left behind if they were stopped while writing several files at once: a list of the
/// files, and the new content of each in a file ending in .group.
/// </summary>
internal sealed class LegacyGroupWrite(string folder)
{
    private readonly string list = Path.Combine(folder, "group");

    /// <summary>
    /// Returns the new content of the files that were not replaced yet; null for a file that was to be deleted. Returns
    /// nothing if the list or one of the new contents is damaged.
    /// </summary>
    /// <param name="isFileName">Whether a name is one that <see cref="Storage"/> gives to files.</param>
    public IReadOnlyList<(string Name, byte[]? Content)> Read(Func<string, bool> isFileName)
    {
        try
        {
            return File.Exists(list)
                ? [.. JsonSerializer.Deserialize(Open(list), EngineJsonContext.Default.DictionaryStringBoolean)!
                    .Select(file => (Name: file.Key + ".save", Stays: file.Value))
                    .Where(file => isFileName(file.Name) && (!file.Stays || File.Exists(Prepared(file.Name))))
                    .Select(file => (file.Name, file.Stays ? Open(Prepared(file.Name)) : null))]
                : [];
        }
        catch (Exception error) when (error is InvalidDataException or JsonException)
        {
            return [];
        }
    }

    public void Delete()
    {
        if (!Directory.Exists(folder))
        {
            return;
        }

        File.Delete(list);
        foreach (var file in Directory.EnumerateFiles(folder, "*.save.group"))
        {
            File.Delete(file);
        }
    }

    private static byte[] Open(string path) => new SafeFile(path).Open(SafeFile.ReadAll(path));

    private string Prepared(string name) => Path.Combine(folder, name + ".group");
}
