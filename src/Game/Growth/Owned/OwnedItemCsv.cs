namespace Owned;

/// <summary>What the tables say of a thing that is owned in copies.</summary>
/// <param name="Id">Its number; the next better one has the next number.</param>
/// <param name="Rarity">Its rarity.</param>
/// <param name="OwnedBonuses">What it gives once it is owned.</param>
public sealed record OwnedItemCsv(int Id, RarityEnum Rarity, IReadOnlyList<StatBonusCsv> OwnedBonuses)
{
    /// <summary>What it gives besides while the hero wears it.</summary>
    public IReadOnlyList<StatBonusCsv> EquippedBonuses { get; init; } = [];

    public static OwnedItemCsv Read(TableRow row) => new(
        row.Key("id").Int, row["rarity"].Enum<RarityEnum>(), row["owned"].List(StatBonusCsv.Read));
}
