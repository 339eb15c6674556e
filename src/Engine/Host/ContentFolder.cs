namespace Engine;

/// <summary>Finds the folder "content": beside an installed program, or above one built from its sources.</summary>
public static class ContentFolder
{
    // What the game cannot run without. Sounds and pages may be missing.
    private static readonly string[] Needed = ["art", "motions", "tables", "texts", .. Fonts.Files];

    /// <summary>The folder named content that is nearest to the program.</summary>
    /// <exception cref="HostException">There is none, or a needed part of it is missing.</exception>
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

    /// <summary>Returns the error for a part of the content that is missing or damaged.</summary>
    internal static HostException Incomplete(string part) => new(
        $"\"{Path.Combine("content", part)}\" is missing beside the program, or damaged. Unpack the game again, with all that is in it.");
}
