namespace Ads;

/// <summary>The tables about ads.</summary>
public sealed class AdsConfigData : IConfigData<AdsConfigData>
{
    private AdsConfigData(Content content)
    {
        AdsX2SpeedConfig = content.ReadTable("ads_x2_speed").Read(AdsX2SpeedCsv.Read)[^1];
        AdsMovableCsv = content.ReadTable("ads_movable").Read(Ads.AdsMovableCsv.Read)[^1];
        FirstAdBonusCsv = content.ReadTable("ads_first_bonus").Read(Ads.FirstAdBonusCsv.Read)[^1];
        AdSpots = content.ReadTable("ad_spots").Read(AdSpotCsv.Read);
    }

    public AdsX2SpeedCsv AdsX2SpeedConfig { get; }

    public AdsMovableCsv AdsMovableCsv { get; }

    public FirstAdBonusCsv FirstAdBonusCsv { get; }

    /// <summary>The ads that the game plays itself.</summary>
    public IReadOnlyList<AdSpotCsv> AdSpots { get; }

    public static AdsConfigData Load(Content content) => new(content);
}

/// <summary>Double speed of battles, which players get for an ad.</summary>
/// <param name="TimeScale">How many times as fast battles run.</param>
/// <param name="Duration">The seconds of double speed for one ad.</param>
public sealed record AdsX2SpeedCsv(float TimeScale, float Duration)
{
    public static AdsX2SpeedCsv Read(TableRow row) => new(row["time_scale"].Float, row["duration"].Float);
}

/// <summary>The flying chests, which players open for an ad.</summary>
/// <param name="TimeCoolDown">The seconds from one chest to the next.</param>
/// <param name="Duration">The seconds that a chest takes to cross the screen.</param>
/// <param name="MaxNumberWatchAd">How many chests can be opened a day.</param>
/// <param name="GemQuantity">The gems in it, if it holds gems.</param>
/// <param name="GoldIdleRewardTime">If it holds gold: as much as the idle reward of this many seconds.</param>
public sealed record AdsMovableCsv(
    float TimeCoolDown, float Duration, int MaxNumberWatchAd, int GemQuantity, float GoldIdleRewardTime)
{
    public static AdsMovableCsv Read(TableRow row) => new(
        row["time_cool_down"].Float, row["duration"].Float, row["ads_a_day"].Int, row["gems"].Int,
        row["gold_rest_time"].Float);
}

/// <summary>The hero that players get for their first ads.</summary>
/// <param name="NumberWatchAdRequire">How many ads the player has to watch.</param>
/// <param name="HeroId">The hero.</param>
public sealed record FirstAdBonusCsv(int NumberWatchAdRequire, int HeroId)
{
    public static FirstAdBonusCsv Read(TableRow row) => new(row["ads"].Int, row["hero"].Int);
}
