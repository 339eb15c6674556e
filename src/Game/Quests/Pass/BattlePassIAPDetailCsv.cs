namespace BattlePass;

/// <summary>A pack that opens the premium track for a season.</summary>
/// <param name="GameProductId">The product.</param>
/// <param name="Rewards">What else is in it.</param>
public sealed record BattlePassIAPDetailCsv(string GameProductId, IReadOnlyList<ResourceItem> Rewards)
{
    /// <summary>How many lines tell of it.</summary>
    public const int Lines = 3;

    /// <summary>The beginning of the keys of its lines.</summary>
    public string PackDes => $"{GameProductId}_des";

    public static BattlePassIAPDetailCsv Read(TableRow row) =>
        new(row.Key("product").Text, row["rewards"].List(ResourceItem.Read));
}
