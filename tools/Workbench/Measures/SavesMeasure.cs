using System.Diagnostics;

namespace Workbench;

/// <summary>
/// Measures for how long the game stops while it saves everything that a player has gathered in years.
/// </summary>
internal static class SavesMeasure
{
    private const int Collections = 42;
    private const int Things = 60;

    public static void Run()
    {
        using var studio = new Studio();
        var saves = Singleton.Of<PlayerSaveLoadService>();
        var savers = Enumerable.Range(0, Collections)
            .Select(static number => new SaveLoadService<Hoard>($"hoard_{number}")).ToArray();
        var times = new double[21];
        for (var round = 0; round < times.Length; round++)
        {
            Array.ForEach(savers, static saver => saver.SaveData(new Hoard()));
            var start = Stopwatch.GetTimestamp();
            saves.ForceSaveAll(ignoreIsCheating: true);
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            studio.Game.Storage.Flush();
        }

        var size = savers.Sum(static saver => SavedFields.Write(saver.SnapshotFromDevice!, forDevice: false).Length);
        Console.WriteLine(
            $"  {Collections} collections of {size / 1000} kB in all: {times[0]:0.0} ms the first time, " +
            $"{times.Skip(1).Order().ElementAt(10):0.0} ms later");
    }

    private sealed class Hoard : BasePlayerComponent
    {
        private readonly Dictionary<int, Thing> things = Enumerable.Range(0, Things)
            .ToDictionary(static id => id, static id => new Thing { Id = id });

        protected override void Describe(SavedFields fields) => fields.Items("things", things, static thing => thing.Id);
    }

    // As large as a ring or a letter, which is more than most things.
    private sealed class Thing : ISaved
    {
        private readonly List<ResourceItem> rewards = [new(ResourceType.money, 1, 12345)];

        public int Id { get; set; }

        public void Describe(SavedFields fields)
        {
            Id = fields.Value("id", Id);
            fields.Value("number", 123);
            fields.Value("level", 99);
            fields.Value("is_open", true);
            fields.Value("time", DateTime.UnixEpoch);
            fields.Values("rewards", rewards);
        }
    }
}
