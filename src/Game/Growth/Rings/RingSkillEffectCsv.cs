using Effect;

namespace Ring;

/// <summary>A skill that rings may have.</summary>
/// <param name="RingSkillId">The id, which is saved. The ring's picture and name depend on it, too.</param>
/// <param name="Rarity">The rarity of the rings that may have it.</param>
/// <param name="Effect">The effect at level 1.</param>
/// <param name="EnhanceValue">What each further level adds.</param>
public sealed record RingSkillEffectCsv(int RingSkillId, RarityEnum Rarity, EffectData Effect, float EnhanceValue)
{
    public static RingSkillEffectCsv Read(TableRow row)
    {
        var (effect, growth) = EffectData.ReadWithEnhanceValue(row["effect"]);
        return new RingSkillEffectCsv(row.Key("id").Int, row["rarity"].Enum<RarityEnum>(), effect, growth);
    }
}
