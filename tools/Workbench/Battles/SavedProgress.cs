using System.Globalization;

namespace Workbench;

/// <summary>Saves and loads the progress of a simulated player, with the time at which it was saved.</summary>
internal static class SavedProgress
{
    private const string TimeFile = "evening.txt";

    /// <summary>Copies the saves of a player to another folder, with the time.</summary>
    public static void Save(string saveFolder, string folder, DateTime now)
    {
        Copy(saveFolder, Directory.CreateDirectory(folder).FullName);
        File.WriteAllText(Path.Combine(folder, TimeFile), now.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Copies saved progress into the save folder of a player, and returns the time at which it was saved.
    /// </summary>
    public static DateTime Load(string folder, string saveFolder)
    {
        Copy(folder, saveFolder);
        return DateTime.Parse(File.ReadAllText(Path.Combine(folder, TimeFile)), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from))
        {
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        }
    }
}
