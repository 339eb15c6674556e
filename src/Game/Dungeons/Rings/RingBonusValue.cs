namespace Gameplay.Dungeon;

/// <summary>A bonus with which the ring begins if the supporting heroes have enough points.</summary>
/// <param name="Point">The total points that the heroes need.</param>
/// <param name="Level">How many levels it adds to the ring.</param>
/// <param name="Rarity">How many rarities it adds to the ring.</param>
public readonly record struct RingBonusValue(int Point, int Level, int Rarity)
{
    public static RingBonusValue Read(TableRow row) => new(row.Key("points").Int, row["level"].Int, row["rarity"].Int);
}
