using System.Globalization;

namespace Workbench;

/// <summary>The progress of a simulated player, kept in a folder with the time at which they stopped.</summary>
internal static class Evening
{
    private const string Time = "evening.txt";

    /// <summary>Keeps what a device has.</summary>
    public static void Keep(string device, string folder, DateTime now)
    {
        Copy(device, Directory.CreateDirectory(folder).FullName);
        File.WriteAllText(Path.Combine(folder, Time), now.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>Gives a device what was kept, and tells what time it is there.</summary>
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
