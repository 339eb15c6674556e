using System.Text.Json;

namespace Engine;

// FILE FORMAT
//
// The first versions wrote several files at once in these steps: they wrote the new content of each file x.save into
// x.save.group, then the list "group", then moved each x.save.group to x.save, and deleted the list at the end.
//
//   group          a JSON object. Each key is the name of a file without .save. The value is true if x.save.group has
//                  its new content, and false if the file is to be deleted.
//   x.save.group   the new content. If the list names it, but it is missing, x.save has the new content already.
//
// Both kinds of files end in a checksum, as SafeFile describes it. Without an intact list, the files x.save still
// belong together, and the prepared ones are deleted.

/// <summary>
/// Reads the files that the first versions left if they were stopped while writing several files at once.
/// </summary>
internal sealed class LegacyGroupWrite(string folder)
{
    private readonly string listPath = Path.Combine(folder, "group");

    /// <summary>
    /// Returns the new content of the files that were not replaced yet; null for a file that was to be deleted. Returns
    /// an empty list if the list of files or one of the new contents is damaged.
    /// </summary>
    /// <param name="isFileName">Whether a name is one that <see cref="Storage"/> gives to files.</param>
    public IReadOnlyList<(string Name, byte[]? Content)> Read(Func<string, bool> isFileName)
    {
        try
        {
            return File.Exists(listPath)
                ? [.. JsonSerializer.Deserialize(ReadContent(listPath), EngineJsonContext.Default.DictionaryStringBoolean)!
                    .Select(file => (Name: file.Key + ".save", Stays: file.Value))
                    .Where(file => isFileName(file.Name) && (!file.Stays || File.Exists(GetPreparedPath(file.Name))))
                    .Select(file => (file.Name, file.Stays ? ReadContent(GetPreparedPath(file.Name)) : null))]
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

        File.Delete(listPath);
        foreach (var file in Directory.EnumerateFiles(folder, "*.save.group"))
        {
            File.Delete(file);
        }
    }

    private static byte[] ReadContent(string path) => new SafeFile(path).ExtractContent(SafeFile.ReadAll(path));

    private string GetPreparedPath(string name) => Path.Combine(folder, name + ".group");
}
