namespace Gameplay.Dungeon;

/// <summary>What heroes who lend a hand give to a ring from the start.</summary>
/// <param name="Point">The points that they must have in all.</param>
/// <param name="Level">How many levels higher it begins.</param>
/// <param name="Rarity">How much rarer it is.</param>
public readonly record struct RingBonusValue(int Point, int Level, int Rarity)
{
    public static RingBonusValue Read(TableRow row) => new(row.Key("points").Int, row["level"].Int, row["rarity"].Int);
}
