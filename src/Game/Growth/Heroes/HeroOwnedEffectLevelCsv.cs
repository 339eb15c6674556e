using Effect;

namespace Player;

/// <summary>What having a hero gives from one of its levels on.</summary>
public sealed record HeroOwnedEffectLevelCsv(HeroRarityType HeroRarity, int OwnedEffectLevel, EffectData Effect)
{
    public static IEnumerable<HeroOwnedEffectLevelCsv> Read(TableRow row)
    {
        var rarity = row.Key("rarity").Enum<HeroRarityType>();
        var level = row.Key("level").Int;
        return row["effects"].List(EffectData.Read)
            .Select(effect => new HeroOwnedEffectLevelCsv(rarity, level, effect));
    }
}
