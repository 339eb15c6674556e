namespace Roulette;

/// <summary>The tables of the roulette: the prizes, clockwise from the top, and the limits for ads.</summary>
public sealed class RouletteDataConfig : IConfigData<RouletteDataConfig>
{
    private RouletteDataConfig(Content content)
    {
        Prizes = [.. content.ReadTable("roulette").Read(static row => (row.Level("id"), Gifts: row["rewards"].List(ResourceItem.Read)))
            .Select(static slot => slot.Gifts[0])];
        (MaxNumberOfWatchAds, TimeWatchAdInterval) = content.ReadTable("roulette_ads")
            .Read(static row => (row["ads"].Int, TimeSpan.FromSeconds(row["pause"].Int)))[0];
    }

    public IReadOnlyList<ResourceItem> Prizes { get; }

    /// <summary>How many spins for an ad there are each day.</summary>
    public int MaxNumberOfWatchAds { get; }

    /// <summary>How long it takes from one ad to the next.</summary>
    public TimeSpan TimeWatchAdInterval { get; }

    public static RouletteDataConfig Load(Content content) => new(content);
}
