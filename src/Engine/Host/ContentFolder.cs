namespace Engine;

/// <summary>Finds the files of the game: beside an installed program, or above one that was built from its sources.</summary>
public static class ContentFolder
{
    /// <summary>The folder named content that is nearest to the program.</summary>
    /// <exception cref="HostException">There is none.</exception>
    public static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var content = Path.Combine(folder, "content");
            if (Directory.Exists(Path.Combine(content, "art")))
            {
                return content;
            }
        }

        throw new HostException("The folder \"content\" is missing beside the program. Unpack the game again, with all that is in it.");
    }
}
