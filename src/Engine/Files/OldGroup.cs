using System.Text.Json;

namespace Engine;

/// <summary>
/// What the first games left when they were stopped while they wrote
/// several files as one: a list, and the files beside their places.
/// </summary>
internal sealed class OldGroup(string folder)
{
    private readonly string list = Path.Combine(folder, "group");

    /// <summary>The files that were still to be put in their places. Without a whole list they do not count.</summary>
    /// <param name="isFileName">Whether a file can be one of them.</param>
    public IReadOnlyList<(string Name, byte[]? Content)> Read(Func<string, bool> isFileName)
    {
        try
        {
            return File.Exists(list)
                ? [.. JsonSerializer.Deserialize(Open(list), StoredForms.Default.DictionaryStringBoolean)!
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
