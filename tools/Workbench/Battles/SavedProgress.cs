using System.Globalization;

namespace Workbench;

/// <summary>Saves and loads the progress of a simulated player, with the time at which it was saved.</summary>
internal static class SavedProgress
{
    private const string TimeFile = "evening.txt";

    /// <summary>Copies the saves of a player to another folder, with the time.</summary>
    public static void Save(string saveFolder, string targetFolder, DateTime now)
    {
        CopyFiles(saveFolder, Directory.CreateDirectory(targetFolder).FullName);
        File.WriteAllText(Path.Combine(targetFolder, TimeFile), now.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Copies saved progress into the save folder of a player, and returns the time at which it was saved.
    /// </summary>
    public static DateTime Load(string sourceFolder, string saveFolder)
    {
        CopyFiles(sourceFolder, saveFolder);
        return DateTime.Parse(
            File.ReadAllText(Path.Combine(sourceFolder, TimeFile)), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
    }

    private static void CopyFiles(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from))
        {
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        }
    }
}
