namespace BattlePass;

/// <summary>A pack that opens the premium track for a season.</summary>
/// <param name="GameProductId">The product.</param>
/// <param name="Rewards">The rewards that come with it.</param>
public sealed record BattlePassIAPDetailCsv(string GameProductId, IReadOnlyList<ResourceItem> Rewards)
{
    /// <summary>The number of lines of text that describe the pack.</summary>
    public const int DescriptionLineCount = 3;

    /// <summary>The beginning of the keys of the texts that describe the pack.</summary>
    public string DescriptionKeyPrefix => $"{GameProductId}_des";

    public static BattlePassIAPDetailCsv Read(TableRow row) =>
        new(row.Key("product").Text, row["rewards"].List(ResourceItem.Read));
}
