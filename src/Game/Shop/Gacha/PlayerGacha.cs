using Ads;

namespace Gacha;

/// <summary>The saved state of one kind of gacha.</summary>
public sealed class PlayerGacha : ISaved
{
    public GachaType GachaType { get; set; }

    public int Level { get; set; } = 1;

    /// <summary>How many items were ever summoned.</summary>
    public int NumberOfGacha { get; set; }

    /// <summary>The ads that were watched today for summons.</summary>
    public DailyAds Ads { get; } = new("watch_ad_number", "time_watch_ad");

    /// <summary>How many more items the next ad summons than the first one did.</summary>
    public int WatchAdLevel { get; set; }

    public void Describe(SavedFields fields)
    {
        GachaType = fields.Value("gacha_type", GachaType);
        Level = fields.Value("level", Level);
        NumberOfGacha = fields.Value("number_of_gacha", NumberOfGacha);
        Ads.Describe(fields);
        WatchAdLevel = fields.Value("watch_ad_level", WatchAdLevel);
    }
}
