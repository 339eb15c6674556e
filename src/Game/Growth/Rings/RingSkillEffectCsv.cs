using Effect;

namespace Ring;

/// <summary>What a ring does besides, and with it how it looks.</summary>
/// <param name="RingSkillId">Its number, the same in the saves, in its picture and its name.</param>
/// <param name="Rarity">The rarity of the rings that may have it.</param>
/// <param name="Effect">What it gives at level 1.</param>
/// <param name="EnhanceValue">What each further level adds.</param>
public sealed record RingSkillEffectCsv(int RingSkillId, RarityEnum Rarity, EffectData Effect, float EnhanceValue)
{
    public static RingSkillEffectCsv Read(TableRow row)
    {
        var (effect, growth) = EffectData.ReadGrowing(row["effect"]);
        return new RingSkillEffectCsv(row.Key("id").Int, row["rarity"].Enum<RarityEnum>(), effect, growth);
    }
}
