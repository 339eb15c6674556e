using Character;
using Owned;

namespace Pet;

/// <summary>The types of a pet and its stats in battle, from the table of pets.</summary>
/// <param name="Id">The id of the pet.</param>
/// <param name="PetType">Its types. A pet can have several.</param>
/// <param name="PetStats">Its stats in battle. Its attack is a share of the hero's.</param>
public sealed record PetCommonConfig(int Id, IReadOnlyList<PetType> PetType, IReadOnlyList<StatBonusCsv> PetStats)
{
    public static PetCommonConfig Read(TableRow row) => new(
        row["id"].Int, row["types"].List(static type => type.Enum<PetType>()), row["battle"].List(StatBonusCsv.Read));

    public Stats GetPetStats(int level)
    {
        var stats = new Stats();
        foreach (var stat in PetStats)
        {
            stats.ReplaceStat(stat.StatType, new BigNumber(UnitType.normal, stat.GetValue(level)));
        }

        return stats;
    }
}
