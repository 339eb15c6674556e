using Ring;

namespace Gameplay.Dungeon;

/// <summary>A grade of the cards in the ring dungeon.</summary>
/// <param name="Rarity">The grade.</param>
/// <param name="Rate">How often it comes, compared to the others.</param>
/// <param name="Factor">By what it multiplies the effect of a card, and the strength of its foes.</param>
/// <param name="Difficulty">The fights that belong to it.</param>
public sealed record RingDungeonRarityConfigCsv(RingEffectRarity Rarity, float Rate, float Factor, DungeonRingDifficultMode Difficulty)
{
    public static RingDungeonRarityConfigCsv Read(TableRow row) => new(
        row.Key("rarity").Enum<RingEffectRarity>(), row["weight"].Float, row["factor"].Float,
        row["difficulty"].Enum<DungeonRingDifficultMode>());
}
