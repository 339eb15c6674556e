namespace Owned;

/// <summary>A row of a table of items that are owned in copies.</summary>
/// <param name="Id">The id. The next better item has the next number.</param>
/// <param name="OwnedBonuses">The bonuses that count as soon as the item is owned.</param>
public sealed record OwnedItemCsv(int Id, RarityEnum Rarity, IReadOnlyList<StatBonusCsv> OwnedBonuses)
{
    /// <summary>Additional bonuses while the item is equipped.</summary>
    public IReadOnlyList<StatBonusCsv> EquippedBonuses { get; init; } = [];

    public static OwnedItemCsv Read(TableRow row) => new(
        row.Key("id").Int, row["rarity"].Enum<RarityEnum>(), row["owned"].List(StatBonusCsv.Read));
}
