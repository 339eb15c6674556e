using Effect;

namespace Ring;

/// <summary>A ring that the player has forged, or is forging.</summary>
public sealed class PlayerRing : ISaved
{
    /// <summary>The second in which its forging began; no two rings have the same.</summary>
    public long Id { get; set; }

    public RarityEnum Rarity { get; set; }

    /// <summary>What it does besides, how it looks and what it is called. Drawn when it is finished; 0 before.</summary>
    public int RingSkillId { get; set; }

    /// <summary>The level with which it was forged. That never changes.</summary>
    public int Level { get; set; }

    /// <summary>How often it was improved.</summary>
    public int Star { get; set; }

    /// <summary>What it was given in the dungeon, and last what it does by its skill.</summary>
    public List<EffectDataSave> RingEffects { get; } = [];

    /// <summary>What it gives as players read it: what changes the same thing is one line, and its skill is the first.</summary>
    public IEnumerable<EffectData> GetEffects() =>
        EffectHelper.CombineEffects(RingEffects.Select(static saved => saved.Effect).Reverse());

    /// <summary>How far it has come in all. What every ring gives to who wears it follows from that.</summary>
    public int GetTotalLevel() => Level + Star;

    /// <summary>Puts what changes the same thing together.</summary>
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
