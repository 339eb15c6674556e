using System.Diagnostics;

namespace Workbench;

/// <summary>
/// Measures for how long saving blocks the game, with as much data as a player gathers in years.
/// </summary>
internal static class SavesMeasure
{
    private const int CollectionCount = 42;
    private const int ItemsPerCollection = 60;

    public static void Run()
    {
        using var studio = new Studio();
        var saves = Singleton.Of<PlayerSaveLoadService>();
        var services = Enumerable.Range(0, CollectionCount)
            .Select(static number => new SaveLoadService<SampleCollection>($"hoard_{number}")).ToArray();
        var times = new double[21];
        for (var round = 0; round < times.Length; round++)
        {
            Array.ForEach(services, static service => service.SaveData(new SampleCollection()));
            var start = Stopwatch.GetTimestamp();
            saves.ForceSaveAll(ignoreIsCheating: true);
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            studio.Game.Storage.Flush();
        }

        var savedBytes = services.Sum(static service => SavedFields.Write(service.SnapshotFromDevice!, forDevice: false).Length);
        Console.WriteLine(
            $"  {CollectionCount} collections of {savedBytes / 1000} kB in all: {times[0]:0.0} ms the first time, " +
            $"{times.Skip(1).Order().ElementAt(10):0.0} ms later");
    }

    private sealed class SampleCollection : BasePlayerComponent
    {
        private readonly Dictionary<int, SampleItem> items = Enumerable.Range(0, ItemsPerCollection)
            .ToDictionary(static id => id, static id => new SampleItem { Id = id });

        protected override void Describe(SavedFields fields) => fields.Items("things", items, static item => item.Id);
    }

    // An item of the size of a saved ring or letter, which are larger than most saved items.
    private sealed class SampleItem : ISaved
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
