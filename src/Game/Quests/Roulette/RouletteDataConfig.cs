namespace Roulette;

/// <summary>The prizes on the wheel, clockwise from the top, and the ads that turn it again.</summary>
public sealed class RouletteDataConfig : IConfigData<RouletteDataConfig>
{
    private RouletteDataConfig(Content content)
    {
        Prizes = [.. content.Table("roulette").Read(static row => (row.Level("id"), Gifts: row["rewards"].List(ResourceItem.Read)))
            .Select(static slot => slot.Gifts[0])];
        (MaxNumberOfWatchAds, TimeWatchAdInterval) = content.Table("roulette_ads")
            .Read(static row => (row["ads"].Int, TimeSpan.FromSeconds(row["pause"].Int)))[0];
    }

    public IReadOnlyList<ResourceItem> Prizes { get; }

    /// <summary>How many ads turn it each day.</summary>
    public int MaxNumberOfWatchAds { get; }

    /// <summary>How long it takes from one ad to the next.</summary>
    public TimeSpan TimeWatchAdInterval { get; }

    public static RouletteDataConfig Load(Content content) => new(content);
}
