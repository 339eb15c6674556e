namespace Engine;

/// <summary>Finds the files of the game: beside an installed program, or above one that was built from its sources.</summary>
public static class ContentFolder
{
    // Without sounds and pages it can still be played.
    private static readonly string[] Needed = ["art", "motions", "tables", "texts", .. Fonts.Files];

    /// <summary>The folder named content that is nearest to the program.</summary>
    /// <exception cref="HostException">There is none, or it lacks something without which nobody can play.</exception>
    public static string Find() => Find(AppContext.BaseDirectory);

    internal static string Find(string program)
    {
        for (var folder = program; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var content = Path.Combine(folder, "content");
            var missing = Array.FindAll(Needed, name => !Path.Exists(Path.Combine(content, name)));
            if (missing.Length < Needed.Length)
            {
                return missing.Length == 0 ? content : throw Incomplete(missing[0]);
            }
        }

        throw Incomplete("");
    }

    /// <summary>What to say when a part of it is missing or makes no sense.</summary>
    internal static HostException Incomplete(string part) => new(
        $"\"{Path.Combine("content", part)}\" is missing beside the program, or damaged. Unpack the game again, with all that is in it.");
}
