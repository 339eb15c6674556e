namespace Engine;

/// <summary>Finds the folder "content": beside an installed program, or above one built from its sources.</summary>
public static class ContentFolder
{
    // The game cannot run without these parts. Sounds and pages may be missing.
    private static readonly string[] RequiredParts = ["art", "motions", "tables", "texts", .. Fonts.Files];

    /// <summary>
    /// Returns the path of the folder "content" that is nearest to the program, in its own folder or in one above it.
    /// </summary>
    /// <exception cref="HostException">There is none, or a required part of it is missing.</exception>
    public static string Find() => Find(AppContext.BaseDirectory);

    internal static string Find(string programFolder)
    {
        for (var folder = programFolder; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var content = Path.Combine(folder, "content");
            var missingParts = Array.FindAll(RequiredParts, name => !Path.Exists(Path.Combine(content, name)));
            if (missingParts.Length < RequiredParts.Length)
            {
                return missingParts.Length == 0 ? content : throw CreateIncompleteError(missingParts[0]);
            }
        }

        throw CreateIncompleteError("");
    }

    /// <summary>Returns the error for a part of the content that is missing or damaged.</summary>
    internal static HostException CreateIncompleteError(string part) => new(
        $"\"{Path.Combine("content", part)}\" is missing beside the program, or damaged. Unpack the game again, with all that is in it.");
}
