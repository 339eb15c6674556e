namespace Gacha;

/// <summary>The batches in which items are summoned, which are the same for gear, skills and pets.</summary>
/// <param name="Normal">The small batch.</param>
/// <param name="Premium">The large batch.</param>
/// <param name="NumberOfGachaByAdsMin">How many items the first ad summons. Each further ad summons one more.</param>
/// <param name="MaxNumberOfWatchAds">How many ads can be watched each day for one kind of items.</param>
public sealed record GachaGeneralConfig(
    GachaBatch Normal, GachaBatch Premium, int NumberOfGachaByAdsMin, int MaxNumberOfWatchAds)
{
    public static GachaGeneralConfig Read(TableRow row) => new(
        GachaBatch.Read(row["normal"], row["normal_price"], GachaSourceId.GACHA_11),
        GachaBatch.Read(row["premium"], row["premium_price"], GachaSourceId.GACHA_35),
        row["first_ad"].Int,
        row["ads_a_day"].Int);
}

/// <summary>A number of items that are summoned at once, and their price.</summary>
public sealed record GachaBatch(int NumberOfGacha, MoneyType MoneyType, BigNumber Price, string SourceId)
{
    public static GachaBatch Read(TableCell number, TableCell price, string sourceId) =>
        new(number.Int, price[0].Enum<MoneyType>(), price[1].Value(BigNumber.Parse), sourceId);
}
