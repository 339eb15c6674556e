using Effect;
using Ring;

namespace Gameplay.Dungeon;

/// <summary>A card that the ring dungeon offers: a fight, and the effect that the player gets for it.</summary>
public sealed class RingDungeonCardData : ISaved
{
    public RingDungeonEnhanceType CardType { get; set; }

    /// <summary>The rarity of the card. Rarer cards lead to stronger enemies.</summary>
    public RingEffectRarity CardEffectRarity { get; set; }

    public EffectDataSave CardEffect { get; set; } = new();

    /// <summary>The number of the fight within its difficulty.</summary>
    public int CardModeId { get; set; }

    public void Describe(SavedFields fields)
    {
        CardType = fields.Value("card_type", CardType);
        CardEffectRarity = fields.Value("card_rarity", CardEffectRarity);
        CardEffect = fields.Item("card_effect", CardEffect);
        CardModeId = fields.Value("card_mode_id", CardModeId);
    }
}
