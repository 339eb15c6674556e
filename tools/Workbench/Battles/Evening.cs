using System.Globalization;

namespace Workbench;

/// <summary>Saves and loads the progress of a simulated player, with the time at which it was saved.</summary>
internal static class Evening
{
    private const string Time = "evening.txt";

    /// <summary>Copies the save folder of a device to another folder.</summary>
    public static void Keep(string device, string folder, DateTime now)
    {
        Copy(device, Directory.CreateDirectory(folder).FullName);
        File.WriteAllText(Path.Combine(folder, Time), now.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>Copies saved progress to the folder of a device, and returns its time.</summary>
    public static DateTime Take(string folder, string device)
    {
        Copy(folder, device);
        return DateTime.Parse(File.ReadAllText(Path.Combine(folder, Time)), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from))
        {
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        }
    }
}
