using Effect;

namespace Ring;

/// <summary>A ring that the player has forged, or is forging.</summary>
public sealed class PlayerRing : ISaved
{
    /// <summary>The Unix time at which its forging began, in seconds; one more if another ring has this id already.</summary>
    public long Id { get; set; }

    public RarityEnum Rarity { get; set; }

    /// <summary>The id of its skill, picture and name. Chosen at random when the ring is finished; 0 before.</summary>
    public int RingSkillId { get; set; }

    /// <summary>The level with which it was forged. That never changes.</summary>
    public int Level { get; set; }

    /// <summary>How often the ring was enhanced.</summary>
    public int Star { get; set; }

    /// <summary>The effects that the player chose in the ring dungeon, and behind them the effect of the ring's skill.</summary>
    public List<EffectDataSave> RingEffects { get; } = [];

    /// <summary>Its effects as players see them: that of the skill first, and those on the same stat summed.</summary>
    public IEnumerable<EffectData> GetEffects() =>
        EffectHelper.CombineEffects(RingEffects.Select(static saved => saved.Effect).Reverse());

    /// <summary>The sum of level and stars, on which the stats depend that every equipped ring gives.</summary>
    public int GetTotalLevel() => Level + Star;

    /// <summary>Sorts the effects, so that those that change the same stat follow each other.</summary>
    public void SortEffects()
    {
        EffectDataSave[] sorted =
        [
            .. RingEffects.GroupBy(static saved => saved.Effect.EffectType)
                .SelectMany(static type => type.GroupBy(static saved => saved.Effect.EffectTargetId)).SelectMany(static same => same),
        ];
        RingEffects.Clear();
        RingEffects.AddRange(sorted);
    }

    public void Describe(SavedFields fields)
    {
        Id = fields.Value("ring_id", Id);
        Rarity = fields.Value("rarity", Rarity);
        RingSkillId = fields.Value("ring_skill_id", RingSkillId);
        Level = fields.Value("level", Level);
        Star = fields.Value("star", Star);
        fields.Items("ring_effects", RingEffects);
    }
}
