using Effect;

namespace Player;

/// <summary>A bonus for owning a hero who has reached a level.</summary>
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
