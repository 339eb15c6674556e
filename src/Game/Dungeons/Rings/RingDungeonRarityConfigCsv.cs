using Ring;

namespace Gameplay.Dungeon;

/// <summary>A rarity of the cards in the ring dungeon.</summary>
/// <param name="Rarity">The rarity.</param>
/// <param name="Rate">The weight with which it is drawn.</param>
/// <param name="Factor">The factor for the effect of a card, and for the strength of its enemies.</param>
/// <param name="Difficulty">The difficulty of its fights.</param>
public sealed record RingDungeonRarityConfigCsv(RingEffectRarity Rarity, float Rate, float Factor, DungeonRingDifficultMode Difficulty)
{
    public static RingDungeonRarityConfigCsv Read(TableRow row) => new(
        row.Key("rarity").Enum<RingEffectRarity>(), row["weight"].Float, row["factor"].Float,
        row["difficulty"].Enum<DungeonRingDifficultMode>());
}
